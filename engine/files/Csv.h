#pragma once
#include <string>
#include <string_view>
#include <vector>

/// A designer's table: a line of column names, then one line for each row. Errors name file, line and column.
class Csv {
public:
    std::vector<std::string> columns;

    /// Reads data/`name`; a missing file gives a table without rows.
    static Csv Load(const std::string& name);
    /// `name` is only for the messages. Text in double quotes may hold the delimiter, and "" for a quote.
    static Csv Parse(std::string name, std::string_view text, char delimiter = ',');

    int RowCount() const { return int(rows.size()); }
    /// The line of the file on which a row stands, counted from 1.
    int Line(int row) const { return rows[size_t(row)].line; }
    bool HasColumn(std::string_view column) const;

    /// Blanks around a cell don't count; a cell that isn't there is empty.
    const std::string& Cell(int row, std::string_view column) const;
    /// An empty cell gives `otherwise`; so does anything that is no number, with an error in the log.
    float Real(int row, std::string_view column, float otherwise = 0) const;
    int Whole(int row, std::string_view column, int otherwise = 0) const;
    /// For readers that expect more of a cell: logs what is wrong with it.
    void Complain(int row, std::string_view column, std::string_view what) const;

private:
    struct Row {
        int line;
        std::vector<std::string> cells;
    };

    std::string name;
    std::vector<Row> rows;
};
