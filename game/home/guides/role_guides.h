#pragma once
#include <functional>

#include "engine/draw/sprite.h"
#include "engine/scene/component.h"

class HomeButtons;

// Introduces the friends as they move in, and shows how to talk to the first one.
class RoleGuides : public Component {
public:
    void CheckRoleUnlock();
    void UnLockRole(int roleID);
    void CharacterTutor();  // the friend's own dialogue goes on from there

private:
    void OnCreate() override;
    void OnAccountReplaced();
    Routine PointAtDialogue();
    void WhenNewsIsTold(std::function<void()> greet);
    void WelcomeFirstRole();

    Ref<HomeButtons> buttons;
    Ref<Node> dialogueTutorRect;
    Sprite dialoguetutorImg;
    FIELDS(buttons, dialogueTutorRect, dialoguetutorImg)
};
