// The trips' share in the account record.
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "game/characters/roles/role_store.h"
#include "game/characters/roles/stored_numbers.h"
#include "game/characters/travel/travel_manager.h"
#include "game/core/saves/plain_sections.h"
#include "game/core/saves/user_info.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/joined.h"

using StoredNumbers::FromText, StoredNumbers::ToText;

namespace {

// Things with a number and a flag each. Their text holds all numbers, then all flags.
struct Counted {
    // The ids run without a gap from first to first + count - 1.
    int first, count;
    int (*getNumber)(int), (*getFlag)(int);
    void (*setNumber)(int, int), (*setFlag)(int, int);

    // Two things with numbers 5 and 0 and flags 1 and 1 give the fields 5, 0, 1, 1.
    std::string Text() const {
        std::vector<int> fields;
        for (const auto get : {getNumber, getFlag})
            for (int id = first; id < first + count; id++) fields.push_back(get(id));
        return ToText(fields);
    }
    // Takes 2 * count fields, the length of the fallback, in the order in which Text wrote them.
    // The two loops have to change together, or stored accounts are misread.
    void Restore(const std::string& text) const {
        const std::vector<int> fields = FromText(text, std::vector<int>(2 * static_cast<size_t>(count)));
        auto field = fields.begin();
        for (const auto set : {setNumber, setFlag})
            for (int id = first; id < first + count; id++) set(id, *field++);
    }
};

// Snacks and postcards share these accessors and differ in their range of ids.
constexpr Counted Stock(int first, int count) {
    return {first,
            count,
            TravelStore::GetTravelItemNum,
            TravelStore::GetItemUnlockState,
            TravelStore::SetTravelItemNum,
            TravelStore::SetItemUnlockState};
}
constexpr Counted snackStock = Stock(TravelStore::firstFood, TravelStore::foodCount);
constexpr Counted postcardStock = Stock(TravelStore::firstPostcard, TravelStore::postcardCount);
// Chapters count from 1 and have accessors of their own, but their text has the same layout.
constexpr Counted chapterLevels{1,
                                TravelStore::chapterCount,
                                TravelStore::GetTravelUnlockGamepass,
                                TravelStore::GetTravelGameAllGetState,
                                TravelStore::SetTravelUnlockGamepass,
                                TravelStore::SetTravelGameAllGetState};

}  // namespace

std::string TravelStore::GetCurItem() {
    return ToText(
        {GetCurentCoin(), GetCurentFoodID(), GetCurentPostCardID(), GetCacheCoin(), GetFirstTravelState()});
}

void TravelStore::SetCurItem(std::string text) {
    // The positions are those of GetCurItem. The fallback has nothing packed and no fare.
    const std::vector<int> fields = FromText(text, {0, 0, 0, 0, 1});
    SetCurentCoin(fields[0]);
    SetCurentFoodID(fields[1]);
    SetCurentPostCardID(fields[2]);
    SetCacheCoin(fields[3]);
    SetFirstTravelState(fields[4]);
}

std::string TravelStore::GetTravelFoodLockState() { return snackStock.Text(); }
void TravelStore::SetTravelFoodLockState(std::string text) { snackStock.Restore(text); }
std::string TravelStore::GetTravelPostcardLockState() { return postcardStock.Text(); }
void TravelStore::SetTravelPostcardLockState(std::string text) { postcardStock.Restore(text); }
std::string TravelStore::GetTravelGameLockState() { return chapterLevels.Text(); }
void TravelStore::SetTravelGameLockState(std::string text) { chapterLevels.Restore(text); }

// Start, end and length of the trip. HasLaterTrip reads the first and HasEndedThere the second by
// position, so the order must stay.
std::string TravelStore::GetTravelTime() {
    return Format("{}|{}|{}", GetTravelStartTime(), GetTravelMissionEndTime(), GetTravelTotalTime());
}

void TravelStore::SetTravelTime(std::string text) {
    std::vector<std::string> fields = Joined::Split(text, '|');
    // Too few fields mean no trip: an empty start, an end long past and no length.
    if (fields.size() < 3) fields = {"", LongAgo(), "0"};
    SetTravelStartTime(fields[0]);
    SetTravelMissionEndTime(fields[1]);
    SetTravelTotalTime(CFunc::ObjToInt32(fields[2]));
}

// The friend who starts, a comma, then those who leave, who are separated by '|' among themselves.
std::string TravelStore::GetTravelRole() {
    return Format("{},{}", GetTravelStartRole(), GetTravelLeaveRole());
}

// Older accounts have no comma: "1|2|3".
void TravelStore::SetTravelRole(std::string text) {
    // This stands for nobody: SetTravellers skips ids that aren't above 0.
    if (text.empty()) text = "0,0";
    Log::Write("SetTravelRole++++++++++++++++++++++++: " + text);
    const bool hasComma = text.find(',') != text.npos;
    const std::vector<std::string> fields = Joined::Split(text, hasComma ? ',' : '|');
    Log::Write(Format("{}travelRoleAry++++++++++++++++++++++++: {}", hasComma ? "" : "else -- ", fields[0]));

    std::string leaving = hasComma ? fields[1] : "";
    // The older "1|2|3" makes 1 the starter and leaves "2|3|" as those leaving.
    for (size_t i = 1; !hasComma && i < fields.size(); i++) leaving += fields[i] + "|";
    SetTravelStartRole(CFunc::ObjToInt32(fields[0]));
    Log::Write("end -- SetTravelRole++++++SetTravelStartRole ++++++++++++++++++: " + fields[0]);
    SetTravelLeaveRole(leaving);
    Log::Write("end -- SetTravelRole++++++SetTravelLeaveRole ++++++++++++++++++: " + leaving);
}

