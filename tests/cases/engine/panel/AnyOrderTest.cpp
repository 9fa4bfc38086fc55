/*
 * Throws random trigger results and random presses at four cases and stops at the first logged
 * error that isn't one of the two expected kinds. In each of the 300 rounds for a case, Any makes
 * up one result and a trigger of the scene handles it; then the screen is pressed or the back key
 * is struck. SomethingBroke is asked after the result and again after the press, so an error that
 * comes at once is reported with the name of the result. If the case was closed on the way, it is
 * entered again.
 */
#include "CaseTest.h"
#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/records/UICommand.h"
#include "cases/engine/results/CaseResults.h"
#include "cases/engine/results/FigureResults.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "platform/services/EventManager.h"

namespace cases {

// What triggers ask for, in any order, while a player presses whatever there is.
class AnyOrderTest : public CaseTest {
protected:
    void Enter(const std::string& key) {
        StartUp::OpenCase(key);
        Frames(30);
        if (UIPanelManager::I().CheckPanelShow(UICommon::DECODE_SUBLEVEL_PANEL))  // where the player would choose
            UIPanelManager::I().Notification(DecodePanel_switchLevelInvoke, 0);
        Arrive();
    }
    template <class T>
    T One(const std::vector<T>& of) {
        // Range leaves out its upper bound, so the index stays inside the list. The list must not
        // be empty.
        return of[static_cast<size_t>(luck().Range(0, static_cast<int>(of.size())))];
    }
    Random& luck() { return Session::Get<Random>(); }
    bool SomethingBroke() {
        // Drops a line only if it is the same to the letter, so a changed wording in the log would
        // count as an error here.
        std::erase(errors.lines, "错误情况,起点为空，直接强制位移");  // he was put, or sent about, where nobody can stand
        std::erase_if(errors.lines, [](auto& line) { return line.ends_with("has no door to come in by"); });  // or into such a room
        return !errors.lines.empty();
    }

