#include "engine/debug/DebugDraw.h"

#include <cmath>
#include <string>

#include "engine/debug/StrokeFont.h"
#include "engine/scene/Scene.h"
#include "engine/time/Time.h"

namespace {
constexpr int RoundSides = 24;

struct Label {
    Vec3 center;
    std::string text;
    Color color;
    float size;
};

/// What was drawn in one frame or physics step.
struct Sheet {
    double moment = -1;
    std::vector<DebugLine> lines;
    std::vector<Label> labels;
};
PerScene<Sheet> ofFrame, ofStep;
bool isOn = false;

Sheet& Current() {
    Sheet& sheet = Time::InStep() ? ofStep.Get() : ofFrame.Get();
    const double moment = Time::InStep() ? Time::Now() : Time::Frame();
    if (sheet.moment != moment) {
        sheet.moment = moment;
        sheet.lines.clear();
        sheet.labels.clear();
    }
    return sheet;
}

void Circle(const Vec3& center, const Quat& turn, float radius, const Color& color) {
    const auto point = [&](int side) {
        const float angle = 2 * Pi * float(side) / RoundSides;
        return center + turn * Vec3(std::cos(angle), 0, std::sin(angle)) * radius;
    };
    for (int i = 0; i < RoundSides; i++) DebugDraw::Line(point(i), point(i + 1), color);
}

void WriteLabel(const Label& label, const Quat& camera, std::vector<DebugLine>& lines) {
    const Vec3 right = camera * Right * label.size, up = camera * Up * label.size;
    const float width = StrokeFont::Advance * float(label.text.size());
    Vec3 pen = label.center - right * (width * 0.5f) - up * 0.5f;
    for (const char letter : label.text) {
        StrokeFont::ForEachStroke(letter, [&](const Vec2& from, const Vec2& to) {
            lines.push_back({pen + right * from.x + up * from.y, pen + right * to.x + up * to.y, label.color});
        });
        pen += right * StrokeFont::Advance;
    }
}
}  // namespace

bool DebugDraw::IsOn() {
    return isOn;
}
void DebugDraw::SetOn(bool on) {
    isOn = on;
}

void DebugDraw::Line(const Vec3& from, const Vec3& to, const Color& color) {
    if (isOn) Current().lines.push_back({from, to, color});
}

void DebugDraw::Arrow(const Vec3& from, const Vec3& to, const Color& color) {
    if (!isOn) return;
    const Quat turn = LookRotation(to - from);
    const float tip = 0.2f * Distance(from, to);
    Line(from, to, color);
    for (const float side : {-0.5f, 0.5f}) Line(to, to + turn * Vec3(side, 0, -1) * tip, color);
}

void DebugDraw::Box(const Mat4& pose, const Vec3& size, const Color& color) {
    if (!isOn) return;
    const auto corner = [&](int i) {
        return TransformPoint(pose, size * Vec3(i & 1 ? 0.5f : -0.5f, i & 2 ? 0.5f : -0.5f, i & 4 ? 0.5f : -0.5f));
    };
    for (int i = 0; i < 8; i++) {
        for (const int side : {1, 2, 4}) {
            if (!(i & side)) Line(corner(i), corner(i | side), color);
        }
    }
}

void DebugDraw::Box(const Bounds& box, const Color& color) {
    Box(Pose(box.center, NoTurn), box.extents * 2.0f, color);
}

void DebugDraw::Sphere(const Vec3& center, float radius, const Color& color) {
    if (!isOn) return;
    for (const Quat& turn : {NoTurn, Euler(90, 0, 0), Euler(0, 0, 90)}) Circle(center, turn, radius, color);
}

void DebugDraw::Write(const Vec3& center, std::string_view text, const Color& color, float size) {
    if (isOn) Current().labels.push_back({center, std::string(text), color, size});
}

std::vector<DebugLine> DebugDraw::Lines(const Quat& camera) {
    std::vector<DebugLine> lines;
    const auto add = [&](const Sheet& sheet) {
        lines.insert(lines.end(), sheet.lines.begin(), sheet.lines.end());
        for (const Label& label : sheet.labels) WriteLabel(label, camera, lines);
    };
    // Not every frame has a physics step: what one drew stays until the next is due.
    const double lastStep = ofStep.Get().moment;
    if (lastStep >= 0 && lastStep + Time::StepLength > Time::Now()) add(ofStep);
    if (ofFrame.Get().moment == Time::Frame()) add(ofFrame);
    return lines;
}
