#include "engine/files/Csv.h"

#include <algorithm>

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
}  // namespace

Csv Csv::Load(const std::string& name) {
    return Parse(name, Files::Shipped(name).value_or(""));
}

Csv Csv::Parse(std::string name, std::string_view text, char delimiter) {
    Csv table;
    table.name = std::move(name);
    constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF";
    if (text.starts_with(byteOrderMark)) text.remove_prefix(byteOrderMark.size());
    table.columns = Split(TakeLine(text), delimiter).cells;
    for (int number = 2; !text.empty(); number++) {
        const std::string_view written = TakeLine(text);
        if (Trimmed(written).empty()) continue;
        Written line = Split(written, delimiter);
        if (line.isQuoteOpen) Log::Error(table.name, ", line ", number, ": a quote is not closed");
        table.rows.push_back({number, std::move(line.cells)});
    }
    return table;
}

bool Csv::HasColumn(std::string_view column) const {
    return std::find(columns.begin(), columns.end(), column) != columns.end();
}

const std::string& Csv::Cell(int row, std::string_view column) const {
    static const std::string empty;
    const std::vector<std::string>& cells = rows[size_t(row)].cells;
    const size_t at = size_t(std::find(columns.begin(), columns.end(), column) - columns.begin());
    return at < cells.size() ? cells[at] : empty;
}

float Csv::Real(int row, std::string_view column, float otherwise) const {
    const std::string& cell = Cell(row, column);
    if (cell.empty()) return otherwise;
    const std::optional<float> number = ParseReal(cell);
    if (!number) Complain(row, column, Text("\"", cell, "\" is no number"));
    return number.value_or(otherwise);
}

int Csv::Whole(int row, std::string_view column, int otherwise) const {
    const std::string& cell = Cell(row, column);
    if (cell.empty()) return otherwise;
    const std::optional<int> number = ParseWhole(cell);
    if (!number) Complain(row, column, Text("\"", cell, "\" is no whole number"));
    return number.value_or(otherwise);
}

void Csv::Complain(int row, std::string_view column, std::string_view what) const {
    Log::Error(name, ", line ", Line(row), ", column ", column, ": ", what);
}
