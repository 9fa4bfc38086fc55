#pragma once
#include <string>
#include <vector>

#include "engine/base/Fields.h"
#include "engine/base/OrderedMap.h"

// Which pictures show an item, where they lie in a still figure, and in which order.
namespace dressup {

// Limbs have a left (z) and a right (y) one.
enum class PartEnum {
    lian,        // face
    toufa,       // hair
    biaoqing,    // expression
    shenti,      // body
    tun,         // hips
    z_dabi = 6,  // upper arm
    y_dabi,
    z_xiaobi,  // forearm
    y_xiaobi,
    z_datui,  // thigh
    y_datui,
    z_xiaotui,  // shank
    y_xiaotui,
    z_jiao,  // foot
    y_jiao,
    z_shou,  // hand
    y_shou
};
ENUM_NAMES(PartEnum, lian, toufa, biaoqing, shenti, tun, z_dabi, y_dabi, z_xiaobi, y_xiaobi, z_datui, y_datui, z_xiaotui, y_xiaotui, z_jiao,
           y_jiao, z_shou, y_shou)

// From where a figure is seen.
enum class ViewEnum {
    zm,     // the front
    qb,     // half from the front
    qc,     // the side
    bm,     // behind
    bc,     // half from behind
    travel  // in a pose for a photo
};
ENUM_NAMES(ViewEnum, zm, qb, qc, bm, bc, travel)

struct SkinSlot {
    ViewEnum view = ViewEnum::zm;
    std::string texture;
    int layer = 0;  // above 0 in front of the part's plain picture, below 0 behind it
    FIELDS(SkinSlot, view, texture, layer)
};

// What an item shows on one part of the body.
struct PartModel {
    std::string id;
    PartEnum part = PartEnum::lian;
    std::vector<SkinSlot> slots;
    FIELDS(PartModel, id, part, slots)
};

struct SkinImagePos {
    float x = 0, y = 0, anglesZ = 0;
    FIELDS(SkinImagePos, x, y, anglesZ)
};

// The layout of one view or pose. Its origin is between the feet.
struct SkinImageInfo {
    float containerZ = 0;  // the angle of the whole figure
    ViewEnum view = ViewEnum::zm;
    OrderedMap<std::string, SkinImagePos> pos;  // by picture key
    FIELDS(SkinImageInfo, containerZ, view, pos)
};

struct SkinUnitIndexValue {
    PartEnum part = PartEnum::lian;
    OrderedMap<std::string, int> info;  // by layer, or "b" for the bare body; the lowest lies in front
    FIELDS(SkinUnitIndexValue, part, info)
};

// The drawing order that some views and poses share.
struct SkinUnitIndexModel {
    std::vector<std::string> postureKeys;
    std::vector<SkinUnitIndexValue> info;
    FIELDS(SkinUnitIndexModel, postureKeys, info)
};

}  // namespace dressup
