/*
 * Writes single values for a comma-separated table, appending to the caller's text.
 */
#include "toolkit/text/CsvHelper.h"

namespace toolkit::CsvHelper {

void AddCsvValue(std::string& builder, std::string_view value) {
    bool quoted = value.find_first_of(",\"\r\n") != value.npos;
    if (quoted) builder += '"';
    for (char c : value) {
        // A quote also makes the value quoted, so a"b becomes "a""b".
        if (c == '"') builder += '"';
        builder += c;
    }
    if (quoted) builder += '"';
}

std::string GetCsvValue(std::string_view value) {
    std::string text;
    AddCsvValue(text, value);
    return text;
}

}  // namespace toolkit::CsvHelper
