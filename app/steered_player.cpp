/*
 * Lets a tool see the screen as data and make one right move at a time. Look and Where answer in
 * the units of script places, read through ScreenReader. Solve finds out which mode is open from
 * the controllers' instances and asks the helper of that mode for one move, which is made with
 * PlayedFinger, so the game receives it as touches.
 */
#include "app/steered_player.h"

#include <algorithm>
#include <stdexcept>

#include "app/played_finger.h"
#include "engine/input/touches.h"
#include "engine/run/screen_reader.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "engine/scene/screen.h"
#include "engine/ui/spotlight.h"
#include "game/core/board/scene_path.h"
#include "game/core/guide/sheets.h"
#include "game/modes/find_items/game1_controller.h"
#include "game/modes/find_items/game1_finger_controller.h"
#include "game/modes/jigsaw/game2_controller.h"
#include "game/modes/jigsaw/jigsaw_board.h"
#include "game/modes/jigsaw/jigsaw_tray.h"
#include "game/modes/jigsaw/pieces/game2_operable_texture_group.h"
#include "game/modes/jigsaw/pieces/game2_texture_group.h"
#include "game/modes/spot_difference/game3_compare_image.h"
#include "game/modes/spot_difference/game3_controller.h"
#include "game/modes/spot_difference/game3_differentia.h"

namespace SteeredPlayer {

static Json ScriptPlace(Vec2 pixel) {
    // Pixels become canvas units, rounded to whole ones: at 1.5 pixels a unit, pixel 301 is place
    // 201.
    const Vec2 place = pixel / Screen::PixelsPerUnit();
    return {std::round(place.x), std::round(place.y)};
}

// The names of what shows inside a thing, but for other things.
static void ListParts(const Node& node, const std::vector<Ref<Node>>& things, Json& names) {
    for (const auto& part : node.Children()) {
        // Hidden parts are left out with all below them. So are parts that are things themselves,
        // since they have their own entry in the answer.
        if (!part->IsActiveSelf() || std::ranges::count(things, Ref<Node>(part.get())) > 0) continue;
        names.push_back(part->name);
        ListParts(*part, things, names);
    }
}

Json Look() {
    Json things = Json::array(), sheets = Json::array(), holes = Json::array();
    const std::vector<Ref<Node>> drawn = ScreenReader::Things();
    for (const Ref<Node>& thing : drawn) {
        const auto pixel = ScreenReader::PlaceOf(*thing).pixel;
        // A thing without a place on the screen can't be pointed at, so it isn't listed.
        if (!pixel) continue;
        Json parts = Json::array();
        ListParts(*thing, drawn, parts);
        things.push_back({{"path", thing->Path()},
                          {"text", ScreenReader::TextOf(*thing)},
                          {"at", ScriptPlace(*pixel)},
                          {"parts", parts}});
    }
    for (const Ref<Node>& sheet : Sheets::All()) {
        sheets.push_back(sheet->Path());
        // The middle of the hole is where a guide lets a touch through; it is turned from the
        // sheet's own space into canvas, pixels and then script units.
        if (const Ref<Spotlight> dark = sheet->Get<Spotlight>())
            holes.push_back(ScriptPlace(Screen::ToPixels(sheet->ToCanvas() * dark->ShownHole().centre)));
    }
    // While scenes change, the name is empty, which tells the tool to ask again later.
    return {{"scene", Scenes::IsChanging() ? "" : Scenes::Active()},
            {"level", Board().templateName},
            {"texts", ScreenReader::Texts()},
            {"sheets", sheets},
            {"holes", holes},
            {"things", things}};
}

Json Where(const std::string& thing) {
    const Ref<Node> node = ScreenReader::Find(thing);
    const auto pixel = node ? ScreenReader::PlaceOf(*node).pixel : std::nullopt;
    // Null answers both for a thing that isn't found and for one without a place.
    return pixel ? ScriptPlace(*pixel) : Json();
}

// Right after a button's click a tap counts for nothing.
static void Tap(Vec2 place) {
    constexpr int longestWait = 30;  // frames
    // Waits frame by frame until a touch at this place counts, but 30 at the most; the tap is made
    // even then.
    for (int i = 0; i < longestWait && !Touches::CountsNow(place); i++) PlayedFinger::Pass(1);
    PlayedFinger::Tap(place);
}

static bool FindThing(Game1Controller& level) {
    if (level.activeChips.empty() || level.AskedNow().empty()) return false;
    const Ref<Node> thing = level.AskedNow().back();  // whatever comes before it could take its tap
    // Moves the view to the thing and keeps the zoom as it is.
    level.finger->RideTo(thing->AnchoredPosition(), level.finger->curZoomFactor, 0);
    // The frame lets the ride take effect before the thing's place on the canvas is read.
    PlayedFinger::Pass(1);
    Tap(thing->CanvasPosition());
    return true;
}

static bool FitPiece(const Game2Controller& level) {
    for (const auto& slot : level.tray->Content()->Children()) {
        const Game2TextureGroup& piece = *slot->Get<Game2OperableTextureGroup>()->selfMaskTextureGroup;
        // Pieces already on the board are passed over, so each call takes the next one from the
        // tray.
        if (!piece.IsInTray()) continue;
        // A held piece hangs above the finger, by half its height and a quarter cell: 1.75 cells
        // for a piece 3 cells high.
        const float hangsAbove = static_cast<float>(piece.shape.GetVerticalSize()) / 2 + 0.25f;  // cells
        const Vec2 centre = level.board->GetGridNodesCenter(piece.shape.CellsAt(piece.shape.Anchor()));
        const Vec2 grip = piece.node->Find("Face")->Child(0)->CanvasPosition();
        // The finger must let go that far below the goal. With cells of 0.5, a centre at height 2
        // gives 2 - 0.875 = 1.125, which is 112.5 on the canvas.
        const Vec2 drop = (centre - Vec2{0, hangsAbove * level.board->originalTextureUnitWorldSize()}) * 100;
        // First 60 up, to lift the piece out of the tray, then over to the goal. Naming `drop`
        // twice holds the finger still for three frames before it lets go.
        PlayedFinger::Stroke({grip, grip + Vec2{0, 60}, drop, drop}, 3);
        return true;
    }
    return false;
}

static bool SpotDifference(const Game3Controller& level) {
    // Takes the first difference that isn't found yet; when none is left, Solve throws.
    for (int i = 0; i < level.totalDifferentiaNum; i++)
        if (const auto& difference = level.upperCompareImageComponent->At(i); !difference.IsFound()) {
            Tap(difference.node->CanvasPosition());
            return true;
        }
    return false;
}

void Solve() {
    // Only the first controller that exists is asked. If it has no move, the others aren't tried.
    const bool moved = Game1Controller::instance ? FindThing(*Game1Controller::instance)
                       : Game2Controller::Instance
                           ? FitPiece(*Game2Controller::Instance)
                           : Game3Controller::Instance && SpotDifference(*Game3Controller::Instance);
    if (!moved) throw std::runtime_error("there is nothing to solve");
}

}  // namespace SteeredPlayer
