#pragma once
#include <cstdint>
#include <filesystem>
#include <memory>
#include <optional>
#include <vector>

/// Recorded sound.
struct Recording {
    int rate = 44100;
    int channels = 1;
    std::vector<int16_t> samples;  // left and right in turn, if there are two channels
    std::vector<int> takes;        // frames at which each of several variations begins; none if there is only one
};

/// An Ogg Vorbis file, which is what the game has of every sound. It is read piece by piece.
class SoundFile {
public:
    /// In front of the places where takes begin, among the file's comments.
    static constexpr const char* TakesMark = "TAKES=";

    explicit SoundFile(const std::filesystem::path& path);
    ~SoundFile();
    SoundFile(SoundFile&&);

    /// False if the file is missing, or no such sound.
    bool IsOpen() const { return decoder != nullptr; }
    int Rate() const;
    int Channels() const;
    std::vector<int> Takes() const;

    /// Goes on where the last piece ended. Fewer frames come at the end, and then none.
    void Read(size_t frames, std::vector<int16_t>& samples);
    void Rewind();

    /// All of it at once; nothing if it can't be read.
    static std::optional<Recording> ReadAll(const std::filesystem::path& path);

private:
    struct Decoder;
    std::unique_ptr<Decoder> decoder;
};
