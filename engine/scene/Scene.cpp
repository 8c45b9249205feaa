#include "engine/scene/Scene.h"

#include <algorithm>
#include <utility>

#include "engine/core/Log.h"

namespace {
template <class Matches>
Object* FindActive(std::span<Object* const> objects, const Matches& matches) {
    for (Object* object : objects) {
        if (!object->IsActive()) continue;
        if (matches(*object)) return object;
        if (Object* found = FindActive(object->Children(), matches)) return found;
    }
    return nullptr;
}
}  // namespace

Scene::Scene() {
    if (current) Log::Error("A scene begins while another still lives");
    current = this;
    number++;
}

Scene::~Scene() {
    Close();
    current = nullptr;
}

void Scene::Build(Callback<void()> build) {
    const bool isPart = std::exchange(building, true);  // of a larger scene that isn't whole yet
    build();
    if (isPart) return;
    building = false;
    Object::ForAll(roots, [](Object& root) { root.Settle(); });
}

Object* Scene::FindByName(std::string_view name) const {
    return FindActive(roots, [name](const Object& object) { return object.name == name; });
}

Object* Scene::FindByTag(std::string_view tag) const {
    return FindActive(roots, [tag](const Object& object) { return object.tag == tag; });
}

void Scene::TellAll(void (Component::*call)()) {
    ForEach<Component>([call](Component& component) { component.Hear(call); });
}

void Scene::Run(Pass pass) {
    static constexpr void (Component::*Calls[])() = {&Component::OnPhysicsStep, &Component::OnUpdate,
                                                     &Component::OnLateUpdate};
    StartNewcomers();
    auto& kinds = lists[int(pass)];
    const size_t count = kinds.size();  // a kind that first appears during the pass joins the next one
    for (size_t i = 0; i < count; i++) kinds[i].BeginPass();
    for (size_t i = 0; i < count; i++) kinds[i].Run(Calls[int(pass)]);
}

void Scene::StartNewcomers() {
    for (size_t i = 0; i < newcomers.size(); i++) {
        Component* component = newcomers[i];
        if (component && component->live) component->Start();
    }
    newcomers.clear();
}

// Puts a component on the lists of those calls that it gets from now on, and takes it off the others.
void Scene::Enlist(Component& component) {
    if (component.live && component.kind.starts && !component.started) newcomers.emplace_back(component);
    const size_t list = size_t(ListOf(component.kind));
    for (int pass = 0; pass < PassCount; pass++) {
        const bool rests = component.resting && Pass(pass) != Pass::Physics;
        const bool takesPart = component.live && component.kind.takesPart[pass] && !rests;
        takesPart ? lists[pass][list].Join(component) : lists[pass][list].Leave(component);
    }
}

int Scene::ListOf(const ComponentKind& kind) {
    if (size_t(kind.number) >= listOfKind.size()) listOfKind.resize(size_t(kind.number) + 1, -1);
    int& list = listOfKind[size_t(kind.number)];
    if (list < 0) {
        list = int(lists[0].size());
        for (int pass = 0; pass < PassCount; pass++) lists[pass].emplace_back(Pass(pass));
    }
    return list;
}

void Scene::DestroyDoomed() {
    for (size_t i = 0; i < doomedComponents.size(); i++) {
        if (Component* component = doomedComponents[i]) Remove(*component);
    }
    doomedComponents.clear();
    for (size_t i = 0; i < doomedObjects.size(); i++) {
        if (Object* object = doomedObjects[i]) Remove(*object);
    }
    doomedObjects.clear();
}

void Scene::Remove(Component& component) {
    component.ending = true;
    component.Settle();
    Routines::StopAllOf(component);
    if (component.created) Guarded(component, [&] { component.OnDestroy(); });
    std::erase_if(component.object.components, [&](const auto& owned) { return owned.get() == &component; });
}

void Scene::Remove(Object& object) {
    object.ending = true;
    object.SetActive(false);
    object.TellDestroyed();
    std::erase(object.Siblings(), &object);
    delete &object;
}

void Scene::Close() {
    if (closing) return;
    TellAll(&Component::OnApplicationQuit);
    closing = true;
    for (size_t i = 0; i < roots.size(); i++) roots[i]->SetActive(false);
    while (!roots.empty()) Remove(*roots.back());
    Routines::StopAll();
}
