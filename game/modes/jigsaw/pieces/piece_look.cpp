// How a piece is put together, and how it looks.
#include <cmath>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/draw/canvas_group.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "game/modes/jigsaw/game2_controller.h"
#include "game/modes/jigsaw/pieces/game2_operable_texture_group.h"
#include "game/modes/jigsaw/pieces/game2_texture_group.h"
#include "game/modes/jigsaw/pieces/game2_texture_group_base.h"
#include "game/modes/jigsaw/pieces/game2_texture_unit.h"

using Game2DataManager::maskTextureUnitSize;

static constexpr float firstColour = 0.22f;  // comes with the first right piece
static constexpr float pulseSpeed = 0.5f;    // of the colour of the piece in hand, a second
// Without any colour a piece is an old photograph: pale and warm, not dull.
static constexpr float deepestGrey = 0.78f;
static constexpr Colour faded{1.17f, 1.1f, 1};

// The order matters: Init sizes and fills the piece from `shape`, and CreatOperableTextureGroup
// then copies that size and uses the index in its names. The returned piece no longer hangs
// directly under `parent` but in a slot that does.
Ref<Game2TextureGroup> Game2TextureGroup::Make(int index, const PieceShape& shape, const Texture& picture,
                                               Ref<Node> parent) {
    const auto piece = Template("Prefab/TextureGroup").Make(parent)->Get<Game2TextureGroup>();
    piece->node->name = Format("TextureGroup{}", index);
    piece->textureGroupIndex = index;
    piece->shape = shape;
    piece->Init(picture);
    piece->CreatOperableTextureGroup();
    return piece;
}

// Gives the middle of a cell measured from the middle of the piece, so the node must have its size
// already. In a piece three cells wide and two high, the cell in the lower left corner has its
// middle at 0.5, 0.5; less half the box, 1.5 and 1, that is -1, -0.5 cells.
Vec2 Game2TextureGroup::PlaceOf(Cell cell) const {
    const Cell offset = cell - shape.Anchor();
    const Vec2 middle{static_cast<float>(offset.column) + 0.5f, static_cast<float>(offset.row) + 0.5f};
    return middle * maskTextureUnitSize - node->Size() / 2;
}

void Game2TextureGroup::Init(const Texture& picture) {
    const Vec2 cells{static_cast<float>(shape.GetHorizontalSize()),
                     static_cast<float>(shape.GetVerticalSize())};
    node->SetSize(cells * maskTextureUnitSize);
    // As wide as the piece but three cells high whatever its shape, so a flat piece still offers a
    // tall area to the finger.
    clickAreaRT->node->SetSize(Vec2{cells.x, PieceShape::widest} * maskTextureUnitSize);
    for (const Cell cell : shape.rightGridNodeIndexList) {
        const auto unit = Template("Prefab/TextureUnit").Make(face->node)->Get<Game2TextureUnit>();
        unit->node->SetLocalPosition(PlaceOf(cell));
        unit->SetProperty(picture, cell, shape);
        selfTextureUnitList.push_back(unit);
        handShadow->AddItem(PlaceOf(cell));
    }
    RefreshMaterialGrayScale();
}

void Game2TextureGroup::CreatOperableTextureGroup() {
    const auto slot =
        Template("Prefab/OperableTextureGroup").Make(node->Parent())->Get<Game2OperableTextureGroup>();
    slot->node->name = Format("OperableTextureGroup{}", textureGroupIndex);
    slot->node->SetSize(node->Size());
    slot->selfTextureGroupBase->node->name = Format("TextureGroupBase{}", textureGroupIndex);
    // The slot has the piece's size, so the same places serve for its shadow cells.
    for (const Cell cell : shape.rightGridNodeIndexList) slot->selfTextureGroupBase->AddItem(PlaceOf(cell));
    slot->selfMaskTextureGroup = this;
    belongedOperableTextureGroup = slot;
    // Comes last, since the slot was made under the parent that the piece has until now.
    node->SetParent(slot->node, false);
}

// ---- colour

void Game2TextureGroup::SetMaterialGrayScale(float factor) {
    grayFactor = factor;
    Paint();
}

// Colour jumps from none to 0.22 as soon as there is progress, then rises evenly: half way it is
// 0.22 + 0.78 / 2 = 0.61.
void Game2TextureGroup::RefreshMaterialGrayScale() {
    const float progress = Game2Controller::Instance->currentTemplateProgress;
    SetMaterialGrayScale(progress > 0 ? Lerp(firstColour, 1.f, progress) : 0);
}

void Game2TextureGroup::SetColorState(CellTint tint) {
    mainColor = tint;
    Paint();
}

// A factor of 1 is the plain picture and 0 the old photograph; at 0.5 the grey is 0.39 and the
// tint half way. Tint and factor are kept apart and both setters end here, so changing one keeps
// the other.
void Game2TextureGroup::Paint() {
    for (const auto& unit : selfTextureUnitList) {
        unit->SetGrey((1 - grayFactor) * deepestGrey);
        unit->SetColour(Game2DataManager::ColourOf(mainColor) * Lerp(faded, {}, grayFactor));
    }
}

// Climbs from 0 to `length` and falls back, over and over: with length 0.6, time 0.9 gives 0.6 -
// 0.3 = 0.3. A length of zero has to be caught, as fmod by zero is not a number.
static float PingPong(float time, float length) {
    return length > 0 ? length - std::abs(std::fmod(time, 2 * length) - length) : 0;
}

// In the hand it shows what colour is still to come.
void Game2TextureGroup::OnFrame() {
    if (!dragMoveState) return;
    dragMoveTimer += Clock::FrameTime();
    const float progress = Game2Controller::Instance->currentTemplateProgress;
    // Swings between the present progress and full colour. At progress 0.4 the way up is 0.6,
    // which takes 1.2 seconds. The last factor stays after the drag until it is set anew.
    SetMaterialGrayScale(progress + PingPong(dragMoveTimer * pulseSpeed, 1 - progress));
}

// ---- shadows

void Game2TextureGroup::SetShadowState(bool on) {
    belongedOperableTextureGroup->selfTextureGroupBase->SetAllUnitShadowState(on);
}

void Game2TextureGroup::SetLifted(bool lifted) {
    constexpr float seconds = 0.12f;
    FadeTo(handShadow->node->Get<CanvasGroup>(), lifted ? 1 : 0, seconds);
    if (lifted) face->Play("Lift");
}

// On the board only its cells take a finger: its neighbours lie close.
void Game2TextureGroup::SetGrabArea(bool whole, bool cells) {
    clickAreaRT->SetCatchesTouches(whole);
    for (const auto& unit : selfTextureUnitList) unit->SetCatchesTouches(cells);
}
