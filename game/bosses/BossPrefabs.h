#pragma once

class Object;

/// The bosses, one for each chapter; then it begins again with the first.
///
/// To add the boss NN:
/// 1. A figure with the clips Spawn, Idle, Walk, BossRage, Death and those of his abilities, and the moments in which
///    they do something; data/models.csv names it: `boss,NN,boss_figure`.
/// 2. data/bosses/boss_NN.csv: the steps of each ability, with clip and seconds.
/// 3. SkillExecutor_BossNN: how he moves meanwhile. One line says how an ability goes; only one in which he does more
///    than stand and turn has a StepSkillState of its own.
/// 4. BossNNKeyAnimEventHandler: what happens at which moment, in OnCreate. Whatever hurts or warns comes from the base
///    class or is an EnemyProjectileBase; then rage, death and the run's end close it by themselves.
/// 5. His name and both classes in the list of BossPrefabs.cpp, and a row in tests/bosses/ for each of his abilities.
/// `./stage boss NN` shows it all.
namespace BossPrefabs {
/// Switched off, as every enemy.
Object& Build(int chapter);
}  // namespace BossPrefabs
