#pragma once

// Ends the app without a trace of the player: after an account was deleted, nothing may bring it back.
void WipeAllProgressAndQuit();
