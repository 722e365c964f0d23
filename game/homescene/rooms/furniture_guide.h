#pragma once

class DecorateLevelUp;

// The steps of two guides that play on the strip of styles: the first bed's, and the first coin's.
namespace FurnitureGuide {

void StripHasArrived(const DecorateLevelUp& strip);
void CellWasTapped(bool isUnlocked);  // also outside a guide: the next one may be due
void EndCoinGuide();

}  // namespace FurnitureGuide
