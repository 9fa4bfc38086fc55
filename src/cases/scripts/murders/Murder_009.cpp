/*
 * Runs several puzzles side by side, with InvokeAction turning the key of an event into a call for
 * one of them. Progress is written down as numbers, and Init uses these to rebuild what the player
 * sees and to finish movements that were cut short. Orders and mixtures are numbers whose decimal
 * digits are read one by one, through Digits. The wax follows the thermostat: ChangeTemperature
 * passes the degrees to Soften, which raises the warmest value and starts the clip, and events set
 * up by RestoreWax stop the clip at that value.
 */
#include <algorithm>
#include <array>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "engine/draw/Graphic.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"

namespace cases {

// One Waxwork Too Many, a row of small puzzles: window bars, railings, crates, a magnet on a rope, a balance, a thermostat and
// a syringe. How each stands is in its triggers' stateValue.
class Murder_009 : public DecodeLevelBase, public IActionEvent<std::string>, public IActionEvent<EngineObject> {
    static constexpr char CROWN = '3', LION = '1', OTHER_LION = '5';  // names of railings
    static constexpr Color PLAIN{1, 1, 1, 1}, CHOSEN{0.6f, 1, 0.6f, 1};
    static constexpr int BOX_WANTED = 1, BOX_FOUND = 2;
    static constexpr int COOLEST = 24, MELTING = 30;
    static constexpr const char* MELT = "melt";  // the clip of the wax: a second for each degree
    static constexpr std::array WAXWORKS{"Scene2Role1", "TXRole1"};
    static constexpr std::array POWDERS{"HuangFen", "HongFen", "T5YaoFen"};
    static constexpr Vec2 PLUNGER_IN{40, 1.7f};
    static constexpr float PLUNGER_STEP = 10;

    void Init(IJqTriggerAdapter* window) override {
        DecodeLevelBase::Init(window);
        Find("YanWu").HideItem();
        // Zero means that no order has been noted yet, so it is read from the scene; otherwise the
        // saved one is laid out again.
        bool saved = Find("SceneLanGan").stateValue != 0;
        for (const char* key : {"SceneLanGan", "TXLanGan"}) saved ? Arrange(Find(key)) : NoteOrder(Find(key));
        // The game may have ended with a railing chosen, or in the middle of a movement.
        for (Node* railing : Find("TXLanGan").node->Children()) railing->Get<JqTrigger>()->ChangeColor(PLAIN);
        Weigh(*Find("HengLiang").node->Child(0)->Get<JqTrigger>());
        // The rope was still down when the game ended, and the delay that pulls it up is gone.
        if (Find("ShengZi1").node->IsActive()) PullRopeUp();
        RestoreSyringe();
        RestoreWax();
    }

    void InvokeAction(JqTrigger* trigger, const std::vector<std::string>& keys) override {
        if (keys.empty()) return;
        const std::string& key = keys[0];
        if (key == "OnClickZhu") BendBar(*trigger);
        else if (key == "OnClickLanGan") ChooseRailing(*trigger);
        else if (key == "OnClickBox") OpenBox(*trigger);
        else if (key == "UpdateFaMa") Weigh(*trigger);
        else if (key == "UpdateSceneRole") ChangeTemperature(trigger ? trigger->stateValue : 0);
        else if (key == "OnTrigger") DrawUp(*trigger);
        else if (key == "OnChangeWater") Inject(*trigger);
        else if (key == "OnCollectCiTie") TakeMagnet(*trigger);
        else if (key == "CheckZuHe") TieMagnetToRope();
        else if (key == "OnUseShengZi") LowerRope();
    }

    // Replaces the list that OpenBox tests. It has to arrive before a wanted box is opened,
    // because all_of is true for an empty list.
    void InvokeAction(JqTrigger*, const std::vector<EngineObject>& boxes) override {
        allBoxs_.clear();
        for (const EngineObject& box : boxes) allBoxs_.emplace_back(box.As<JqTrigger*>());
    }

    JqTrigger& Find(const char* searchKey) { return *adapter->GetTriggerScriptBySearchKey(searchKey); }

    void Replace(const char* hidden, const char* shown) {
        Find(hidden).HideItem();
        Find(shown).ShowItem();
    }

