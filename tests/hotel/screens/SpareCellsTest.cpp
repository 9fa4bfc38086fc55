// The cells that no screen makes at present.
#include "../building/HotelOnScreen.h"
#include "engine/scene/Template.h"
#include "hotel/house/building/furniture/FurnitureOptions.h"
#include "hotel/house/building/rooms/RoomProcess.h"
#include "hotel/screens/decoration/SuitEntrance.h"
#include "hotel/screens/decoration/WholeFurnitureDisplayOption.h"
#include "hotel/screens/progress/StarOption.h"
#include "hotel/screens/services/ServiceOption.h"

namespace hotel {
namespace {

// Stands single cells directly on the screen, without a panel around them, and drives them through
// their own methods.
struct SpareCells : HotelOnScreen {
    void SetUp() override { Open(FIRST); }
    template <class Cell>
    Cell& Put(const std::string& name, Vec2 place) {
        // Builds the cell from its template under hotel/screens/ and names the node after it, so
        // that taps can find it by that name. The template's root must carry a component of type
        // Cell.
        Node* cell = Session::Get<Templates>().Get("hotel/screens/" + name).Make(&Screen());
        cell->SetName(name);
        cell->SetPosition(place);
        return *cell->Get<Cell>();
    }
};

TEST_F(SpareCells, AServiceShowsItsPriceThenItsRestThenItsName) {
    auto& cell = Put<ServiceOption>("ServiceOption", {540, 1100});
    // Init renames the node to the service's ID, which is why the paths below begin with
    // xq_sw_hanbao and not with ServiceOption.
    cell.Init(HotelResources::I().GetServiceData(EAT));
    cell.UpdateOptionState(ServiceOptionState::lock);
    Play("expect xq_sw_hanbao/coinText");
    Play("expect no xq_sw_hanbao/nameText");
    // The rest time is cut down to whole seconds, so 7.9 reads 7. The price gives way to the timer
    // meanwhile.
    cell.SetProcess(0.5f, 7.9f);
    Play("expect text xq_sw_hanbao/timmerText 7");
    Play("expect no xq_sw_hanbao/coinText");
    Shot("resting_service");
    // Zero ends the rest: the timer goes and the name appears.
    cell.SetProcess(0, 0);
    Play("expect no xq_sw_hanbao/timmerImg");
    Play("expect text xq_sw_hanbao/nameText Burger");
}

TEST_F(SpareCells, TheSuitBannerAndThePieceAnswerATapAndAStarFloats) {
    std::string tapped;
    // Both callbacks append to one string, so the final comparison proves the order of the taps as
    // well as their number.
    Put<SuitEntrance>("SuitEntrance", {540, 500}).InitDisplay(900, {1}, {&Screen(), [&] { tapped += "suits "; }});
    auto& piece = Put<WholeFurnitureDisplayOption>("WholeFurnitureDisplayOption", {400, 1100});
    piece.BtnClickCall = {&piece, [&] { tapped += "piece"; }};
    // A locked piece must still report its tap.
    piece.Focus(OptionState::lock);
    auto& star = Put<StarOption>("StarOption", {740, 1100});
    star.Init({});
    Pass(0.7);
    Shot("spare_cells");
    // The star moves up and down, so only its distance from the middle is checked, here about 20
    // after 0.7 seconds.
    EXPECT_NEAR(std::abs(star.node->Child("cellRect")->AnchoredPosition().y), 20, 1);
    Play("tap SuitEntrance/goBtn");
    Play("tap WholeFurnitureDisplayOption");
    EXPECT_EQ(tapped, "suits piece");
}

TEST_F(SpareCells, AKindOfFurnitureIsNamedAndItsPictureKeepsItsOwnSize) {
    using enum FurnitureType;
    auto& cell = Put<FurnitureLogoOption>("FurnitureLogoOption", {540, 1100});
    // The size before any picture is set; showing a kind with an empty picture must not change it.
    Vec2 plain = cell.detailImg->node->Size();
    // ceilingLamp and Sea_Bed have no label of their own and give an empty text.
    for (auto [kind, label] : {std::pair{None, "套装"}, {bed, "大床"}, {painting, "画"}, {ceilingLamp, ""}, {Sea_Bed, ""}}) {
        cell.InitDisplay({}, kind);
        EXPECT_EQ(cell.nameText->text, label);
        EXPECT_EQ(cell.detailImg->node->Size(), plain);
    }
    cell.InitDisplay(Picture::Find("hotel_furniture/machine_cake"), None);
    // A picture that is found sets the node to its own size, 204 by 196.
    EXPECT_EQ(cell.detailImg->node->Size(), (Vec2{204, 196}));
    Pass(0.1);
    Play("tap FurnitureLogoOption");  // nobody listens
}

TEST_F(SpareCells, APreviewFitsItsPictureInAndARoomsFullBarFitsItsFrame) {
    auto& preview = Put<FurniturePreOption>("FurniturePreOption", {540, 1100});
    preview.Init(Picture::Find("hotel_furniture/machine_cake"));
    EXPECT_EQ(preview.detailImg->picture.ToText(), "hotel_furniture/machine_cake");
    EXPECT_LT(preview.detailImg->node->Width(), preview.node->Width());

    auto& progress = Put<RoomProcess>("RoomProcess", {540, 700});
    // At full width the bar must be centred on the cell, which stands at x = 540, and stay
    // narrower than its frame.
    progress.processBar->SetWidth(RoomProcess::BAR_MAX_WIDTH);
    EXPECT_NEAR(progress.processBar->WorldRect().Center().x, 540, 0.5);
    EXPECT_LT(progress.processBar->Width(), progress.node->Width());
}

}  // namespace
}  // namespace hotel