    // Makes a result of a random registered kind and fills it so that it could stand in a real
    // scene. First the references are set for whatever kind it is, by walking its fields; then the
    // kinds that need more get their values by name. Other fields keep their defaults.
    OneOf<TriggerResult> Any(const std::vector<JqTrigger*>& things, int rooms) {
        OneOf<TriggerResult> result;
        auto& kinds = Kinds::Of(TriggerResult::KIND).types;
        result.Become(One(std::vector(kinds.begin(), kinds.end())).second());
        for (const Field& field : result.HeldType().AllFields()) {
            void* value = field.In(result.Held());
            const Type* type = &field.type();
            // A list of references gets one new element, and `value` and `type` then point to that
            // element, so the next line fills it like a single reference. The append must come
            // first, as it needs the type of the list.
            if (type->kind == Kind::List && type->element().kind == Kind::Ref) value = type->append(value), type = &type->element();
            if (type->kind == Kind::Ref) type->assign(value, One(things));
        }
        using namespace results;
        std::vector<std::string> words;
        // Keys are handed out only while the DECODE texts are there; otherwise dialogs and
        // monologues get an empty list.
        if (I18n::Instance().HasExt("DECODE")) words = {"Level_title", "Level_detail"};
        CurTargetType figure = One(std::vector{CurTargetType::Player, CurTargetType::Support});
        std::string hint = One(std::vector<std::string>{"key", "helper", "table"});
        std::string mark = One(std::vector<std::string>{"keyTaken", "drawerOpen", "a"});
        // For three rooms this gives -1, 0, 1 or 2, so a room that doesn't exist is asked for as
        // well.
        int room = luck().Range(-1, rooms);
        // Draws 0, 1 or 2, so it is true two times out of three. The player can thus mostly move,
        // and the close-ups mostly show.
        bool mostly = luck().Range(0, 3) > 0;
        // As gives null unless the result is of the kind asked for, so a line that doesn't fit
        // does nothing.
        if (auto* its = result.As<OpenDialog>()) its->dialogAsset = std::make_shared<DialogAsset>(DialogAsset{"talk", {{.keys = words}}});
        if (auto* its = result.As<OpenMonolog>()) its->monologAsset = std::make_shared<MonologAsset>(MonologAsset{.keys = words});
        if (auto* its = result.As<SwitchLevels>()) its->switchLevelID = room;
        if (auto* its = result.As<SwitchPlayer>()) its->switchPlayerType = figure, its->switchPlayerSceneID = room;
        if (auto* its = result.As<ResetTargetSeatSceneID>()) its->resetSeatSceneIDType = figure;
        if (auto* its = result.As<PlayerMove>()) {
            its->playerMoveType = figure;
            its->playerMovePos = {luck().Range(-400, 400) * 1.0f, luck().Range(-400, 0) * 1.0f};
        }
        if (auto* its = result.As<SwitchPlayerMove>()) its->PlayerCanMove = mostly;
        if (auto* its = result.As<CtrlContent>()) its->showCtrlContent = mostly;
        if (auto* its = result.As<DisplayCtrlFadeImg>()) its->displayCtrlFadeImg = mostly;
        if (auto* its = result.As<TipMark>()) its->tipMarkKey = mark;
        if (auto* its = result.As<RemoveTipMark>()) its->tipMarkKey = mark;
        if (auto* its = result.As<TipMarkStep>()) its->tipID = hint;
        if (auto* its = result.As<ResetTipMarkStep>()) its->resetTipID = hint;
        if (auto* its = result.As<DeletePckItems>()) its->delete_pckItems = {"p_key"};
        if (auto* its = result.As<SetTimeLimitTotal>()) its->TimeLimitTotaValue = 30;
        if (auto* its = result.As<UnlockMapLevelID>()) its->unlockMapLevelID = "1";
        if (auto* its = result.As<ChangeDetictiveSkin>())
            its->detectiveSkin = One(std::vector{DetectiveSkin::normal, DetectiveSkin::zombie, DetectiveSkin::wutou});
        return result;
    }
};

TEST_F(AnyOrderTest, ResultsBreakNothing) {
    EventManager::Change().NewRateConfirm = true;
    for (const char* key : {"testtwo", "testrooms", "testmurder", "test"}) {
        Enter(key);
        const int rooms = Scene()->RoomCount();  // before a hint lays its mask beside them
        for (int i = 0; i < 300; ++i) {
            // A result or the back key may have ended the case in the round before.
            if (!UIPanelManager::I().Live("DecodePanel")) Enter(key);
            // With no scene, or a paused one, the round goes on to the press without a result.
            if (auto* scene = Scene(); scene && !scene->pause) {
                // Collected anew in each round, since the results before may have changed the
                // scene, and a pointer kept from then could be stale.
                std::vector<JqTrigger*> things = scene->node->AllInTree<JqTrigger>();
                // Taken out here, they are neither handed to a result as its target nor chosen to
                // handle one.
                std::erase_if(things, [](JqTrigger* thing) { return thing->isTargetCtrl; });  // the figures
                TriggerResults results{Any(things, rooms)};
                SCOPED_TRACE(std::string(key) + " " + std::string(results[0].Name()));
                // The trigger that handles the result is drawn separately from those the result
                // refers to, so the two needn't have to do with one another.
                Guarded("a result", [&] { One(things)->TriggerResultHandle(results); });
                if (SomethingBroke()) FAIL();
            }
            Input& input = Session::Get<Input>();
            // This is the case 12 times in 300 rounds, the first round included.
            if (i % 25 == 0) input.Key("back");
            else input.Press(0, {luck().Range(0, 1080) * 1.0f, luck().Range(0, 1920) * 1.0f});
            // The finger stays down for 1 to 29 frames, so both short taps and longer presses
            // occur.
            Frames(luck().Range(1, 30));
            input.Release(0);
            Frames(2);
            if (SomethingBroke()) FAIL() << key;
        }
    }
}

}  // namespace cases