    static std::string Digits(const JqTrigger& trigger) { return trigger.stateValue > 0 ? std::to_string(trigger.stateValue) : ""; }

    // ---- the window ----

    void BendBar(JqTrigger& bar) {
        constexpr int BENT = 2, BARS_TO_BEND = 3;
        if (bar.stateValue < BENT) {
            // stateValue counts the bends and picks the child to show: the first touch shows child
            // 0, the second child 1, after which the bar takes no more.
            bar.node->Child(bar.stateValue++)->SetActive(true);
            bar.ChangeRaycast(bar.stateValue < BENT);
        }
        auto isBent = [](Node* one) { return one->Get<JqTrigger>()->stateValue >= BENT; };
        if (std::ranges::count_if(Find("ChuangZhu").node->Children(), isBent) == BARS_TO_BEND) Find("QiaoGun").ShowItem();
    }

    // ---- the gate: a row's stateValue is its railings' names, from the left ----

    static void NoteOrder(JqTrigger& row) {
        // Each name has to be one digit from 1 to 9, and the row short enough for an int, because
        // Arrange looks up a railing by each digit of the number.
        std::string names;
        for (Node* railing : row.node->Children()) names += railing->Name();
        row.stateValue = std::stoi(names);
    }

    static void Arrange(JqTrigger& row) {
        // Sending each to the end in turn leaves the row in the order of the digits: for 213,
        // railing 2 goes last, then 1, then 3.
        for (char name : Digits(row)) row.node->Child(std::string{name})->SetAsLast();
    }

    void ChooseRailing(JqTrigger& railing) {
        // The first touch only marks a railing. Touching the same one again swaps it with itself,
        // which keeps the order and takes the mark away.
        if (!curLanGan_) {
            curLanGan_ = &railing;
            return railing.ChangeColor(CHOSEN);
        }
        JqTrigger &near = Find("TXLanGan"), &far = Find("SceneLanGan");
        std::string order = Digits(near);
        // A place among the siblings is also an index into the digits, as NoteOrder and Arrange
        // keep the two in step. Swapping the first and third of 32415 gives 42315, which holds 315
        // and opens the gate.
        std::swap(order[curLanGan_->node->SiblingIndex()], order[railing.node->SiblingIndex()]);
        curLanGan_->ChangeColor(PLAIN);
        curLanGan_ = nullptr;
        for (JqTrigger* row : {&near, &far}) {
            row->stateValue = std::stoi(order);
            Arrange(*row);
        }
        auto holds = [&](const std::string& run) { return order.find(run) != std::string::npos; };
        if (holds({CROWN, LION, OTHER_LION}) || holds({CROWN, OTHER_LION, LION})) OpenGate();
    }

    void OpenGate() {
        Find("goToMap").ChangeRaycast(true);
        Find("goToMap").stateValue = 1;  // the scene waits for this to swing the gate open
        adapter->TipMark("openDoor");
        for (const char* row : {"SceneLanGan", "TXLanGan"})
            for (Node* railing : Find(row).node->Children()) railing->Get<JqTrigger>()->ChangeRaycast(false);
        adapter->DoorMarkCtrl(&Find("Scene1DoorIcon"), true);
    }

    // ---- the crates ----

    void OpenBox(JqTrigger& box) {
        Node* inside = box.node->Child(0);
        inside->SetActive(true);
        if (box.stateValue != BOX_WANTED) {
            Tween::Delay(inside, 0.6f).OnComplete({inside, [inside] { inside->SetActive(false); }});
            return;
        }
        box.ChangeRaycast(false);
        box.stateValue = BOX_FOUND;
        if (std::ranges::all_of(allBoxs_, [](auto& one) { return one->stateValue == BOX_FOUND; })) Replace("T6Page1", "T6Page2");
        else Replace("T6Page2", "T6Page1");
    }

    // ---- the drain ----

    void TakeMagnet(JqTrigger& magnet) {
        magnet.HideItem();
        adapter->TipMark("getMagnet");
    }

    void TieMagnetToRope() {
        if (!Find("T11CiTie").node->IsActive() || !Find("T11ShengZi").node->IsActive()) return;
        for (const char* key : {"T11CiTie", "T11ShengZi"}) Find(key).HideItem();
        Replace("ZuHeTrigger", "ShengZi2");
    }

