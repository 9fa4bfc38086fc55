#include <map>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/walk/SupportCtrl.h"
#include "engine/motion/Tween.h"

namespace cases {

namespace {

// The group "sub1": the bulges of the red and of the green pipe, and the green pipe itself.
enum Part { honggubao_1, honggubao_2, honggubao_3, lvgubao_1, lvgubao_2, honggubao_4, lvguandao };

// A straight piece of pipe, and the bulge that runs along it.
struct Segment {
    Part bulge;
    Vec2 from, to;
    float seconds;
};
using Route = std::vector<Segment>;

constexpr float speed = 0.5f, SHORT = 0.3f;  // seconds for a long piece, and for a short one

// h is the red pipe and l the green; then from where to where: d the floor, l the left ledge, r and t the right one.
const std::map<std::string, Route> ROUTES = {
    {"h_d_l", {{honggubao_1, {-35.5f, -90}, {-35.5f, 70}, speed}, {honggubao_2, {-110, 143}, {-185, 143}, speed}}},
    {"h_d_r",
     {{honggubao_1, {-35.5f, -90}, {-35.5f, -70}, SHORT},
      {honggubao_3, {40, -5}, {195, -5}, speed},
      {honggubao_4, {265, 65}, {265, 120}, SHORT}}},
    {"h_t_d",
     {{honggubao_4, {265, 120}, {265, 65}, SHORT},
      {honggubao_3, {195, -5}, {40, -5}, speed},
      {honggubao_1, {-35.5f, -75}, {-35.5f, -90}, SHORT}}},
    {"h_t_l",
     {{honggubao_4, {265, 120}, {265, 65}, SHORT},
      {honggubao_3, {195, -5}, {40, -5}, speed},
      {honggubao_2, {-110, 143}, {-185, 143}, speed}}},
    {"h_l_d", {{honggubao_2, {-185, 143}, {-110, 143}, speed}, {honggubao_1, {-35.5f, 65}, {-35.5f, -95}, speed}}},
    {"h_l_r",
     {{honggubao_2, {-185, 143}, {-110, 143}, speed},
      {honggubao_3, {40, -5}, {195, -5}, speed},
      {honggubao_4, {265, 65}, {265, 120}, SHORT}}},
    {"l_r_d", {{lvgubao_1, {245, 197.5f}, {-145, 197.5f}, speed}, {lvgubao_2, {-225, 118}, {-225, -115}, speed}}},
};

}  // namespace

// Knock Twice: the dog travels through the pipes, seen only as a bulge. Where he comes out is the scene's business.
class Level_069 : public DecodeLevelBase, public IActionEvent<std::string> {
    void Init(IJqTriggerAdapter* window) override {
        DecodeLevelBase::Init(window);
        for (Node* part : window->GetObjInHelpCtrl<Node*>("sub1", 0)) parts_.emplace_back(part);
    }

    void InvokeAction(JqTrigger* trigger, const std::vector<std::string>& keys) override {
        if (keys.empty()) return;
        if (auto route = ROUTES.find(keys[0]); route != ROUTES.end()) Enter(route->second);
        if (keys[0] == "shuiliu_l") Shudder();
        if (keys[0] == "turn") TurnBySixth(*trigger->node);
    }

    void TurnBySixth(Node& wheel) {
        turning_.Complete();  // quick taps count in full
        turning_ = Tween::Spin(&wheel, -60, 0.25f);
    }

    void Enter(const Route& route) {
        SetInPipe(true);
        for (const Segment& segment : route) parts_.at(segment.bulge)->SetLocalPosition(segment.from);
        Travel(route, 0);
    }

    void Travel(const Route& route, size_t index) {
        if (index == route.size()) return SetInPipe(false);
        const Segment& segment = route[index];
        Node* bulge = parts_.at(segment.bulge).Get();
        bulge->SetActive(true);
        Tween::LocalMove(bulge, segment.to, segment.seconds).OnComplete({this, [this, bulge, &route, index] {
            bulge->SetActive(false);
            Travel(route, index + 1);
        }});
    }

    void SetInPipe(bool inside) {
        adapter->SwitchPlayerMove(!inside, false);
        adapter->supportCtrl()->node->SetActive(!inside);
    }

    void Shudder() { Tween::LocalMoveY(parts_.at(lvguandao).Get(), 375, 0.12f).After(1.5f).Loops(16, Loop::yoyo); }

    std::vector<Ref<Node>> parts_;
    Tween turning_;
};
CASE_SCRIPT(decode, "069", Level_069)

}  // namespace cases
