#include "hotel/screens/decoration/SlotTexts.h"

#include <vector>

#include "hotel/records/SaveFields.h"
#include "platform/language/I18n.h"

namespace hotel {

namespace {

struct Keys {
    std::vector<FurnitureType> types;
    const char *built, *unbuilt, *purpose;
};

const Keys& KeysOf(FurnitureType type) {
    using enum FurnitureType;
    static const Keys NONE{},
        ALL[] = {{{bathCurtain}, "Hotel_deco_text_curtain", "Hotel_text_bedupdate", "Hotel_desc_bed"},
                 {{nightstool}, "Hotel_deco_text_toilet", "Hotel_text_toiletupdate", "Hotel_desc_toilet"},
                 {{washbasin}, "Hotel_deco_text_washbasin", "Hotel_text_washbasinupdate", "Hotel_desc_washbasin"},
                 {{bed, Terror_Bed, Sea_Bed, Sea_BedVIP}, "Hotel_deco_text_bed", "Hotel_text_bedupdate", "Hotel_desc_bed"},
                 {{diningTable}, "Hotel_deco_text_table", "Hotel_text_tableupdate", "Hotel_desc_table"},
                 {{Sea_Table}, "Hotel_deco_text_table", "Hotel_text_tableupdate", "Hotel_desc_zhuoyisea"},
                 {{sofa, Terror_Sofa}, "Hotel_deco_text_sofa", "Hotel_text_sofaupdate", "Hotel_desc_sofa"},
                 {{wallLamp, Terror_WallLamp, Sea_Lamp}, "Hotel_deco_text_lamp", "Hotel_text_lampupdate", "Hotel_desc_lamp"},
                 {{painting, Sea_Painting}, "Hotel_deco_text_pic", "Hotel_text_picupdate", "Hotel_desc_pic"},
                 {{ceilingLamp}, "Hotel_deco_text_pendent", "Hotel_text_pendent", "Hotel_desc_pendent"},
                 {{television}, "Hotel_deco_text_tv", "Hotel_text_tv", "Hotel_desc_tv"},
                 {{spaFunction}, "Hotel_deco_text_sauna", "Hotel_text_sauna", "Hotel_desc_sauna"},
                 {{gymFunction}, "Hotel_deco_text_fitness", "Hotel_text_fitness", "Hotel_desc_fitness"},
                 {{plantMachine}, nullptr, "Fac_text_buy", nullptr},
                 {{Terror_Window, Sea_Window, Sea_CanteenWindow}, "Hotel_deco_text_window", "Hotel_text_windowupdate", "Hotel_desc_window"},
                 {{Terror_Fireplace}, "Hotel_deco_text_fireplace", "Hotel_text_fireplaceupdate", "Hotel_desc_fireplace"},
                 {{Terror_Mirror}, "Hotel_deco_text_mirror", "Hotel_text_mirrorupdate", "Hotel_desc_mirror"},
                 {{Terror_Tub}, "Hotel_deco_text_bathtub", "Hotel_text_bathtubupdate", "Hotel_desc_bathtub"},
                 {{Sea_Tub}, "Hotel_deco_text_bathtub", "Hotel_text_bathtubupdate", "Hotel_desc_yugangsea"},
                 {{Terror_Museum}, "Hotel_deco_text_collection", "Hotel_text_collectionupdate", "Hotel_desc_collection"},
                 {{Terror_Ballroom_Lamp}, "Hotel_deco_text_discoball", "Hotel_text_discoballupdate", "Hotel_desc_discoball"},
                 {{Terror_Ballroom_Func}, "Hotel_deco_text_dance", "Hotel_text_danceupdate", "Hotel_desc_dance"},
                 {{Terror_Amuse_Sky}, "Hotel_deco_text_sky", "Hotel_text_skyupdate", "Hotel_desc_sky"},
                 {{Terror_Amuse_Scene}, "Hotel_deco_text_track", "Hotel_text_trackupdate", "Hotel_desc_track"},
                 {{Terror_Amuse_Coaster}, "Hotel_deco_text_roller", "Hotel_text_rollerupdate", "Hotel_desc_roller"},
                 {{Sea_Byobu}, "Hotel_deco_text_pingfeng", "Hotel_text_pingfeng", "Hotel_desc_pingfeng"},
                 {{Sea_Bonsai}, "Hotel_deco_text_plant", "Hotel_text_plant", "Hotel_desc_plant"},
                 {{Sea_TableVIP}, "Hotel_deco_text_desk", "Hotel_text_desk", "Hotel_desc_desk"},
                 {{Sea_SofaVIP}, "Hotel_deco_text_chair", "Hotel_text_chair", "Hotel_desc_chair"},
                 {{Sea_Shower}, "Hotel_deco_text_huasa", "Hotel_text_huasa", "Hotel_desc_huasa"},
                 {{Sea_Flow}, "Hotel_deco_text_chushuikou", "Hotel_text_chushuikou", "Hotel_desc_chushuikou"},
                 {{Sea_CanteenTable}, "Hotel_deco_text_kazuo", "Hotel_text_kazuo", "Hotel_desc_kazuo"},
                 {{Sea_Counter}, "Hotel_deco_text_liaolitai", "Hotel_text_liaolitai", "Hotel_desc_liaolitai"},
                 {{Sea_Mount}, "Hotel_deco_text_zuoqi", "Hotel_text_zuoqi", "Hotel_desc_zuoji"},
                 {{Sea_WindowVIP}, "Hotel_deco_text_door", "Hotel_text_door", "Hotel_desc_door"}};
    for (const Keys& keys : ALL)
        if (Contains(keys.types, type)) return keys;
    return NONE;
}

std::string TextOf(const char* key) { return key ? I18n::GetText(key) : ""; }

}  // namespace

std::string SlotTitle(FurnitureType type, bool built) { return TextOf(built ? KeysOf(type).built : KeysOf(type).unbuilt); }

std::string SlotPurpose(FurnitureType type) { return TextOf(KeysOf(type).purpose); }

}  // namespace hotel