    void LowerRope() {
        Replace("ShengZi2", "ShengZi1");
        // Switched on while its rope is hidden, so that the weight is there when the rope comes up
        // again.
        Find("ShengZi2").node->Child("CiTie/murder_009_tc3_faMa")->SetActive(true);
        Tween::Delay(this, 2).OnComplete({this, &Murder_009::PullRopeUp});
    }

    void PullRopeUp() {
        Replace("ShengZi1", "ShengZi2");
        Find("ShengZi2").ChangeRaycast(false);
    }

    // ---- the balance: the pan's stateValue counts its weights ----

    void Weigh(JqTrigger& pan) {
        constexpr int ENOUGH = 3;
        for (Node* weight : Find("FaMaRoot").node->Children())
            if (static_cast<int>(weight->SiblingIndex()) < pan.stateValue) weight->SetActive(true);
        pan.ChangeRaycast(false);
        // Each weight takes 10 degrees off: none leaves the beam at 30, three bring it level.
        Tween::Rotate(Find("HengLiang").node, 30 - 10.f * pan.stateValue, 0.3f)
            .OnStep({this, [this, &pan] {
            // The pans would otherwise tilt with the beam.
            for (JqTrigger* hanging : {&pan, &Find("panB")}) hanging->node->SetWorldAngle(0);
        }}).OnComplete({this, [this, &pan] {
            pan.ChangeRaycast(true);
            pan.ChangeSprites(&Find("TianPingDoor"), pan.stateValue < ENOUGH);
        }});
    }

    // ---- the thermostat: the waxwork's stateValue is the temperature ----

    void ChangeTemperature(int step) {
        int& degrees = Find("Scene2Role1").stateValue;
        // The reference writes straight into the trigger. One that still holds 0 comes out as 24
        // after a small step.
        degrees = std::clamp(degrees + step, COOLEST, MELTING);
        ShowDigit(Find("shiWei"), degrees / 10);
        ShowDigit(Find("geWei"), degrees % 10);
        Soften(degrees);
        // An active second figure means that the melting has already been played.
        if (degrees < MELTING || Find("Scene2Role2").node->IsActive()) return;
        Find("YanWu").ShowItem();
        Find("YanWu").node->Get<Animator>()->Play("YanWu");
        Replace("Scene2Role1", "Scene2Role2");
        Replace("TXRole1", "TXRole2");
        SlideOff();
        adapter->TipMark("openAircondition");
    }

    // ---- his head of wax: the near waxwork's stateValue is the warmest it has been, since wax that has run stays as it is ----

    Animator& WaxOf(const char* figure) { return *Find(figure).node->FindBelow("wax")->Get<Animator>(); }

    void Soften(int degrees) {
        int& warmest = Find("TXRole1").stateValue;
        if (degrees <= warmest) return;
        warmest = degrees;
        for (const char* waxwork : WAXWORKS) {
            Animator& wax = WaxOf(waxwork);
            // A clip under way needs no push: its next stop event reads the new warmest value and
            // lets it run on. One that has stopped goes on from where it stands.
            if (!wax.IsPlaying()) wax.Play(MELT, wax.Time());
        }
    }

    void SlideOff() {
        constexpr float SOFT = MELTING - COOLEST - 1.5f;
        Animator& wax = WaxOf("TXRole2");
        wax.node->SetActive(true);
        // The wax starts at 4.5 seconds or later, even after a quick rise to 30 that left the near
        // figure's clip far behind.
        wax.Play(MELT, std::max(WaxOf("TXRole1").Time(), SOFT));
    }

    void RestoreWax() {
        int warmest = Find("TXRole1").stateValue;
        for (const char* waxwork : WAXWORKS) {
            Animator& wax = WaxOf(waxwork);
            // There is an event at each whole second from 1 to 5. With 27 as the warmest, those
            // for 25 and 26 let the clip pass and the one at 3 seconds stops it. 30 has none, so
            // there the clip runs on.
            for (int degrees = COOLEST + 1; degrees < MELTING; ++degrees)
                wax.AddEventWithTime(MELT, static_cast<float>(degrees - COOLEST), {this, [this, &wax, degrees] {
                    if (Find("TXRole1").stateValue <= degrees) wax.Stop();
                }});
            if (warmest <= COOLEST) continue;
            // Played and stopped at once, to put the wax into its saved pose; 27 gives second 3.
            wax.Play(MELT, static_cast<float>(warmest - COOLEST));
            wax.Stop();
        }
    }

