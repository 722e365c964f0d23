/*
 * Turns a level's JSON text into a PuzzleTemplate. Parse reads the counts, then walks the default
 * skin two levels deep, and AddLayer sorts each attachment by its name into background, child or
 * plain element. An element passes through four readers that fill one fileItemInfo, which is
 * stored by name while a separate list keeps the order of reading. A missing required key or a
 * repeated element name throws a ScriptFault, so the caller gets a whole template or none. The
 * Entry objects only refer to the parsed JSON, which has to outlive them.
 */
#include "game/story/player/puzzle_template.h"

#include <optional>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "game/core/tools/joined.h"
#include "game/core/tools/json.h"
#include "game/story/elements/script_text.h"

namespace {

// Counts attachments over all slots together, the background and anchors included.
constexpr size_t mostLayers = 2000;
// Integers beyond this, up or down, are clamped and not refused: 5000000 becomes 1000000.
constexpr int largestInteger = 1'000'000;
constexpr int mostTexts = 200;  // hints, or tips

// One object of the file. A key without a default is required.
class Entry {
public:
    // The parameter hides the member and is already moved from when the body runs, hence
    // this->name in the message.
    Entry(std::string name, const Json& values) : name(std::move(name)), values(values) {
        if (!values.is_object()) throw ScriptFault(this->name + " is not an object");
    }

    // The new entry is named after its key, so a fault deep in the file names the innermost
    // object.
    Entry Member(const std::string& key) const { return {key, Value(key)}; }
    // All children are built before the caller sees the first, so one that is not an object throws
    // before its siblings are handled.
    std::vector<Entry> Members() const {
        std::vector<Entry> members;
        for (const auto& [key, value] : values.items()) members.emplace_back(key, value);
        return members;
    }
    bool Has(const char* key) const { return values.contains(key); }

    // A default forgives only an absent key. One that is there with another type, such as the
    // string "true", still throws.
    bool Flag(const char* key, std::optional<bool> otherwise = {}) const {
        if (otherwise && !Has(key)) return *otherwise;
        if (!Value(key).is_boolean()) throw ScriptFault(Format("{} of {} is not true or false", key, name));
        return Value(key).get<bool>();
    }
    // A null default makes the key required. The pointer is tested and not the text, so "" is a
    // real default.
    std::string Text(const char* key, const char* otherwise = nullptr) const {
        if (otherwise && !Has(key)) return otherwise;
        return TextOf(Value(key));
    }
    // The default is text too, so it takes the same way through parser and clamp as a value from
    // the file.
    int Integer(const char* key, const char* otherwise = nullptr) const {
        return std::clamp(ScriptText::Integer(Text(key, otherwise)), -largestInteger, largestInteger);
    }
    float Number(const char* key, const char* otherwise = nullptr) const {
        return ScriptText::Number(Text(key, otherwise));
    }
    Vec2 Pair(const char* key) const { return ScriptText::Pair(Text(key, "0,0")); }
    Rect Rectangle() const { return {Number("x"), Number("y"), Number("width"), Number("height")}; }

    const std::string name;

private:
    // Every read of a value comes through here, which makes it the one place where an absent key
    // becomes a ScriptFault.
    const Json& Value(const std::string& key) const {
        if (!values.contains(key)) throw ScriptFault(Format("{} has no {}", name, key));
        return values.at(key);
    }

