/*
 * Turns values into JSON text and back, guided by the Type descriptions instead of code for each
 * record. Write walks a value recursively and appends to one string. Reader walks the text with
 * one position and fills the value in place: Value chooses by kind and comes back to itself for
 * members, elements and entries. What is wrong with the text or doesn't fit is raised as JsonError
 * with its place. Given a list of misfits, Part catches that error around a member or entry, notes
 * it, skips the piece and reads on.
 */
#include "engine/base/Json.h"

#include "engine/base/JsonRepair.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstring>
#include <limits>

namespace {

// Compares the address and not the content, so it counts on TypeOf giving the same object at each
// call.
bool IsRaw(const Type& type) { return &type == &TypeOf<RawJson>(); }

// ---- writing ----

void WriteString(std::string& out, std::string_view text) {
    out += '"';
    for (char c : text) {
        switch (c) {
            case '"': out += "\\\""; break;
            case '\\': out += "\\\\"; break;
            case '\n': out += "\\n"; break;
            case '\r': out += "\\r"; break;
            case '\t': out += "\\t"; break;
            case '\b': out += "\\b"; break;
            case '\f': out += "\\f"; break;
            default:
                if (static_cast<unsigned char>(c) < 0x20) out += fmt::format("\\u{:04x}", c);
                else out += c;
        }
    }
    out += '"';
}

// The shortest text that reads back to the same value, always with a point or an exponent.
template <class F>
void WriteFloat(std::string& out, F value) {
    // JSON has no such numbers, so they go out as quoted words. Real knows the same three words
    // when it reads.
    if (!std::isfinite(value)) {
        out += std::isnan(value) ? "\"NaN\"" : value > 0 ? "\"Infinity\"" : "\"-Infinity\"";
        return;
    }
    std::string text = fmt::format("{}", value);
    // A value written as "3" becomes "3.0"; "1e+20" has its exponent and stays.
    if (text.find_first_of(".e") == std::string::npos) text += ".0";
    out += text;
}

void Write(std::string& out, const void* value, const Type& type);

// A key has to be a text in JSON, so numbers are quoted: a value with a name goes out by that
// name, a 7 without one as "7". Key reads both.
void WriteKey(std::string& out, const void* key, const Type& type) {
    switch (type.kind) {
        case Kind::String: WriteString(out, *static_cast<const std::string*>(key)); break;
        case Kind::Text: WriteString(out, type.toText(key)); break;
        default: {
            int64_t number = type.ReadInt(key);
            std::string_view name = type.EnumNameOf(number);
            WriteString(out, name.empty() ? std::to_string(number) : std::string(name));
        }
    }
}

// The members of the base come first, at any depth. All levels share the one flag, so the comma is
// right even when a base has no members: the first own field then still finds it true.
void WriteMembers(std::string& out, const void* record, const Type& type, bool& first) {
    if (type.base) WriteMembers(out, record, type.base(), first);
    for (const Field& field : type.ownFields()) {
        if (!std::exchange(first, false)) out += ',';
        out += '"';
        // The name goes out without the escapes of WriteString, so a field's name must hold no
        // quote, backslash or control character.
        out += field.name;
        out += "\":";
        Write(out, field.In(record), field.type());
    }
}

void Write(std::string& out, const void* value, const Type& type) {
    void* editable = const_cast<void*>(value);  // the description's accessors are shared with the reader
    switch (type.kind) {
        case Kind::Bool: out += *static_cast<const bool*>(value) ? "true" : "false"; break;
        case Kind::Int:
        case Kind::Enum:
            // ReadInt gives a signed number, in which 18446744073709551615 would come out as -1,
            // so the full unsigned width is read directly.
            if (type.bytes == 8 && !type.isSigned) out += std::to_string(*static_cast<const uint64_t*>(value));
            else out += std::to_string(type.ReadInt(value));
            break;
        case Kind::Float: WriteFloat(out, *static_cast<const float*>(value)); break;
        case Kind::Double: WriteFloat(out, *static_cast<const double*>(value)); break;
        case Kind::String: WriteString(out, *static_cast<const std::string*>(value)); break;
        case Kind::Text:
            // The text of a RawJson is JSON already. Quoted it would turn into a string, so it
            // goes in unchanged, and whoever fills it answers for its form.
            if (std::string text = type.toText(value); IsRaw(type)) out += text;
            else if (text.empty()) out += "null";  // such as a date that isn't set
            else WriteString(out, text);
            break;
        case Kind::Record: {
            out += '{';
            bool first = true;
            WriteMembers(out, value, type, first);
            out += '}';
            break;
        }
        case Kind::List:
        case Kind::Array:
            out += '[';
            for (size_t i = 0, count = type.count(value); i < count; ++i) {
                if (i) out += ',';
                Write(out, type.at(editable, i), type.element());
            }
            out += ']';
            break;
        case Kind::Map:
            out += '{';
            for (size_t i = 0, count = type.count(value); i < count; ++i) {
                if (i) out += ',';
                WriteKey(out, type.keyAt(value, i), type.key());
                out += ':';
                Write(out, type.at(editable, i), type.element());
            }
            out += '}';
            break;
        case Kind::Nullable:
            if (const void* held = type.held(editable)) Write(out, held, type.element());
            else out += "null";
            break;
        // A reference isn't followed, which also keeps records that point at each other from
        // recursing without end. Value takes no content for it from the text either.
        case Kind::Ref: out += "null"; break;
    }
}

// ---- reading ----

// A value of its own, made for a moment.
class Scratch {
public:
    // The room is counted in units of max_align_t to be aligned for ordinary types. The division
    // rounds down and the 1 makes up for it: with units of 32 bytes, a type of 40 gets 40 / 32 + 1
    // = 2 units.
    explicit Scratch(const Type& type)
        : type_(type), room_(std::make_unique<std::max_align_t[]>(type.bytes / sizeof(std::max_align_t) + 1)) {
        type_.construct(room_.get());
    }
    // This runs before room_ is released, so the value is destroyed while its memory still exists.
    ~Scratch() { type_.destruct(room_.get()); }
    Scratch(const Scratch&) = delete;
    void* get() const { return room_.get(); }

private:
    const Type& type_;
    std::unique_ptr<std::max_align_t[]> room_;
};

// Goes down through the text: the methods for values start at at_, pass the space before their
// piece, and leave at_ just behind it. The text is only viewed, so it has to outlive the reader.
class Reader {
public:
    // With a list of misfits, what doesn't fit is noted there and passed over.
    Reader(std::string_view text, UnknownMembers unknown, std::vector<std::string>* misfits = nullptr)
        : text_(text), unknown_(unknown), misfits_(misfits) {}

