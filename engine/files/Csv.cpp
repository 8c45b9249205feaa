#include "engine/files/Csv.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Log.h"
#include "engine/files/Files.h"

namespace {
struct Written {
    std::vector<std::string> cells;
    bool isQuoteOpen = false;
};

Written Split(std::string_view text, char delimiter) {
    Written line;
    std::string cell;
    for (size_t i = 0; i < text.size(); i++) {
        const bool isDoubled = line.isQuoteOpen && text.substr(i, 2) == "\"\"";
        if (isDoubled) {
            cell += '"';
            i++;
        } else if (text[i] == '"') {
            line.isQuoteOpen = !line.isQuoteOpen;
        } else if (text[i] == delimiter && !line.isQuoteOpen) {
            line.cells.emplace_back(Trimmed(cell));
            cell.clear();
        } else {
            cell += text[i];
        }
    }
    line.cells.emplace_back(Trimmed(cell));
    return line;
}

/// Takes the first line off a text, whichever way it ends.
std::string_view TakeLine(std::string_view& text) {
    const size_t end = std::min(text.find_first_of("\r\n"), text.size());
    const std::string_view line = text.substr(0, end);
    text.remove_prefix(std::min(text.size(), end + (text.substr(end, 2) == "\r\n" ? 2 : 1)));
    return line;
}

char DelimiterOf(std::string_view firstLine) {
    return Split(firstLine, ';').cells.size() > Split(firstLine, ',').cells.size() ? ';' : ',';
}

bool IsSameColumn(std::string_view a, std::string_view b) {
    const auto bare = [](std::string_view name) {
        std::string letters(name);
        std::erase_if(letters, [](char letter) { return letter == ' ' || letter == '_'; });
        return letters;
    };
    return IsSameText(a, b) || IsSameText(bare(a), bare(b));
}

/// Takes the next part of "25|40|55|100" off its front.
std::string_view TakePart(std::string_view& text) {
    const size_t end = std::min(text.find('|'), text.size());
    const std::string_view part = Trimmed(text.substr(0, end));
    text.remove_prefix(std::min(end + 1, text.size()));
    return part;
}

std::optional<float> Number(std::string_view text) {
    std::string pointed(text);
    std::ranges::replace(pointed, ',', '.');
    return ParseReal(pointed);
}
}  // namespace

int CsvCell::Size() const {
    int count = 0;
    for (std::string_view rest = text; !rest.empty();) count += !TakePart(rest).empty();
    return count;
}

CsvCell CsvCell::operator[](int part) const {
    for (std::string_view rest = text; !rest.empty();) {
        const std::string_view next = TakePart(rest);
        if (!next.empty() && part-- == 0) return {table, row, column, next};
    }
    return {table, row, column, ""};
}

std::vector<CsvCell> CsvCell::Parts() const {
    std::vector<CsvCell> parts;
    for (std::string_view rest = text; !rest.empty();) {
        const std::string_view part = TakePart(rest);
        if (!part.empty()) parts.push_back({table, row, column, part});
    }
    return parts;
}

bool CsvCell::To(bool& field) const {
    if (text.empty()) return false;
    const bool isTrue = IsSameText(text, "true") || text == "1";
    if (!isTrue && !IsSameText(text, "false") && text != "0") {
        return Complain(Text("\"", text, "\" is neither true nor false"));
    }
    field = isTrue;
    return true;
}

bool CsvCell::To(int64_t& field) const {
    constexpr float Largest = 1e18f;
    if (text.empty()) return false;
    if (const auto whole = ParseWhole(text)) {
        field = *whole;
        return true;
    }
    const auto real = Number(text);
    if (!real || std::abs(*real) > Largest) return Complain(Text("\"", text, "\" is no whole number"));
    field = std::llrint(*real);
    return true;
}

bool CsvCell::To(float& field) const {
    if (text.empty()) return false;
    const auto number = Number(text);
    if (!number) return Complain(Text("\"", text, "\" is no number"));
    field = *number;
    return true;
}

bool CsvCell::To(std::string& field) const {
    if (!text.empty()) field = text;
    return !text.empty();
}

bool CsvCell::Complain(std::string_view what) const {
    table.Tell(table.Line(row), Text(", column ", column, ": ", what));
    return false;
}

Csv Csv::Load(const std::string& name) {
    const std::optional<std::string> text = Files::Shipped(name);
    Csv table = Parse(name, text.value_or(""));
    if (text && table.rows.empty()) Log::Error(name, " has no rows");
    return table;
}

Csv Csv::Parse(std::string name, std::string_view text) {
    Csv table;
    table.name = std::move(name);
    constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF";
    if (text.starts_with(byteOrderMark)) text.remove_prefix(byteOrderMark.size());
    const std::string_view firstLine = TakeLine(text);
    const char delimiter = DelimiterOf(firstLine);
    table.columns = Split(firstLine, delimiter).cells;
    for (int number = 2; !text.empty(); number++) {
        const std::string_view written = TakeLine(text);
        if (Trimmed(written).empty()) continue;
        Written line = Split(written, delimiter);
        const size_t count = line.cells.size(), expected = table.columns.size();
        if (line.isQuoteOpen) table.Tell(number, ": a quote is not closed");
        if (count != expected) {
            table.Tell(number, Text(" has ", count, " cells, but there are ", expected, " columns"));
        }
        table.rows.push_back({number, std::move(line.cells)});
    }
    return table;
}

void Csv::Tell(int line, std::string_view mistake) const {
    constexpr int Most = 100;
    if (mistakes++ < Most) Log::Error(name, ", line ", line, mistake);
    if (mistakes == Most) Log::Error(name, " has too many mistakes to tell them all");
}

CsvCell Csv::Cell(int row, std::string_view column) const {
    const std::vector<std::string>& cells = rows[size_t(row)].cells;
    const auto found = std::ranges::find_if(columns, [&](const auto& one) { return IsSameColumn(one, column); });
    const size_t at = size_t(found - columns.begin());
    return {*this, row, column, at < cells.size() ? std::string_view(cells[at]) : std::string_view()};
}

void Csv::ComplainOfColumnsBut(std::string_view names) const {
    for (const std::string& column : columns) {
        bool isKnown = column.empty();
        for (std::string_view rest = names; !rest.empty() && !isKnown;) {
            const size_t end = std::min(rest.find(','), rest.size());
            isKnown = IsSameColumn(rest.substr(0, end), column);
            rest.remove_prefix(std::min(end + 1, rest.size()));
        }
        if (!isKnown) Log::Error(name, " has a column ", column, ", but there are only ", names);
    }
}
