// What hits do to enemies, side by side.
#include "engine/core/Random.h"
#include "game/GameScene.h"
#include "game/enemies/EnemyCombat.h"
#include "game/enemies/EnemyControllerBase.h"
#include "game/enemies/EnemyJobBurstController.h"
#include "game/enemies/EnemyPrefabs.h"
#include "game/enemies/EnemyState.h"
#include "game/enemies/InteractableObjectHealth.h"
#include "game/enemies/ZombiesNameEnum.h"
#include "game/run/ChapterController.h"
#include "game/run/town/Arena.h"
#include "tools/stages/Scenery.h"
#include "tools/stages/Stage.h"

namespace {
struct Treatment {
    const char* name;
    void (*apply)(EnemyCombat&);
};
constexpr Treatment Treatments[] = {
    {"hit", [](EnemyCombat& one) { one.TakeDamage({.damage = 3}); }},
    {"critical", [](EnemyCombat& one) { one.TakeDamage({.damage = 5, .isCriticalDMG = true}); }},
    {"stunned", [](EnemyCombat& one) { one.Stun(2); }},
    {"time stop", [](EnemyCombat& one) { one.ForceTimeStop(2); }},
    {"frozen", [](EnemyCombat& one) { one.Freeze(2); }},
    {"shocked", [](EnemyCombat& one) { one.Shock(2); }},
    {"burnt", [](EnemyCombat& one) { one.TakeBurnDamage({}, {}); }},
    {"poisoned", [](EnemyCombat& one) { one.TakePoisonDamage({}, {}); }},
    {"golden", [](EnemyCombat& one) { one.TurnGold(); }},
    {"dying", [](EnemyCombat& one) { one.ApplyDamage({.damage = 99999}); }},
};

/// Does the same to its enemy over and over.
class Surgeon : public Component {
public:
    const Treatment* treatment = nullptr;
    Ref<Object> patient;

    void OnStart() override { StartRoutine(Treat()); }

private:
    Routine Treat() {
        for (;;) {
            patient->transform.SetPosition(transform.Position());
            patient->SetActive(true);
            patient->Get<EnemyState>()->moveSpeedMultiplier = 0.15f;  // or all of them would hide behind the hero
            co_await Seconds(0.3f);
            treatment->apply(*patient->Get<EnemyCombat>());
            co_await Seconds(2.4f);
            patient->SetActive(false);
            co_await Seconds(0.1f);
        }
    }
};

/// Shoots at everybody who is near, all the time.
class Gunfire : public Component {
public:
    void OnUpdate() override {
        EnemyJobBurstController::Instance()->ForEachNear(Zero, 9, [](EnemyControllerBase&, ITakeDamage& victim) {
            if (Random::Game().Chance(0.1f)) victim.TakeDamage({.damage = 6, .knockBackForce = 3});
        });
    }
};

void BuildRun() {
    Arena::Build("yard");
    GameScene::Build();
    ChapterController::Instance()->StartRun();
}

/// Around a place, from so many metres on.
void AddCrowd(const Vec3& middle, float nearest) {
    constexpr int Crowd = 60;
    for (int i = 0; i < Crowd; i++) {
        Object& enemy = EnemyPrefabs::Build(ZombiesNameEnum::Melee_Zombie_Green);
        const float angle = float(i) * 2.4f, away = nearest + 0.12f * float(i);
        enemy.transform.SetPosition(middle + Vec3(std::cos(angle), 0, std::sin(angle)) * away);
        enemy.SetActive(true);
    }
}
}  // namespace

STAGE(trap, "a crowd runs through a torn power line") {
    BuildRun();
    Object& street = Object::Create("Street");
    Arena::BuildPieces({{.kind = PieceKind::Trap, .size = {0.4f, 1.5f, 0.4f}, .model = "power_line"}}, street,
                       {0, 0, 4});
    street.SetActive(true);
    AddCrowd({0, 0, 12}, 1);
}

STAGE(wounds, "an enemy for everything that can happen to one; say a kind to see another") {
    constexpr int Columns = 4;
    constexpr float Apart = 2.1f, RowDepth = 3.4f;
    BuildRun();
    const auto kind = words.empty() ? std::nullopt : MemberNamed<ZombiesNameEnum>(words[0]);
    int place = 0;
    for (const Treatment& treatment : Treatments) {
        const Vec3 spot((float(place % Columns) - 1.5f) * Apart, 0, 8.5f - float(place / Columns) * RowDepth);
        place++;
        Object& object = Object::Create(treatment.name);
        auto& surgeon = object.Add<Surgeon>();
        surgeon.treatment = &treatment;
        surgeon.patient = EnemyPrefabs::Build(kind.value_or(ZombiesNameEnum::Melee_Zombie_Green));
        object.transform.SetPosition(spot);
        object.SetActive(true);
        Scenery::Write(treatment.name, spot - Vec3(0, 0, 0.9f));
    }
}

STAGE(blast, "a car that has had enough, among a crowd under fire; or say park, and others stand beside it") {
    BuildRun();
    Object& car = InteractableObjectHealth::Build("van");
    car.transform.SetPose({0, 0, 6}, Euler(0, 70, 0));
    car.SetActive(true);
    for (int i = 0; i < (words.empty() ? 0 : 6); i++) {
        Object& other = InteractableObjectHealth::Build(i % 2 ? "wreck" : "wreck2");
        other.transform.SetPose({float(i % 3 - 1) * 4, 0, i < 3 ? 1.0f : 11.0f}, Euler(0, 8 * float(i), 0));
        other.SetActive(true);
    }
    AddCrowd({0, 0, 6}, 4);
    auto& health = *car.Get<InteractableObjectHealth>();
    health.After(1.2f, [&health] { health.TakeDamage({.damage = health.GetMaxHP()}); });
    Object& guns = Object::Create("guns");
    guns.Add<Gunfire>();
    guns.SetActive(true);
}
