#include "engine/sound/MusicLoop.h"

#include <AL/al.h>

#include <algorithm>

#include "engine/sound/Voice.h"

namespace {
constexpr int PiecesPerSecond = 20;
}

MusicLoop::MusicLoop(const std::string& path) : file(path), source(Voice::NewSource()) {
    alGenBuffers(PieceCount, pieces.data());
    free.assign(pieces.begin(), pieces.end());
}

MusicLoop::~MusicLoop() {
    alDeleteSources(1, &source);
    alDeleteBuffers(PieceCount, pieces.data());
}

double MusicLoop::Heard() const {
    float sinceThose = 0;
    alGetSourcef(source, AL_SEC_OFFSET, &sinceThose);
    return double(heardPieces) / PiecesPerSecond + double(sinceThose);
}

void MusicLoop::Continue() {
    if (!IsThere()) return;
    int heard = 0;
    alGetSourcei(source, AL_BUFFERS_PROCESSED, &heard);
    const size_t known = free.size();
    heardPieces += heard;
    free.resize(known + size_t(heard));
    alSourceUnqueueBuffers(source, heard, free.data() + known);
    for (size_t i = 0; i < PiecesAtOnce && !free.empty(); i++) QueueNextPiece();
    if (!Voice::IsPlaying(source)) alSourcePlay(source);  // it has just begun, or the machine was held up
}

void MusicLoop::QueueNextPiece() {
    const size_t frames = size_t(file.Rate() / PiecesPerSecond), channels = size_t(file.Channels());
    samples.clear();
    file.Read(frames, samples);
    if (samples.size() < frames * channels) {
        file.Rewind();
        file.Read(frames - samples.size() / channels, samples);
    }
    Voice::Fill(free.back(), file.Rate(), file.Channels(), samples);
    alSourceQueueBuffers(source, 1, &free.back());
    free.pop_back();
}
