#pragma once

// The questions that may meet a player who comes home, and when each is due.
namespace HomePrompts {

void CheckQuestionSurvey();  // once a run, at every second start, until it was answered
// May adverts follow the player? Asked at the first start and then every few, while `state` is 0: undecided.
void CheckIDFA_OPEN(int state);

// ---- a rating, after one or two levels in a row
void CheckCommentDialog();                   // the platform's own dialog
void CheckCommentDialogState(bool newUser);  // the game's

}  // namespace HomePrompts
