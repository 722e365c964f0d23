/*
 * Shows one piece of furniture in its chosen style, or as an outline with a price while it is not
 * furnished. Load reads the saved state and Init applies it; setUpImageContent then hides the old
 * picture and starts the loading, which ends in loadComplete. ChangeImage takes the same path for
 * a newly picked style and saves it. lastRequest keeps late failures from disturbing a newer
 * picture, and HasNewItem keeps the home screen's count of new styles in step.
 */
#include "game/homescene/rooms/decorate_item.h"

#include <algorithm>

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/draw/texture_data.h"
#include "engine/motion/particles.h"
#include "game/core/saves/furniture_key.h"
#include "game/core/seams/home_controller.h"
#include "game/homescene/rooms/decorate_data_manager.h"
#include "game/homescene/rooms/room_manager.h"
#include "game/homescene/rooms/rooms_manager.h"
#include "game/level/play/sparkle.h"
#include "game/startup/pictures/async_task_loader.h"
#include "game/startup/pictures/furniture_prefetch.h"

using namespace DecorateDataManager;

static constexpr const char* wallName = "wallPaper";
// A match anywhere in the name counts, so numbered or prefixed wallpapers are walls too.
static bool IsWall(const std::string& name) { return name.find(wallName) != std::string::npos; }

const Styles& DecorateItem::AllStyles() const {
    // The list may be empty, so check before taking its front.
    return RoomManager::instance->getRoom(rootParent->name).StylesOf(node->name);
}

// This asks whether the picture is enabled, not whether it can be seen: an unfurnished piece has
// alpha 0.
bool DecorateItem::CanBeTapped() const { return currenImage->IsEnabled(); }

// ---- what it shows

void DecorateItem::OnCreate() { rootParent = node->Parent()->Parent(); }

void DecorateItem::OnStart() {
    // Needs rootParent from OnCreate. Until this is filled, CatchUp does nothing.
    saveString = rootParent->name + node->name;
    Load();
}

void DecorateItem::OnFrame() {
    if (!backing) return Component::OnFrame();
    // The backing shows while the piece changes size or its picture is not yet opaque.
    backing->SetActive(scaling.IsRunning() || currenImage->GetColour().a < 1);
}

void DecorateItem::Load() {
    id = getCurrentSkin(saveString);
    // With no style saved, the piece's own name serves as the style's name; CatchUp uses the same
    // fallback.
    if (id.empty()) id = node->name;
    const Styles& styles = AllStyles();
    if (styles.empty()) return;
    const auto found = std::ranges::find(styles, id, &unlockItemInfo::name);
    // A saved style that the list no longer has leaves currentInfo null, and Init then shows the
    // outline.
    currentInfo = found == styles.end() ? nullptr : *found;
    const bool isFurnished = getItemUnlock(saveString);
    if (currentInfo && !isFurnished) setItemUnlock(*currentInfo);
    // Init may mark the shown style as seen, so it has to run before HasNewItem counts the new
    // ones.
    Init(currentInfo && isFurnished);
    HasNewItem();
}

void DecorateItem::CatchUp() {
    if (saveString.empty() || !IsActive()) return;
    // The picture is loaded again just when the saved style differs from the shown one; otherwise
    // price and marker are enough.
    if (const std::string stored = getCurrentSkin(saveString); id != (stored.empty() ? node->name : stored))
        return Load();
    ShowPrice();
    HasNewItem();
}

void DecorateItem::Init(bool unlock) {
    // An outline lies where the first style will.
    SetSpriteAttribute(unlock ? currentInfo : AllStyles().front());
    // Past this line currentInfo is set, since Load passes true just when it is.
    if (!unlock) return setUpImageContent(node->name, false);
    setCurrentSkin(FurnitureKey::PictureInUse(saveString), currentInfo->spriteName);
    setUpImageContent(currentInfo->spriteName, true);
    // A style's first showing grows from nothing in a second; later ones appear at full size.
    if (WasSeen(*currentInfo)) return;
    SetSeen(*currentInfo);
    PopUp(0, 1);
}

void DecorateItem::SetSpriteAttribute(const StylePtr& info) {
    if (!info) return;
    node->SetAnchoredPosition({info->pos_x, info->pos_y});
    node->SetSize({info->width, info->height});
}

void DecorateItem::setUpImageContent(const std::string& spriteName, bool isUnLock) {
    // A new number makes a failure of an earlier request recognisable as outdated.
    lastRequest++;
    loadingPic->SetActive(isUnLock);
    currenImage->SetAlpha(0);
    mask->node->SetActive(false);
    ShowPrice();
    // Walls keep their outline while the picture loads; other furnished pieces show none unless
    // loading fails.
    if (!isUnLock || IsWall(spriteName)) ShowOutline(spriteName);
    if (isUnLock) LoadImage(rootParent->name, spriteName);
}

