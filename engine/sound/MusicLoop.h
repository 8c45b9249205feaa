#pragma once
#include <array>
#include <string>
#include <vector>

#include "engine/sound/SoundFile.h"

/// Plays a file over and over, read piece by piece: it begins at once and needs little room.
class MusicLoop {
public:
    explicit MusicLoop(const std::string& path);
    ~MusicLoop();
    MusicLoop(const MusicLoop&) = delete;

    /// False if there is no such music.
    bool IsThere() const { return file.IsOpen(); }
    unsigned Source() const { return source; }
    /// Seconds of it that have been heard; its end doesn't matter.
    double Heard() const;
    /// Has the next pieces ready; to be called several times a second.
    void Continue();

private:
    static constexpr size_t PieceCount = 20, PiecesAtOnce = 2;

    SoundFile file;
    unsigned source = 0;
    std::array<unsigned, PieceCount> pieces{};  // buffers
    std::vector<unsigned> free;                 // those that have been heard
    int64_t heardPieces = 0;                    // and came back from the device
    std::vector<int16_t> samples;               // of one piece

    void QueueNextPiece();
};
