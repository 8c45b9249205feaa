#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

/// What a program that shows a world was asked for on the command line.
struct Options {
    std::string program;      // as a player calls it: "./play"
    bool takesWords = false;  // or options only
    std::vector<std::string> words;

    int width = 1280, height = 720;
    float seconds = 0;  // how long to run, in steps of 1/60 s; 0: until the player leaves
    uint64_t seed = 0;  // 0: a new one each time
    std::string data;   // folder for saves
    std::string shot;   // a PNG to play into, without a window
    int strip = 1;      // pictures side by side in it, from all over the run
    std::string input, record;
    int quality = -1;  // a step of Quality; -1: the finest, or in a window what the machine can
    std::string link;  // the address that has opened the game
    bool debug = false;

    /// What isn't asked for stays as it is in `options`. Nothing if the program should end, with `exitCode`: help was
    /// asked for, or something is wrong and has been said.
    static std::optional<Options> Parse(Options options, int count, char** words, int& exitCode);
    static const char* Help();
};
