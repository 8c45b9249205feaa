#include "game/run/town/BossStage.h"

#include "engine/visuals/Candle.h"
#include "engine/visuals/LightMotion.h"
#include "engine/visuals/ModelRenderer.h"
#include "engine/visuals/Shapes.h"
#include "game/core/EventManager.h"

namespace {
constexpr Color Flame{1, 0.78f, 0.45f, 1}, Raging{0.62f, 0.35f, 1, 1};

void AddSpotlight(Object& stage, const Vec2& seconds, float start) {
    constexpr float Height = 1.5f, Reach = 6, Power = 5, Spot = 3, Wanders = 9;
    constexpr Color Cold{0.55f, 0.75f, 1, 0.35f};
    Object& light = stage.CreateChild("Spotlight");
    light.transform.SetLocalPosition(Up * Height);
    auto& lamp = light.Add<Lamp>();
    lamp.color = Color(Vec3(Cold), 1);
    lamp.power = Power;
    lamp.reach = Reach;
    auto& spot = light.Add<GroundMarker>();
    spot.mark = {.shape = GroundMark::Shape::Glow, .size = Vec2(Spot), .height = Height + 1, .color = Cold};
    auto& way = light.Add<LightMotion>();
    way.cycleDurationXZ = seconds;
    way.movementMagnitudeXZ = Vec2(Wanders);
    way.movementTimeOffsetXZ = {start, start};
}

Candle& AddCandle(Object& stage, const Vec3& place) {
    constexpr float Glow = 2.2f;
    Object& object = stage.CreateChild("Candle");
    object.transform.SetLocalPosition(place);
    auto& body = object.Add<ModelRenderer>("candle");
    auto& glow = object.Add<GroundMarker>();
    glow.mark = {.shape = GroundMark::Shape::Glow, .size = Vec2(Glow)};
    auto& candle = object.Add<Candle>();
    candle.rendererBody = body;
    candle.rendererShadow = glow;
    candle.SetColor(Flame);
    return candle;
}
}  // namespace

Object& BossStage::Build(const Vec3& middle) {
    Object& stage = Object::Create("BossStage");
    stage.transform.SetPosition(middle);
    stage.Add<BossStage>();
    // no two rounds take equally long, so they never meet twice in the same way
    AddSpotlight(stage, {13, 17}, 0);
    AddSpotlight(stage, {19, 11}, 0.33f);
    AddSpotlight(stage, {23, 15}, 0.67f);
    return stage;
}

void BossStage::OnCreate() {
    Singleton::OnCreate();
    EventManager::RegisterEvent(EventName::onBoss20HP, {this, &BossStage::DarkenCandles});
}

void BossStage::LightCandles() {
    constexpr int Count = 8;
    constexpr float Away = 20.2f;  // just within the border
    if (!candles.empty()) return;
    for (int i = 0; i < Count; i++) {
        const Quat turn = Euler(0, 360.0f * (float(i) + 0.5f) / Count, 0);
        candles.emplace_back(AddCandle(object, turn * Forward * Away));
    }
}

void BossStage::DarkenCandles() {
    for (const Ref<Candle>& candle : candles) candle->SetColor(Raging);
}
