#include "engine/animation/ArmIKHandler.h"

void ArmIKHandler::OnStart() {
    const Transform &gun = gunTransform->transform, &hand = handTransform->transform;
    handToGunRotation = Inverse(gun.Rotation()) * hand.Rotation();
    handToGunPosition = gun.ToLocal(hand.Position());
}

/// After all moves of the frame, the gun's own too.
void ArmIKHandler::OnLateUpdate() {
    if (!gunTransform || !handTransform || !gunTargetTransform) return;
    Transform &gun = gunTransform->transform, &hand = handTransform->transform;
    gun.SetLocalRotation(gunTargetTransform->transform.Rotation());
    hand.SetLocalRotation(gun.LocalRotation() * handToGunRotation);
    hand.SetPosition(gun.Position() + gun.Rotation() * handToGunPosition);
}