void DecorateItem::ShowOutline(const std::string& spriteName) {
    // In a room named "kitchen", "bed" gives "Decorate/kitchen_mask/bed_mask". All wallpapers of a
    // room share one outline.
    const Sprite outline = Sprite::BuiltIn("Decorate/" + rootParent->name + "_mask/" +
                                           (IsWall(spriteName) ? wallName : spriteName) + "_mask");
    mask->SetTexture(outline.texture);
    mask->node->SetSize(outline.Size());
    mask->node->SetActive(static_cast<bool>(outline));
}

void DecorateItem::ShowPrice() {
    const StylePtr first = AllStyles().empty() ? nullptr : AllStyles().front();
    const bool forStars = first && first->lockType == FurnitureLock::stars;
    const bool forCoins = first && first->lockType == FurnitureLock::coins;
    // The tag gives the price of the first style, and needs an unfurnished piece in an open room.
    // Other kinds of lock show no tag.
    priceTag->SetActive((forStars || forCoins) && !getItemUnlock(saveString) &&
                        RoomsMannager::IsOpen(rootParent->name));
    if (!priceTag->IsActiveSelf()) return;
    priceTag->FindDeep("Icon")->Get<Image>()->SetSprite(
        Sprite::BuiltIn(forStars ? "UI/star_on_small" : "UI/coin"));
    priceTag->GetInChildren<Text>()->SetText(std::to_string(forStars ? first->starCount : first->coinNum));
}

void DecorateItem::LoadImage(const std::string& roomName, const std::string& picName) {
    if (!AsyncTaskLoader::inst) return loadComplete(false);
    const std::string url = SpriteAltasMgr::PictureUrl(roomName, picName);
    AsyncTaskLoader::inst->pictureLoader(url, currenImage, loadingPic, "",
                                         [self = Ref<DecorateItem>(this), request = lastRequest](bool shown) {
                                             // If request 1 fails when lastRequest is already 2,
                                             // the failure is dropped; a success is accepted
                                             // whatever its number.
                                             if (self && (shown || self->lastRequest == request))
                                                 self->loadComplete(shown);
                                         });
}

// Without its picture a piece keeps its outline.
void DecorateItem::loadComplete(bool success) {
    // Raised again, so that a failure arriving after this result no longer matches.
    lastRequest++;
    loadingPic->SetActive(false);
    if (!success) return ShowOutline(node->name);
    mask->node->SetActive(false);
    mask->SetTexture({});
    currenImage->GetTexture().data->isPlain = true;
    // Undoes the alpha of 0 from setUpImageContent.
    currenImage->SetColour({1, 1, 1, 1});
}

void DecorateItem::HasNewItem() {
    const bool hasNew = std::ranges::any_of(AllStyles(), [](const StylePtr& style) { return IsNew(*style); });
    if (hasNew) node->SetActive(true);
    HomeController& home = *HomeController::Instance;
    // The marker's state is what this piece last added to the count: newly lit gives 1 - 0 = +1,
    // gone out 0 - 1 = -1, unchanged 0. The marker must therefore be switched after this line.
    home.decorateNoneUseCount += hasNew - newImage->IsActiveSelf();
    newImage->SetActive(hasNew);
    home.CheckDecorateRedDot();
}

// ---- what the player does

void DecorateItem::ChangeImage(const StylePtr& info) {
    PopUp(0.2f, 0.5f);
    currenImage->SetEnabled(true);
    // This also refreshes the price, which disappears just when the piece is already recorded as
    // furnished; ChangeImage doesn't record that itself.
    setUpImageContent(info->spriteName, true);
    setCurrentSkin(FurnitureKey::PictureInUse(info->Place()), info->spriteName);
    setCurrentSkin(*info);
    // Matches the style just saved, so the next CatchUp doesn't load it again.
    id = info->name;
    currentInfo = info;
    // Must come before HasNewItem, or this style would still count as new.
    SetSeen(*info);
    SetSpriteAttribute(info);
    StarParticleObjIns();
    HasNewItem();
}

void DecorateItem::PopUp(float from, float seconds) {
    // A scaling still under way would work against the new one.
    scaling.Kill();
    node->SetScale(from);
    scaling = ScaleTo(node, 1, seconds).SetEase(Ease::OutBack);
}

// The wider the piece, the larger its sparkles. Their measures are world units.
void DecorateItem::StarParticleObjIns() {
    constexpr float usualWidth = 350;
    // Made at first use and kept for later changes.
    if (!StarParticle) StarParticle = StarParticleObj.Make(node)->Get<Particles>();
    // A piece 700 wide gets a factor of 2.
    ShapeSparkle(*StarParticle, node->Size().x / usualWidth, usualWidth);
    StarParticle->Play();
}

void DecorateItem::playAnim() {
    scaling.Kill();
    // A stopped animation may leave the piece at an odd size, so the punch starts from 1 and ends
    // there again.
    backtoNormal();
    scaling = PunchScale(node, {0.1f, 0.1f}, 0.3f).OnComplete([this] { backtoNormal(); });
}

void DecorateItem::backtoNormal() { node->SetScale(1); }
