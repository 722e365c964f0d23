#pragma once
#include <memory>
#include <string>

#include "engine/core/task.h"
#include "engine/scene/scenes.h"
#include "game/core/seams/level_in_play.h"
#include "game/level/result/finish_msg.h"
#include "game/startup/packages/download_state.h"

class ClueContent;
class EnterLoadingPanel;
class GetItemPanel;
class HanderMgr;
class LevelPanel;
class MiniGameAudioMgr;
class ResultScreen;
class TipLablePanel;
class TipTexturePanel;

// A clue level: a small task in a picture full of things to try. Whoever gets to its end has three stars.
class Game9Mgr : public LevelInPlay {
public:
    static inline Ref<Game9Mgr> Instance;

    // ---- the scene's parts
    Ref<LevelPanel> levelPanel;
    Ref<TipLablePanel> clueList;
    Ref<TipTexturePanel> pictureHint;
    Ref<GetItemPanel> getItemPanel;
    Ref<HanderMgr> hander;
    Ref<MiniGameAudioMgr> audio;

    static std::string GetLevelBundleFolder(const std::string& name) { return name + "_and"; }
    static std::string GetLevelBundlePath(const std::string& name);
    static bool IsLocal(const std::string& name);  // the scene starts with the app's own copy of it

    void LevelComplete();
    void ShowFinishUI();  // of a level that was finished before
    void ReceiveButtonMsgFromTemplateCompletedPanel(FinishMsg buttonMsg);
    void ResetPlayLevel();

    int CheckStars() override;
    void RestartLevel() override { ResetPlayLevel(); }

private:
    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;
    void LoadLevel(bool loadLocal);
    Task<> DownLoadPkg(DownloadState state);
    bool Build();
    void Open();
    void Fail();
    void ClearLevel();
    void ShowResult(bool firstPerfect);

    std::string levelName;
    std::shared_ptr<const ClueContent> content;
    Ref<ResultScreen> FinishUIGo;  // only while it shows

    Ref<EnterLoadingPanel> enterLoadingPanel;
    Ref<Node> results;
    Template starTotal;  // the result screen takes it into its own corner
    FIELDS(levelPanel, clueList, pictureHint, getItemPanel, hander, audio, enterLoadingPanel, results,
           starTotal)
};
