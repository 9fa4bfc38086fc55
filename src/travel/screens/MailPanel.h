#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/TextBlend.h"
#include "travel/screens/PhotoCell.h"

namespace travel {

class MailPrefab : public PhotoCell {
public:
    void Refresh(const Args&) override;
    FIELDS(MailPrefab)
};

// A journey under way, with its countdown.
class TravelPrefab : public IItemEntity {
public:
    void ItemShow(const Args& args) override;
    void ItemHide() override;

private:
    Ref<TextBlend> timmerText;
    std::string hash;
    FIELDS(TravelPrefab, timmerText)
};

// The photos of journeys that ended while the player wasn't looking. Its second tab, of journeys under way, is never offered.
class MailPanel : public DialogPanel, public ItemManager {
public:
    void OnAwake() override;
    void OnStart() override;
    void UpdatePanel() override;
    void OnHide() override;
    const Node* Prefab() override { return curType == MAILS ? mailPrefab.Get() : travelPrefab.Get(); }
    Args GetEntityParams(int index) override;

private:
    enum Tab { NONE = -1, MAILS, JOURNEYS };
    void Select(Tab tab);
    void StyleTab(Node& tab, bool focused);

    Ref<Node> mailPrefab, travelPrefab, guideObj;
    Ref<RecycleScrollRect> scrollRect_Mail, scrollRect_Travel;
    Ref<ButtonPro> mailOkBtn, guideBtn, mailTab, travelTab;
    Color focuCol, unFocuCol;
    Tab curType = NONE;
    std::vector<Photo> listed;
    FIELDS(MailPanel, mailPrefab, travelPrefab, guideObj, scrollRect_Mail, scrollRect_Travel, mailOkBtn, guideBtn, mailTab, travelTab,
           focuCol, unFocuCol)
};

}  // namespace travel
