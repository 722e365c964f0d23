#pragma once

// Beside TouchListener, for what is pressed on purpose, such as a button. A finger clicks it only if it came
// down when the player had had time to see the button; right after a click it clicks nothing else.
class PressedOnSight {
public:
    virtual ~PressedOnSight() = default;
    virtual bool TakesQuickTaps() const { return false; }
    double SeenSince() const { return seenSince; }  // in what the player has seen of the game

protected:
    void Appear();  // as it is switched on
    void Vanish();  // and off

private:
    double seenSince = 0, goneSince = -1;
};
