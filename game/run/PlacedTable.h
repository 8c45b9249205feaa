#pragma once
#include "engine/files/Read.h"

/// A table whose cells count by their place: whatever its first line calls them, they stand in the order of the
/// record's fields.
template <class Record>
class PlacedTable {
public:
    int needed = 0;             // so many cells of a row must be there and right
    bool hasThousands = false;  // "1,200" is no decimal comma
    bool mayListsBeEmpty = false;
    std::map<std::string, std::string> groups;  // words in lists that stand for several: "Range" for "Archer|Mage"

    explicit PlacedTable(Csv csv) : table(std::move(csv)) {
        width = int(table.columns.size());
        table.columns.clear();
        Record record;
        ForEachField(record, [&](std::string_view name, auto&) { table.columns.emplace_back(name); });
    }

    /// How many columns the file has.
    int Width() const { return width; }
    /// The file lacks this column: those behind it stand one place to the left.
    void Drop(std::string_view column) { std::erase(table.columns, column); }

    /// A row that lacks something is told and left out.
    std::vector<Record> Rows() const {
        std::vector<Record> records;
        for (int row = 0; row < table.RowCount(); row++) {
            Record record;
            if (Read(row, record)) records.push_back(std::move(record));
        }
        return records;
    }

private:
    Csv table;
    int width = 0;

    bool Read(int row, Record& record) const {
        bool isRight = true;
        ForEachField(record, [&](std::string_view column, auto& field) {
            const CsvCell cell = table.Cell(row, column);
            const std::string text = Bare(cell.text, IsList(field));
            const bool isFilled = FieldReader<CsvCell>::Fill(CsvCell(table, row, column, text), field);
            const auto place = std::ranges::find(table.columns, column) - table.columns.begin();
            if (place < needed && isRight) isRight = IsEnough(cell, field, isFilled);
        });
        return isRight;
    }

    bool IsEnough(const CsvCell& cell, const auto&, bool isFilled) const {
        if (!cell.IsGiven()) cell.Complain("is empty");
        return isFilled;
    }
    /// What is wrong in a list is left out.
    template <class T>
    bool IsEnough(const CsvCell& cell, const std::vector<T>& list, bool) const {
        return mayListsBeEmpty || !list.empty() || cell.Complain("lists nothing that exists");
    }

    template <class T>
    static constexpr bool IsList(const std::vector<T>&) {
        return true;
    }
    static constexpr bool IsList(const auto&) { return false; }

    std::string WithGroups(std::string_view list) const {
        std::string text;
        for (size_t end = 0; end != std::string_view::npos; list.remove_prefix(std::min(end + 1, list.size()))) {
            end = list.find('|');
            const std::string word(Trimmed(list.substr(0, end)));
            const auto group =
                std::ranges::find_if(groups, [&](const auto& one) { return IsSameText(one.first, word); });
            text += (text.empty() ? "" : "|") + (group == groups.end() ? word : group->second);
        }
        return text;
    }

    std::string Bare(std::string_view written, bool isList) const {
        std::string text(written);
        if (isList) {
            std::ranges::replace(text, ',', '|');
            std::ranges::replace(text, ';', '|');
            if (!groups.empty()) text = WithGroups(text);
        } else if (hasThousands) {
            std::erase(text, ',');
        }
        return text;
    }
};
