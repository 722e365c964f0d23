/*
 * Runs the screen on which the player packs a fare, a snack and a postcard for a friend's trip and
 * sends the travellers off. TravelManager holds what is packed: taps change it there, and
 * ShowPacked then paints the slots, seats and description from it. One panel is kept and shown
 * again; a close slides it out, OnSlidOut parks it, and an opening that comes too soon is put off
 * until the close's timer ends. While the first trip's guide runs, the handlers also lead it from
 * one step to the next.
 */
#include "game/characters/travel/packing/travel_ui.h"

#include <algorithm>
#include <map>
#include <utility>

#include "engine/core/log.h"
#include "engine/draw/image.h"
#include "engine/draw/page_pictures.h"
#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "engine/scene/stage.h"
#include "engine/ui/scroll_area.h"
#include "game/characters/missions/mission.h"
#include "game/characters/travel/packing/food_item.h"
#include "game/characters/travel/packing/postcard_item.h"
#include "game/characters/travel/packing/snack_buy_dialog.h"
#include "game/characters/travel/packing/travel_seats.h"
#include "game/characters/travel/packing/travel_tips.h"
#include "game/characters/travel/travel_anim.h"
#include "game/characters/travel/travel_manager.h"
#include "game/characters/travel/ui_traveling_backpack.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/seams/home_controller.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/screen_tools.h"
#include "game/core/widgets/panel_tip.h"
#include "game/level/props/panels.h"
#include "game/platform/reports/tga_event.h"

using Step = FirstTrip::Step;

static constexpr float listOpenY = -735.7f, listClosedY = -2600, listOpenSeconds = 0.35f,
                       listCloseSeconds = 0.5f;
static constexpr float lockSeconds = 1;  // from a close until it may drop in again
static constexpr const char* videoPosition = "travelitem";

static TravelManager& Travel() { return TravelManager::Get(); }
static void ReportVideoPassedOver() { TGAEvent::RewardADErrorCodeEvent(videoPosition, "505"); }

// Open, it is a pop-up of its scene like any other: what it opens lies in front of it.
Ref<Node> Panels::ShowTravelUIPanel() {
    static Ref<Node> panel;
    if (!panel) return panel = Open("TravelUI");
    // Off and on again around the move, so that OnEnable runs even if the panel was still active,
    // sliding out.
    panel->SetActive(false);
    panel->SetParent(Stage::Scene(), false);
    panel->SetAsLastSibling();
    panel->SetActive(true);
    PagePictures::Prepare(*panel);  // while it drops in
    return panel;
}

// Null unless the backpack is there, a friend has asked and the bag is free. The mission belongs
// to the backpack, so ask again rather than keep the pointer.
const Mission* TravelUI::Offer() {
    const Ref<UITravelingBackpack> backpack = UITravelingBackpack::Instance;
    const bool stands = backpack && TravelStore::GetTravelStartRole() != 0 && TravelManager::IsBagFree();
    return stands ? backpack->currentMission.get() : nullptr;
}

static bool CanLeave() { return TravelUI::Offer() && Travel().CanLeave(); }

// ---- opening

void TravelUI::OnCreate() {
    SlidingPanel::OnCreate();
    for (int i = 0; i < TravelStore::foodCount; i++) {
        foodList.push_back(foodCell.Make(foodListBg->Child(0))->Get<FoodItem>());
        // Numbered already here, because FillLists reads the cells' numbers to sort them before it
        // first fills them.
        foodList.back()->itemID = TravelStore::firstFood + i;
    }
    for (int i = 0; i < TravelStore::postcardCount; i++)
        postcardList.push_back(postcardCell.Make(postcardListBg->Child(0))->Get<PostcardItem>());
    for (const Ref<Node>& part : trabelGuidesObj) part->SetActive(Board().travelGuideSwitch != 0);
}

void TravelUI::OnEnable() {
    // If the last close isn't over yet, the wish is only noted here, and the timer in
    // OnClickCloseBtn opens the panel again.
    isWantedAgain = !animlock;
    SlidingPanel::OnEnable();
    if (isWantedAgain) return;
    Board().isPanelShowing = true;
    Log::Error("EnterTravelUI");
    moveAbleDialogue->SetActive(true);
    // The gifts come before FillLists, so that the counts and the order of the cards include them.
    if (FirstTrip::IsDue()) FirstTrip::GiveGifts();
    FillLists();
    ShowPacked();
    if (!FirstTrip::IsGuiding()) return;
    // The panel is still dropping in, and the guide can only point at a button that has come to
    // rest.
    PointAfter(startMoveTime, moneyBtn, Step::Fare);
    After(startMoveTime, [] { FirstTrip::Report(2); });
}

