#include "engine/core/Math.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <cstring>
#include <glm/geometric.hpp>
#include <glm/matrix.hpp>

namespace {
constexpr float Tiny = 0.00001f;
}

float InverseLerp(float from, float to, float value) {
    return from == to ? 0.0f : Clamp01((value - from) / (to - from));
}

float MoveTowards(float from, float to, float step) {
    return std::abs(to - from) <= step ? to : from + std::copysign(step, to - from);
}

float DeltaAngle(float from, float to) {
    return std::remainder(to - from, 360.0f);
}

float MoveTowardsAngle(float from, float to, float step) {
    const float delta = DeltaAngle(from, to);
    return std::abs(delta) <= step ? to : from + std::copysign(step, delta);
}

float RoundToEven(float value) {
    return std::nearbyint(value);
}

int Truncate(double value) {
    constexpr double Largest = 2147483647;
    return std::isnan(value) ? 0 : int(std::clamp(value, -Largest, Largest));
}

float Length(const Vec2& v) {
    return std::sqrt(glm::dot(v, v));
}

Vec3 Normalize(const Vec3& v) {
    const float length = Length(v);
    return length > Tiny ? v / length : Zero;
}

Vec2 Normalize(const Vec2& v) {
    const float length = Length(v);
    return length > Tiny ? v / length : Vec2(0);
}

Vec3 ClampLength(const Vec3& v, float longest) {
    return LengthSquared(v) > longest * longest ? Normalize(v) * longest : v;
}

Vec2 ClampLength(const Vec2& v, float longest) {
    return Length(v) > longest ? Normalize(v) * longest : v;
}

Vec3 MoveTowards(const Vec3& from, const Vec3& to, float step) {
    const float distance = Distance(from, to);
    return distance <= step || distance == 0 ? to : from + (to - from) * (step / distance);
}

Vec3 RotateTowards(const Vec3& from, const Vec3& to, float radians, float stretch) {
    const float fromLength = Length(from), toLength = Length(to);
    if (fromLength <= Tiny || toLength <= Tiny) return MoveTowards(from, to, stretch);
    const Quat turn = RotateTowards(NoTurn, FromTo(from, to), Degrees(radians));
    return turn * (from / fromLength) * MoveTowards(fromLength, toLength, stretch);
}

Vec3 ProjectOnPlane(const Vec3& v, const Vec3& normal) {
    const float square = LengthSquared(normal);
    return square > 0 ? v - normal * (Dot(v, normal) / square) : v;
}

Vec3 Reflect(const Vec3& v, const Vec3& normal) {
    return v - normal * (2 * Dot(v, normal));
}

float Angle(const Vec3& a, const Vec3& b) {
    const float lengths = std::sqrt(LengthSquared(a) * LengthSquared(b));
    return lengths > 1e-15f ? Degrees(std::acos(Clamp(Dot(a, b) / lengths, -1, 1))) : 0.0f;
}

float SignedAngle(const Vec3& from, const Vec3& to, const Vec3& axis) {
    return std::copysign(Angle(from, to), Dot(axis, Cross(from, to)));
}

Quat Euler(const Vec3& degrees) {
    return AngleAxis(degrees.y, Up) * AngleAxis(degrees.x, Right) * AngleAxis(degrees.z, Forward);
}

Quat Euler(float x, float y, float z) {
    return Euler(Vec3(x, y, z));
}

Vec3 EulerAngles(const Quat& turn) {
    const Mat3 m(glm::normalize(turn));
    const float sinX = Clamp(-m[2][1], -1, 1);
    Vec3 angles;
    if (std::abs(sinX) > 0.99999f) {
        // Looking straight up or down, z and y turn about one line: all of it counts as y.
        angles = {std::asin(sinX), std::atan2(-m[0][2], m[0][0]), 0};
    } else {
        angles = {std::asin(sinX), std::atan2(m[2][0], m[2][2]), std::atan2(m[0][1], m[1][1])};
    }
    for (int i = 0; i < 3; i++) {
        float degrees = Degrees(angles[i]);
        if (std::abs(degrees) < 0.0001f) degrees = 0;
        if (degrees < 0) degrees += 360;
        angles[i] = degrees >= 360 ? 0 : degrees;
    }
    return angles;
}

Quat AngleAxis(float degrees, const Vec3& axis) {
    const Vec3 line = Normalize(axis);
    return line == Zero ? NoTurn : glm::angleAxis(Radians(degrees), line);
}

Quat LookRotation(const Vec3& forward, const Vec3& up) {
    const Vec3 z = Normalize(forward);
    if (z == Zero) return NoTurn;
    Vec3 x = Normalize(Cross(up, z));
    if (x == Zero) x = Normalize(Cross(std::abs(z.y) > 0.9f ? Vec3(0, 0, -z.y) : Up, z));
    return glm::normalize(glm::quat_cast(Mat3(x, Cross(z, x), z)));
}

Quat FromTo(const Vec3& from, const Vec3& to) {
    const Vec3 a = Normalize(from), b = Normalize(to);
    if (a == Zero || b == Zero) return NoTurn;
    const float dot = Dot(a, b);
    if (dot < -0.99999f) return AngleAxis(180, Cross(std::abs(a.y) < 0.9f ? Up : Right, a));
    const Vec3 cross = Cross(a, b);
    return glm::normalize(Quat(1 + dot, cross.x, cross.y, cross.z));
}

Quat Slerp(const Quat& from, const Quat& to, float fraction) {
    return glm::slerp(from, to, Clamp01(fraction));
}

Quat RotateTowards(const Quat& from, const Quat& to, float degrees) {
    const float angle = Angle(from, to);
    return angle <= degrees || angle == 0 ? to : glm::slerp(from, to, degrees / angle);
}

float Angle(const Quat& a, const Quat& b) {
    // The sine of the half angle keeps its precision where the cosine is flat.
    const Quat between = glm::conjugate(a) * b;
    return Degrees(2 * std::atan2(Length(Vec3(between.x, between.y, between.z)), std::abs(between.w)));
}

Quat Inverse(const Quat& turn) {
    return glm::inverse(turn);
}
Quat Normalize(const Quat& turn) {
    return glm::normalize(turn);
}

Mat4 Pose(const Vec3& position, const Quat& rotation, const Vec3& scale) {
    const Mat3 turn(rotation);
    return Mat4(Vec4(turn[0] * scale.x, 0), Vec4(turn[1] * scale.y, 0), Vec4(turn[2] * scale.z, 0), Vec4(position, 1));
}

Mat4 Inverse(const Mat4& matrix) {
    return glm::inverse(matrix);
}

Color Hex(const char* text, const Color& otherwise) {
    if (!text || text[0] != '#') return otherwise;
    const size_t digits = std::strlen(text + 1);
    char* end = nullptr;
    unsigned long value = std::strtoul(text + 1, &end, 16);
    if (*end != 0 || (digits != 6 && digits != 8)) return otherwise;
    if (digits == 6) value = value << 8 | 0xff;
    return Color(value >> 24 & 255, value >> 16 & 255, value >> 8 & 255, value & 255) / 255.0f;
}

void Bounds::Include(const Bounds& other) {
    const Vec3 low = glm::min(Min(), other.Min()), high = glm::max(Max(), other.Max());
    center = (low + high) * 0.5f;
    extents = (high - low) * 0.5f;
}

void Bounds::Include(const Vec3& point) {
    Include(Bounds{point, Zero});
}
