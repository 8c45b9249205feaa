#include "engine/sound/SoundDevice.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/alc.h>
#include <AL/alext.h>
#include <dlfcn.h>

#include <atomic>
#include <chrono>
#include <condition_variable>
#include <cstdlib>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/core/Log.h"
#include "engine/sound/SoundPlayer.h"

namespace {
using namespace std::chrono_literals;
using Time = std::chrono::steady_clock;
constexpr auto LongestRest = 15ms;   // between two steps of a fade
constexpr auto Patience = 1s;        // until a lost device is looked for again
constexpr size_t LongestQueue = 64;  // what waits behind a slow device is dropped

using Complaint = void(const char* file, int line, const char* function, int error, const char* format, ...);

void Ignore(const char*, int, const char*, int, const char*, ...) {}

/// Without a sound card the system's library prints a page of complaints of its own; one line from us says it all.
void HushSystemLibrary() {
    alcGetString(nullptr, ALC_DEFAULT_DEVICE_SPECIFIER);  // loads it
    void* library = dlopen("libasound.so.2", RTLD_LAZY | RTLD_NOLOAD);
    if (!library) return;
    const auto set = reinterpret_cast<int (*)(Complaint*)>(dlsym(library, "snd_lib_error_set_handler"));
    if (set) set(Ignore);
    dlclose(library);
}
}  // namespace

struct SoundDevice::Worker {
    std::string bakedFolder;
    std::mutex mutex;
    std::condition_variable_any news;
    std::vector<SoundRequest> requests;
    SoundMixer mixer;
    SoundMusic music;
    MusicPlace heard;
    std::atomic<ALCdevice*> device = nullptr;
    std::atomic<bool> isPaused = false;
    std::jthread thread;  // last: it ends before what it uses

    void Run(const std::stop_token& stop);
    bool OpenAndPlay(const std::stop_token& stop);
    void PlayUntil(const std::stop_token& stop);
    bool IsConnected() const;
};

SoundDevice::SoundDevice(std::string bakedFolder) : worker(std::make_unique<Worker>()) {
    setenv("ALSOFT_LOGLEVEL", "0", false);
    worker->bakedFolder = std::move(bakedFolder);
    worker->thread = std::jthread([this](const std::stop_token& stop) { worker->Run(stop); });
}

SoundDevice::~SoundDevice() = default;

void SoundDevice::Update() {
    const std::lock_guard lock(worker->mutex);
    if (worker->requests.size() > LongestQueue) worker->requests.clear();
    const auto requests = Sound::Requests();
    worker->requests.insert(worker->requests.end(), requests.begin(), requests.end());
    worker->mixer = Sound::Mixer();
    worker->music = Sound::Music();
    Sound::FollowMusic(worker->heard);
    worker->news.notify_one();
}

void SoundDevice::SetPaused(bool paused) {
    worker->isPaused = paused;
    if (ALCdevice* device = worker->device) paused ? alcDevicePauseSOFT(device) : alcDeviceResumeSOFT(device);
}

void SoundDevice::Worker::Run(const std::stop_token& stop) {
    HushSystemLibrary();
    if (!OpenAndPlay(stop)) return Log::Info("There is no sound device; the game is silent");
    // It was unplugged, or its server ended: the music goes on with the next one.
    while (!stop.stop_requested()) {
        std::unique_lock lock(mutex);
        news.wait_for(lock, stop, Patience, [] { return false; });
        requests.clear();
        lock.unlock();
        OpenAndPlay(stop);
    }
}

/// False if there is no device.
bool SoundDevice::Worker::OpenAndPlay(const std::stop_token& stop) {
    device = alcOpenDevice(nullptr);
    if (!device) return false;
    if (isPaused) alcDevicePauseSOFT(device);
    // Many voices together may pass full scale: the device then turns all down for a moment in place of cutting them.
    const ALCint attributes[] = {ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE, 0};
    ALCcontext* context = alcCreateContext(device, attributes);
    alcMakeContextCurrent(context);
    PlayUntil(stop);
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(context);
    alcCloseDevice(device.exchange(nullptr));
    return true;
}

bool SoundDevice::Worker::IsConnected() const {
    ALCint connected = ALC_TRUE;
    alcGetIntegerv(device, ALC_CONNECTED, 1, &connected);
    return connected;
}

void SoundDevice::Worker::PlayUntil(const std::stop_token& stop) {
    SoundPlayer player(bakedFolder);
    std::vector<SoundRequest> now;
    Time::time_point last = Time::now();
    while (!stop.stop_requested() && IsConnected()) {
        std::unique_lock lock(mutex);
        heard = player.Heard();
        news.wait_for(lock, stop, LongestRest, [&] { return !requests.empty(); });
        now.swap(requests);
        requests.clear();
        const SoundMixer desk = mixer;
        const SoundMusic loop = music;
        lock.unlock();
        const Time::time_point time = Time::now();
        player.Play(now, desk, loop, std::chrono::duration<float>(time - last).count());
        last = time;
    }
}
