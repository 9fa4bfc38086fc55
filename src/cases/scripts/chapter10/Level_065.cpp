/*
 * Runs a clock that starts at nine, a gauge that climbs in steps while lamps come on, and a check
 * that ends the game when a piece comes too near an obstacle. The scene drives it through keyed
 * calls: one hands over the clock's text, two set its speed, one starts the warning and one names
 * the piece to test. OnUpdate advances the clock each frame, while the warning and the end of the
 * game run on tweens.
 */
#include <algorithm>
#include <array>
#include <cstdio>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/kit/KeyedCall.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/motion/Tween.h"
#include "engine/text/Text.h"
#include "engine/touch/Collider.h"
#include "framework/base/ModuleType.h"
#include "framework/panels/UIPanelManager.h"

namespace cases {

// Nine O'Clock: the great clock, the machine's warning lamps and gauge, and the gears that the dog on his hook must not touch.
class Level_065 : public DecodeLevelBase, public IActionEvent<Value> {
    void Init(IJqTriggerAdapter* window) override {
        DecodeLevelBase::Init(window);
        auto game = adapter->GetObjInHelpCtrl<Node*>("game", 0);
        gameover = game.at(0);
        jinggao = {game.at(1), game.at(2), game.at(3)};
        contrl = game.at(4);
        gameover_img = game.at(5);
    }

    void InvokeAction(JqTrigger*, const std::vector<Value>& lists) override {
        KeyedCall call(lists);
        // A call without objects is dropped whatever its key, so even "slow" and "jinggao", which
        // use none, must bring one.
        if (call.objects.empty()) return;
        if (call.key == "gou") CheckObstacles(*call.objects[0].As<Node*>());
        else if (call.key == "timer") timeTxt = call.objects[0].As<Text*>();
        else if (call.key == "slow") speed_time = 0.2f;
        else if (call.key == "quick") speed_time = 1;
        else if (call.key == "jinggao") Warn();
    }

    void OnUpdate() override {
        if (!timeTxt) return;
        num += Session::Get<Clock>().Delta() * speed_time;
        int seconds = static_cast<int>(num);
        char shown[32];
        // Fractions of a second are cut off for display but stay in num: 33154.8 shows as
        // 09:12:34.
        std::snprintf(shown, sizeof shown, "%02d:%02d:%02d", seconds / 3600, seconds / 60 % 60, seconds % 60);
        timeTxt->SetText(shown);
    }

    void CheckObstacles(const Node& piece) {
        auto meets = [&](Vec2 direction, float length) {
            // The length is scaled with the canvas, by its x scale even for the vertical ray.
            auto hits = Collider::Ray(piece.Position(), direction, length * UIPanelManager::I().CanvasScale().x);
            return std::ranges::any_of(hits, [](const Collider* hit) { return hit->node->Name() == "zhangaiwu"; });
        };
        if (!meets({0, -1}, 50) && !meets({-1, 0}, 70) && !meets({1, 0}, 70)) return;
        gameover_img->SetActive(true);
        Tween::Delay(this, 2).SetModuleType(ModuleType::Decode).OnComplete({this, [this] { gameover->SetActive(true); }});
    }

    void Warn() {
        struct Step {
            float gauge, seconds;
            std::vector<int> thenLit;
        };
        // Static, because the callbacks below keep references to these steps long after Warn has
        // returned. Together the steps take 15.7 seconds.
        static const Step STEPS[] = {{0.1f, 1.2f, {1}}, {0.2f, 2, {2}},    {0.3f, 2.5f, {1, 3}}, {0.4f, 3.5f, {3}},
                                     {0.5f, 1, {2}},    {0.6f, 2.5f, {1}}, {0.7f, 3, {2, 3}}};
        for (auto& lamp : jinggao) lamp->SetActive(false);
        // A second warning would otherwise have two sequences pulling at one gauge.
        warning_.Kill();
        Sequence steps;
        for (const Step& step : STEPS) {
            steps.Append(Tween::ScaleY(contrl.Get(), step.gauge, step.seconds)).AppendCall({this, [this, &step] {
                for (int lamp : step.thenLit) jinggao[lamp - 1]->SetActive(true);
            }});
        }
        warning_ = steps.SetModuleType(ModuleType::Decode);
    }

    Ref<Node> gameover, gameover_img, contrl;  // contrl: the gauge
    std::array<Ref<Node>, 3> jinggao;          // the lamps
    Ref<Text> timeTxt;                         // the clock runs once it has one
    double num = 9 * 3600;                     // a float of this size would lose a slow frame's share
    float speed_time = 1;
    Tween warning_;
};
CASE_SCRIPT(decode, "065", Level_065)

}  // namespace cases