    // Refers into the Json that Parse holds as a local, so no Entry may be kept after Parse
    // returns.
    const Json& values;
};

// None of these has a default: an element that lacks one stops the whole parse. The keys are the
// file's and may differ from the fields, as "finishPic" does from finshPickupPic.
void ReadRequired(const Entry& entry, fileItemInfo& info) {
    info.show = entry.Flag("show");
    info.collect = entry.Flag("collect");
    info.connectItems = entry.Text("connectItems");
    info.maxStep = entry.Integer("maxStep");
    info.nextHideItem = entry.Text("nextHideItem");
    info.interactType = entry.Integer("interactType");
    info.dragDest = entry.Text("dragDest");
    info.InteractEventType = ScriptText::Integers(entry.Text("InteractEventType"));
    info.finshPickupPic = entry.Text("finishPic");
    info.canInteract = entry.Flag("canInteract");
    info.DoTargetIndex = entry.Text("targetIndex");
    info.targetChangeIndex = entry.Text("targetChangeIndex");
    info.raycastEnable = entry.Flag("raycastEnable");
    info.needScroll = entry.Flag("scroll");
    info.needMask = entry.Flag("needMask");
    info.functionOpen = entry.Flag("funciontOpen");
}

// These keys may all be absent; the defaults given here then apply, not those of fileItemInfo.
void ReadLook(const Entry& entry, fileItemInfo& info) {
    info.soundPlayIndex = entry.Text("soundPlayIndex", "0");
    info.moveDelta = entry.Pair("moveDelta");
    info.waitTime = entry.Number("waitTime", "0");
    info.scaleTimer = entry.Number("scaleTimer", "0.5");
    info.scaleAmount = entry.Number("scaleAmount", "1.6");
    info.animDataAsset = entry.Text("animDataAsset", "");
    info.animations = entry.Text("animations", "");
    info.animloops = entry.Text("animloops", "");
    info.MoveTargetPos = entry.Pair("MoveTargetPos");
    info.moveTimer = entry.Number("moveTimer", "1");
    info.setAnimIndex = entry.Integer("setAnimIndex", "0");
    info.playAnimAuto = entry.Flag("playAnimAuto", true);
    info.particleIndex = entry.Integer("particleIndex", "-1");
    info.parentMaskWidth = entry.Number("parentMaskWidth", "0");
    info.pivot = entry.Text("pivot", "0.5,0.5");
    info.targetRot = entry.Text("targetRot", "");
    info.AnimNeedCompleteEvent = entry.Flag("AnimNeedCompleteEvent", true);
}

void ReadDragging(const Entry& entry, fileItemInfo& info) {
    info.DragTargetPosIndex = entry.Integer("DragTargetPosIndex", "-1");
    info.ObjectHasItem = entry.Flag("ObjectHasItem", false);
    info.lastPosOnIndex = entry.Integer("lastPosOnIndex", "-1");
    info.holdingObjTarget = entry.Text("holdingObjTarget", "");
    info.changeHoldObj = entry.Text("changeHoldObj", "");
    info.currentHoldObj = entry.Text("currentHoldObj", "");
    info.lastDragTarget = entry.Text("lastDragTarget", "");
    info.checkAlphabet = entry.Text("checkAlphabet", "");
    info.dragPic = entry.Text("dragPic", "");
    info.DragDeltaPos = entry.Text("setDragDeltaPos", "");
    info.checkType = entry.Integer("checkType", "0");
    // "1,0" allows sideways movement and forbids up and down. Without exactly two parts, both
    // flags keep the values that fileItemInfo starts with.
    if (const auto axes = Joined::Split(entry.Text("direction", ""), ','); axes.size() == 2) {
        info.isCanHorizontal = ScriptText::Integer(axes[0]) == 1;
        info.isCanVertical = ScriptText::Integer(axes[1]) == 1;
    }
    info.leftVec = entry.Pair("leftVec");
    info.rightVec = entry.Pair("rightVec");
    info.topVec = entry.Pair("topVec");
    info.bottomVec = entry.Pair("bottomVec");
}

void ReadLogic(const Entry& entry, fileItemInfo& info) {
    info.targetShakeIndexes = entry.Text("targetShakeIndex", "");
    info.groupIndex = entry.Text("groupIndex", "");
    info.switches = entry.Text("switches", "");
    info.isSwitch = entry.Flag("IsSwitch", false);
    info.nextShowItems = entry.Text("nextShowItem", "");
    info.lastTarget = entry.Text("lastTarget", "");
    info.canRecord = entry.Flag("canRecord", true);
    info.selfValue = entry.Integer("selfValue", "0");
    info.currentValue = entry.Integer("currentValue", "0");
    // An absent or empty list leaves checkValue as it was built, and the integer parser never gets
    // an empty text.
    if (const std::string values = entry.Text("checkValue", ""); !values.empty())
        info.checkValue = ScriptText::Integers(values);
    info.currentState = entry.Integer("currentState", "0");
    info.fomulas = entry.Text("fomulas", "");
    info.fomulaItem = entry.Text("fomulaItem", "");
    info.fomulaNeedStep = entry.Integer("fomulaNeedStep", "0");
    info.fomulaManager = entry.Text("fomulaManager", "");
    info.words = entry.Text("words", "");
    info.wordIndex = entry.Integer("wordIndex", "0");
    info.keyWordIndex = entry.Text("keyWordIndex", "");
}

// The readers fill different fields, so their order decides only which fault is reported first.
// The returned reference stays valid while more elements are added, because a std::map doesn't
// move its entries.
const fileItemInfo& AddElement(PuzzleTemplate& level, const std::string& name, const Entry& entry) {
    fileItemInfo info;
    for (const auto read : {ReadLook, ReadDragging, ReadLogic, ReadRequired}) read(entry, info);
    const auto [place, isNew] = level.FileItemInfoDic.emplace(name, std::move(info));
    // Plain elements and collectable children share one set of names: "child_box_collect_key"
    // clashes with a layer "key".
    if (!isNew) throw ScriptFault("two elements are called " + name);
    level.allPuzzleItemName.push_back(name);
    return place->second;
}

void AddBackground(PuzzleTemplate& level, const Entry& entry) {
    level.basePixelSize = {entry.Number("width"), entry.Number("height")};
    // StoryPicture divides by both sides to get the ratio and the scale, so a zero must not get
    // through.
    if (level.basePixelSize.x < 1 || level.basePixelSize.y < 1) throw ScriptFault("the picture has no size");
    level.loadBGPic = entry.Flag("show");
    level.hasBackground = true;
}

// "child_box_collect_key" splits into four parts: "box" becomes the parent and the last part,
// "key", the element, whose own name thus can't hold an underscore. The rectangle stays with the
// child and not in allElementsPixelRectDictionary. Whether the parent exists is found out only in
// StoryPicture::Nest.
void AddChild(PuzzleTemplate& level, const Entry& entry) {
    const auto parts = Joined::Split(entry.name, '_');
    PuzzleTemplate::Child child{entry.name, ScriptText::Entry(parts, 1), "", entry.Rectangle()};
    if (entry.name.find("collect") != std::string::npos)
        AddElement(level, child.element = parts.back(), entry);
    level.allChildElementList.push_back(std::move(child));
}

void AddLayer(PuzzleTemplate& level, const Entry& entry) {
    // The background has to match exactly, but "child" counts anywhere in the name, so a plain
    // element can't have it in its own.
    if (entry.name == "background") return AddBackground(level, entry);
    if (entry.name.find("child") != std::string::npos) return AddChild(level, entry);
    const fileItemInfo& info = AddElement(level, entry.name, entry);
    Log::Write(Format("spriteKey: {} checkType: {}", entry.name, info.checkType));
    level.allElementsPixelRectDictionary[entry.name] = entry.Rectangle();
}

}  // namespace

// Compares whole names after the split: "box" is not found in "box2,key".
bool PuzzleTemplate::IsHiddenByAnElement(const std::string& name) const {
    return std::ranges::any_of(FileItemInfoDic, [&](const auto& element) {
        return std::ranges::count(Joined::Split(element.second.nextHideItem, ','), name) > 0;
    });
}

PuzzleTemplate PuzzleTemplate::Parse(std::string_view json) {
    const Json values = ParseJson(json);
    const Entry file("the template", values);
    PuzzleTemplate level;
    // Out-of-range counts are pulled in and not refused: -5 becomes 0, and 900 becomes 200.
    level.hintsCount = std::clamp(file.Integer("hintCount"), 0, mostTexts);
    level.tipsCount = std::clamp(file.Integer("tipsCount"), 0, mostTexts);
    level.tipFinds = Joined::Split(file.Text("tipFinds", ""), ',');
    size_t layers = 0;
    for (const Entry& slot : file.Member("skins").Member("default").Members())
        for (const Entry& attachment : slot.Members()) {
            // Counts on from slot to slot: layer 2000 is still read, the next one throws.
            if (++layers > mostLayers) throw ScriptFault("the template has too many layers");
            AddLayer(level, attachment);
        }
    return level;
}