// Behind the cards, while some kind has never been found.
static void ShowMoreToFind(const Node& page) {
    const Ref<Node> row = page.Child(0), more = row->Find("More");
    more->SetAsLastSibling();
    // Show switches off the card of an item that was never found, so the cards must be filled
    // before this. The card's own switch is asked, since the page around it may be off as well.
    more->SetActive(std::ranges::any_of(row->GetAllInChildren<TravelItem>(), [](const Ref<TravelItem>& card) {
        return !card->node->IsActiveSelf();
    }));
}

// The snacks that the player has most of come first; equals stay in the order they had.
void TravelUI::FillLists() {
    // The numbers are collected before any Fill, which overwrites them. Cells holding A, B, C with
    // counts 0, 2, 2 become B, C, A.
    std::vector<int> snacks;
    for (const Ref<FoodItem>& cell : foodList) snacks.push_back(cell->itemID);
    std::ranges::stable_sort(snacks, std::greater{}, TravelStore::GetTravelItemNum);
    for (size_t i = 0; i < snacks.size(); i++) foodList[i]->Fill(snacks[i]);

    int postcard = TravelStore::firstPostcard;
    for (const Ref<PostcardItem>& cell : postcardList) cell->Fill(postcard++);
    for (const Ref<Node>& page : {foodListBg, postcardListBg}) ShowMoreToFind(*page);
}

// ---- what is packed

template <class Cell>
static Ref<Cell> CellOf(const std::vector<Ref<Cell>>& cells, int itemID) {
    // Null if no cell holds the item, which is how 0, for nothing packed, becomes an empty slot.
    const auto found = std::ranges::find(cells, itemID, [](const Ref<Cell>& cell) { return cell->itemID; });
    return found == cells.end() ? nullptr : *found;
}

void TravelUI::ShowPacked() {
    ShowSlots();
    ShowSeats();
    setTravelDesc();
}

void TravelUI::ShowSlots() {
    // Without an offer, fare and slots are shown empty, whatever numbers TravelManager still has.
    const Mission* offer = Offer();
    const int paid = offer ? Travel().curCoin : 0;
    travelMoney->SetText(std::to_string(offer ? offer->data.spendvalue : 0));
    setTravelMoney->SetText(std::to_string(paid));
    coinBg->SetSprite(paid > 0 ? travel_money_added : travel_money);
    moneyChooseBtn->SetActive(paid > 0);

    const auto showSlot = [&](const auto& cells, int itemID, const Node& slot, Image& picture) {
        const auto packed = CellOf(cells, offer ? itemID : 0);
        for (const auto& cell : cells) cell->SetChosen(cell == packed);
        slot.Get<Image>()->SetSprite(packed ? travel_added : travel_add);
        picture.node->SetActive(packed != nullptr);
        slot.Find("Add")->SetActive(!packed);
        if (packed) picture.SetSprite(packed->Picture());
    };
    showSlot(foodList, Travel().curFoodID, *foodBtn, *foodImg);
    showSlot(postcardList, Travel().curPostcardID, *postcardBtn, *postcardImg);
}

void TravelUI::ShowSeats() {
    if (!CanLeave()) return seats->Show({});
    // The friend who asked takes the first seat, and the companions follow in their order.
    std::vector<int> roles = {TravelStore::GetTravelStartRole()};
    for (const int companion : Travel().Companions()) roles.push_back(companion);
    seats->Show(roles);
}

static std::string DescribeTrip() {
    static const std::map<int, std::string> destinations = {
        {11, "前往韩国"}, {12, "前往非洲"}, {13, "前往敦煌"}, {14, "前往俄罗斯"}};
    static const std::map<int, std::string> distances = {
        {1, "进行短途旅行"}, {2, "进行长途旅行"}, {-1, "进行周边游"}, {-2, "进行近处逛逛"}};
    const auto wordsFor = [](const auto& words, int key) { return words.contains(key) ? words.at(key) : ""; };

    // Postcard 12 with a snack of distance 1 gives "本次旅行将会前往非洲进行短途旅行". A number that isn't in the
    // tables adds no words.
    const TravelManager& travel = Travel();
    if (travel.curFoodID == 0 && travel.curPostcardID == 0) return "";
    return "本次旅行将会" + wordsFor(destinations, travel.curPostcardID) +
           wordsFor(distances, travel.GetFoodData(travel.curFoodID).itemDistance);
}

void TravelUI::setTravelDesc() {
    const std::string words = Board().travel_inspire_switch != 0 && Offer() ? DescribeTrip() : "";
    travelDesc->SetText(words);
    descHint->SetActive(words.empty());
}

