/*
 * Lists what the presents hold, from a table read at creation. The records are grouped into lines
 * and the list shows those; each cell writes its record's count and asks for the picture that the
 * record's name picks.
 */
#include "game/events/christmas/reward_view.h"

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/ui/list_view.h"
#include "game/core/phone/picture_cache.h"
#include "game/events/festival/festival_tools.h"
#include "game/startup/pictures/async_task_loader.h"

void RewardView::loadData() {
    for (const Json& row : Festival::Table("ChrismasRewardView.db", "ChrismasRewardView")) {
        const auto item = std::make_shared<rewardItemData>();
        item->name = TextIn(row, "name");
        item->count = IntIn(row, "count");
        item->dataGroupIndex = static_cast<int>(datas.size());
        datas.push_back(item);
    }
}

void RewardView::InitData() {
    MakeLines(datas, {{0, {"rewardLine", 4, 4}}});
    // Counted in lines, not records, so the lines must be made first.
    InitListView(static_cast<int>(lines.size()), collections);
}

void RewardView::refreshList() { collections->RefreshShown(); }

void rewardCell::Init(const ItemPtr& record, MyScrollView&) {
    // The cast holds because loadData puts only rewardItemData into this list.
    countLbl->SetText(std::to_string(static_cast<const rewardItemData&>(*record).count));
    loadImg(record->name);
}

void rewardCell::loadImg(const std::string& name) {
    const std::string url = PictureCache::ServedUrl("UI/Chrismas/" + name + ".png");
    Log::Write("url: " + url);
    loading->SetActive(true);
    AsyncTaskLoader::inst->pictureLoader(url, showimg, loading, "thumbnail/Chrismas");
}
