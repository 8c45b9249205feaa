#pragma once
#include <vector>

#include "engine/core/Math.h"

/// A rounded form pressed from clay and fixed to a bone. Distances are negative inside.
struct Shape {
    enum class Form { Ball, Brick, Tube, Drum, Ring, Star };

    Form form = Form::Ball;
    int bone = 0;
    Vec3 position{0};
    Mat3 turn{1};
    Vec3 size{1};            // half sizes; drum: radius, half height; star: radius, half height, points
    float round = 0;         // of edges; ring: half thickness
    std::vector<Vec4> path;  // tube: places and radii
    Vec3 flat{1};            // squeezes the form along its own axes
    int side = 0;            // -1 left, 1 right, 0 middle: left and right limbs never melt together
    float melt = 0.035f;     // how softly it joins what was there before
    bool cut = false;        // takes clay away
    bool paint = false;      // only colours the clay it covers
    Vec3 colour{1};          // of the paint
    float paintEdge = 0.05f;

    Vec3 center{0};  // a sphere around all of it
    float reach = 0;

    /// Finds the sphere; to be called when the rest is set.
    void Enclose();
    float Distance(const Vec3& point) const;
    /// Half of its thinnest side.
    float Thickness() const;
};

/// All clay of one colour: its shapes melt together into closed surfaces.
struct Lump {
    Vec3 colour{1};  // linear light
    float glow = 0;
    float gloss = 0.25f;
    float cell = 0.026f;     // finest detail that survives, metres
    float dents = 1;         // thumb marks
    bool castsShade = true;  // whether it darkens its neighbours
    bool onlyNear = false;   // left out of the coarse level: too small to be seen in the fight
    bool onlyFar = false;    // only there: a plain body in place of many small lumps
    std::vector<Shape> shapes;

    bool twoSided = false;
    Vec3 low{0}, high{0};

    /// Finds the sides and the box; to be called when the shapes are set.
    void Enclose();
    float Distance(const Vec3& point) const;
    /// Points away from the clay; its length is about 1.
    Vec3 Gradient(const Vec3& point, float step) const;
    Vec3 ColourAt(const Vec3& point) const;

private:
    float SideDistance(const Vec3& point, int side) const;
};
