/*
 * Answers questions about the run-time descriptions of types: which fields a record has, which
 * names an enumeration has, and how its numbers lie in memory. Records are searched along their
 * chain of bases, and whole numbers of every size pass through int64_t.
 */
#include "engine/base/OneOf.h"

#include <algorithm>
#include <cstring>

std::vector<Field> Type::AllFields() const {
    std::vector<Field> fields;
    if (base) fields = base().AllFields();
    if (ownFields) {
        auto own = ownFields();
        fields.insert(fields.end(), own.begin(), own.end());
    }
    return fields;
}

bool Type::HoldsRefs() const {
    // A record may hold lists of itself: one that is being asked already adds nothing new.
    thread_local std::vector<const Type*> asking;
    if (kind == Kind::Ref || base == &TypeOf<AnyKind>) return true;  // some of its kinds do
    if (element && element().HoldsRefs()) return true;
    // A record with a list of itself meets itself here and answers false; its other fields, asked
    // further up, still decide.
    if (kind != Kind::Record || std::find(asking.begin(), asking.end(), this) != asking.end()) return false;
    asking.push_back(this);
    auto fields = AllFields();
    bool holds = std::any_of(fields.begin(), fields.end(), [](const Field& field) { return field.type().HoldsRefs(); });
    asking.pop_back();
    return holds;
}

// Own fields come first, so one named like a field of the base hides it.
const Field* Type::Find(std::string_view field) const {
    if (ownFields)
        for (const Field& own : ownFields())
            if (own.name == field) return &own;
    return base ? base().Find(field) : nullptr;
}

std::string_view Type::EnumNameOf(int64_t value) const {
    if (enumNames)
        for (const EnumName& entry : enumNames())
            if (entry.value == value) return entry.name;
    return {};
}

bool Type::EnumValueOf(std::string_view name, int64_t& value) const {
    if (enumNames)
        for (const EnumName& entry : enumNames())
            if (entry.name == name) return value = entry.value, true;
    return false;
}

int64_t Type::ReadInt(const void* value) const {
    switch (bytes) {
        case 1: return isSigned ? *static_cast<const int8_t*>(value) : *static_cast<const uint8_t*>(value);
        case 2: return isSigned ? *static_cast<const int16_t*>(value) : *static_cast<const uint16_t*>(value);
        // Without the cast both branches would become uint32_t, and a signed -1 would be read as
        // 4294967295.
        case 4: return isSigned ? *static_cast<const int32_t*>(value) : static_cast<int64_t>(*static_cast<const uint32_t*>(value));
        default: return *static_cast<const int64_t*>(value);
    }
}

// Copies the low bytes, which come first on a little-endian machine. What doesn't fit is cut off:
// 300 in one byte becomes 44.
void Type::WriteInt(void* value, int64_t number) const { std::memcpy(value, &number, bytes); }
