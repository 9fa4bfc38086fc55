#pragma once
#include "framework/widgets/ScrollRectPro.h"
#include "hotel/records/HotelEnums.h"
#include "hotel/screens/levelup/FurnitureLvUpDetail.h"

namespace hotel {

// The list of the level-up sheet: the box of all pieces, or that of one.
class FurnitureOptionView : public MonoBase {
public:
    using MonoBase::Init;
    void Init(std::shared_ptr<RoomSaveData> room) { curRoomSaveData = std::move(room); }
    void RefreshView(FurnitureType type, int index);  // None: all pieces
    void ScrollActive(bool on) { scroll->vertical = on; }
    Node* GetAllLvUpBtn() const { return allPieces->GetAllLvUpBtn(); }

private:
    void AllLevelUpBtnClick(BigNum cost);

    Ref<FurnitureLvUp> allPieces;
    Ref<FurnitureLvUpDetail> onePiece;
    Ref<ScrollRectPro> scroll;
    FIELDS(FurnitureOptionView, allPieces, onePiece, scroll)

    std::shared_ptr<RoomSaveData> curRoomSaveData;
};

}  // namespace hotel
