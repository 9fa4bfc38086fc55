#pragma once
#include <deque>
#include <map>

#include "engine/scene/Node.h"
#include "framework/base/Manager.h"
#include "framework/panels/MonoBase.h"
#include "travel/protocol/Records.h"

namespace travel {

class PhotoHandle;

// Dressing a figure takes time, so what a screen no longer shows is parked here for the next one that wants the same.
class TravelDisplayManager : public ManagerOf<TravelDisplayManager> {
public:
    // Something to put on a screen, and to give back.
    struct Piece {
        Ref<Node> node;
        std::string kind;
    };

    void Init() override {}
    void Disposeable(bool) override;

    // A placeholder stands in for what can't be dressed. A statue's origin is at its chest.
    Piece RoleStatuePop(const RoleStatue& statue, Node* parent);
    Piece RoleStatueHeadPop(const RoleStatue& statue, Node* parent);
    Piece RoleErrorPop(Node* parent) { return Copy(Common::ROLE_ERROR_PATH, parent); }
    Piece PhotoHandlePop(Node* parent) { return Copy(Common::PHOTO_HANDLE_PATH, parent); }
    void Push(Piece& piece);  // which is empty afterwards

    // Figures that walk are never kept.
    static MonoBase* RoleSkeletonPop(const RoleStatue& statue, const std::string& cacheId);
    static void RoleSkeletonPush(MonoBase& figure, const std::string& cacheId);

private:
    Piece Idle(const std::string& kind, Node* parent);
    Piece Copy(const char* prefab, Node* parent);

    Ref<Node> _poolP;
    std::map<std::string, std::deque<Ref<Node>>> idle_;  // by kind
};

inline TravelDisplayManager& Display() { return TravelDisplayManager::I(); }

}  // namespace travel
