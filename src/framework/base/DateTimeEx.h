/*
 * Wraps a time or a span so that a record holds it both as text and as value, while other code
 * converts to and from the engine's types. AfterRead brings the two into line.
 */
#pragma once
#include <string>

#include "engine/base/DateTime.h"
#include "engine/base/Fields.h"

// Times inside records, as saves keep them: {"str":"06/01/2023 14:05:09","DateTime":"2023-06-01T14:05:09"}. Where both are
// there, the second counts.
class DateTimeEx {
public:
    DateTimeEx(::DateTime time = {}) : str(time.ToMark()), DateTime(time) {}
    operator ::DateTime() const { return DateTime; }

    void AfterRead() {
        // A default value counts as missing, and only then is the text consulted.
        if (DateTime == ::DateTime()) DateTime.FromMark(str);
        str = DateTime.ToMark();
    }

private:
    std::string str;
    ::DateTime DateTime;
    FIELDS(DateTimeEx, str, DateTime)
};

class TimeSpanEx {
public:
    TimeSpanEx(::TimeSpan span = {}) : str(span.ToText()), TimeSpan(span) {}
    operator ::TimeSpan() const { return TimeSpan; }

    void AfterRead() {
        // A stored zero counts as missing too, so the text decides.
        if (TimeSpan == ::TimeSpan()) TimeSpan.FromText(str);
        str = TimeSpan.ToText();
    }

private:
    std::string str;
    ::TimeSpan TimeSpan;
    FIELDS(TimeSpanEx, str, TimeSpan)
};