    // No Part surrounds this level, so a wrong kind of value at the top, or anything but space
    // behind it, raises even when misfits are being collected.
    void Document(void* value, const Type& type) {
        Value(value, type);
        Space();
        if (at_ < text_.size()) Fail("something follows the end");
    }

private:
    [[noreturn]] void Fail(std::string_view what) const {
        std::string_view read = text_.substr(0, at_);
        // On the first line rfind finds nothing and gives npos, and npos + 1 wraps round to 0, the
        // start of the text.
        size_t lineStart = read.rfind('\n') + 1;
        throw JsonError(
            fmt::format("JSON, line {}, character {}: {}", std::count(read.begin(), read.end(), '\n') + 1, at_ - lineStart + 1, what));
    }
    void Space() {
        while (at_ < text_.size() && std::strchr(" \t\r\n", text_[at_])) ++at_;
    }
    // Gives '\0' at the end, so callers can compare without a test of their own. It moves past
    // space but doesn't take the character.
    char Peek() {
        Space();
        return at_ < text_.size() ? text_[at_] : '\0';
    }
    bool Take(char c) {
        if (Peek() != c || at_ >= text_.size()) return false;
        ++at_;
        return true;
    }
    void Expect(char c) {
        if (!Take(c)) Fail(fmt::format("'{}' expected", c));
    }
    // Only the beginning is compared: of truex it takes true, and the x left behind fails at the
    // next bracket or at the end check.
    bool TakeWord(std::string_view word) {
        Space();
        if (text_.substr(at_, word.size()) != word) return false;
        at_ += word.size();
        return true;
    }

