#pragma once
#include "engine/core/Math.h"

class Object;

/// Where an object is, how it is turned and how large. Kept relative to its parent; everyone may ask for the world's
/// view.
class Transform {
public:
    explicit Transform(Object& object) : object(object) {}
    ~Transform();

    Object& object;

    const Vec3& LocalPosition() const { return local.position; }
    const Quat& LocalRotation() const { return local.rotation; }
    const Vec3& LocalScale() const { return local.scale; }
    Vec3 LocalAngles() const { return EulerAngles(local.rotation); }
    void SetLocalPosition(const Vec3& position);
    void SetLocalRotation(const Quat& rotation);
    void SetLocalScale(const Vec3& scale);
    void SetLocalScale(float scale) { SetLocalScale(Vec3(scale)); }
    void SetLocalAngles(const Vec3& degrees) { SetLocalRotation(Euler(degrees)); }

    const Vec3& Position() const { return World().position; }
    const Quat& Rotation() const { return World().rotation; }
    const Vec3& Scale() const { return World().scale; }
    Vec3 Angles() const { return EulerAngles(Rotation()); }
    void SetPosition(const Vec3& position);
    void SetRotation(const Quat& rotation);
    void SetAngles(const Vec3& degrees) { SetRotation(Euler(degrees)); }
    void SetPose(const Vec3& position, const Quat& rotation);

    Vec3 Forward() const { return Rotation() * ::Forward; }
    Vec3 Right() const { return Rotation() * ::Right; }
    Vec3 Up() const { return Rotation() * ::Up; }

    void Translate(const Vec3& way) { SetPosition(Position() + way); }
    /// Turns about the object's own axes.
    void Rotate(const Vec3& degrees) { SetLocalRotation(Normalize(LocalRotation() * Euler(degrees))); }
    void LookAt(const Vec3& point, const Vec3& up = ::Up) { SetRotation(LookRotation(point - Position(), up)); }

    Mat4 Matrix() const { return Pose(Position(), Rotation(), Scale()); }
    Vec3 ToWorld(const Vec3& localPoint) const { return Position() + Rotation() * (Scale() * localPoint); }
    Vec3 ToLocal(const Vec3& worldPoint) const;

    /// A watched transform enters the scene's list of moved ones whenever its pose in the world may have changed.
    void SetWatched(bool watched);

private:
    friend class Object;
    friend class Scene;

    struct Placed {
        Vec3 position{0};
        Quat rotation{NoTurn};
        Vec3 scale{1};
    };
    Placed local;
    mutable Placed world;
    mutable bool stale = true;  // then so is everything below it
    bool watched = false;
    bool listed = false;

    const Placed& World() const {
        if (stale) Refresh();
        return world;
    }
    void Refresh() const;
    void Moved();
    void List();
};
