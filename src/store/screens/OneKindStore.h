#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "store/goods/Pieces.h"
#include "store/goods/StoreCell.h"
#include "store/screens/StoreCounters.h"
#include "store/screens/StoreSections.h"

namespace store {

// Base of the small stores over another screen: packs of the one currency that the player lacks.
class OneKindStore : public DialogPanel {
public:
    void OnAwake() override;
    void InitLayout() override;
    void Show(const Args& args) override;
    void UpdatePanel() override;
    void UpdateText() override;
    void OnUpdate() override;
    void OnHide() override;

protected:
    void Close() override;
    const StoreSection& Section() const { return CurrencySection(oriStoreType); }
    virtual void ShowPacks();                          // the first four rows of the catalogue
    virtual std::vector<int> SubTypes() const;         // or others
    virtual void DiamondCall() = 0;                    // there are too few diamonds
    void OpenStore(StoreType type, bool popUp) const;  // which inherits the caller's wishes
    // A further one in the grid, of the type that the template has there.
    template <class Cell>
    Cell& NextCell() {
        return dynamic_cast<Cell&>(optionPool.Take(optionPrefab, gridGroup.Get()));
    }

    StoreType oriStoreType = StoreType::Diamond;
    Action<> hideCall;
    bool internal = false, noBanner = false;
    Ref<StoreCounters> counters;

private:
    void RefreshInfo();

    Ref<TextBlend> titleText;
    Ref<Node> gridGroup;
    Ref<StoreCell> optionPrefab;
    Pieces<StoreCell> optionPool;
    FIELDS(OneKindStore, counters, titleText, gridGroup, optionPrefab)
};

}  // namespace store
