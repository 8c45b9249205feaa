#pragma once
#include <string>

class Json;
class MiniObjectPooler;
class Object;

/// Builds all that flies and hits from data/bullets.json: an entry says what it looks like, how it flies, and what its
/// hits do.
namespace BulletPrefabs {
MiniObjectPooler& AddPool(Object& manager, const std::string& name, const std::string& model, const Json& entry);
}
