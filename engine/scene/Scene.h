#pragma once
#include <deque>
#include <string_view>
#include <vector>

#include "engine/scene/Object.h"
#include "engine/scene/TickList.h"

/// All objects there are, and the calls they get. One lives at a time, and each starts clean.
class Scene {
public:
    Scene();
    ~Scene();
    Scene(const Scene&) = delete;

    static Scene* Current() { return current; }
    /// Tells the scenes of a process apart, from 1.
    static int Number() { return number; }
    /// True from the moment everyone is told to quit: what is missing now is never made anew.
    bool IsClosing() const { return closing; }

    /// Runs code that fills the scene. Nothing is switched on before all of it stands.
    void Build(Callback<void()> build);

    /// The first component of a class, base class or interface; on an active object unless asked otherwise.
    template <class T>
    T* Find(bool inactiveToo = false) const;
    template <class T, class Visit>
    void ForEach(Visit&& visit) const;
    Object* FindByName(std::string_view name) const;  // active ones only
    Object* FindByTag(std::string_view tag) const;

    void TellAll(void (Component::*call)());

    bool HasMoved() const { return !moved.empty(); }
    /// Calls `visit(Transform&)` for each watched transform that moved since the last time.
    template <class Visit>
    void TakeMoved(Visit&& visit);

    // What the world does with it.
    void Run(Pass pass);
    void StartNewcomers();
    void DestroyDoomed();
    void Close();

private:
    friend class Component;
    friend class Object;
    friend class Transform;

    static inline Scene* current = nullptr;
    static inline int number = 0;

    std::vector<Object*> roots;
    std::vector<Transform*> moved;
    std::vector<Ref<Component>> newcomers;  // enabled, not started yet
    std::deque<TickList> lists[PassCount];  // in the order in which kinds first appeared; each stays where it is
    std::vector<int> listOfKind;            // kind number -> index into lists, -1: none yet
    std::vector<Ref<Object>> doomedObjects;
    std::vector<Ref<Component>> doomedComponents;
    bool building = false;
    bool closing = false;

    void Enlist(Component& component);
    int ListOf(const ComponentKind& kind);
    void Remove(Object& object);
    void Remove(Component& component);
};

/// A class-wide value that starts anew with each scene.
template <class T>
class PerScene {
public:
    explicit PerScene(T initial = {}) : initial(initial), value(initial) {}

    operator T&() { return Get(); }
    PerScene& operator=(T next) {
        Get() = std::move(next);
        return *this;
    }
    T& Get() {
        if (scene != Scene::Number()) {
            scene = Scene::Number();
            value = initial;
        }
        return value;
    }

private:
    T initial, value;
    int scene = 0;
};

template <class T>
T* Scene::Find(bool inactiveToo) const {
    struct Search {
        static T* In(const Object& object, bool inactiveToo) {
            if (!inactiveToo && !object.IsActive()) return nullptr;
            if (T* found = object.Get<T>()) return found;
            for (const Object* child : object.Children()) {
                if (T* found = In(*child, inactiveToo)) return found;
            }
            return nullptr;
        }
    };
    for (const Object* root : roots) {
        if (T* found = Search::In(*root, inactiveToo)) return found;
    }
    return nullptr;
}

template <class T, class Visit>
void Scene::ForEach(Visit&& visit) const {
    for (size_t i = 0; i < roots.size(); i++) roots[i]->ForEachInChildren<T>(visit);
}

template <class Visit>
void Scene::TakeMoved(Visit&& visit) {
    for (size_t i = 0; i < moved.size(); i++) {
        Transform& transform = *moved[i];
        transform.listed = false;
        if (transform.stale) transform.Refresh();  // or its next move would go unseen
        visit(transform);
    }
    moved.clear();
}
