#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"

/// One value of a shipped JSON asset. What is missing takes its default; what is wrong is logged by file and field.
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
    /// How many members or entries there are.
    int Size() const;
    std::vector<std::string> Members() const;

    float Real(std::string_view member, float otherwise = 0) const;
    int Whole(std::string_view member, int otherwise = 0) const;
    bool Flag(std::string_view member, bool otherwise = false) const;
    std::string Text(std::string_view member, const std::string& otherwise = "") const;
    /// [x, y, z]
    Vec3 Vector(std::string_view member, const Vec3& otherwise = Zero) const;
    /// "#ff8a1c"
    Color Colour(std::string_view member, const Color& otherwise = Color(1)) const;
    std::vector<float> Reals(std::string_view member) const;
    std::vector<std::string> Texts(std::string_view member) const;

    /// For readers that expect more of a value: logs what is wrong with it.
    void Complain(std::string_view what) const;

private:
    std::shared_ptr<const void> document;  // keeps the whole file alive
    const void* value = nullptr;
    std::string where;

    template <class T>
    T Get(std::string_view member, const T& otherwise, std::string_view kind) const;
};
