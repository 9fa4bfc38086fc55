/*
 * Lets a monologue be written as its lines alone; only `keys` is filled.
 */
#include "cases/engine/records/DialogAsset.h"

#include "engine/scene/FieldText.h"

namespace cases {

bool MonologAsset::FromShort(std::string_view text) { return ReadFieldText(text, &keys, TypeOf<decltype(keys)>()); }

}  // namespace cases
