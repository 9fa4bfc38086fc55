/*
 * Turns attribute text into a value and back, led by the description of its type. ReadFieldText
 * calls itself for list items, held values and the parts of records and arrays, handing down a
 * piece of the text. Its first switch serves kinds that take the text untrimmed or cut it
 * themselves; the second gets it trimmed. Reading stops at the first piece that doesn't fit, and
 * what was written by then stays, so after false the value may be half changed.
 */
#include "engine/scene/FieldText.h"

#include <fmt/format.h>

#include <charconv>

#include "engine/base/Json.h"
#include "engine/base/Words.h"

namespace {

std::string_view Trimmed(std::string_view text) {
    while (!text.empty() && text.front() <= ' ') text.remove_prefix(1);
    while (!text.empty() && text.back() <= ' ') text.remove_suffix(1);
    return text;
}

}  // namespace

bool ReadColor(std::string_view text, Color& color) {
    uint32_t bits = 0;
    if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return false;
    auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), bits, 16);
    // from_chars also succeeds when it stops early, as at the G of "#12G456"; the comparison with
    // the end refuses that.
    if (error != std::errc() || end != text.data() + text.size()) return false;
    // Six digits get a full alpha: "#FF8000" becomes FF8000FF, so red and alpha are 1 and green is
    // 128/255.
    if (text.size() == 7) bits = bits << 8 | 0xFF;
    color = {(bits >> 24) / 255.0f, (bits >> 16 & 255) / 255.0f, (bits >> 8 & 255) / 255.0f, (bits & 255) / 255.0f};
    return true;
}

std::string WriteColor(Color color) {
    // The half rounds to the nearest: 0.5 gives 127.5, then 128, written as 80.
    auto byte = [](float channel) { return static_cast<int>(std::clamp(channel, 0.0f, 1.0f) * 255 + 0.5f); };
    return fmt::format("#{:02X}{:02X}{:02X}{:02X}", byte(color.r), byte(color.g), byte(color.b), byte(color.a));
}

bool ReadFieldText(std::string_view text, void* value, const Type& type) {
    switch (type.kind) {
        case Kind::String: *static_cast<std::string*>(value) = text; return true;
        case Kind::Text: return type.fromText(value, text);
        case Kind::List: {
            while (true) {
                size_t end = std::min(text.find(';'), text.size());
                std::string_view item = Trimmed(text.substr(0, end));
                // Empty items are skipped, so "a;;b;" adds two. Items are appended, and nothing
                // here empties the list first.
                if (!item.empty() && !ReadFieldText(item, type.append(value), type.element())) return false;
                if (end == text.size()) return true;
                text.remove_prefix(end + 1);
            }
        }
        case Kind::Nullable: return ReadFieldText(text, type.renew(value), type.element());
        default: text = Trimmed(text);
    }
    switch (type.kind) {
        case Kind::Bool:
            if (text != "true" && text != "false") return false;
            *static_cast<bool*>(value) = text == "true";
            return true;
        case Kind::Enum: {
            // Flags may be joined: "Hotel|Garden".
            int64_t all = 0;
            while (!text.empty()) {
                size_t end = std::min(text.find('|'), text.size());
                int64_t one = 0;
                std::string_view word = Trimmed(text.substr(0, end));
                // A number may stand in place of a name. With Hotel as 1 and Garden as 4,
                // "Hotel|Garden" gives 5.
                if (!type.EnumValueOf(word, one) && !ReadNumber(word, one)) return false;
                all |= one;
                // The last word has no bar after it, so end + 1 would pass the end of the text.
                text.remove_prefix(std::min(end + 1, text.size()));
            }
            type.WriteInt(value, all);
            return true;
        }
        case Kind::Int: {
            int64_t number = 0;
            if (!ReadNumber(text, number)) return false;
            type.WriteInt(value, number);
            // Reading back shows whether the field could hold the number: 300 doesn't survive in 8
            // bits.
            return type.ReadInt(value) == number;
        }
        case Kind::Float: return ReadNumber(text, *static_cast<float*>(value));
        case Kind::Double: return ReadNumber(text, *static_cast<double*>(value));
        case Kind::Record: {
            if (type.fromText) return type.fromText(value, text);
            if (&type == &TypeOf<Color>() && text.starts_with('#')) return ReadColor(text, *static_cast<Color*>(value));
            for (const Field& field : type.AllFields()) {
                std::string_view word = NextWord(text);
                // "10 20" leaves z as it was.
                if (word.empty() && &type == &TypeOf<Vec3>() && field.name == "z") break;  // a flat point
                if (!ReadFieldText(word, field.In(value), field.type())) return false;
            }
            // Words left over mean that the text doesn't fit.
            return Trimmed(text).empty();
        }
        case Kind::Array: {
            // Fewer words than elements are accepted: "1 2" for four sets the first two and leaves
            // the others.
            for (size_t i = 0; i < type.count(value); ++i)
                if (std::string_view word = NextWord(text); !word.empty() && !ReadFieldText(word, type.at(value, i), type.element()))
                    return false;
            return Trimmed(text).empty();
        }
        default: return false;
    }
}

std::string WriteFieldText(const void* value, const Type& type) {
    if (type.kind == Kind::String) return *static_cast<const std::string*>(value);
    if (type.kind == Kind::Text) return type.toText(value);
    return WriteJson(value, type);
}
