#pragma once
#include <climits>

#include "engine/core/Text.h"
#include "engine/interface/Graphic.h"
#include "engine/interface/RichText.h"

/// How letters look: bold, in two colours, with a thick dark edge.
struct TextStyle {
    float size = 48;    // from line to line, roughly, in units of the canvas
    float minSize = 0;  // for words of unknown length: they shrink down to this to fit; 0: the text keeps its size
    float weight = 0.02f;
    Color top{1}, bottom{1};
    Color edge{0.10f, 0.05f, 0.13f, 1};
    float edgeWidth = 0.13f;  // in shares of the size
    float shadow = 0.05f;     // how far the edge is doubled below; in shares of the size
    Vec2 align{0.5f, 0.5f};   // 0 left or bottom, 1 right or top
    bool wraps = true;
    bool hasTags = true;  // else they are shown as they are written
};

/// A text of the interface, with tags inside. <sprite=coin> shows the portrait of the model "coin".
/// One that changes all the time takes no memory: label.SetText("Wave ", 3, " of ", 20)
class Label : public Graphic, public Arranger {
public:
    static constexpr float Smallest = 36;  // capitals of 1.6 mm on a phone, the least that reads

    /// Where one letter is for a moment, away from its place.
    struct LetterPose {
        Vec2 offset{0};  // in units
        float scale = 1;
        float alpha = 1;
    };

    TextStyle style;
    int visibleLetters = INT_MAX;   // for texts that are typed out
    std::vector<LetterPose> poses;  // letter by letter; none: all are in place

    Label();

    const std::string& GetText() const { return text; }
    template <class... Parts>
    void SetText(const Parts&... parts) {
        next.clear();
        (TextParts::Append(next, parts), ...);
        TakeNext();
    }
    int LetterCount();
    /// What keeps the text from being read: it runs out of its area, or is too small. Empty if all is well.
    std::string Trouble();
    /// Where the text itself is, in the element's own space.
    Rect TextBox();

    void Paint(Brush& brush, const Rect& box) override;
    Vec2 Wish(float width) override;

private:
    std::string text, next;
    RichText laid;
    float size = 0;  // in use, after shrinking
    Vec2 laidFor{-1};
    float laidSize = 0;
    Vec2 wish{0}, wishedFor{-1};  // for a width and letter size

    void TakeNext();
    void Lay(const Vec2& room);
    Quad Placed(const RichLetter& letter, const Vec2& pen, const LetterPose& pose) const;
    void PaintEdge(Brush& brush, const RichLetter& letter, const Vec2& pen, const LetterPose& pose) const;
    void PaintFace(Brush& brush, const RichLetter& letter, const Vec2& pen, const LetterPose& pose) const;
    void PaintPicture(Brush& brush, const RichLetter& letter, const Vec2& pen, const LetterPose& pose) const;
};
