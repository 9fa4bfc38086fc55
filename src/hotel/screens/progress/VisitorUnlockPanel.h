/*
 * Declares a card that keeps one visitor's data from Show on and draws it again whenever its panel
 * or texts are updated.
 */
#pragma once
#include "framework/base/ViewPool.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"
#include "hotel/handbook/FavoriteOption.h"
#include "hotel/screens/progress/KeepsakePanel.h"

namespace hotel {

class Visitor;
struct VisitorData;
struct VisitorDisplayData;

// Introduces a guest whom the player meets for the first time. The card flies into the handbook, and the next guest's follows.
class VisitorUnlockPanel : public KeepsakePanel {
public:
    // The pool must know its prefab before UpdateText takes the first hobby cell from it.
    void OnAwake() override { favoritePool.Copies(favoritePrefab.Get()); }
    void OnStart() override { closeBtn->onClick.Add({this, &VisitorUnlockPanel::CloseBtnClick}); }
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;
    bool Escape() override;

private:
    void FitDescription();
    void CloseBtnClick();

    // Put back on panelBG by UpdatePanel, since closing sets the alpha to 0.
    Color panelCol;
    Ref<Image> panelBG, detailImg;
    Ref<Node> frameRect, contentRect, favoriteRect, favoriteTitleText, favoritePrefab;
    Ref<ButtonPro> closeBtn;
    Ref<TextBlend> nameText, detailText;
    FIELDS(VisitorUnlockPanel, panelCol, panelBG, detailImg, frameRect, contentRect, favoriteRect, favoriteTitleText, favoritePrefab,
           closeBtn, nameText, detailText)

    ViewPool<FavoriteOption> favoritePool;
    // Tested for null before the closing notice is sent.
    Ref<Visitor> curVisitor;
    // Shared with the visitor, as is vdd, so UpdateText can still read both if the visitor itself
    // has gone.
    std::shared_ptr<VisitorData> visitorData;
    std::shared_ptr<VisitorDisplayData> vdd;
};

}  // namespace hotel
