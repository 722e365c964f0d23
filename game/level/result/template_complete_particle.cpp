/*
 * Plays or stops a whole list of particle systems together; stopping ends only the emission of new
 * particles.
 */
#include "game/level/result/template_complete_particle.h"

#include "engine/motion/particles.h"

void TemplateCompleteParticle::AllParticlePlay() {
    for (const Ref<Particles>& shower : allParticleSystemList) shower->Play();
}
void TemplateCompleteParticle::AllParticleStop() {
    for (const Ref<Particles>& shower : allParticleSystemList) shower->StopEmitting();
}
