#include "engine/scene/Scene.h"

#include <algorithm>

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
    building = true;
    build();
    building = false;
    for (size_t i = 0; i < roots.size(); i++) roots[i]->Settle();
}

Object* Scene::FindByName(std::string_view name) const {
    return FindActive(roots, [name](const Object& object) { return object.name == name; });
}

Object* Scene::FindByTag(std::string_view tag) const {
    return FindActive(roots, [tag](const Object& object) { return object.tag == tag; });
}

void Scene::TellAll(void (Component::*call)()) {
    ForEach<Component>([call](Component& component) {
        if (component.IsLive()) Guarded(component, [&] { (component.*call)(); });
    });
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
        if (!component || !component->live || component->started) continue;
        component->started = true;
        Guarded(*component, [&] { component->OnStart(); });
    }
    newcomers.clear();
}

void Scene::Join(Component& component) {
    if (component.kind.starts && !component.started) newcomers.emplace_back(component);
    const size_t list = size_t(ListOf(component.kind));
    for (int pass = 0; pass < PassCount; pass++) {
        const bool rests = component.resting && Pass(pass) != Pass::Physics;
        if (component.kind.takesPart[pass] && !rests) lists[pass][list].Join(component);
    }
}

void Scene::Leave(Component& component) {
    for (int pass = 0; pass < PassCount; pass++) {
        if (component.places[pass] >= 0) lists[pass][size_t(ListOf(component.kind))].Leave(component);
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
    component.SetEnabled(false);
    Routines::StopAllOf(component);
    if (component.created) Guarded(component, [&] { component.OnDestroy(); });
    std::erase_if(component.object.components, [&](const auto& owned) { return owned.get() == &component; });
}

void Scene::Remove(Object& object) {
    object.SetActive(false);
    object.ForEachInChildren<Component>([](Component& component) {
        if (component.created) Guarded(component, [&] { component.OnDestroy(); });
    });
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
