/*
 * Holds the state of a panel that shows one of two lists, guests or furniture, and opens a detail
 * view for a cell. The current type says which list is on show, and hiding the panel sets it back
 * to None. Cells, rows, titles and diamonds each have a pool of their own. Those pools, the type,
 * the column, the open row and the last focused cell are run-time state and are left out of
 * FIELDS, which names the nodes, prefabs, pictures and colours.
 */
#pragma once
#include "engine/touch/ScrollView.h"
#include "framework/panels/UIPanelBase.h"
#include "framework/widgets/LayoutTitle.h"
#include "hotel/handbook/IllustratedDetail.h"
#include "hotel/handbook/IllustratedDetailVisitor.h"
#include "hotel/handbook/IllustratedOption.h"

namespace hotel {

// The handbook, a tab of the hub: all guests and all furniture in rows of cells. The details of one open below its row.
class IllustratedPanel : public UIPanelBase {
public:
    void OnAwake() override;
    void OnStart() override;
    void InitLayout() override;
    void UpdatePanel() override;
    void UpdateText() override;
    // Forgets the chosen tab, so the type of one showing is not carried over into the next.
    void OnHide() override { curType = IllustrationType::None; }

private:
    void DressForFestival();
    void Loaded();
    void ChangeType(IllustrationType type);
    void DressTab(ButtonPro& tab, TextBlend& label, bool chosen);
    void ListGuests();
    void ListFurniture();
    void AddTitle(const std::string& key, AvatarQuality quality);
    IllustratedOption& AddCell();
    // A pointer where AddCell gives a reference, so a caller has to allow for null.
    IllustratedOption* CellOf(const std::string& id) const;
    // Takes the id by value: the copy stays good even if the caller's string changes or goes away
    // meanwhile.
    void RefreshCell(std::string id);

    void OptionClick(IllustratedOption* cell);
    void SlideAboveTheBar(const Node& detail);
    void CloseDetail();
    void PayDiamond(Vec2 from, std::string source, IllustrationType type);
    void CheckRedMark(IllustrationType type);
    Routine GuideToGuest();
    void ScrollTo(const IllustratedOption& cell);

    std::vector<Ref<Node>> fesObjs_Xmas;
    Ref<Node> tempTran, operateRect, gridConPrefab, layoutTitlePrefab, optionPrefab, diamondGizmoPrefab, visitorRedMark, furnitureRedMark;
    Ref<IllustratedDetail> furnitureDetail;
    Ref<IllustratedDetailVisitor> guestDetail;
    Ref<ScrollView> ScrollRect;
    Ref<VerticalGroup> AllLayout;
    Ref<ButtonPro> vBtn, fBtn;
    Ref<TextBlend> vText, fText;
    std::vector<Picture> sprites, xmasSprites;  // of a tab: chosen, not chosen
    std::vector<Picture> opeBgSps;              // all year, at Christmas
    Ref<Image> bgImg, opeBgImg;
    Color col_font_Focus, col_font_Unfocus;

    ViewPool<IllustratedOption> cells;
    ViewPool<HorizontalGroup> rows;
    ViewPool<LayoutTitle> titles;
    ViewPool<Image> diamonds;
    IllustrationType curType = IllustrationType::None;
    // Unsigned, so counting below 0 would wrap round to a huge number.
    size_t column = 1;
    Ref<Node> openRow;  // of the section that is being filled
    Ref<IllustratedOption> lastFocusOption;
    FIELDS(IllustratedPanel, fesObjs_Xmas, tempTran, operateRect, gridConPrefab, layoutTitlePrefab, optionPrefab, diamondGizmoPrefab,
           visitorRedMark, furnitureRedMark, furnitureDetail, guestDetail, ScrollRect, AllLayout, vBtn, fBtn, vText, fText, sprites,
           xmasSprites, opeBgSps, bgImg, opeBgImg, col_font_Focus, col_font_Unfocus)
};

}  // namespace hotel
