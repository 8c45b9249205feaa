#pragma once
#include "engine/files/Read.h"

/// Overwrites records by a table in which one column says of whom each row speaks. What `find` gives for that kind
/// takes the row; a row of whom nobody knows is told and left out.
///     ApplyRows<ProjectileType>(table, "ProjectileType", [&](ProjectileType type) { return &weapons[type]; });
template <class Kind>
void ApplyRows(const Csv& table, std::string_view kindColumn, auto find) {
    for (int row = 0; row < table.RowCount(); row++) {
        const CsvCell cell = table.Cell(row, kindColumn);
        Kind kind{};
        if (!FieldReader<CsvCell>::Fill(cell, kind)) {
            if (!cell.IsGiven()) cell.Complain("is empty");
        } else if (auto* record = find(kind)) {
            ReadRow(table, row, *record);
        } else {
            cell.Complain(Text("nobody needs the numbers of ", cell.text));
        }
    }
}
