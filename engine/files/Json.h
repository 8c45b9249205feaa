#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"

/// One value of a shipped JSON asset. What is missing takes its default; what is wrong is logged by file and field.
/// engine/files/Read.h fills whole records from it.
class Json {
public:
    /// Reads data/`name`; a file that can't be read gives an empty value.
    static Json Load(const std::string& name);
    /// `name` is only for the messages.
    static Json Parse(const std::string& name, std::string_view text);

    /// The members of an object by name, the entries of a list by number. A missing one is an empty value.
    Json operator[](std::string_view member) const;
    Json operator[](int entry) const;
    bool Has(std::string_view member) const;
    bool IsGiven() const { return value; }
    bool IsObject() const;
    /// How many entries or members there are. A single value is as good as a list with one entry.
    int Size() const;
    std::vector<Json> Parts() const;
    std::vector<std::string> Members() const;

    float Real(std::string_view member, float otherwise = 0) const;
    int Whole(std::string_view member, int otherwise = 0) const;
    bool Flag(std::string_view member, bool otherwise = false) const;
    std::string Text(std::string_view member, const std::string& otherwise = "") const;

    /// The value itself. Without one, or with a wrong one, the field stays as it is: then false.
    bool To(bool& field) const;
    bool To(int64_t& field) const;
    bool To(float& field) const;
    bool To(std::string& field) const;

    /// For readers that expect more of a value: logs what is wrong with it, and gives false.
    bool Complain(std::string_view what) const;
    /// Logs the members that nobody has asked for: most of them are misspelt.
    void ComplainOfUnread() const;

private:
    struct Document;
    std::shared_ptr<Document> document;  // keeps the whole file alive
    const void* value = nullptr;
    std::string where;

    template <class T>
    bool Take(T& field, std::string_view kind) const;
    void NoteAsked(std::string_view member) const;
};
