#pragma once

/// What one step of quality draws and what it leaves out.
struct QualityStep {
    const char* name;
    float resolution;    // share of the window's pixels along each side
    float triangles;     // detail wanted from models: 1 as for a close look, 0 the coarsest that still reads
    int shadowSize;      // side of the sun's shadow map; 0: no shadows
    int shadowTaps;      // samples for each pixel
    bool lightPerPixel;  // else per vertex
    bool outlineHulls;   // a second pass around each figure; else lines found in the finished picture
    bool bloom;
    float particles;  // share of all particles that is drawn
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

    explicit Quality(int step = Best) : step(step) {}
    /// Keeps one step, so that pictures can be repeated.
    void Fix(int fixedStep);
    void Free() { fixed = false; }
    int Current() const { return step; }
    const QualityStep& Settings() const { return Step(step); }
    /// Hears how long each frame took.
    void Took(float seconds);

private:
    int step;
    bool fixed = false;
    float average = 0;
    int frames = 0;      // since the last change
    int patience = 120;  // frames of ease before a step up; grows with each failure
};
