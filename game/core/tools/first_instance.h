#pragma once
#include "engine/scene/node.h"

// For components of which there is one only: the first becomes the instance, a later one destroys its node.
//
//     if (!FirstWins(instance, this)) return;
template <class T>
bool FirstWins(Ref<T>& instance, T* candidate) {
    if (instance) {
        candidate->node->Destroy();
        return false;
    }
    instance = candidate;
    return true;
}