std::string TravelUI::FormatTime(float totalSeconds) {
    return "出发倒计时 " + SAUtil::FormatTime(totalSeconds);
}

void TravelUI::OnFrame() {
    // Once a close has begun, the screen stays as it was while it slides out.
    if (IsLeaving()) return;
    const bool canLeave = CanLeave();
    // The order of the two tests matters: travelReady is only taken once leaving is possible, so
    // the repaint isn't lost before that.
    if (canLeave && std::exchange(Travel().travelReady, false)) ShowPacked();
    leaveBtn->SetActive(canLeave);
    leaveCantBtn->SetActive(!canLeave);
    if (!canLeave) leaveDeltaTimeText->SetText(FormatTime(Travel().waitSecond));
    purse->SetText(std::to_string(CurrencyMgr::getCoin()));
    // Cheap to repeat, as seats whose role hasn't changed are left alone.
    ShowSeats();
}

void TravelUI::UnlockTipMessage(const std::string& message) { unlockPop->Show(message); }
void TravelUI::ShowTravelGuide() { HomeController::Instance->ShowTravelGuide(); }

// ---- the fare

void TravelUI::OnCoinBtnClick() {
    MarkSlot(nullptr);
    // Stands before the checks, so the guide goes on to the snack slot even if this tap pays
    // nothing.
    FirstTrip::PointAt(foodBtn, Step::SnackSlot);
    if (!Offer()) return UnlockTipMessage(TravelTips::notYet);
    if (!Travel().PayFare(Offer()->data.spendvalue)) return UnlockTipMessage(TravelTips::tooFewCoins);
    AudioManager::PlayCollectCoinSound();
    ShowPacked();
}

void TravelUI::CancelMoneyBtnClick() {
    MarkSlot(nullptr);
    // A fare is only given back while the offer stands, not once it has gone with the travellers.
    if (Offer()) Travel().RefundFare();
    ShowPacked();
}

// ---- the lists

void TravelUI::MarkSlot(const Ref<Node>& mark) {
    for (const Ref<Node>& each : {foodChoose, postcardChoose}) each->SetActive(each == mark);
}

void TravelUI::OnFoodBtnClick() {
    if (FirstTrip::IsGuiding()) FirstTrip::Report(3);
    MarkSlot(foodChoose);
    // The gift is looked up by its number, because the sorting may have put it into any cell. It
    // must be in the list, as the result is used unchecked.
    OpenList(foodListBg, CellOf(foodList, FirstTrip::snack)->itemBtn, Step::Snack);
}

void TravelUI::OnPostcardBtnClick() {
    MarkSlot(postcardChoose);
    OpenList(postcardListBg, CellOf(postcardList, FirstTrip::postcard)->itemBtn, Step::Postcard);
    // isLocation means that a video offer was seen and reported. Turning to the postcards counts
    // as passing it over, and clearing the flag keeps the close from reporting that again.
    if (std::exchange(isLocation, false)) ReportVideoPassedOver();
}

// Slides the row of cards so that this one is in the middle, as far as its ends allow.
static void BringIntoView(const Node& page, const Node& card) {
    Node& row = *page.Child(0);
    // With the row at -100 and the card at 250 on the page, x is -350. A page 900 wide and a row
    // of 2000 allow -1100 to 0, so it stays -350. A row narrower than its page is held at 0.
    const float x = row.AnchoredPosition().x - page.FromCanvas(card.CanvasPosition()).x;
    row.SetAnchoredPosition({std::clamp(x, std::min(page.Size().x - row.Size().x, 0.f), 0.f), 0});
}

void TravelUI::OpenList(const Ref<Node>& page, const Ref<Node>& gift, Step step) {
    for (const Ref<Node>& each : {foodListBg, postcardListBg}) each->SetActive(each == page);
    ItemListBg->SetActive(true);
    foodMaskBtn->SetActive(true);
    Tweens::Kill(ItemListBg.Get());
    MoveLocalY(ItemListBg, listOpenY, listOpenSeconds).SetEase(Ease::OutBack);

    page->Get<ScrollArea>()->SetEnabled(!FirstTrip::IsGuiding());  // the card must stay in the spotlight
    if (!FirstTrip::IsGuiding()) return;
    // Must be done before the timer below runs out, since PointAt ends the guide if the card's
    // middle is off the canvas.
    After(0, [page, gift] { BringIntoView(*page, *gift); });
    PointAfter(listOpenSeconds, gift, step);
}

// The two masks set the guide's order: from the snacks to the postcard slot, from the postcards to
// the leave button.
void TravelUI::OnFoodMaskClick() { CloseLists(postcardBtn, Step::PostcardSlot); }
void TravelUI::OnPostMaskClick() { CloseLists(leaveBtn, Step::Leave); }

