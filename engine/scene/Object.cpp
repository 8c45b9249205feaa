#include "engine/scene/Object.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/scene/Scene.h"

void LogException(const Component& component) {
    Log::Error(component, Log::WhatWasThrown());
}

Object::Object(Scene& scene, std::string name) : scene(scene), name(std::move(name)) {}

Object::~Object() {
    for (Object* child : children) delete child;
}

Object& Object::Create(std::string name) {
    Scene& scene = *Scene::Current();
    auto* object = new Object(scene, std::move(name));
    scene.roots.push_back(object);
    return *object;
}

Object& Object::CreateChild(std::string childName) {
    auto* child = new Object(scene, std::move(childName));
    child->parent = this;
    child->activeSelf = true;
    child->active = active;
    child->layer = layer;
    children.push_back(child);
    return *child;
}

void Object::Destroy() {
    if (doomed) return;
    doomed = true;
    scene.doomedObjects.emplace_back(*this);
}

void Object::SetActive(bool on) {
    if (activeSelf == on || (on && ending)) return;
    activeSelf = on;
    RefreshActive();
    Settle();
}

void Object::RefreshActive() {
    const bool now = activeSelf && (!parent || parent->active);
    if (now == active) return;
    active = now;
    for (Object* child : children) child->RefreshActive();
}

// Parents before children, components in the order in which they were added.
void Object::Settle() {
    for (size_t i = 0; i < components.size(); i++) {
        Component& component = *components[i];
        component.Settle();
        if (!active && component.routines > 0) component.StopAllRoutines();
    }
    ForAll(children, [](Object& child) { child.Settle(); });
}

void Object::TellDestroyed() {
    ending = true;
    for (size_t i = 0; i < components.size(); i++) {
        Component& component = *components[i];
        if (std::exchange(component.created, false)) Guarded(component, [&] { component.OnDestroy(); });
    }
    ForAll(children, [](Object& child) { child.TellDestroyed(); });
}

void Object::SetLayer(int number) {
    if (layer == number) return;
    layer = number;
    if (transform.watched) transform.List();
}

void Object::SetLayerOfAll(int number) {
    SetLayer(number);
    for (Object* child : children) child->SetLayerOfAll(number);
}

Object& Object::Root() {
    return parent ? parent->Root() : *this;
}

std::vector<Object*>& Object::Siblings() const {
    return parent ? parent->children : scene.roots;
}

void Object::SetParent(Object* newParent, bool keepPose) {
    if (newParent == parent || ending) return;
    if (newParent && (newParent->ending || newParent->IsChildOf(*this))) {
        Log::Error("Can't put ", name, " below ", newParent->name, ", which is a part of it or on its way out");
        return;
    }
    const Vec3 position = transform.Position(), scale = transform.Scale();
    const Quat rotation = transform.Rotation();
    std::erase(Siblings(), this);
    parent = newParent;
    Siblings().push_back(this);
    transform.Moved();
    if (keepPose) {
        const Vec3 above = parent ? parent->transform.Scale() : One;
        transform.SetLocalScale({above.x != 0 ? scale.x / above.x : 0, above.y != 0 ? scale.y / above.y : 0,
                                 above.z != 0 ? scale.z / above.z : 0});
        transform.SetPose(position, rotation);
    }
    RefreshActive();
    Settle();
}

int Object::SiblingIndex() const {
    const auto& siblings = Siblings();
    return int(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void Object::SetSiblingIndex(int index) {
    auto& siblings = Siblings();
    std::erase(siblings, this);
    siblings.insert(siblings.begin() + std::clamp(index, 0, int(siblings.size())), this);
}

bool Object::IsChildOf(const Object& other) const {
    for (const Object* one = this; one; one = one->parent) {
        if (one == &other) return true;
    }
    return false;
}

Object* Object::FindChild(std::string_view childName) const {
    for (Object* child : children) {
        if (child->name == childName) return child;
        if (Object* found = child->FindChild(childName)) return found;
    }
    return nullptr;
}

Component& Object::Adopt(std::unique_ptr<Component> component) {
    Component& added = *components.emplace_back(std::move(component));
    added.Settle();
    return added;
}
