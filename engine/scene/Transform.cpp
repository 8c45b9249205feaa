#include "engine/scene/Transform.h"

#include <algorithm>

#include "engine/scene/Object.h"
#include "engine/scene/Scene.h"

Transform::~Transform() {
    if (listed) std::erase(object.scene.moved, this);
}

void Transform::SetLocalPosition(const Vec3& position) {
    local.position = position;
    Moved();
}

void Transform::SetLocalRotation(const Quat& rotation) {
    local.rotation = rotation;
    Moved();
}

void Transform::SetLocalScale(const Vec3& scale) {
    local.scale = scale;
    Moved();
}

void Transform::SetPosition(const Vec3& position) {
    const Object* parent = object.Parent();
    SetLocalPosition(parent ? parent->transform.ToLocal(position) : position);
}

void Transform::SetRotation(const Quat& rotation) {
    const Object* parent = object.Parent();
    SetLocalRotation(parent ? Inverse(parent->transform.Rotation()) * rotation : rotation);
}

void Transform::SetPose(const Vec3& position, const Quat& rotation) {
    SetPosition(position);
    SetRotation(rotation);
}

Vec3 Transform::ToLocal(const Vec3& worldPoint) const {
    const Vec3 unscaled = Inverse(Rotation()) * (worldPoint - Position());
    const Vec3& scale = Scale();
    return {scale.x != 0 ? unscaled.x / scale.x : 0, scale.y != 0 ? unscaled.y / scale.y : 0,
            scale.z != 0 ? unscaled.z / scale.z : 0};
}

void Transform::SetWatched(bool on) {
    watched = on;
    if (watched) List();
}

void Transform::Refresh() const {
    stale = false;
    world = local;
    const Object* parent = object.Parent();
    if (!parent) return;
    const Placed& above = parent->transform.World();
    world.position = above.position + above.rotation * (above.scale * local.position);
    world.rotation = above.rotation * local.rotation;
    world.scale = above.scale * local.scale;
}

void Transform::Moved() {
    // Whoever reads a watched pose makes it and all above it fresh: what is still stale is listed already.
    if (stale) return;
    stale = true;
    if (watched) List();
    for (Object* child : object.Children()) child->transform.Moved();
}

void Transform::List() {
    if (listed) return;
    listed = true;
    object.scene.moved.push_back(this);
}
