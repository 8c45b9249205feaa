#include "engine/feedback/FeedbackSequence.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/files/Json.h"

namespace {
std::map<std::string, Feedback::Kind>& Kinds() {
    static std::map<std::string, Feedback::Kind> kinds = FeedbackKinds::BuiltIn();
    return kinds;
}

FeedbackSequence Read(const Json& data) {
    FeedbackSequence sequence;
    sequence.realTime = data.Flag("realTime");
    sequence.loops = data.Whole("loops", 1);
    const Json steps = data.Has("steps") ? data["steps"] : data;
    for (int i = 0; i < steps.Size(); i++) {
        const Json step = steps[i];
        const std::vector<std::string> words = step.Members();
        const std::string kind = words.empty() ? "" : words[0];
        if (kind == "wait") {
            sequence.length += step.Real("wait");
            step.ComplainOfUnread();
            continue;
        }
        const auto known = Kinds().find(kind);
        if (known == Kinds().end()) {
            step.Complain("nobody knows a step of the kind \"" + kind + "\"");
            continue;
        }
        sequence.steps.push_back({sequence.length + step.Real("delay"), step.Text("on"), known->second(step)});
        step.ComplainOfUnread();
    }
    std::ranges::stable_sort(sequence.steps, {}, &FeedbackSequence::Step::at);
    if (!sequence.steps.empty()) sequence.length = std::max(sequence.length, sequence.steps.back().at);
    return sequence;
}

std::map<std::string, std::map<std::string, FeedbackSequence>> files;
}  // namespace

void Feedback::AddKind(std::string name, Kind kind) {
    Kinds()[std::move(name)] = kind;
}

void FeedbackSequence::AddFile(const std::string& file, const Json& data) {
    auto& sequences = files[file];
    for (const std::string& name : data.Members()) sequences[name] = Read(data[name]);
}

std::map<std::string, FeedbackSequence>& FeedbackSequence::ReadFile(const std::string& file) {
    if (!files.contains(file)) AddFile(file, Json::Load("feedback/" + file + ".json"));
    return files[file];
}

FeedbackSequence* FeedbackSequence::Find(const std::string& name) {
    const size_t slash = name.find('/');
    const std::string file = name.substr(0, slash);
    auto& sequences = ReadFile(file);
    const auto found = slash == std::string::npos ? sequences.end() : sequences.find(name.substr(slash + 1));
    if (found != sequences.end()) return &found->second;
    Log::Error("There is no feedback called ", name);
    return nullptr;
}
