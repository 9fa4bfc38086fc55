/*
 * Keeps the contents of the tubes as decimal numbers and does the pouring on their digits. A pour
 * is checked at once by Amount, but the layers change hands only when the sequence calls
 * MoveLayers, and both tubes are closed to touches until they are put back. Draw shows each new
 * content and also notices the winning one, so pouring, skipping and loading a save all reach the
 * same ending. Fill replaces the contents of all tubes and has to stop running pours first.
 */
#include <algorithm>
#include <array>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/kit/LvNineKeyPwd.h"
#include "engine/motion/Tween.h"
#include "framework/base/ModuleType.h"

namespace cases {

// The Last Perfume: coloured layers are poured from tube to tube until one is all violet, which lifts a stain from a code.
// A tube's stateValue is its content: a digit for each layer's colour, from the bottom up.
class Murder_008 : public DecodeLevelBase, public IActionEvent<EngineObject>, public IActionEvent<std::string>, public IActionEvent<> {
    using Contents = std::array<int, 4>;
    // The digits stand for the same twelve layers in both, four of each colour, dealt to the tubes
    // in the order of their nodes.
    static constexpr Contents START{1213, 2132, 12, 33}, SOLVED{222, 2, 1111, 3333};
    static constexpr int TARGET = 1111;
    static constexpr size_t LAYERS = 4;
    // Not read from the scene, which may have been saved with a tube in the air.
    static constexpr std::array<Vec2, 4> PLACES{{{-365, -50}, {-215, -50}, {-65, -50}, {85, -50}}};

    void Init(IJqTriggerAdapter* window) override {
        DecodeLevelBase::Init(window);
        for (Node* tube : Find("allShiGuan").node->Children()) tubes_.emplace_back(tube->Get<JqTrigger>());
        for (Ref<JqTrigger>& tube : tubes_) {
            PutBack(*tube);
            Draw(*tube);
        }
    }

    void InvokeAction(JqTrigger* from, const std::vector<EngineObject>& objects) override { Pour(*from, *objects.at(0).As<JqTrigger*>()); }

    void InvokeAction(JqTrigger*, const std::vector<std::string>& keys) override {
        if (keys.empty()) return;
        // Draw sets this to 1 when it finds the wanted tube; from then on a restart would undo a
        // solved puzzle.
        if (keys[0] == "RestartWaterStep" && Find("T5Root").stateValue != 1) Fill(START);
        if (keys[0] == "SkipT5ShiGuan") Fill(SOLVED);
        if (keys[0] == "wuzi")
            for (const char* stain : {"WuZi", "SceneWuZi"}) FadeAway(Find(stain));
    }

    void InvokeAction(JqTrigger*) override { Find("miMaSuo").node->Get<LvNineKeyPwd>()->ResetAllPwd(); }

    JqTrigger& Find(const char* searchKey) { return *adapter->GetTriggerScriptBySearchKey(searchKey); }

    static void FadeAway(JqTrigger& stain) {
        Tween::Alpha(stain.GetGraphic(), 0, 1).SetModuleType(ModuleType::Decode).OnComplete({&stain, &JqTrigger::HideItem});
    }

    // An empty tube is 0 and must give no digits, since "0" would count as a layer.
    static std::string Layers(const JqTrigger& tube) { return tube.stateValue > 0 ? std::to_string(tube.stateValue) : ""; }

    // The layers of the top colour, as far as they fit; none onto another colour.
    static size_t Amount(const std::string& from, const std::string& into) {
        if (from.empty() || (!into.empty() && into.back() != from.back())) return 0;
        // For "1213" into "33" the last digit that is not 3 has index 2, so 3 layers stay and 1
        // moves. In a tube of one colour none is found, and npos + 1 wraps to 0: nothing has to
        // stay.
        size_t staying = from.find_last_not_of(from.back()) + 1;
        return std::min(from.size() - staying, LAYERS - into.size());
    }

    void Pour(JqTrigger& from, JqTrigger& into) {
        constexpr float TO_MOUTH = 188, HEIGHT = 200, TILT = 100;
        if (Amount(Layers(from), Layers(into)) == 0) return;
        from.ChangeRaycast(false);
        into.ChangeRaycast(false);
        Sequence pour;
        pour.Append(Tween::LocalMove(from.node, {into.node->LocalPosition().x + TO_MOUTH, HEIGHT}, 1))
            .Append(Tween::Rotate(from.node, TILT, 0.5f))
            .AppendCall({this, [this, &from, &into] { MoveLayers(from, into); }})
            .InsertCall(2, {this, [this, &from, &into] {
            PutBack(from);
            PutBack(into);
            adapter->CloseMonolog();  // that it pours
        }}).BindTo(&from);
        // Finished pours are dropped here, so the list does not grow with each one.
        std::erase_if(pours_, [](const Tween& one) { return !one.IsRunning(); });
        pours_.push_back(pour);
    }

    void MoveLayers(JqTrigger& from, JqTrigger& into) {
        std::string layers = Layers(from);
        size_t staying = layers.size() - Amount(layers, Layers(into));
        // The leading "0" gives stoi something to read when a tube runs empty. With 1213 and 33
        // this leaves 121 and 333.
        from.stateValue = std::stoi("0" + layers.substr(0, staying));
        into.stateValue = std::stoi("0" + Layers(into) + layers.substr(staying));
        adapter->PlaySound(SoundClip::Find("pour"), false, 1);
        Draw(from);
        Draw(into);
    }

    void Fill(const Contents& contents) {
        // A pour left running would later move layers between the new contents.
        for (Tween& pour : pours_) pour.Kill();
        for (size_t i = 0; i < tubes_.size(); ++i) {
            tubes_[i]->stateValue = contents.at(i);
            PutBack(*tubes_[i]);
            Draw(*tubes_[i]);
        }
    }

    void PutBack(JqTrigger& tube) {
        tube.node->SetLocalPosition(PLACES.at(tube.node->SiblingIndex()));
        tube.node->SetAngle(0);
        tube.ChangeRaycast(true);
    }

    void Draw(JqTrigger& tube) {
        std::string layers = Layers(tube);
        for (size_t layer = 0; layer < LAYERS; ++layer) {
            char colour = '1';
            // The looks of a layer stand in colour order, so colour counts along with them: 12
            // shows the first look in layer 0, the second in layer 1 and none above.
            for (Node* look : tube.node->Child(layer)->Children()) look->SetActive(layer < layers.size() && layers[layer] == colour++);
        }
        if (tube.stateValue != TARGET || !tube.node->IsActive()) return;
        Find("T5Root").stateValue = 1;
        tube.HideItem();
        JqTrigger& pure = Find("collectShiGuan");
        pure.node->SetPosition(tube.node->Position());
        pure.node->SetAngle(0);
        pure.ShowItem();
    }

    std::vector<Ref<JqTrigger>> tubes_;
    std::vector<Tween> pours_;  // two pairs of tubes may be at it at once
};
CASE_SCRIPT(decode, "Murder008", Murder_008)

}  // namespace cases
