#pragma once
#include <span>

#include "engine/files/Read.h"

template <class Record>
std::span<Record> AsSpan(Record* one) {
    return {one, size_t(one ? 1 : 0)};
}
template <class Record>
std::span<Record> AsSpan(std::span<Record> several) {
    return several;
}

/// Overwrites records by a table in which one column says of whom each row speaks. What `find` gives for that kind, a
/// record or a span of them, takes the row; a row of whom nobody knows is told and left out.
///     ApplyRows<ProjectileType>(table, "ProjectileType", [&](ProjectileType type) { return &weapons[type]; });
template <class Kind>
void ApplyRows(const Csv& table, std::string_view kindColumn, auto find) {
    for (int row = 0; row < table.RowCount(); row++) {
        const CsvCell cell = table.Cell(row, kindColumn);
        Kind kind{};
        if (!FieldReader<CsvCell>::Fill(cell, kind)) {
            if (!cell.IsGiven()) cell.Complain("is empty");
        } else if (const auto records = AsSpan(find(kind)); !records.empty()) {
            for (auto& record : records) ReadRow(table, row, record);
        } else {
            cell.Complain(Text("nobody needs the numbers of ", cell.text));
        }
    }
}