    static void ShowDigit(JqTrigger& place, int digit) {
        place.stateValue = digit;
        for (Node* look : place.node->Children()) look->SetActive(static_cast<int>(look->SiblingIndex()) == digit);
    }

    // ---- the syringe: its stateValue has a digit for each powder in it ----

    JqTrigger& BringSyringeTo(JqTrigger& place) {
        // Completing the last draw now hides the syringe and uses up that powder before the
        // syringe moves; left to run, it would hide the syringe at its new place.
        if (drawing_.IsRunning()) drawing_.Complete();
        JqTrigger& syringe = Find("ZhuSheQi");
        syringe.node->SetParent(place.node->Parent(), Node::Keep::LocalValues);
        syringe.node->SetLocalPosition(place.node->LocalPosition());
        syringe.ShowItem();
        return syringe;
    }

    Node* ShowLayer(const std::string& powder, size_t place) {
        Node* layer = Find("content").node->Child(powder);
        layer->SetSiblingIndex(place);
        layer->SetActive(true);
        return layer;
    }

    void DrawUp(JqTrigger& powder) {
        constexpr float SECONDS = 1.5f;
        JqTrigger& syringe = BringSyringeTo(powder);
        // Noted before the movement, so that RestoreSyringe counts the powder as drawn if the game
        // ends halfway. The powder's own stateValue must be a digit above 0: 2 in the syringe and
        // powder 3 make 23.
        syringe.stateValue = std::stoi(Digits(syringe) + Digits(powder));
        size_t layers = Digits(syringe).size();
        Node* plunger = Find("Tui").node;
        Sequence draw;
        // The step grows with the number of layers: from 40 the plunger goes to 50, 70 and 100.
        draw.Append(Tween::AnchoredMove(plunger, {plunger->AnchoredPosition().x + PLUNGER_STEP * layers, PLUNGER_IN.y}, SECONDS))
            .Join(Tween::Scale(ShowLayer(Digits(powder), layers - 1), 1, SECONDS))
            .Join(Tween::Scale(powder.node, 0, SECONDS))
            .OnComplete({this, [this, &powder, &syringe] {
            syringe.HideItem();
            UseUp(powder);
        }});
        drawing_ = draw;
    }

    void UseUp(JqTrigger& powder) {
        powder.HideItem();
        if (std::ranges::none_of(POWDERS, [this](const char* key) { return Find(key).node->IsActive(); })) adapter->TipMark("getPowder");
    }

    void RestoreSyringe() {
        Find("ZhuSheQi").HideItem();
        std::string held = Digits(Find("ZhuSheQi"));
        Vec2 plunger = PLUNGER_IN;
        for (size_t place = 0; place < held.size(); ++place) {
            ShowLayer({held[place]}, place)->SetScale(1);
            // Adds up the same growing steps as DrawUp: two layers give 40 + 10 + 20 = 70.
            plunger.x += PLUNGER_STEP * (place + 1);
        }
        Find("Tui").node->SetAnchoredPosition(plunger);
        for (const char* key : POWDERS)
            if (held.find(Digits(Find(key))) != std::string::npos) UseUp(Find(key));
    }

    void Inject(JqTrigger& spot) {
        // Fetching the syringe first also ends a draw that still runs, whose tweens would pull at
        // the same plunger.
        JqTrigger &syringe = BringSyringeTo(spot), &water = Find("mTWater");
        Tween::ScaleX(Find("content").node, 0, 1);
        Tween::AnchoredMove(Find("Tui").node, PLUNGER_IN, 1);
        Tween::Alpha(Find("mSceneWater").GetGraphic(), 1, 1).OnComplete({&water, [&water] { water.ChangeRaycast(true); }});
        Tween::Alpha(water.GetGraphic(), 1, 1).OnComplete({&syringe, &JqTrigger::HideItem});
    }

    Ref<JqTrigger> curLanGan_;             // the railing that waits for another to change places with
    std::vector<Ref<JqTrigger>> allBoxs_;  // those to be found
    Tween drawing_;
};
CASE_SCRIPT(decode, "Murder009", Murder_009)

}  // namespace cases
