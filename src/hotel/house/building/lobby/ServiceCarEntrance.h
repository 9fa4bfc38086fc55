#pragma once
#include "engine/draw/Image.h"
#include "engine/touch/Button.h"
#include "framework/panels/MonoBase.h"

namespace hotel {

enum class HotelTheme;

// The service car in front of the hotel; bags pile up on it as it fills.
class ServiceCarEntrance : public MonoBase {
public:
    void InitDisplay(HotelTheme theme);
    void UpdateValue(int items);
    Node* GetTutBtn() const { return btn->node; }
    void OnStart() override;

private:
    std::vector<Ref<Node>> bagObjs, bagObjsSea;
    Ref<Button> btn;
    std::vector<Picture> sprites;  // by theme
    bool sea = false;
    FIELDS(ServiceCarEntrance, bagObjs, bagObjsSea, btn, sprites)
};

}  // namespace hotel