void TravelUI::CloseLists(const Ref<Node>& next, Step step) {
    MarkSlot(nullptr);
    foodMaskBtn->SetActive(false);
    // An opening that is still under way would pull against the closing move.
    Tweens::Kill(ItemListBg.Get());
    MoveLocalY(ItemListBg, listClosedY, listCloseSeconds);
    if (FirstTrip::IsGuiding()) PointAfter(listCloseSeconds, next, step);
}

// Between two steps of the guide the screen moves, and takes no taps.
void TravelUI::PointAfter(float seconds, const Ref<Node>& target, Step step) {
    // Lets the move finish before the target is measured: a list that opens in 0.35 seconds is
    // pointed at after 0.4.
    constexpr float untilAtRest = 0.05f;
    TutorMgr::Get().Hide();
    invokeMask->SetActive(true);
    After(seconds + untilAtRest, [this, target, step] {
        // Comes before PointAt, whose test touch would land on a mask that is still up and end the
        // guide.
        InvokeDestory();
        FirstTrip::PointAt(target, step);
    });
}

void TravelUI::OnBuyBtnClick(FoodItem& snack) { buyUI->Open(snack); }

void TravelUI::RewardLocationMD() {
    // Several cards may call this in one visit; only the first is reported until the flag is
    // cleared.
    if (!std::exchange(isLocation, true)) TGAEvent::RewardADLocationEvent(videoPosition);
}

// ---- leaving

void TravelUI::OnCantLeaveBtnClick() { UnlockTipMessage(TravelTips::notYet); }

void TravelUI::OnLeaveBtnClick() {
    if (!CanLeave()) return UnlockTipMessage(TravelTips::noTrip);
    // Read before StartTrip, after which the bag is no longer free and there may be no offer to
    // ask.
    const int missionID = Offer()->data.missionid;
    TravelManager& travel = Travel();
    travel.StartTrip();
    ShowSlots();  // empty: it has all gone with them
    ShowSeats();
    UITravelingBackpack::Instance->SetTravelingMissionState();
    TGAEvent::TrackTravelStart("travel_start", missionID, travel.curFoodID, travel.curPostcardID,
                               travel.curCoin != 0);
    TGAEvent::TrackUserOnceProperty("first_start_travel_time", Dates::ToText(Clock::Now()));
    // Has to follow StartTrip: a close while the first trip is still due ends the guide, and the
    // words below would never show.
    OnClickCloseBtn();
    PlayLeaveAnim();
    // Comes after the departure is made, because Tell moves the guide's layer to the front and
    // anything newer would cover it.
    FirstTrip::Tell(Step::BackSoon);
}

void TravelUI::PlayLeaveAnim() {
    Travel().SendTravellersAway();
    travelPrefeb.Make()->GetInChildren<TravelAnim>()->Init(Travel().roleAnim);
}

// ---- closing

void TravelUI::CloseForVideo() {
    // Taking the video isn't passing it over, so the flag is cleared before the close that would
    // report it.
    isLocation = false;
    OnClickCloseBtn();
}

void TravelUI::OnClickCloseBtn() {
    // A second tap while it slides out would start another timer and report twice.
    if (IsLeaving()) return;
    Board().isPanelShowing = false;
    SlidingPanel::OnClickCloseBtn();
    if (isLocation) ReportVideoPassedOver();
    if (FirstTrip::IsDue()) FirstTrip::End();
    // The lock is lifted before the panel is shown again; otherwise OnEnable would only note the
    // wish once more.
    After(lockSeconds, [this] {
        HideAnimLock();
        if (isWantedAgain) Panels::ShowTravelUIPanel();
    });
}

// Out of sight it costs nothing, in whatever scene.
void TravelUI::OnSlidOut() {
    MarkSlot(nullptr);
    // A list still on its way is stopped and put in its closed place, so the next opening slides
    // it up from below.
    Tweens::Kill(ItemListBg.Get());
    ItemListBg->SetLocalPosition({0, listClosedY});
    for (const Ref<Node>& part : {ItemListBg, foodMaskBtn, moveAbleDialogue}) part->SetActive(false);
    seats->Show({});
    // The counterpart of Prepare in ShowTravelUIPanel, which gets the pictures ready for the next
    // visit.
    PagePictures::Release(*node);
    // Below the root rather than the scene, so that the kept panel doesn't go when the scene does.
    node->SetParent(&Stage::Root(), false);
}

void TravelUI::OnDestroy() {
    // For a panel destroyed while open. After a close the flag is already cleared, and another
    // panel may have set it since.
    if (!IsLeaving()) Board().isPanelShowing = false;
}
