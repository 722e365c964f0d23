#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/component.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/tools/json.h"

class ClipPlayer;
class Image;
class Text;

// "You have won!" - the one place where what a video or a gift brings is credited: when the player taps it
// away. Until then it is owed.
class GetRewardPanel : public Component {
public:
    enum Source { Prop, Win, Shop, Dynamic, TimemodeDefeat, Defeat, NormalWin, Clock };
    // What is credited. Food number n is Food + n.
    enum Kind { Hint = 0, Scan = 11, AddTime = 20, Light = 21, Food = 30 };

    std::function<void()> clickCallBack;  // after the player has closed it

    // What a snack is worth is known to the travels only.
    static inline void (*addFood)(int foodID, int num) = nullptr;

    void PanelInit(int propSource, int propNum, int picIndex, int rewardType);
    void PanelInit(int propSource, int propNum, GameDataManager::PropType propType,
                   std::function<void()> callBack);
    void OnFullScreenButtonClick();

    // ---- a prize whose panel was never tapped away
    static constexpr const char* debt = "prop";
    static void Credit(const Json& prize);
    static void ShowAgain(const Json& prize);

private:
    void Show(int propSource, int propNum, int picIndex, int rewardType);

    Ref<ClipPlayer> motion;
    Ref<Text> propertyNumText;
    Ref<Image> rewardIcon;
    std::vector<Sprite> rewardIconSprite;  // 0 hint, 1 timer, 2 scan, 6 clock, 7 light, 8 to 16 snacks
    int owed = 0;
    bool taken = false;

    FIELDS(motion, propertyNumText, rewardIcon, rewardIconSprite)
    CALLS(OnFullScreenButtonClick)
};
