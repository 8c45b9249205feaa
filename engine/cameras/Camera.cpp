#include "engine/cameras/Camera.h"

#include <algorithm>
#include <cmath>

#include "engine/cameras/Screen.h"
#include "engine/scene/Scene.h"

namespace {
PerScene<Ref<Camera>> mainCamera;
PerScene<std::vector<Camera*>> cameras;
}  // namespace

Camera* Camera::Main() {
    Camera* camera = mainCamera.Get();
    if (camera && camera->object.IsActive()) return camera;
    // Among cameras only: a scene without one is asked in every frame, and may hold thousands of objects.
    const auto isMain = [](const Camera* one) { return one->object.tag == "MainCamera"; };
    const auto found = std::ranges::find_if(cameras.Get(), isMain);
    mainCamera = found != cameras.Get().end() ? *found : nullptr;
    return mainCamera.Get();
}

Camera& Camera::CreateMain() {
    Object& object = Object::Create("Main Camera");
    object.tag = "MainCamera";
    Camera& camera = object.Add<Camera>();
    object.SetActive(true);
    return camera;
}

std::span<Camera* const> Camera::InOrder() {
    std::vector<Camera*>& all = cameras;
    std::stable_sort(all.begin(), all.end(), [](const Camera* a, const Camera* b) { return a->order < b->order; });
    return all;
}

void Camera::OnEnable() {
    cameras.Get().push_back(this);
}

void Camera::OnDisable() {
    std::erase(cameras.Get(), this);
}

Vec3 Camera::WorldToView(const Vec3& point) const {
    constexpr float Nearest = 0.0001f;
    const Vec3 seen = Inverse(transform.Rotation()) * (point - transform.Position());
    const float depth = std::abs(seen.z) > Nearest ? seen.z : Nearest;
    const Vec2 half = HalfSizeAt(depth);
    return {0.5f + 0.5f * seen.x / half.x, 0.5f + 0.5f * seen.y / half.y, seen.z};
}

Vec3 Camera::ViewToWorld(const Vec3& point) const {
    const Vec2 aside = (Vec2(point.x, point.y) * 2.0f - 1.0f) * HalfSizeAt(point.z);
    return transform.Position() + transform.Rotation() * Vec3(aside.x, aside.y, point.z);
}

Ray Camera::ViewToRay(const Vec2& point) const {
    const Vec3 start = ViewToWorld({point.x, point.y, view.nearDistance});
    return {start, Normalize(ViewToWorld({point.x, point.y, view.nearDistance + 1}) - start)};
}

Vec3 Camera::WorldToScreen(const Vec3& point) const {
    const Vec3 seen = WorldToView(point);
    const Vec2 size = Screen::Size();
    const Vec4& part = view.viewport;
    return {(part.x + seen.x * (part.z - part.x)) * size.x, (part.y + seen.y * (part.w - part.y)) * size.y, seen.z};
}

Ray Camera::ScreenToRay(const Vec2& pixel) const {
    const Vec2 share = pixel / Screen::Size();
    const Vec4& part = view.viewport;
    return ViewToRay({(share.x - part.x) / (part.z - part.x), (share.y - part.y) / (part.w - part.y)});
}

float Camera::Aspect() const {
    const float picture = view.target ? float(view.target->width) / float(view.target->height) : Screen::Aspect();
    const Vec4& part = view.viewport;
    return picture * (part.z - part.x) / (part.w - part.y);
}

CameraView Camera::CurrentView() const {
    CameraView current = view;
    current.position = transform.Position();
    current.rotation = transform.Rotation();
    return current;
}

Vec2 Camera::HalfSizeAt(float depth) const {
    const float up =
        view.orthographicHeight > 0 ? view.orthographicHeight / 2 : depth * std::tan(Radians(view.fieldOfView / 2));
    return {up * Aspect(), up};
}
