#pragma once
#include <algorithm>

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
    bool extras = true;          // materials that nobody would miss
};

/// Steps down when most frames take too long, and up again when there is room. A hitch now and then decides nothing.
class Quality {
public:
    static constexpr int Steps = 6;
    static constexpr int Best = Steps - 1;
    /// The finest step meant for machines that draw without a GPU.
    static constexpr int Software = 1;
    /// The coarsest for a GPU: what is below leaves its work to the processor.
    static constexpr int OldPhone = 2;
    /// Where a phone begins, before it has shown what it can do.
    static constexpr int Phone = 3;
    static const QualityStep& Step(int step);

    float frameTime = 1 / 60.0f;  // wished, seconds

    /// It never rises above the step that it begins with.
    explicit Quality(int step = Best, int coarsest = 0) : step(step), finest(step), coarsest(coarsest) {}
    /// Keeps one step, so that pictures can be repeated; or none in particular again, with -1.
    void Fix(int fixedStep);
    bool IsFixed() const { return fixed; }
    /// Spared steps are the finest ones.
    int Current(int spared = 0) const { return fixed ? step : std::max(std::min(step, finest - spared), coarsest); }
    int Coarsest() const { return fixed ? step : coarsest; }
    const QualityStep& Settings(int spared = 0) const { return Step(Current(spared)); }
    /// Hears how long a frame took to draw, without waiting for the screen.
    void Took(float seconds);
    /// Hears how long after the last one a frame came, where nobody tells how long it took. Frames never come early, so
    /// a finer step can only be tried.
    void CameAfter(float seconds);

private:
    int step, finest, coarsest;
    bool fixed = false;
    int frames = 0, late = 0, early = 0;  // heard of since the last judgement
    int ease = 0;                         // judgements in a row that found room
    int patience = 4;                     // of them before a step up; grows when one was too much
    bool isOnTrial = false;               // since the last judgement led a step up

    void Judge(bool isLate, bool isEarly);
};