    // Example: 0x20AC falls in the third range and gives the bytes E2 82 AC. Halves of pairs have
    // been replaced by the caller before they get here.
    void AppendUtf8(std::string& out, uint32_t code) const {
        if (code < 0x80) {
            out += static_cast<char>(code);
        } else if (code < 0x800) {
            out += static_cast<char>(0xC0 | code >> 6);
            out += static_cast<char>(0x80 | (code & 63));
        } else if (code < 0x10000) {
            out += static_cast<char>(0xE0 | code >> 12);
            out += static_cast<char>(0x80 | (code >> 6 & 63));
            out += static_cast<char>(0x80 | (code & 63));
        } else {
            out += static_cast<char>(0xF0 | code >> 18);
            out += static_cast<char>(0x80 | (code >> 12 & 63));
            out += static_cast<char>(0x80 | (code >> 6 & 63));
            out += static_cast<char>(0x80 | (code & 63));
        }
    }
    uint32_t Hex4() {
        uint32_t code = 0;
        auto digits = text_.substr(std::min(at_, text_.size()), 4);
        auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), code, 16);
        // from_chars stops at the first character that is no digit, so the end is checked too:
        // 12g4 is refused and not read as 0x12. The position moves only after that, so the message
        // points at the digits.
        if (digits.size() < 4 || error != std::errc() || end != digits.data() + 4) Fail("four hexadecimal digits expected");
        at_ += 4;
        return code;
    }
    std::string String() {
        char quote = Peek();
        if (quote != '"' && quote != '\'') Fail("a text expected");
        ++at_;
        std::string out;
        while (true) {
            if (at_ >= text_.size()) Fail("a text without its end");
            char c = text_[at_++];
            // Only the kind of quote that opened the text ends it, so 'a "b" c' needs no escapes.
            if (c == quote) return out;
            if (c != '\\') {
                out += c;
                continue;
            }
            if (at_ >= text_.size()) Fail("a text without its end");
            switch (char escape = text_[at_++]) {
                case 'n': out += '\n'; break;
                case 't': out += '\t'; break;
                case 'r': out += '\r'; break;
                case 'b': out += '\b'; break;
                case 'f': out += '\f'; break;
                case 'u': {
                    uint32_t code = Hex4();
                    if (code >= 0xD800 && code < 0xDC00 && text_.substr(at_, 2) == "\\u") {
                        at_ += 2;
                        uint32_t low = Hex4();
                        if (low >= 0xDC00 && low < 0xE000) code = 0x10000 + ((code - 0xD800) << 10) + (low - 0xDC00);
                        else code = 0xFFFD;
                    } else if (code >= 0xD800 && code < 0xE000) {
                        code = 0xFFFD;  // half of a pair
                    }
                    AppendUtf8(out, code);
                    break;
                }
                case '"':
                case '\'':
                case '\\':
                case '/': out += escape; break;
                default: Fail("an unknown escape");
            }
        }
    }

    // A number, or a text that holds one.
    std::string_view Number(std::string& keep) {
        char c = Peek();
        // The view that is returned needs an owner, so a quoted text is put into the caller's
        // keep, which must live as long as the view. A bare number is viewed in the text itself.
        if (c == '"' || c == '\'') return keep = String();
        // Letters are gathered as well, for 1e5, NaN or the bare name of an enumerator. The result
        // may be empty or nonsense; the callers check that all of it can be read.
        size_t from = at_;
        while (at_ < text_.size() && (std::isalnum(static_cast<unsigned char>(text_[at_])) || std::strchr("+-.", text_[at_]))) ++at_;
        return text_.substr(from, at_ - from);
    }
    double Real() {
        std::string keep;
        std::string_view text = Number(keep);
        if (text == "NaN") return std::numeric_limits<double>::quiet_NaN();
        if (text == "Infinity") return std::numeric_limits<double>::infinity();
        if (text == "-Infinity") return -std::numeric_limits<double>::infinity();
        double value = 0;
        auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
        // The end is compared because from_chars is content with a beginning: 12px would otherwise
        // pass as 12. A number beyond the range of a double isn't refused here.
        if (error == std::errc::invalid_argument || end != text.data() + text.size() || text.empty()) Fail("a number expected");
        return value;
    }
    void Whole(void* value, const Type& type) {
        std::string keep;
        std::string_view text = Number(keep);
        // The name is tried first. A number is taken for an enumeration too, whether or not it has
        // a name.
        if (type.kind == Kind::Enum)
            if (int64_t named; type.EnumValueOf(text, named)) return type.WriteInt(value, named);
        // The upper half of this range doesn't fit the int64_t used below. What isn't plain
        // digits, such as 3.0, goes on to the general way.
        if (type.bytes == 8 && !type.isSigned) {
            uint64_t big = 0;
            auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), big);
            if (error == std::errc() && end == text.data() + text.size()) {
                std::memcpy(value, &big, 8);
                return;
            }
        }
        int64_t number = 0;
        auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
        if (error != std::errc() || end != text.data() + text.size()) {
            // 3.0 is a whole number too.
            double real = 0;
            // The bound of 9e18 lies below 2^63, about 9.22e18, so the cast can't overflow. The
            // nan and inf that from_chars also reads are stopped by the comparison with floor and
            // by the bound.
            auto [realEnd, realError] = std::from_chars(text.data(), text.data() + text.size(), real);
            if (realError != std::errc() || realEnd != text.data() + text.size() || real != std::floor(real) || std::abs(real) > 9e18)
                Fail("a whole number expected");
            number = static_cast<int64_t>(real);
        }
        int bits = static_cast<int>(type.bytes) * 8;
        // One signed byte gives -128 to 127, one unsigned byte 0 to 255. With 64 bits the shift
        // itself would overflow, so such members are left out.
        if (bits < 64) {
            int64_t low = type.isSigned ? -(int64_t(1) << (bits - 1)) : 0;
            int64_t high = (int64_t(1) << (type.isSigned ? bits - 1 : bits)) - 1;
            if (number < low || number > high) Fail("a number too large for its member");
        }
        type.WriteInt(value, number);
    }

    // Passes over one value with the same methods that read, so broken JSON still raises here
    // though nothing is stored. What is neither bracket, text nor word has to be a number.
    void Skip() {
        Nested deeper(*this);
        char c = Peek();
        if (c == '{') {
            Members([&](std::string) { Skip(); });
        } else if (c == '[') {
            Elements([&](size_t) { Skip(); });
        } else if (c == '"' || c == '\'') {
            String();
        } else if (!TakeWord("true") && !TakeWord("false") && !TakeWord("null")) {
            Real();
        }
    }

    // Calls member with each name once the colon is passed; the callback has to take exactly the
    // value, as a comma or the closing brace is expected next.
    template <class F>
    void Members(F&& member) {
        Expect('{');
        if (Take('}')) return;
        do {
            if (Peek() == '}') break;  // a comma before the end does no harm
            std::string name = String();
            Expect(':');
            member(std::move(name));
        } while (Take(','));
        Expect('}');
    }
    // The callback gets the position from 0 and has to take one element. A comma before the end
    // does no harm here either: [1,2,] makes two calls.
    template <class F>
    void Elements(F&& element) {
        Expect('[');
        if (Take(']')) return;
        size_t i = 0;
        do {
            if (Peek() == ']') break;
            element(i++);
        } while (Take(','));
        Expect(']');
    }

    // Reads a part of something larger. False when it was passed over.
    template <class F>
    bool Part(F&& read) {
        if (!misfits_) return read(), true;
        size_t from = at_;
        try {
            read();
            return true;
        } catch (const JsonError& error) {
            // The failed read may have stopped anywhere inside the value, so it is passed over
            // from its start. With "abc" for a number, the next member is then read as usual.
            at_ = from;
            Skip();  // raises again when this is no JSON
            misfits_->push_back(error.what());
            return false;
        }
    }
    // An entry, which has no place before it fits.
    template <class F>
    void Entry(const Type& type, F&& place) {
        if (!misfits_) return Value(place(), type);
        // The entry is read aside, and place() is called only once it fits: [1,"x",3] for a list
        // of numbers gives 1 and 3, with no gap between them. Without misfits an error ends the
        // reading, so the entry is read right in its place.
        Scratch entry(type);
        if (Part([&] { Value(entry.get(), type); })) type.copy(place(), entry.get());
    }

    // The counterpart of WriteKey: a name first, then digits, which must fill the whole text. The
    // colon has been passed by now, so the place in a message lies behind the key.
    void Key(const std::string& text, void* key, const Type& type) {
        if (type.kind == Kind::String) {
            *static_cast<std::string*>(key) = text;
        } else if (type.kind == Kind::Text) {
            if (!type.fromText(key, text)) Fail(fmt::format("the key \"{}\" doesn't fit", text));
        } else if (int64_t number; type.EnumValueOf(text, number)) {
            type.WriteInt(key, number);
        } else {
            auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
            if (error != std::errc() || end != text.data() + text.size()) Fail(fmt::format("the key \"{}\" doesn't fit", text));
            type.WriteInt(key, number);
        }
    }

    // The view starts after the leading space and points into the text being read, so a caller
    // that keeps it has to copy it.
    std::string_view SkippedText() {
        Space();
        size_t from = at_;
        Skip();
        return text_.substr(from, at_ - from);
    }

    // Looks through one nullable, so a null is dropped from a list of optional records too. A list
    // of optional numbers keeps it as an empty entry. Callers ask before they make room for the
    // entry.
    bool TakeNullRecord(const Type& element) {
        const Type& held = element.kind == Kind::Nullable ? element.element() : element;
        return held.kind == Kind::Record && TakeWord("null");
    }

    void Value(void* value, const Type& type) {
        Nested deeper(*this);
        // This has to come before the test for null, since a RawJson keeps the text null like any
        // other value.
        if (IsRaw(type)) return void(type.fromText(value, SkippedText()));
        if (type.kind != Kind::Nullable && TakeWord("null")) {  // nothing: what has no such state becomes empty
            // A type without clear, if it is no string, keeps the value that it had.
            if (type.kind == Kind::String) static_cast<std::string*>(value)->clear();
            else if (type.clear) type.clear(value);
            return;
        }
        switch (type.kind) {
            // Numbers are accepted as well, bare or quoted: 0 is false, 2 or "1" is true.
            case Kind::Bool:
                if (TakeWord("true")) *static_cast<bool*>(value) = true;
                else if (TakeWord("false")) *static_cast<bool*>(value) = false;
                else *static_cast<bool*>(value) = Real() != 0;
                break;
            case Kind::Int:
            case Kind::Enum: Whole(value, type); break;
            case Kind::Float: *static_cast<float*>(value) = static_cast<float>(Real()); break;
            case Kind::Double: *static_cast<double*>(value) = Real(); break;
            case Kind::String: {
                char c = Peek();
                if (c == '"' || c == '\'') {
                    *static_cast<std::string*>(value) = String();
                } else {
                    // A bare number or word is kept as it was written, so 12.50 becomes the text
                    // "12.50". Objects and lists are refused.
                    if (c == '{' || c == '[') Fail("a text expected");
                    *static_cast<std::string*>(value) = SkippedText();
                }
                break;
            }
            case Kind::Text:
                if (std::string text = String(); !type.fromText(value, text)) Fail(fmt::format("\"{}\" is no {}", text, type.name));
                break;
            case Kind::Record:
                if (char c = Peek(); type.fromText && (c == '"' || c == '\'')) {
                    if (std::string text = String(); !type.fromText(value, text)) Fail(fmt::format("\"{}\" is no {}", text, type.name));
                    break;
                }
                if (Peek() == '[') {
                    // Elements go to the fields by position. With fewer elements the remaining
                    // fields keep their values; one too many fails the whole record, since that
                    // check stands outside Part.
                    auto fields = type.AllFields();
                    Elements([&](size_t i) {
                        if (i >= fields.size()) Fail(fmt::format("{} has only {} members", type.name, fields.size()));
                        Part([&] { Value(fields[i].In(value), fields[i].type()); });
                    });
                    break;
                }
                Members([&](std::string name) {
                    const Field* field = type.Find(name);
                    if (field) Part([&] { Value(field->In(value), field->type()); });
                    else if (unknown_ == UnknownMembers::refused) Fail("there is no field named " + name);
                    else Skip();
                });
                // Comes after the last member, so it sees all that were read; after misfits some
                // may still have their earlier values. The forms as text or list leave the switch
                // before this.
                if (type.afterRead) type.afterRead(value);
                break;
            case Kind::List:
                Elements([&](size_t) {
                    if (!TakeNullRecord(type.element())) Entry(type.element(), [&] { return type.append(value); });
                });
                break;
            case Kind::Array:
                Elements([&](size_t i) {
                    // The array doesn't grow: with three places a fourth element is skipped, and
                    // with two elements given the third place stays as it was.
                    if (i < type.count(value)) Part([&] { Value(type.at(value, i), type.element()); });
                    else Skip();
                });
                break;
            case Kind::Map:
                Members([&](std::string name) {
                    if (TakeNullRecord(type.element())) return;
                    // The key is built aside because insert needs it finished. If it doesn't fit,
                    // Part goes back to the start of the value, skips that and leaves the entry
                    // out.
                    Scratch key(type.key());
                    Part([&] {
                        Key(name, key.get(), type.key());
                        Entry(type.element(), [&] { return type.insert(value, key.get()); });
                    });
                });
                break;
            case Kind::Nullable:
                // A value that is already held is read into, so members that the text leaves out
                // stay as they are. Only an empty one is made anew.
                if (TakeWord("null")) type.reset(value);
                else if (void* held = type.held(value)) Value(held, type.element());
                else Renew(value, type);
                break;
            case Kind::Ref: Skip(); break;
        }
    }

    // It holds something only if that fits.
    void Renew(void* nullable, const Type& type) {
        try {
            Value(type.renew(nullable), type.element());
        } catch (const JsonError&) {
            // The new value was in place before it was read. Without the reset, half of it would
            // stay behind when Part catches the error and reading goes on.
            type.reset(nullable);
            throw;
        }
    }

    // Guards the stack against texts of ten thousand brackets.
    struct Nested {
        explicit Nested(Reader& reader) : reader(reader) {
            // Value and Skip each make one of these first, so every value within a value counts
            // one more, and the 201st level is refused.
            if (++reader.depth_ > 200) reader.Fail("nested too deeply");
        }
        ~Nested() { --reader.depth_; }
        Reader& reader;
    };

    std::string_view text_;
    UnknownMembers unknown_;
    // Null means that the first misfit ends the reading.
    std::vector<std::string>* misfits_;
    // The next byte to read, never beyond the size of the text, which substr relies on.
    size_t at_ = 0;
    int depth_ = 0;
};

}  // namespace

// The pointer must lead to an object of just the type described, as Write casts it without a
// check.
std::string WriteJson(const void* value, const Type& type) {
    std::string out;
    Write(out, value, type);
    return out;
}

// Reads straight into the value: when this raises, what was read before the error has already been
// changed.
void ReadJson(std::string_view text, void* value, const Type& type, UnknownMembers unknown) { Reader(text, unknown).Document(value, type); }

std::vector<std::string> ReadWhatFits(std::string_view text, void* fresh, const Type& type) {
    std::vector<std::string> misfits;
    Reader(text, UnknownMembers::ignored, &misfits).Document(fresh, type);
    return misfits;
}
