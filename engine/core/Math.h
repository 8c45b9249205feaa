#pragma once
// The one place where GLM is used directly: a left-handed space (x right, y up, z forward) with forgiving arithmetic.
#include <glm/gtc/quaternion.hpp>
#include <glm/mat3x3.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using Quat = glm::quat;
using Mat3 = glm::mat3;
using Mat4 = glm::mat4;
/// Red, green, blue and alpha as a designer writes them (sRGB, 0 to 1); the renderer turns them into light.
using Color = glm::vec4;

constexpr float Pi = 3.14159265f;
inline constexpr Vec3 Zero{0, 0, 0}, One{1, 1, 1}, Right{1, 0, 0}, Up{0, 1, 0}, Forward{0, 0, 1};
inline constexpr Quat NoTurn{1, 0, 0, 0};

constexpr float Radians(float degrees) {
    return degrees * (Pi / 180.0f);
}
constexpr float Degrees(float radians) {
    return radians * (180.0f / Pi);
}
constexpr float Clamp(float value, float low, float high) {
    return value < low ? low : value > high ? high : value;
}
constexpr float Clamp01(float value) {
    return Clamp(value, 0.0f, 1.0f);
}

/// Blends with the fraction held between 0 and 1.
template <class T>
constexpr T Lerp(const T& from, const T& to, float fraction) {
    return from + (to - from) * Clamp01(fraction);
}
/// Where `value` lies between two ends, 0 to 1; two equal ends give 0.
float InverseLerp(float from, float to, float value);
float MoveTowards(float from, float to, float step);
/// The short way round, in degrees, -180 to 180.
float DeltaAngle(float from, float to);
float MoveTowardsAngle(float from, float to, float step);
/// Rounds halves to the even neighbour, as every number on the screen is.
float RoundToEven(float value);
/// Without its decimals, and held within what a whole number can store.
int Truncate(double value);

inline float Dot(const Vec3& a, const Vec3& b) {
    return glm::dot(a, b);
}
inline Vec3 Cross(const Vec3& a, const Vec3& b) {
    return glm::cross(a, b);
}
inline float LengthSquared(const Vec3& v) {
    return glm::dot(v, v);
}
inline float Length(const Vec3& v) {
    return glm::length(v);
}
inline float Distance(const Vec3& a, const Vec3& b) {
    return glm::length(a - b);
}
float Length(const Vec2& v);
/// A vector of length 0.00001 or less has no direction: it gives zero.
Vec3 Normalize(const Vec3& v);
Vec2 Normalize(const Vec2& v);
Vec3 ClampLength(const Vec3& v, float longest);
Vec2 ClampLength(const Vec2& v, float longest);
Vec3 MoveTowards(const Vec3& from, const Vec3& to, float step);
/// Turns and stretches one vector towards another.
Vec3 RotateTowards(const Vec3& from, const Vec3& to, float radians, float stretch);
Vec3 ProjectOnPlane(const Vec3& v, const Vec3& normal);
Vec3 Reflect(const Vec3& v, const Vec3& normal);
/// Unsigned angle between two directions in degrees; 0 if one has no length.
float Angle(const Vec3& a, const Vec3& b);
float SignedAngle(const Vec3& from, const Vec3& to, const Vec3& axis);
/// The same vector without its height.
constexpr Vec3 Flat(const Vec3& v) {
    return {v.x, 0, v.z};
}

/// Angles in degrees about the world's z first, then x, then y.
Quat Euler(const Vec3& degrees);
Quat Euler(float x, float y, float z);
/// The angles of a turn, each from 0 to below 360.
Vec3 EulerAngles(const Quat& turn);
Quat AngleAxis(float degrees, const Vec3& axis);
/// The turn that makes +z look along `forward`. Zero gives no turn; straight up or down a valid one.
Quat LookRotation(const Vec3& forward, const Vec3& up = Up);
Quat FromTo(const Vec3& from, const Vec3& to);
Quat Slerp(const Quat& from, const Quat& to, float fraction);
Quat RotateTowards(const Quat& from, const Quat& to, float degrees);
float Angle(const Quat& a, const Quat& b);
Quat Inverse(const Quat& turn);
Quat Normalize(const Quat& turn);

Mat4 Pose(const Vec3& position, const Quat& rotation, const Vec3& scale = One);
Mat4 Inverse(const Mat4& matrix);
inline Vec3 TransformPoint(const Mat4& m, const Vec3& p) {
    return Vec3(m * Vec4(p, 1));
}
inline Vec3 TransformDirection(const Mat4& m, const Vec3& d) {
    return Vec3(m * Vec4(d, 0));
}

/// "#ff8a1c" or "#ff8a1c80" as a colour; anything else gives `otherwise`.
Color Hex(const char* text, const Color& otherwise = Color(1, 0, 1, 1));

/// A box along the world's axes.
struct Bounds {
    Vec3 center{0}, extents{0};

    Vec3 Min() const { return center - extents; }
    Vec3 Max() const { return center + extents; }
    void Include(const Bounds& other);
    void Include(const Vec3& point);
};

/// A rectangle on the screen or in the interface, from its bottom left corner.
struct Rect {
    Vec2 corner{0}, size{0};

    Vec2 End() const { return corner + size; }
    Vec2 Center() const { return corner + size * 0.5f; }
    bool Contains(const Vec2& point) const {
        return point.x >= corner.x && point.y >= corner.y && point.x < End().x && point.y < End().y;
    }
};

struct Ray {
    Vec3 origin{0}, direction{Forward};

    Vec3 At(float distance) const { return origin + direction * distance; }
};
