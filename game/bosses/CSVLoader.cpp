#include "game/bosses/CSVLoader.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/files/Files.h"

namespace {
std::vector<std::string_view> Split(std::string_view text, char mark) {
    std::vector<std::string_view> parts;
    for (size_t begin = 0; begin <= text.size();) {
        const size_t end = std::min(text.find(mark, begin), text.size());
        parts.push_back(text.substr(begin, end - begin));
        begin = end + 1;
    }
    return parts;
}

/// Editors like to leave a mark at the beginning of a file.
std::string WithoutMarks(std::string_view text) {
    constexpr std::string_view Mark = "\xEF\xBB\xBF";
    std::string clean(Trimmed(text));
    for (size_t at; (at = clean.find(Mark)) != clean.npos;) clean.erase(at, Mark.size());
    return clean;
}

void AddStep(SkillTable& skills, int number, std::string_view line) {
    const std::vector<std::string_view> cells = Split(line, ',');
    if (cells.size() < 4) return Log::Warning("Invalid CSV line ", number, ": ", line);
    SkillStep step{.skillID = WithoutMarks(cells[0])};
    if (step.skillID.empty()) return;
    const auto order = ParseWhole(cells[1]);
    if (!order) return Log::Warning("Invalid ActionOrder line ", number);
    const auto duration = ParseReal(cells[3]);
    if (!duration) return Log::Warning("Invalid Duration line ", number);
    step.actionOrder = *order;
    step.actionName = Trimmed(cells[2]);
    step.duration = *duration;
    if (cells.size() > 4) step.param = Trimmed(cells[4]);
    skills[step.skillID].push_back(std::move(step));
}
}  // namespace

SkillTable CSVLoader::LoadSkills(const std::string& resourcePath) {
    if (!Files::Exists(Files::ShippedPath(resourcePath))) {
        Log::Error("CSV file not found: ", resourcePath);
        return {};
    }
    SkillTable skills = ParseSkills(Files::Shipped(resourcePath).value_or(""));
    if (skills.empty()) Log::Error(resourcePath, " has no steps");
    return skills;
}

SkillTable CSVLoader::ParseSkills(std::string_view text) {
    SkillTable skills;
    const std::vector<std::string_view> lines = Split(text, '\n');
    for (size_t i = 1; i < lines.size(); i++) {  // the first names the columns, for people
        const std::string_view line = Trimmed(lines[i]);
        if (!line.empty()) AddStep(skills, int(i), line);
    }
    for (auto& [skill, steps] : skills) std::ranges::stable_sort(steps, {}, &SkillStep::actionOrder);
    return skills;
}
