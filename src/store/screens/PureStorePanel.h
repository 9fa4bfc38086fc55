#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "store/goods/Pieces.h"
#include "store/screens/PureStoreOption.h"
#include "store/screens/StoreCounters.h"
#include "store/screens/StoreSections.h"

namespace store {

// Base of the small stores over another screen: four packs of the one currency that the player lacks.
class OneKindStore : public DialogPanel {
public:
    void OnAwake() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;
    void OnHide() override;

protected:
    void Close() override;
    const StoreSection& Section() const;
    virtual std::vector<int> SubTypes() const;  // of the rows that it sells
    virtual void TooFewDiamonds() = 0;
    void OpenStore(StoreType type, bool popUp) const;  // which inherits the caller's wishes

    StoreType oriStoreType = StoreType::Diamond;
    Action<> hideCall;
    bool internal = false, noBanner = false;
    Ref<StoreCounters> counters;

private:
    void RefreshInfo();

    Ref<TextBlend> titleText;
    Ref<Node> gridGroup;
    Ref<PureStoreOption> optionPrefab;
    Pieces<PureStoreOption> optionPool;
    FIELDS(OneKindStore, counters, titleText, gridGroup, optionPrefab)
};

// The one that the game opens: see UIPanelManager::ShowStorePanel. When diamonds run short, it turns into their store.
class PureStorePanel : public OneKindStore {
public:
    void OnAwake() override;
    void OnStart() override { okBtn->onClick.Add({this, &PureStorePanel::OkBtnClick}); }
    void InitLayout() override;
    void Show(const Args& args) override;

private:
    std::vector<int> SubTypes() const override;
    void TooFewDiamonds() override;
    void OkBtnClick();

    Ref<ButtonPro> okBtn;  // on to the main store
    FIELDS(PureStorePanel, okBtn)
};

// Its larger twin, which leads nowhere else and gives way to it when diamonds run short.
class MonetizeStorePanel : public OneKindStore {
    void TooFewDiamonds() override;
    FIELDS(MonetizeStorePanel)
};

}  // namespace store
