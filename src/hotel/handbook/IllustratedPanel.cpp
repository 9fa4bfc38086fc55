/*
 * Runs the handbook's panel: a scrolling list of cells under titles, two tabs that choose guests
 * or furniture, and a view of details that opens below the tapped cell's row. UpdatePanel starts
 * the loading, and Loaded measures the rows, lists the guests and starts a guide if one is due.
 * Cells, rows, titles and diamonds come from pools that ChangeType empties before it lists again.
 * The details send their rewards back as messages, which PayDiamond and CheckRedMark answer.
 * lastFocusOption and the scroll's vertical flag are shared between taps, guides and messages.
 */
#include "hotel/handbook/IllustratedPanel.h"

#include "doors/Main.h"
#include "framework/assets/Performance.h"
#include "framework/base/ABTestManager.h"
#include "framework/base/Common.h"
#include "framework/base/FestivalManager.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "hotel/economy/HotelDataManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/handbook/FurnitureSections.h"

namespace hotel {

COMPONENT(IllustratedPanel)

namespace {

constexpr Vec2 OP_SIZE{302, 370}, OP_SPACE{32, 32};
constexpr Color BG_COL_ORI = HotelCommon::Rgb(169, 91, 45);
constexpr float ABOVE_THE_LIST = 310, BELOW_THE_LIST = UICommon::MAIN_BOTTOM_HEIGHT + 100, FLIGHT_SECONDS = 0.5f, SLIDE_SECONDS = 0.25f;

bool IsChristmas() { return FestivalManager::Current() == EFestival::Xmas; }

}  // namespace

void IllustratedPanel::OnAwake() {
    cells.Copies(&*optionPrefab);
    rows.Copies(&*gridConPrefab);
    titles.Copies(&*layoutTitlePrefab);
    diamonds.Copies(&*diamondGizmoPrefab);

    On(Illustrated_fakeHide, {this, [this](bool hide) { node->SetActive(!hide); }});
    On(Illustrated_Option_RefreshRedMark, {this, [this](int guest) { RefreshCell(std::to_string(guest)); }});
    On(Illustrated_Furniture_RefreshRedMark, {this, &IllustratedPanel::RefreshCell});
    On(Illustrated_Diamond, {this, &IllustratedPanel::PayDiamond});
    On(Illustrated_CheckRedMark, {this, &IllustratedPanel::CheckRedMark});
    On(Illustrated_RefreshPage, {this, [this](int page) {
        // A guide that held the list lets go of it when a page's reward is taken.
        ScrollRect->vertical = true;
        guestDetail->RefreshPage(page);
    }});
}

void IllustratedPanel::OnStart() {
    vBtn->onClick.Add({this, [this] { ChangeType(IllustrationType::Visitor); }});
    fBtn->onClick.Add({this, [this] { ChangeType(IllustrationType::Furniture); }});
}

void IllustratedPanel::InitLayout() {
    UIPanelBase::InitLayout();
    operateRect->SetOffsets({}, {0, -ABOVE_THE_LIST - UIPanelManager::I().GetSafeAreaTop()});
}

void IllustratedPanel::UpdatePanel() {
    if (Performance::QualityLevel() > 2) ModuleManager::I().ModuleExit(ModuleType::Travel);  // to spare memory
    ModuleManager::I().ModuleEnter(ModuleType::Illustrated);
    DressForFestival();
    HotelResources::I().LoadResourcesIllustrated({this, &IllustratedPanel::Loaded});
}

void IllustratedPanel::UpdateText() {
    for (auto& cell : cells.Used()) cell->OnRefreshText();
    for (auto& title : titles.Used()) title->OnRefreshText();
    if (lastFocusOption) lastFocusOption->fdd ? furnitureDetail->OnRefreshText() : guestDetail->OnRefreshText();
}

void IllustratedPanel::DressForFestival() {
    for (auto& ornament : fesObjs_Xmas) ornament->SetActive(IsChristmas());
    opeBgImg->SetPicture(opeBgSps.at(IsChristmas()));
    bgImg->SetColor(IsChristmas() ? Common::COL_BG() : BG_COL_ORI);
}

void IllustratedPanel::Loaded() {
    // Loading may end after the panel was hidden; then nothing is built.
    if (isHide) return;
    Padding& insets = AllLayout->padding;
    insets.bottom = static_cast<int>(BELOW_THE_LIST + UIPanelManager::I().GetSafeAreaBottom());
    AllLayout->Rebuild();
    float room = AllLayout->node->Width() - static_cast<float>(insets.left + insets.right), step = OP_SIZE.x + OP_SPACE.x;
    // n cells need 334 * n - 32, as the last has no space after it. In a room of 1000 that is
    // (1000 + 32) / 334 = 3 cells, and the rows and details become 334 * 3 - 32 = 970 wide.
    column = static_cast<size_t>((room + OP_SPACE.x) / step);
    for (Node* wide : {&*gridConPrefab, furnitureDetail->node, guestDetail->node})
        wide->SetWidth(step * static_cast<float>(column) - OP_SPACE.x);

    ChangeType(IllustrationType::Visitor);
    ModuleManager::I().Notification(MSG_MAIN_Festival_BatFly);
    ScrollRect->vertical = true;
    Run(node, GuideToGuest());
    // None is neither kind, so both tabs are checked.
    CheckRedMark(IllustrationType::None);
}

// ---- the list ----

void IllustratedPanel::ChangeType(IllustrationType type) {
    if (std::exchange(curType, type) == type) return;
    // Closed first, while the focused cell is still in use, and so that the details aren't left
    // between rows that go back to the pool.
    CloseDetail();
    // A flight left running would go on moving a returned diamond and return it a second time. Its
    // worth was already paid.
    for (auto& diamond : diamonds.Used()) Tween::KillAll(diamond->node);
    cells.ReturnAll(), rows.ReturnAll(), titles.ReturnAll(), diamonds.ReturnAll();

    bool guests = type == IllustrationType::Visitor;
    DressTab(*vBtn, *vText, guests);
    DressTab(*fBtn, *fText, !guests);
    guests ? ListGuests() : ListFurniture();
    ScrollRect->StopMoving();
    AllLayout->node->SetAnchoredY(0);
}

void IllustratedPanel::DressTab(ButtonPro& tab, TextBlend& label, bool chosen) {
    tab.node->Get<Image>()->SetPicture((IsChristmas() ? xmasSprites : sprites).at(!chosen));
    tab.node->SetSize(chosen ? Vec2{289, 118} : Vec2{216, 90});
    tab.node->SetAnchoredPosition({0, chosen ? -57.2f : -37});
    label.SetColor(!chosen && IsChristmas() ? col_font_Unfocus : col_font_Focus);
}

void IllustratedPanel::ListGuests() {
    for (AvatarQuality quality : {AvatarQuality::normal, AvatarQuality::superior, AvatarQuality::epic}) {
        auto& guests = HotelResources::I().GetVisitorDatasWithQuality(quality);
        if (guests.empty()) continue;
        // Normal and superior guests share the words of their title; its colour tells them apart.
        AddTitle(quality == AvatarQuality::epic ? "Hotel_handbook_title_Rguest" : "Hotel_handbook_title_Nguest", quality);
        for (auto& guest : guests) AddCell().InitDisplay(HandbookGuest::Of(guest->ID));
    }
}

void IllustratedPanel::ListFurniture() {
    for (auto& section : FurnitureSections()) {
        AddTitle(section.titleKey, AvatarQuality::normal);
        for (auto& piece : section.pieces) AddCell().InitDisplay(piece);
    }
}

void IllustratedPanel::AddTitle(const std::string& key, AvatarQuality quality) {
    LayoutTitle& title = titles.Take(AllLayout->node);
    title.InitDisplay(key, Handbook::QualityColor(quality), 0);
    title.SetTextColor(quality == AvatarQuality::epic);
    // Makes the next cell begin a new row below this title.
    openRow = nullptr;
}

IllustratedOption& IllustratedPanel::AddCell() {
    // With column 3, seven cells fill rows of 3, 3 and 1.
    if (!openRow || openRow->ChildCount() == column) openRow = rows.Take(AllLayout->node).node;
    IllustratedOption& cell = cells.Take(&*openRow);
    cell.BtnClickCall = {this, &IllustratedPanel::OptionClick};
    return cell;
}

IllustratedOption* IllustratedPanel::CellOf(const std::string& id) const {
    // InitDisplay names each cell's node by its id. A guest or piece of the kind not listed now
    // has no cell, and the callers take null for that.
    for (auto& cell : cells.Used())
        if (cell->node->Name() == id) return cell.Get();
    return nullptr;
}

void IllustratedPanel::RefreshCell(std::string id) {
    if (IllustratedOption* cell = CellOf(id)) cell->RefreshRedMark();
}

// ---- details and rewards ----

void IllustratedPanel::OptionClick(IllustratedOption* cell) {
    if (std::exchange(TutorialManager::Now().HotelDiaryBookFlag, false)) {
        Handbook::GuideOn(TutMode::hotel_diaryBook);
        ScrollRect->vertical = true;
    }
    // Asked before CloseDetail, which clears lastFocusOption; a second tap on the open cell only
    // closes it.
    bool wasOpen = lastFocusOption == cell;
    CloseDetail();
    if (wasOpen) return;
    lastFocusOption = cell;
    cell->Focus(true);

    Node* detail = cell->fdd ? furnitureDetail->node : guestDetail->node;
    detail->SetParent(AllLayout->node, Node::Keep::LocalValues);
    // One place after the cell's row. CloseDetail took the details out of the list, so they don't
    // shift the row's own index.
    detail->SetSiblingIndex(cell->node->Parent()->SiblingIndex() + 1);
    float arrowX = detail->FromWorld(cell->node->Position()).x;
    if (cell->fdd) {
        furnitureDetail->InitDisplay(arrowX, cell->fdd);
    } else {
        const HandbookGuest& guest = cell->guest;
        HotelDataManager::I().IlluVisitorRead(guest.Id());
        cell->RefreshRedMark();
        // An unread book opens by itself only until OpenBook sets openDiary.
        if (guest.BookIsUnread() && !guest.Record().openDiary) guest.OpenBook();
        guestDetail->InitDisplay(arrowX, guest);
    }
    if (ScrollRect->vertical) SlideAboveTheBar(*detail);
    else ScrollTo(*cell);  // a guide holds the list, and will point into the details
}

void IllustratedPanel::SlideAboveTheBar(const Node& detail) {
    Node& list = *AllLayout->node;
    // y grows upwards, so depth below the list's origin is its negative. Details centred 1500 deep
    // and 800 high end at 1900; with a padding of 300 and a view of 1600 the list must be scrolled
    // to 600. A list already that far or further stays, so it never slides back.
    float lowest = -list.FromWorld(detail.Position()).y + detail.Height() / 2;
    float scrolled = lowest + static_cast<float>(AllLayout->padding.bottom) - ScrollRect->Viewport().Height();
    if (scrolled <= list.AnchoredPosition().y) return;
    ScrollRect->StopMoving();
    Tween::AnchoredMoveY(&list, scrolled, SLIDE_SECONDS);
}

void IllustratedPanel::CloseDetail() {
    // Stops a slide that is still under way, so it can't move the list after its details are gone.
    Tween::KillAll(AllLayout->node);
    if (lastFocusOption) lastFocusOption->Focus(false);
    lastFocusOption = nullptr;
    for (Node* detail : {furnitureDetail->node, guestDetail->node}) detail->SetParent(&*tempTran, Node::Keep::LocalValues);
}

// It is paid as it leaves, so nothing that ends its flight can lose it.
void IllustratedPanel::PayDiamond(Vec2 from, std::string source, IllustrationType type) {
    PropertyManager::GiveDiamonds(1, source);
    CheckRedMark(type);
    auto& counter = UIPanelManager::I().DiamondContainer;
    if (!counter) return;
    Image& diamond = diamonds.Take(node);
    diamond.node->SetPosition(from);
    Tween::Move(diamond.node, counter->Position(), FLIGHT_SECONDS).Ease(Ease::Linear).OnComplete({this, [this, &diamond] {
        diamonds.Return(diamond);
    }});
}

void IllustratedPanel::CheckRedMark(IllustrationType type) {
    if (!ABTestManager::Hotel_RES()) return;
    auto waits = [](auto& row) { return HandbookGuest::Of(row.first).SomethingWaits(); };
    auto rewards = [](const FurnitureSection& section) {
        return std::ranges::any_of(section.pieces, &Handbook::FurnitureRewardIsDue, &FurnitureDisplayData::ID);
    };
    // A type limits the check to its own tab, and the other mark stays as it was.
    if (type != IllustrationType::Furniture) visitorRedMark->SetActive(std::ranges::any_of(HotelResources::I().GetVisitorDatas(), waits));
    if (type != IllustrationType::Visitor) furnitureRedMark->SetActive(std::ranges::any_of(FurnitureSections(), rewards));
}

// ---- guides ----

Routine IllustratedPanel::GuideToGuest() {
    co_await NextFrame();
    TutMode mode;
    std::vector<int> guests;
    // At most one guide is chosen, in this order of precedence; the first id in its list is the
    // guest to point at.
    if (TutorialManager::Now().HotelDiaryPopTut) {
        mode = TutMode::hotel_diaryBubble2;
        guests = {TutorialManager::HOTEL_VISITOR_TUT};
    } else if (TutorialManager::Data().newHotelDiaryPopTut_start) {
        mode = TutMode::newHotelDiaryPopTut;
        guests = HotelDataManager::TutDiary_Reward();
    } else if (TutorialManager::Now().HotelDiaryBookFlag) {
        mode = TutMode::hotel_diaryBook;
        guests = HotelDataManager::I().IlluSaveData->unlockDiaryBook;
    } else {
        co_return;
    }
    // Looked up before the list is held: with no guest or no cell the player can still scroll.
    IllustratedOption* cell = guests.empty() ? nullptr : CellOf(std::to_string(guests.front()));
    if (!cell) co_return;
    // Also makes OptionClick use ScrollTo instead of the slide. OptionClick frees the list again
    // for the book's guide, and Illustrated_RefreshPage does after a page's reward.
    ScrollRect->vertical = false;
    ScrollTo(*cell);
    Handbook::GuideOn(mode, cell->node);
}

// To the top of the view, which leaves room for its details.
void IllustratedPanel::ScrollTo(const IllustratedOption& cell) {
    Node& list = *AllLayout->node;
    float depth = -list.FromWorld(cell.node->Position()).y;
    ScrollRect->StopMoving();
    // The cell's position ends up 370 below the view's top, unless the list's end limits it: a
    // depth of 1200 asks for 830, but a list of 2000 in a view of 1500 stops at 500. The outer max
    // gives 0 when the list is shorter than the view.
    list.SetAnchoredY(std::max(std::min(depth - OP_SIZE.y, list.Height() - ScrollRect->Viewport().Height()), 0.0f));
}

}  // namespace hotel
