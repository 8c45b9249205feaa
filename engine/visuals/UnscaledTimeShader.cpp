#include "engine/visuals/UnscaledTimeShader.h"

#include "engine/visuals/ParticleSystem.h"

void UnscaledTimeShader::OnStart() {
    if (auto* particles = Get<ParticleSystem>()) particles->SetRealTime(time_Multiplier);
}
