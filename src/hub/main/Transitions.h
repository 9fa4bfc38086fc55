#pragma once
#include <array>
#include <vector>

#include "engine/motion/Tween.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/base/ViewPool.h"
#include "hub/main/Snowflake.h"

namespace hub {

// Dresses the hub for the festival: rising ghosts, a spider and swarms of bats at Halloween, snow at Christmas. It takes no touch,
// and outside the festivals it is inactive.
class Transitions : public MonoBase {
public:
    void Woken() override;
    void Init(const Args& args) override;
    void OnUpdate() override;
    void OnHide() override;
    void BatFlay();
    void ChangePanel(bool veiled) { maskObj->SetActive(veiled); }

    FIELDS(Transitions, spider, ghostCon, batCon, snowCon, pathAnchors, batPathAnchors, halloweenObj, xmasObj, ghostObj, batObj, snowObj,
           maskObj, snowSps)

private:
    enum PathAnchor { LOW, HIGH, LEFT, RIGHT, BAND_FROM, BAND_TO };
    Vec2 At(PathAnchor anchor) const { return pathAnchors.at(anchor)->LocalPosition(); }
    float AnyX(bool right) const;
    float AnyMiddleY() const;
    bool IsDue(size_t flying, size_t most, float shortest, float longest);
    Tween Drift(Node* piece, std::array<Vec2, 3> way, Action<int> reached = {});
    void SpawnGhost();
    void SpawnFlake();
    void SpawnBat();
    void TickSpider();

    Ref<Skeleton> spider;
    Ref<Node> ghostCon, batCon, snowCon, halloweenObj, xmasObj, ghostObj, batObj, snowObj, maskObj;
    std::vector<Ref<Node>> pathAnchors;
    std::vector<Ref<Node>> batPathAnchors;  // between which x they start, and how high; the same for where they end
    std::vector<Picture> snowSps;

    ViewPool<Skeleton> ghostPool, batPool;
    ViewPool<Snowflake> snowPool;
    bool ready = false, startsRight = false;
    float timmer = 0, timeCold = 0, spiderTime = 0, spiderTimeCold = 0;
};

}  // namespace hub
