/*
 * Shows as many stars as were won, from the first on.
 */
#include "game/home/lists/template_star_displayer.h"

#include <algorithm>
#include <stdexcept>

#include "engine/scene/node.h"

void TemplateStarDisplayer::DisplayStarNum(int starNum) {
    starNum = std::min(starNum, 3);
    if (starNum < 0 || starNum > std::ssize(allMaskStarList)) throw std::out_of_range("星星数异常！");
    // For two stars the tests see 2, 1, 0.
    for (const Ref<Node>& star : allMaskStarList) star->SetActive(starNum-- > 0);
}