// The first field is 1 while a trip is under way, the second while the backpack waits to be
// unpacked. BackpackIn reads them in this order.
std::string TravelStore::GetTravelRewardState() {
    return ToText({GetTravelRewardReceiveState(), GetTravelBackpackRewardState()});
}

void TravelStore::SetTravelRewardState(std::string text) {
    const std::vector<int> fields = FromText(text, {0, 0});
    SetTravelRewardReceiveState(fields[0]);
    SetTravelBackpackRewardState(fields[1]);
}

static bool IsTripOf(const UserInfo& record) {
    return record.travelTime == TravelStore::GetTravelTime() &&
           record.travelrole == TravelStore::GetTravelRole() &&
           record.travelRewardState == TravelStore::GetTravelRewardState();
}

// The order matters: the fare goes back before the packed things are replaced, and the trip's
// three texts are stored before TakeOverTrip reads them.
static void ApplyTravelTexts(const UserInfo& record) {
    PlainSections::TravelMission().apply(record);
    // SetCurItem overwrites the cached fare, so coins paid here and not yet spent would be lost
    // after it.
    if (record.curItem != TravelStore::GetCurItem()) TravelManager::ReturnUnspentFare();
    TravelStore::SetCurItem(record.curItem);
    TravelStore::SetTravelFoodLockState(record.foodLockState);
    TravelStore::SetTravelPostcardLockState(record.postcardLockState);
    TravelStore::SetTravelGameLockState(record.gameLockState);
    // The same trip is already running here, so the friends needn't be called home and sent off
    // again.
    if (IsTripOf(record)) return;
    TravelStore::SetTravelTime(record.travelTime);
    TravelStore::SetTravelRole(record.travelrole);
    TravelStore::SetTravelRewardState(record.travelRewardState);
    TravelManager::TakeOverTrip();
}

// The account may be behind this phone, and a video for the rest moves the last trip's end back.
static bool WasHere(const DateTime& tripTime) {
    DateTime last;
    // A time equal to the last trip's counts as known. Without a readable last trip, none does.
    return Dates::Parse(TravelStore::GetLastTrip(), last) && tripTime <= last;
}

// The friends have left on another phone since: this one doesn't call them back.
static bool HasLaterTrip(const UserInfo& account) {
    DateTime theirs;
    // ComeHome empties the start, so an account whose trip is over has nothing to parse here and
    // gives false.
    return Dates::Parse(Joined::Split(account.travelTime.Get(), '|')[0], theirs) && !WasHere(theirs);
}

// In the order of a trip's stages; HasEndedThere compares them with >.
enum Backpack { Away, Full, Unpacked };

static Backpack BackpackIn(const std::string& rewardState) {
    const std::vector<int> fields = FromText(rewardState, {0, 0});
    // Away comes first: with both flags at 1 the friends still count as travelling.
    return fields[0] == 1 ? Away : fields[1] == 1 ? Full : Unpacked;
}

// A trip has ended on another phone: this one's too, in time or for a video before, or one that it never saw.
static bool HasEndedThere(const UserInfo& account) {
    const Backpack there = BackpackIn(account.travelRewardState.Get()),
                   here = BackpackIn(TravelStore::GetTravelRewardState());
    const std::vector<std::string> times = Joined::Split(account.travelTime.Get(), '|');
    DateTime theirs, ours, departure;
    // A trip still under way there hasn't ended, and without both end times there is nothing to
    // compare.
    if (there == Away || times.size() < 2 || !Dates::Parse(times[1], theirs) ||
        !Dates::Parse(TravelStore::GetTravelMissionEndTime(), ours))
        return false;
    // With nothing to unpack here, their trip counts if its backpack is still full and its end is
    // later than ours and not known here.
    if (here == Unpacked) return there == Full && theirs > ours && !WasHere(theirs);
    // Last trip at 10:00 and our end at 13:00: an end there at 11:00 is this trip, cut short.
    const bool wasEarlier =
        Dates::Parse(TravelStore::GetLastTrip(), departure) && theirs > departure && theirs < ours;
    // The account must also be a stage further. Full on both sides changes nothing.
    return there > here && (theirs == ours || wasEarlier);
}

// Decides whose trip it is before writing, since both tests read the record's own texts. If the
// trip is theirs, the packed things and the trip's texts stay as the account has them, and this
// phone adds its stock and levels.
static void GatherTravelTexts(UserInfo& record) {
    const bool isTheirs = HasLaterTrip(record) || HasEndedThere(record);
    if (!isTheirs) PlainSections::TravelMission().gather(record);
    // Until the roles are set up, the record keeps its own stock and trip instead of taking this
    // phone's.
    if (!RoleStore::AreRolesSetUp()) return;
    record.foodLockState = TravelStore::GetTravelFoodLockState();
    record.postcardLockState = TravelStore::GetTravelPostcardLockState();
    record.gameLockState = TravelStore::GetTravelGameLockState();
    if (isTheirs) return;
    record.curItem = TravelStore::GetCurItem();
    record.travelTime = TravelStore::GetTravelTime();
    record.travelrole = TravelStore::GetTravelRole();
    record.travelRewardState = TravelStore::GetTravelRewardState();
}

AccountSection TravelManager::Account() {
    return {"travel",
            [] {
                // Without a manager there is nothing to reset, and none is made for it.
                if (Instance) Instance->gameInfo.reset();
            },
            ApplyTravelTexts, GatherTravelTexts};
}
