#include "engine/visuals/Rotate.h"

#include "engine/time/Time.h"

void Rotate::OnStart() {
    angle = transform.Angles();
}

void Rotate::OnUpdate() {
    constexpr float DegreesPerSecond = 100;
    angle.y += DegreesPerSecond * Time::Delta();
    transform.SetAngles(angle);
}
