#pragma once
#include "engine/base/Enum.h"

// Saves hold the numbers of these kinds, tables their names.
namespace garden {

// What a card of the flip game hides.
enum class FPitem {
    // fertilisers
    HuaFei_Lv1,
    HuaFei_Lv2,
    HuaFei_Lv3,
    HuaFei_Lv4,
    // seeds, and the flowers that grow from them
    FengLing,     // bellflower
    JinZhanJu,    // marigold
    XiangRiKui,   // sunflower
    XunYiCao,     // lavender
    YuanWei,      // iris
    MaoZhua,      // cat's paw
    YinFu,        // a note of music
    ZhangYu,      // octopus
    JingLing,     // elf
    ShuiJingQiu,  // crystal ball
    ChuiZi,       // hammer
    FangDaJing,   // magnifier
    ShaLou,       // hourglass
    ZhaDan_a,     // the bomb of a row
    ZhaDan_b,     // the bomb of a column
    none = 99
};
ENUM_NAMES(FPitem, HuaFei_Lv1, HuaFei_Lv2, HuaFei_Lv3, HuaFei_Lv4, FengLing, JinZhanJu, XiangRiKui, XunYiCao, YuanWei, MaoZhua, YinFu,
           ZhangYu, JingLing, ShuiJingQiu, ChuiZi, FangDaJing, ShaLou, ZhaDan_a, ZhaDan_b, none)

inline std::vector<FPitem> Fertilisers() { return AllFrom(FPitem::HuaFei_Lv1, FPitem::HuaFei_Lv4); }
inline std::vector<FPitem> FlowerKinds() { return AllFrom(FPitem::FengLing, FPitem::ShuiJingQiu); }
constexpr bool IsCollectable(FPitem item) { return item < FPitem::ChuiZi; }

}  // namespace garden
