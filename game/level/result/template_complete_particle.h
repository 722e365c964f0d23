#pragma once
#include <vector>

#include "engine/scene/component.h"

class Particles;

// The showers over a perfect result, all at once.
class TemplateCompleteParticle : public Component {
public:
    void AllParticlePlay();
    void AllParticleStop();  // what is in the air comes down

private:
    std::vector<Ref<Particles>> allParticleSystemList;
    FIELDS(allParticleSystemList)
};
