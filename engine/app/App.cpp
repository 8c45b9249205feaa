#include "engine/app/App.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <random>
#include <thread>

#include "engine/app/Picture.h"
#include "engine/app/Window.h"
#include "engine/cameras/Screen.h"
#include "engine/core/Log.h"
#include "engine/debug/DebugDraw.h"
#include "engine/files/Files.h"
#include "engine/input/InputFile.h"
#include "engine/sound/SoundDevice.h"

namespace {
constexpr int Failure = 1, BadUsage = 2;

/// Wakes up as often as the game wishes for frames, and says how long the last one took.
class Pace {
public:
    float WaitForNextFrame() {
        using namespace std::chrono;
        const auto length = duration_cast<Clock::duration>(duration<double>(1.0 / Time::WishedFrameRate()));
        std::this_thread::sleep_until(last + length);
        const auto now = Clock::now();
        const float passed = duration<float>(now - last).count();
        last = now;
        return std::min(passed, Time::LongestFrame);  // a hitch makes the game late, it does not leap
    }
    void Restart() { last = Clock::now(); }

private:
    using Clock = std::chrono::steady_clock;
    Clock::time_point last = Clock::now();
};

/// A world with the input, the view and the length that the options ask for.
class Show {
public:
    Show(const Options& options, InputFile input, uint64_t seed)
        : world(seed), options(options), input(std::move(input)) {}

    World world;

    void Step(float seconds) {
        const double begin = Time::Real();
        input.PostUntil(begin + World::FrameLength / 2);  // what is written for a moment comes in its nearest frame
        world.Frame(seconds);
        if (!options.record.empty()) recorded += InputFile::Record(begin);
        if (Input::WasPressed("F3")) DebugDraw::SetOn(!DebugDraw::IsOn());
    }

    void SaveRecord() const {
        if (!options.record.empty()) Files::Write(options.record, recorded);
    }

private:
    const Options& options;
    InputFile input;
    std::string recorded;
};

/// Pictures of one size, side by side with a gap between them.
Renderer::Image Join(const std::vector<Renderer::Image>& pictures) {
    constexpr int Gap = 4;
    const int width = pictures.front().width, height = pictures.front().height;
    Renderer::Image strip{(width + Gap) * int(pictures.size()) - Gap, height, {}};
    const std::vector<uint8_t> gap(Gap * 4);
    for (int row = 0; row < height; row++) {
        for (const Renderer::Image& picture : pictures) {
            if (&picture != &pictures.front()) strip.pixels.insert(strip.pixels.end(), gap.begin(), gap.end());
            const uint8_t* from = &picture.pixels[size_t(row) * size_t(width) * 4];
            strip.pixels.insert(strip.pixels.end(), from, from + width * 4);
        }
    }
    return strip;
}

bool PlayIntoPicture(Show& show, const Options& options) {
    const int frames = std::max(1, int(std::lround((options.seconds > 0 ? options.seconds : 1) / World::FrameLength)));
    Picture picture;
    std::vector<Renderer::Image> pictures;
    for (int part = 1, frame = 0; part <= options.strip; part++) {
        for (; frame < frames * part / options.strip; frame++) show.Step(World::FrameLength);
        picture.Show();
        pictures.push_back(picture.Read());
    }
    return Renderer::WritePng(Join(pictures), options.shot);
}

void PlayInWindow(Show& show, Window& window, const Options& options) {
    const bool isWritten = options.seconds > 0 || !options.input.empty() || !options.record.empty();
    Picture picture(&window, options.seed != 0);
    SoundDevice speakers;
    Pace pace;
    while (!window.WasClosed() && (options.seconds <= 0 || Time::Real() < options.seconds)) {
        window.Listen();
        if (!window.HasFocus() && !isWritten) {
            show.world.scene.TellAll(&Component::OnApplicationPause);
            speakers.SetPaused(true);
            while (!window.HasFocus() && !window.WasClosed()) {
                window.Wait();
                picture.Show();  // the window may have been uncovered
            }
            speakers.SetPaused(false);
            show.world.scene.TellAll(&Component::OnApplicationResume);
            pace.Restart();
        }
        const float passed = pace.WaitForNextFrame();
        show.Step(isWritten ? World::FrameLength : passed);
        speakers.Update();
        picture.Show();
    }
}

uint64_t ChooseSeed(const Options& options) {
    if (options.seed) return options.seed;
    return options.shot.empty() ? std::random_device()() : 1;  // pictures can be repeated
}
}  // namespace

int App::Run(const Options& options, Callback<void(World&)> fill) {
    if (!options.data.empty()) Files::SetSaveFolder(options.data);
    InputFile input;
    if (!options.input.empty()) {
        auto read = InputFile::Load(options.input);
        if (!read) return BadUsage;
        input = std::move(*read);
    }

    std::unique_ptr<Window> window;
    if (options.shot.empty()) {
        window = Window::Open("Shamblestorm", options.width, options.height);
        if (!window) {
            std::fprintf(stderr,
                         "There is no display to play on. Play into a picture: %s --seconds 5 --shot shot.png\n",
                         options.program.c_str());
            return Failure;
        }
    }

    if (!window) Screen::SetSize(Vec2(float(options.width), float(options.height)));
    DebugDraw::SetOn(options.debug);
    Show show(options, std::move(input), ChooseSeed(options));
    fill(show.world);
    if (window) {
        PlayInWindow(show, *window, options);
    } else if (!PlayIntoPicture(show, options)) {
        return Failure;
    }
    show.SaveRecord();
    return Log::ErrorCount() > 0 ? Failure : 0;
}
