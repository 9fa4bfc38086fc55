#pragma once
#include <map>
#include <memory>
#include <optional>

#include "engine/touch/TouchEvent.h"
#include "framework/base/ObjPool.h"
#include "framework/panels/MonoBase.h"

class ScrollView;
class TextBlend;
class VerticalGroup;

namespace hotel {

class DemandOption;
struct DemandCommand;
struct ServiceData;

// The list of all open demands, for the main screen to show beside the hotel (template "hotel/DemandOptionView") and to
// pass its demand messages to. A tap on an entry leads to the guest.
class DemandOptionView : public MonoBase, public ClickHandler {
public:
    void Init(const Args& args = {}) override;
    // Add [command], Remove [room, seat], Refresh [room, seat, service] and Attent [room, seat, on] by their numbers.
    void Invoke(int id, const Args& args) override;
    void OnRefreshText() override;
    void OnClick(const TouchEvent&) override { HideAttent(); }

    void Add(const std::shared_ptr<DemandCommand>& demand);
    void Remove(int room, int seat);
    void Refresh(int room, int seat, const ServiceData& service);
    void Attent(int room, int seat, bool value);
    void Clear();
    void DeleCache();

private:
    DemandOption* Find(int room, int seat) const;
    void Park(DemandOption& option);
    void FixContentSize();
    void HideAttent();

    Ref<Node> attentRect, attentGuideObj, optionPrefab, tempTran;
    Ref<TextBlend> attentGuideText;
    Ref<ScrollView> viewScrllRect;
    Ref<VerticalGroup> optionLayout;
    FIELDS(DemandOptionView, attentRect, attentGuideObj, optionPrefab, tempTran, attentGuideText, viewScrllRect, optionLayout)

    std::optional<ObjPool<DemandOption>> optionPool;
    std::map<std::pair<int, int>, Ref<DemandOption>> optionPair;  // by room and seat
    bool attentShow = false;
};

}  // namespace hotel
