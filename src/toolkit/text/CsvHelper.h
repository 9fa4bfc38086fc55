#pragma once
#include <functional>
#include <string>
#include <string_view>

#include "toolkit/core/Items.h"

namespace toolkit::CsvHelper {

// A value as it stands in a table: its quotes doubled, and in quotes itself when it would break the line otherwise.
void AddCsvValue(std::string& builder, std::string_view value);
std::string GetCsvValue(std::string_view value);

template <class T>
struct Column {
    std::string name;
    std::function<std::string(const T&)> value;
};

// A line of names, then a line for each record. Every value is followed by a comma, also the last of its line.
template <class T, class Records = Items<T>>
std::string ToCsv(const Records& items, Items<Column<T>> columnDefinitions) {
    Require(items, "items");
    Require(columnDefinitions, "columnDefinitions");
    std::string text;
    if (columnDefinitions.Count() == 0) return text;
    auto line = [&](auto valueOf) {
        for (const Column<T>& column : columnDefinitions) {
            AddCsvValue(text, valueOf(column));
            text += ',';
        }
        text += '\n';
    };
    line([](const Column<T>& column) { return column.name; });
    for (const T& item : items) line([&](const Column<T>& column) { return column.value(item); });
    return text;
}

}  // namespace toolkit::CsvHelper
