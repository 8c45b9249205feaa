#include "engine/app/App.h"
#include "engine/debug/DebugDraw.h"
#include "engine/input/Input.h"

namespace {
/// Runs where keys, gamepad or a held pointer lead.
class Runner : public Component {
public:
    float speed = 6;  // metres a second

    void OnUpdate() override {
        const Vec2 way =
            Input::Primary().isDown ? ClampLength((Input::Primary().position - Vec2(0.5f)) * 4.0f, 1) : Input::Axes();
        const Vec3 velocity = Vec3(way.x, 0, way.y) * speed;
        transform.Translate(velocity * Time::Delta());
        if (velocity != Zero) transform.SetRotation(LookRotation(velocity));
        for (const float height : {0.4f, 1.4f}) DebugDraw::Sphere(transform.ToWorld({0, height, 0}), 0.4f);
        DebugDraw::Arrow(transform.ToWorld({0, 0.9f, 0}), transform.ToWorld({0, 0.9f, 1}), DebugDraw::Yellow);
    }
};

void Fill(World&) {
    Object& runner = Object::Create("Runner");
    runner.tag = "Player";
    runner.Add<Runner>();
    runner.SetActive(true);
}
}  // namespace

int main(int count, char** words) {
    int exitCode = 0;
    const auto options = Options::Parse("./play", count, words, exitCode);
    return options ? App::Run(*options, Fill) : exitCode;
}
