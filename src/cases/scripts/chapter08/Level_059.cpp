/*
 * Runs two puzzles that share one window. Text keys slide the levers: a ray decides whether a
 * lever has room, and the key lever leaves the board once it stands at its exit, which frees the
 * powder. Value keys pour units from bottles into two tubes, one second per pour, until one tube
 * holds four greens. The solved tube's number is kept in a trigger's stateValue and not in this
 * class, and RestoreTubes rebuilds the bench from it.
 */
#include <algorithm>
#include <array>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "engine/draw/Image.h"
#include "engine/motion/Tween.h"
#include "framework/base/ModuleType.h"

namespace cases {

namespace {

// The start is in the board's local coordinates. An upright piece answers to "_up" and "_down", a
// lying one to "_right" and "_left".
struct Piece {
    std::string_view name;  // its keys are this, "_" and a way
    Vec2 start;
    bool upright;
    float reach;  // what lies this near to its middle blocks it
};

// In the order of the group "kapaigame", where the powder follows them.
constexpr Piece PIECES[] = {
    {"changjiGuan01", {-207.5f, 115}, true, 150}, {"changjiGuan02", {-33.5f, -50}, true, 150}, {"changjiGuan03", {55.5f, -50}, true, 150},
    {"duanjiGuan01", {-121.5f, 155}, true, 120},  {"duanjiGuan02", {-121.5f, -8}, true, 120},  {"duanjiGuan03", {-292.5f, -92}, true, 120},
    {"jiGuanHen", {-165, -132}, false, 120},      {"jiGuanKey", {-331.5f, 31.5f}, false, 120},
};
// The key has to stay the last entry of PIECES, because its index is derived from the length of
// the table: 8 pieces give 7.
constexpr size_t KEY = std::size(PIECES) - 1, SLOTS = 4;
// The exit lies four steps to the right of the key's start: -331.5 + 4 * 85 = 8.5, at the same
// height of 31.5.
constexpr Vec2 down_up{0, 82}, left_right{85, 0}, KEY_EXIT{8.5f, 31.5f};

int& StateOf(const Ref<Node>& node) { return node->Get<JqTrigger>()->stateValue; }

}  // namespace

// The Captain Is a Crab: the medicine cabinet is a board of sliding levers, and the cure takes four green drops in one tube.
class Level_059 : public DecodeLevelBase, public IActionEvent<std::string>, public IActionEvent<Value> {
    struct Tube {
        Ref<Node> glass;  // its children are the slots
        Ref<Node> dropper;
        size_t filled = 0;

        Image* Slot(size_t index) const { return glass->Child(index)->Get<Image>(); }
    };

    void Init(IJqTriggerAdapter* window) override {
        DecodeLevelBase::Init(window);
        auto board = window->GetObjInHelpCtrl<Node*>("kapaigame", 0);
        // The group's order must match PIECES, since a piece and its node are paired by index
        // alone. The node at index 8, just after the last piece, is the powder.
        for (size_t i = 0; i < pieces_.size(); ++i) pieces_[i] = board.at(i);
        jieyao_1_ = board.at(pieces_.size())->Get<Image>();

        auto bench = window->GetObjInHelpCtrl<Node*>("shiguangame", 1);
        // Each tube takes its glass and its dropper from separate places in the group: tube 1 from
        // 0 and 4, tube 2 from 1 and 5. A new order in the scene would mix them up.
        tubes_ = {Tube{bench.at(0), bench.at(4)}, Tube{bench.at(1), bench.at(5)}};
        gamesuccess_end_ = bench.at(2);
        jieyao_no_ = bench.at(3);
        refillable_ = {bench.at(6), bench.at(7)};
    }

    void AfterASecond(Action<> action) { Tween::Delay(this, 1).SetModuleType(ModuleType::Decode).OnComplete(std::move(action)); }

    // ---- the levers ----

    void InvokeAction(JqTrigger*, const std::vector<std::string>& keys) override {
        if (keys.empty()) return;
        const std::string& key = keys[0];
        // Positions are sums of float steps, so the exit is matched within a hundredth and not
        // exactly. The return keeps the key from being slid as an ordinary piece by the same tap.
        if (key == "jiGuanKey_right" && (pieces_[KEY]->LocalPosition() - KEY_EXIT).Length() < 0.01f) return PushKeyOut();
        for (size_t i = 0; i < pieces_.size(); ++i) {
            const Piece& piece = PIECES[i];
            std::string name(piece.name);
            Vec2 step = piece.upright ? down_up : left_right;
            if (key == "init_kapai") pieces_[i]->SetLocalPosition(piece.start);
            if (key == name + (piece.upright ? "_up" : "_right")) Slide(*pieces_[i], step, piece.reach);
            if (key == name + (piece.upright ? "_down" : "_left")) Slide(*pieces_[i], step * -1, piece.reach);
        }
    }

    static void Slide(Node& piece, Vec2 step, float reach) {
        // Stretches the step to the length of the reach and keeps its direction: a step of (0, 82)
        // with a reach of 150 becomes (0, 150). It is then turned into world space, where the ray
        // is cast.
        Vec2 ray = piece.Parent()->World().Direction(step * (reach / step.Length()));
        // The ray starts in the middle of the piece and so counts the piece's own collider. One
        // hit therefore means a free way, and a second one an obstacle.
        bool meetsOnlyItself = Collider::Ray(piece.Position(), ray / ray.Length(), ray.Length()).size() == 1;
        if (meetsOnlyItself) Glide(piece, step);
    }

