// What is heard, with names to look at.
#include "engine/debug/DebugDraw.h"
#include "engine/files/Csv.h"
#include "engine/sound/Sound.h"
#include "tools/stages/Stage.h"

namespace {
/// Plays a list of effects one after another, and shows which one is heard.
class Playlist : public Component {
public:
    static constexpr float Pause = 1.2f;  // seconds from one to the next
    static constexpr int LinesBefore = 5, LinesAfter = 8;
    std::vector<std::string> names;

    void OnUpdate() override {
        if (names.empty()) return;
        timer += Time::Delta();
        if (timer >= Pause) {
            timer = 0;
            now = (now + 1) % int(names.size());
            Sound::Play(names[size_t(now)]);
        }
        for (int line = -LinesBefore; line <= LinesAfter; line++) {
            const int name = now + line;
            if (name < 0 || name >= int(names.size())) continue;
            const Color& color = line == 0 ? DebugDraw::Yellow : DebugDraw::Blue;
            DebugDraw::Write({0, 0, -line * 0.7f}, names[size_t(name)], color, line == 0 ? 0.6f : 0.35f);
        }
    }

private:
    int now = -1;
    float timer = Pause;
};

bool IsWanted(const std::string& name, Stage::Words words) {
    for (const std::string& word : words) {
        if (name.find(word) != name.npos) return true;
    }
    return words.empty();
}
}  // namespace

STAGE(sounds, "every effect in a row; words choose those that have one of them in their recipe's name") {
    DebugDraw::SetOn(true);
    Object& object = Object::Create("playlist");
    Playlist& list = object.Add<Playlist>();
    const Csv all = Csv::Load("sounds.csv");
    for (int row = 0; row < all.RowCount(); row++) {
        const std::string name(all.Cell(row, "name").text), sound(all.Cell(row, "sound").text);
        const bool isMusic = name.ends_with("_BGM");
        if (!isMusic && !sound.empty() && IsWanted(sound, words)) list.names.push_back(name);
    }
    object.SetActive(true);
}

STAGE(music, "the loop that is named: home, fight, event or boss") {
    const std::string loop = words.empty() ? "fight" : words[0];
    Sound::PlayMusic(loop);
}
