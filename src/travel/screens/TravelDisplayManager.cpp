#include "travel/screens/TravelDisplayManager.h"

#include "engine/scene/Template.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "travel/logic/TravelResourcesManager.h"

namespace travel {

using Piece = TravelDisplayManager::Piece;

void TravelDisplayManager::Disposeable(bool) {
    if (_poolP) _poolP->Destroy();
}

Piece TravelDisplayManager::Idle(const std::string& kind, Node* parent) {
    Piece piece{{}, kind};
    for (auto& queue = idle_[kind]; !piece.node && !queue.empty(); queue.pop_front()) piece.node = queue.front();
    if (piece.node) piece.node->SetParent(parent, Node::Keep::LocalValues);
    return piece;
}

Piece TravelDisplayManager::Copy(const char* prefab, Node* parent) {
    Piece piece = Idle(prefab, parent);
    if (!piece.node) piece.node = TravelResourcesManager::GetPrefabByName(prefab)->Make(parent);
    piece.node->SetAngle(0);
    return piece;
}

Piece TravelDisplayManager::RoleStatuePop(const RoleStatue& statue, Node* parent) {
    constexpr float CHEST = 185;
    Piece piece = Idle("statue " + statue.Hash(), parent);
    if (piece.node) return piece;
    Node* figure = ModuleManager::I().Invoke(MSG_Travel_Posture, statue.poseID, statue.gender, statue.skinInfo);
    if (!figure) return RoleErrorPop(parent);
    piece.node = parent->AddChild("Statue");
    piece.node->SetTouchable(false);
    figure->SetParent(piece.node.Get(), Node::Keep::LocalValues);
    figure->SetLocalPosition({0, -CHEST});
    return piece;
}

Piece TravelDisplayManager::RoleStatueHeadPop(const RoleStatue& statue, Node* parent) {
    Piece piece = Idle("head " + statue.Hash(), parent);
    if (!piece.node) piece.node = ModuleManager::I().Invoke(MSG_Detective_Head, statue.gender, statue.skinInfo);
    if (!piece.node) piece = Copy(Common::ROLE_HEAD_ERROR_PATH, parent);
    piece.node->SetParent(parent, Node::Keep::LocalValues);
    piece.node->SetScale(0.5f);
    return piece;
}

void TravelDisplayManager::Push(Piece& piece) {
    if (!piece.node) return;
    if (!_poolP) {
        _poolP = UIPanelManager::I().CanvasRoot()->AddChild("TravelPoolParent");
        _poolP->SetActive(false);
    }
    if (auto* view = piece.node->Get<MonoBase>()) view->OnHide();
    piece.node->SetParent(_poolP.Get(), Node::Keep::LocalValues);
    idle_[piece.kind].push_back(std::exchange(piece.node, {}));
}

MonoBase* TravelDisplayManager::RoleSkeletonPop(const RoleStatue& statue, const std::string& cacheId) {
    Node* figure = ModuleManager::I().Invoke(MSG_Skin_GetSpineWithConfig, statue.gender, statue.skinInfo, cacheId);
    return figure ? figure->Get<MonoBase>() : nullptr;
}

void TravelDisplayManager::RoleSkeletonPush(MonoBase& figure, const std::string& cacheId) {
    figure.Invoke(DETECTIVE_FIGURE_RELEASE, {});
    figure.node->Destroy();
    ModuleManager::I().Notification(MSG_Skin_DisposeDetectiveCache, ModuleType::Travel, cacheId);
}

}  // namespace travel
