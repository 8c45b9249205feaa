#include <gtest/gtest.h>

#include <optional>

#include "engine/files/ScratchFolder.h"

namespace {
/// No test ever writes among a player's saves, whatever it forgets.
class OwnSaves : public testing::Environment {
public:
    void SetUp() override { folder.emplace(); }
    void TearDown() override { folder.reset(); }

private:
    std::optional<ScratchFolder> folder;
};
const auto* environment = testing::AddGlobalTestEnvironment(new OwnSaves);
}  // namespace
