#pragma once
#include <string>
#include <vector>

#include "engine/base/Fields.h"
#include "engine/base/OrderedMap.h"

// Which pictures show an item, where they lie in a still figure, and in which order.
namespace dressup {

// Face, hair, expression, body, hips; then the left (z) and right (y) upper arm, forearm, thigh, shank, foot and hand.
enum class PartEnum {
    lian,
    toufa,
    biaoqing,
    shenti,
    tun,
    z_dabi = 6,
    y_dabi,
    z_xiaobi,
    y_xiaobi,
    z_datui,
    y_datui,
    z_xiaotui,
    y_xiaotui,
    z_jiao,
    y_jiao,
    z_shou,
    y_shou
};
ENUM_NAMES(PartEnum, lian, toufa, biaoqing, shenti, tun, z_dabi, y_dabi, z_xiaobi, y_xiaobi, z_datui, y_datui, z_xiaotui, y_xiaotui, z_jiao,
           y_jiao, z_shou, y_shou)

// From the front, half from the front, from the side, from behind, half from behind; in a pose for a photo.
enum class ViewEnum { zm, qb, qc, bm, bc, travel };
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
