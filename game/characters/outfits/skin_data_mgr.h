#pragma once
#include <array>
#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/scene/component.h"

class Sprite;

// One picture of an outfit, and the slot of the figure that it goes on.
struct SkinData {
    int ID = 0;
    std::string slotKey, imgName;
};

struct SkinInfo {
    std::string name;
    std::vector<SkinData> SkinConfIDs;
};

// Knows which pictures make up each outfit, and fetches them for whoever puts it on.
class SkinDataMgr : public Component {
public:
    static inline Ref<SkinDataMgr> Instance;
    using PieceArrived = std::function<void(SkinData, Sprite)>;

    // In this order: an outfit keeps only the pictures that are known. Of two with one id or name the first
    // counts.
    void LoadSkinDataInfo(const std::string& jsonContent);
    void LoadSkinConfInfo(const std::string& jsonContent);
    // Reads the built-in list of renamed items; what the player had under an old name is theirs under the
    // new.
    void LoadSkinChangeInfo();
    void ApplyRenames(const std::string& jsonContent);

    // Calls back for each picture that can be had, one after the other, in later frames.
    void ChangeSpriteByImgName(int roleID, const std::string& name, PieceArrived callback);
    // With `type` 1, the unlock key of today for one that an account has kept.
    std::string GetChangeName(const std::string& oldName, int type) const;

private:
    using Pieces = std::deque<SkinData>;
    static constexpr int kRoles = 3;

    void OnCreate() override;
    SkinInfo OutfitOf(const std::string& name, const std::string& pictureIDs) const;
    void FetchNext(std::shared_ptr<Pieces> pieces, PieceArrived callback);

    std::array<std::map<std::string, SkinInfo>, kRoles> roleDics;  // outfits by name, role 1 first
    std::map<int, SkinData> skinDataDic;
    std::map<std::string, std::string> changeDic;  // unlock keys, old to new
};
