/*
 * Fills the sign-in calendar afresh at each showing and serves its cells. Show starts Load, which
 * parses the activity's table, makes a record of each row and has the records laid out in lines.
 * The cells come back here to open the double dialog, to refresh the list and to report that a
 * video is on offer.
 */
#include "game/events/national_day/sign_view.h"

#include <utility>

#include "engine/draw/backdrop_blur.h"
#include "engine/draw/text.h"
#include "engine/scene/routine.h"
#include "engine/ui/list_view.h"
#include "game/core/board/scene_path.h"
#include "game/core/tools/global_data.h"
#include "game/core/tools/json.h"
#include "game/core/widgets/drop_in.h"
#include "game/events/festival/present.h"
#include "game/events/national_day/double_check.h"
#include "game/platform/reports/tga_event.h"

static constexpr int threeInARow = 1, aloneInARow = 2;

void SignView::Show() {
    leaving = false;
    DropIn::Enter(MoveParent, backdrop, 0.5f);
    node->SetActive(true);
    LoadJson();
}

void SignView::Hide() {
    // A second call while the panel is leaving is ignored; Show resets the flag.
    if (std::exchange(leaving, true)) return;
    // A video was offered for a missed day and not asked for.
    if (isHaveAD) TGAEvent::RewardADErrorCodeEvent("sign", "505");
    DropIn::Leave(MoveParent, [this] { node->SetActive(false); });
}

void SignView::LoadJson() {
    // Stops a Load still waiting from an earlier showing, so that two don't run side by side.
    StopRoutines();
    StartRoutine(Load());
}

static ItemPtr ReadDay(const Json& row, size_t place) {
    const auto day = std::make_shared<NationDaySignCellData>();
    day->id = IntIn(row, "id");
    day->name = TextIn(row, "name");
    day->imageName = TextIn(row, "imageName");
    // Any value but 2 is read as 1, so each day has one of the two line templates that InitData
    // names.
    day->type = IntIn(row, "type") == aloneInARow ? aloneInARow : threeInARow;
    day->dataGroupIndex = static_cast<int>(place);
    day->present = TextIn(row, "present");
    day->canDouble = IntIn(row, "canDouble");
    day->SignTime = TextIn(row, "SignTime");
    day->getPresent();
    return day;
}

Routine SignView::Load() {
    co_await NextFrame();
    const auto activity = SignType{type} == SignType::NationDay ? nullptr : Board().DailyActivity;
    const Json days = ParseJson(activity ? GlobalData::GetDictValue(activity->activityjson) : "");
    if (activity) timeDesc->SetText(activity->descrption);
    Dress(activity && activity->activityjson.starts_with(festiveTables));

    // Without this the days of the last showing would stay in front of the new ones. A table that
    // is no array leaves the list empty, and loadUncomplete is shown.
    NationSignJsons.clear();
    if (days.is_array())
        for (const Json& row : days) NationSignJsons.push_back(ReadDay(row, NationSignJsons.size()));
    loadUncomplete->SetActive(NationSignJsons.empty());
    InitData();
}

void SignView::Dress(bool festive) {
    for (const Ref<Node>& part : plainParts) part->SetActive(!festive);
    for (const Ref<Node>& part : festiveParts) part->SetActive(festive);
}

void SignView::InitData() {
    MakeLines(NationSignJsons, {{threeInARow, {"SignLine1", 3, 3}}, {aloneInARow, {"SignLine2"}}});
    // The list view counts lines, not days.
    InitListView(static_cast<int>(lines.size()), collections);
}

void SignView::refreshList() { collections->RefreshShown(); }

void SignView::ShowDoubleCheck(SignCell& cell) {
    // Made at the first need and used again afterwards.
    if (!doubleCheck) doubleCheck = doubleCheckPrefeb.Make(node)->Get<DoubleCheck>();
    doubleCheck->Init(cell);
}

void SignView::RewardLocationMD() {
    // Each missed day calls this from its Init, but just the first call is reported until the flag
    // is cleared.
    if (!std::exchange(isHaveAD, true)) TGAEvent::RewardADLocationEvent("sign");
}
