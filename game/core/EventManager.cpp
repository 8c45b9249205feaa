#include "game/core/EventManager.h"

#include <algorithm>

namespace {
std::array<Event, EventCount> events;
}

template <class... Payload>
void EventChannel<Payload...>::Add(const EventCallback<Payload...>& callback) {
    List& list = OwnList();
    const bool isFull = list.size() == list.capacity();
    if (isFull) std::erase_if(list, [](const auto& old) { return !old.IsAlive(); });
    list.push_back(callback);
}

template <class... Payload>
void EventChannel<Payload...>::Remove(const EventCallback<Payload...>& callback) {
    if (!callbacks) return;
    const auto last = std::find(callbacks->rbegin(), callbacks->rend(), callback);
    if (last == callbacks->rend()) return;
    const auto fromEnd = last - callbacks->rbegin();
    List& list = OwnList();
    list.erase(list.end() - 1 - fromEnd);
}

template <class... Payload>
void EventChannel<Payload...>::Call(Payload... payload) const {
    const std::shared_ptr<const List> snapshot = callbacks;
    if (!snapshot) return;
    for (const auto& callback : *snapshot) {
        if (callback.IsAlive()) callback(payload...);
    }
}

// While a call runs over the list, whoever changes it gets a copy.
template <class... Payload>
auto EventChannel<Payload...>::OwnList() -> List& {
    if (!callbacks) callbacks = std::make_shared<List>();
    if (callbacks.use_count() > 1) callbacks = std::make_shared<List>(*callbacks);
    return *callbacks;
}

template class EventChannel<>;
template class EventChannel<Object&>;
template class EventChannel<float>;

void EventManager::RegisterEvent(EventWith<> event, const EventCallback<>& callback) {
    GetEvent(event.name).CallBack.Add(callback);
}
void EventManager::UnRegisterEvent(EventWith<> event, const EventCallback<>& callback) {
    GetEvent(event.name).CallBack.Remove(callback);
}
void EventManager::TriggerEvent(EventWith<> event) {
    GetEvent(event.name).CallBack.Call();
}

void EventManager::RegisterEventWithParam(EventWith<Object&> event, const EventCallback<Object&>& callback) {
    GetEvent(event.name).CallBackWithParam.Add(callback);
}
void EventManager::UnRegisterEventWithParam(EventWith<Object&> event, const EventCallback<Object&>& callback) {
    GetEvent(event.name).CallBackWithParam.Remove(callback);
}
void EventManager::TriggerEventWithParam(EventWith<Object&> event, Object& object) {
    GetEvent(event.name).CallBackWithParam.Call(object);
}

void EventManager::RegisterEventWithParam(EventWith<float> event, const EventCallback<float>& callback) {
    GetEvent(event.name).CallBackWithFloat.Add(callback);
}
void EventManager::UnRegisterEventWithParam(EventWith<float> event, const EventCallback<float>& callback) {
    GetEvent(event.name).CallBackWithFloat.Remove(callback);
}
void EventManager::TriggerEventWithParam(EventWith<float> event, float value) {
    GetEvent(event.name).CallBackWithFloat.Call(value);
}

Event& EventManager::GetEvent(EventName name) {
    return events[size_t(name)];
}

void EventManager::ClearAllEvent() {
    events = {};
}