    // The piece is there at once, for the next step's ray; its picture follows.
    static void Glide(Node& piece, Vec2 step) {
        piece.SetLocalPosition(piece.LocalPosition() + step);
        Node* picture = piece.Child(size_t{0});
        Tween::KillAll(picture);
        // Moving the piece has carried its picture along, so the picture is set back by the same
        // step and then glides to zero. If a quick second tap finds it still at -41, an upward
        // step of 82 puts it at -123, and nothing jumps on the screen.
        picture->SetLocalPosition(picture->LocalPosition() - step);
        Tween::LocalMove(picture, {}, 0.2f).SetModuleType(ModuleType::Decode);
    }

    void PushKeyOut() {
        // Two steps at once, 170 units, and without a ray, since the way out has already been
        // recognised by the position.
        Glide(*pieces_[KEY], left_right * 2);
        AfterASecond({this, [this] {
            pieces_[KEY]->Parent()->SetActive(false);
            jieyao_1_->takesTouches = true;
        }});
    }

    // ---- the tubes ----

    void InvokeAction(JqTrigger*, const std::vector<Value>& lists) override {
        Args call(lists);
        std::string key = call.Get<std::vector<std::string>>(0).at(0);
        if (key == "init_shiguan") return RestoreTubes();
        for (int number : {1, 2}) {
            std::string digit = std::to_string(number);
            if (key == "shiguan" + digit && SolvedTube() == number) {
                tubes_[number - 1].glass->SetActive(false);
                jieyao_no_->SetActive(true);
            }
            // Matches keys such as "3_2", where the last digit picks the tube. The first digit is
            // only checked for its range; the bottle itself comes from the second list of the
            // call.
            if (key.size() == 3 && key[0] >= '1' && key[0] <= '5' && key.ends_with("_" + digit))
                Pour(call.Get<std::vector<EngineObject>>(1).at(0).As<Node*>(), number);
        }
    }

    int& SolvedTube() { return StateOf(gamesuccess_end_); }  // 1 or 2; 0 while there is none
    const Picture& Green() const { return gamesuccess_end_->Get<Image>()->picture; }

    void Pour(Node* source, int number) {
        Tube& tube = tubes_[number - 1];
        // While a bottle is hidden for its pour, none of its units is active in the tree, so
        // another tap on it finds nothing and returns below.
        auto unit = std::ranges::find_if(source->Children(), &Node::IsActiveInTree);
        if (unit == source->Children().end() || tube.filled >= SLOTS) return;
        tube.dropper->SetActive(true);
        source->SetActive(false);
        // The tube is captured by reference, which holds because tubes_ is a fixed array of this
        // object. The unit is captured as a node, so it does not depend on the iterator.
        AfterASecond({this, [this, &tube, source, unit = *unit, number] {
            tube.dropper->SetActive(false);
            source->SetActive(true);
            if (tube.filled >= SLOTS) return;  // another pour has taken the last slot meanwhile
            unit->SetActive(false);
            Image* slot = tube.Slot(tube.filled++);
            slot->SetPicture(unit->Get<Image>()->picture);
            slot->node->SetActive(true);
            if (!IsAllGreen(tube)) return;
            SolvedTube() = number;
            StateOf(jieyao_no_->Parent()) = 1;
        }});
    }

    // An emptied slot keeps its picture, so only a full tube counts.
    bool IsAllGreen(const Tube& tube) const {
        // The filled test comes first, so a slot that merely kept an old green picture is not
        // counted. Pictures are compared by their text.
        for (size_t i = 0; i < SLOTS; ++i)
            if (i >= tube.filled || tube.Slot(i)->picture.ToText() != Green().ToText()) return false;
        return true;
    }

    void RestoreTubes() {
        int solved = SolvedTube();
        if (solved != 1 && solved != 2) return EmptyTubes();
        StateOf(jieyao_no_) = 0;
        // Both tubes count as full after the solution, so Pour turns further units away.
        for (Tube& tube : tubes_) tube.filled = SLOTS;
        for (Node* slot : tubes_[solved - 1].glass->Children()) slot->Get<Image>()->SetPicture(Green());
        // The index picks the other tube: 2 - 1 = 1 when the first is solved, 2 - 2 = 0 when the
        // second is.
        for (Node* slot : tubes_[2 - solved].glass->Children()) slot->SetActive(false);
    }

    void EmptyTubes() {
        for (const Ref<Node>& source : refillable_)
            if (StateOf(source) == 1)
                for (Node* unit : source->Children()) unit->SetActive(true);
        for (Tube& tube : tubes_) {
            tube.filled = 0;
            for (size_t i = 0; i < SLOTS; ++i) tube.Slot(i)->node->SetActive(false);
            tube.glass->SetActive(true);
        }
        jieyao_no_->SetActive(false);
    }

    std::array<Ref<Node>, std::size(PIECES)> pieces_;
    Ref<Image> jieyao_1_;  // the powder behind the board
    std::array<Tube, 2> tubes_;
    std::array<Ref<Node>, 2> refillable_;  // the striped bottles; their number is 1 once they are found
    Ref<Node> gamesuccess_end_;            // its number is the solved tube, its picture the green of the cure
    Ref<Node> jieyao_no_;                  // the cure
};
CASE_SCRIPT(decode, "059", Level_059)

}  // namespace cases
