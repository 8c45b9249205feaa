#include "engine/debug/StrokeFont.h"

std::string_view StrokeFont::Strokes(char letter) {
    static constexpr std::string_view Capitals[] = {
        "0004264440 0242",            // A
        "00063645443303 3342413000",  // B
        "4536160501103041",           // C
        "00063645413000",             // D
        "46060040 0333",              // E
        "460600 0333",                // F
        "45361605011030414323",       // G
        "0006 4046 0343",             // H
        "1636 2620 1030",             // I
        "4641301001",                 // J
        "0006 460340",                // K
        "060040",                     // L
        "0006234640",                 // M
        "00064046",                   // N
        "163645413010010516",         // O
        "00063645443303",             // P
        "163645413010010516 2240",    // Q
        "00063645443303 2340",        // R
        "453616050413334241301001",   // S
        "0646 2620",                  // T
        "060110304146",               // U
        "062046",                     // V
        "0610243046",                 // W
        "0046 0640",                  // X
        "062346 2320",                // Y
        "06460040",                   // Z
    };
    static constexpr std::string_view Digits[] = {
        "163645413010010516 1135",           // 0
        "152620 1030",                       // 1
        "05163645440040",                    // 2
        "05163645443313 334241301001",       // 3
        "30360242",                          // 4
        "460603334241301001",                // 5
        "4536160501103041423303",            // 6
        "064610",                            // 7
        "13040516364544331302011030414233",  // 8
        "0110304145361605041343",            // 9
    };
    if (letter >= 'a' && letter <= 'z') letter = char(letter - 'a' + 'A');
    if (letter >= 'A' && letter <= 'Z') return Capitals[letter - 'A'];
    if (letter >= '0' && letter <= '9') return Digits[letter - '0'];
    switch (letter) {
        case ' ':
            return "";
        case '.':
            return "2021";
        case ',':
            return "2110";
        case ':':
            return "2122 2425";
        case '-':
            return "1333";
        case '+':
            return "1333 2224";
        case '/':
            return "0046";
        case '%':
            return "0046 0605 4041";
        case '(':
            return "36252130";
        case ')':
            return "16252110";
        case '!':
            return "2622 2021";
        case '?':
            return "051636454422 2021";
        case '=':
            return "1232 1434";
        case '_':
            return "0040";
        case '\'':
            return "2624";
        default:
            return "0006464000";  // a box for whatever is missing
    }
}
