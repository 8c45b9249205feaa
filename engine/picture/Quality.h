#pragma once

/// What one step of quality draws and what it leaves out.
struct QualityStep {
    const char* name;
    float resolution = 1;        // pixels drawn for each pixel shown, along each side; more smooth the edges
    int triangles = 0;           // shared out among all that is in view
    int shadowSize = 0;          // side of the sun's shadow map; 0: no shadows
    int shadowTaps = 0;          // samples for each pixel: 0, 1, 4 or more
    bool lightPerPixel = false;  // else per vertex
    bool grain = false;          // fine dents in the clay
    bool outlineHulls = false;   // a second pass around each figure; else lines found in the finished picture
    bool bloom = false;          // light spills over
    float particles = 1;         // share of all particles that is drawn
};

/// Steps down when frames take too long, and up again when there is room.
class Quality {
public:
    static constexpr int Steps = 5;
    static constexpr int Best = Steps - 1;
    /// The finest step meant for machines that draw without a GPU.
    static constexpr int Software = 1;
    static const QualityStep& Step(int step);

    float frameTime = 1 / 60.0f;  // wished, seconds

    /// It never rises above the step that it begins with.
    explicit Quality(int step = Best) : step(step), finest(step) {}
    /// Keeps one step, so that pictures can be repeated.
    void Fix(int fixedStep);
    void Free() { fixed = false; }
    int Current() const { return step; }
    const QualityStep& Settings() const { return Step(step); }
    /// Hears how long each frame took.
    void Took(float seconds);

private:
    int step, finest;
    bool fixed = false;
    float average = 0;
    int frames = 0;      // since the last change
    int patience = 120;  // frames of ease before a step up; grows with each failure
};
