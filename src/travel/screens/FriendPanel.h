#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/TextBlend.h"
#include "travel/screens/PhotoCell.h"

namespace travel {

// A known player, with the one thing that can be done: invite, say goodbye, or ask again whether they take invitations.
class FriendPrefab : public IItemEntity {
public:
    Ref<ButtonPro> btn;
    Action<> tutAction;  // after the next tap

    void Woken() override { btn->onClick.Add({this, &FriendPrefab::Tap}); }
    void ItemShow(const Args& args) override { Refresh(args); }
    void ItemHide() override { Display().Push(headObj); }
    void Refresh(const Args& args) override;

private:
    void DrawButton();
    void Tap();

    Ref<TextBlend> nameText;
    Ref<Image> bgImg, btnLogoImg;
    Ref<Node> halo;
    std::vector<Picture> logoSps;  // evict, invite, ask again
    RoleData roleData;
    UserInfo userInfo;
    bool inTeam = false;
    TravelDisplayManager::Piece headObj;
    FIELDS(FriendPrefab, btn, nameText, bgImg, btnLogoImg, halo, logoSps)
};

// The player's own number, whether friends may invite, and all who are known.
class FriendPanel : public DialogPanel, public ItemManager {
public:
    void OnAwake() override;
    void OnStart() override;
    void UpdatePanel() override;
    void OnHide() override;
    const Node* Prefab() override { return m_prefab.Get(); }
    Args GetEntityParams(int index) override;

private:
    void RefreshRole(std::string uid, RoleData role);
    void ChangeInvite(bool accepts);
    void Guide();

    Ref<Node> m_prefab, emptyText, together;
    Ref<RecycleScrollRect> scrollRect;
    Ref<ButtonPro> copyBtn, otherBtn, cabinBtn, switchBtn;
    Ref<TextBlend> roleIdText;
    std::vector<UserInfo> listed;
    FIELDS(FriendPanel, m_prefab, emptyText, together, scrollRect, copyBtn, otherBtn, cabinBtn, switchBtn, roleIdText)
};

}  // namespace travel
