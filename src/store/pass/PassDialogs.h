#pragma once
#include "engine/draw/Image.h"
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/TextBlend.h"
#include "store/pass/PassPanels.h"

namespace store {

// Base of the small pop-ups that lead to the pass. Each is destroyed when it closes.
class PassDialog : public DialogPanel {
public:
    void OnStart() override;

protected:
    void Close() override { HideThis(true); }
    virtual void GoBtnClick();

    Ref<ButtonPro> goBtn;
    FIELDS(PassDialog, goBtn)
};

// Sells the paid track, and then says that it was bought.
class PassSalePanel : public PassDialog {
public:
    void OnStart() override;
    void Show(const Args& args) override;
    void UpdateText() override;

private:
    void BuyBtnClick();
    void Paid(bool paid);

    Ref<ButtonPro> buyBtn;
    Ref<TextBlend> guideText, buyText;
    PassOffer type = PassOffer::all;
    Action<> payCall;
    FIELDS(PassSalePanel, buyBtn, guideText, buyText)
};

// The chief's letter, which explains the pass.
class PassGuidePanel : public PassDialog {
public:
    void Show(const Args& args) override;
    void UpdateText() override;
    void QuitAnimation(bool destroy, bool force) override;

private:
    void GoBtnClick() override { goFlag ? PassDialog::GoBtnClick() : Close(); }

    Ref<Node> panelBG;
    Ref<TextBlend> btnText;
    Ref<Node> targetRect;
    bool goFlag = false;
    FIELDS(PassGuidePanel, panelBG, btnText)
};

// Says that the next case comes with the pass.
class PassSaleGuidePanel : public PassDialog {
public:
    void OnStart() override;

private:
    Ref<ButtonPro> backBtn;
    FIELDS(PassSaleGuidePanel, backBtn)
};

// Says the same of a reward, or of a guest who stays in the dark.
class PassUnlockGuidePanel : public PassDialog {
public:
    void Show(const Args& args) override;
    void UpdateText() override;

private:
    Ref<Image> detailImg;
    Ref<Node> visitorMark;
    Ref<TextBlend> detailText;
    PassUnlock curType = PassUnlock::reward;
    FIELDS(PassUnlockGuidePanel, detailImg, visitorMark, detailText)
};

}  // namespace store
