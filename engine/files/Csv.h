#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

class Csv;

/// What stands in one cell of a table, or in a part of it: "25|40|55|100" has four parts.
class CsvCell {
public:
    std::string_view text;

    CsvCell(const Csv& table, int row, std::string_view column, std::string_view text)
        : text(text), table(table), row(row), column(column) {}

    bool IsGiven() const { return !text.empty(); }
    int Size() const;
    CsvCell operator[](int part) const;
    std::vector<CsvCell> Parts() const;

    /// An empty cell or a wrong one leaves the field as it is: then false. "1,5" is as good as 1.5, and a whole number
    /// is rounded, halves to the even neighbour, since spreadsheets reckon.
    bool To(bool& field) const;
    bool To(int64_t& field) const;
    bool To(float& field) const;
    bool To(std::string& field) const;

    /// For readers that expect more of a cell: logs what is wrong with it, and gives false.
    bool Complain(std::string_view what) const;

private:
    const Csv& table;
    int row;
    std::string_view column;
};

/// A designer's table: a line of column names, then one line for each row. Errors name file, line and column; of a text
/// that is no table at all, only the first ones are told.
/// engine/files/Read.h fills records from it.
class Csv {
public:
    std::vector<std::string> columns;

    /// Reads data/`name`; a missing file gives a table without rows.
    static Csv Load(const std::string& name);
    /// `name` is only for the messages. Commas or semicolons part the cells, whichever the first line has more of. Text
    /// in double quotes may hold them, and "" for a quote.
    static Csv Parse(std::string name, std::string_view text);

    int RowCount() const { return int(rows.size()); }
    /// The line of the file on which a row stands, counted from 1.
    int Line(int row) const { return rows[size_t(row)].line; }
    /// Whether a row has a cell for each column. One that hasn't was cut off, which the log says.
    bool IsComplete(int row) const { return rows[size_t(row)].cells.size() >= columns.size(); }

    /// By the column's name; capitals, blanks and underscores don't count. A cell that isn't there is empty.
    CsvCell Cell(int row, std::string_view column) const;

    /// Logs the columns that are none of these: most of them are misspelt.
    void ComplainOfColumnsBut(std::string_view names) const;

private:
    friend CsvCell;
    struct Row {
        int line;
        std::vector<std::string> cells;
    };

    std::string name;
    std::vector<Row> rows;
    mutable int mistakes = 0;

    void Tell(int line, std::string_view mistake) const;
};
