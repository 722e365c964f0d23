#pragma once

// The board's own copy of the remote switches that the home screen and the levels read all the time.
namespace SwitchSnapshot {

// Takes what the preferences hold, once a run, before the home screen opens.
void Init();

void CalcGame1CountDownABTestType();  // does this player find items against the clock?
void ReportABTestInfo();

}  // namespace SwitchSnapshot
