#include "CaseTest.h"
#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/records/UICommand.h"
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
            TellCase(DecodePanel_switchLevelInvoke, {0});
        Arrive();
    }
    template <class T>
    T One(const std::vector<T>& of) {
        return of[static_cast<size_t>(luck().Range(0, static_cast<int>(of.size())))];
    }
    Random& luck() { return Session::Get<Random>(); }
    bool SomethingBroke() {
        std::erase(errors.lines, "错误情况,起点为空，直接强制位移");  // he was put, or sent about, where nobody can stand
        std::erase_if(errors.lines, [](auto& line) { return line.ends_with("has no door to come in by"); });  // or into such a room
        return !errors.lines.empty();
    }

    TriggerResult Any(const std::vector<JqTrigger*>& things, int rooms) {
        TriggerResult result;
        auto types = TypeOf<ResultType>().enumNames();
        result.resultType = static_cast<ResultType>(One(std::vector(types.begin(), types.end())).value);
        for (auto* target : {&result.monoAnchorTri, &result.moveCb, &result.dialogMarkTrigger, &result.doorMarkTrigger, &result.pass_exit,
                             &result.collect_pck_item, &result.tsfItem, &result.dragItem, &result.incentiveTrigger, &result.durTarItem})
            *target = One(things);
        result.showItems = {One(things)};
        result.hideItems = {One(things)};
        std::vector<std::string> words;
        if (I18n::Instance().HasExt("DECODE")) words = {"Level_title", "Level_detail"};
        result.dialogAsset = std::make_shared<DialogAsset>(DialogAsset{"talk", {{.keys = words}}});
        result.monologAsset = std::make_shared<MonologAsset>(MonologAsset{.keys = words});
        result.switchLevelID = result.switchPlayerSceneID = luck().Range(-1, rooms);
        result.switchPlayerType = result.playerMoveType = result.resetSeatSceneIDType =
            One(std::vector{CurTargetType::Player, CurTargetType::Support});
        result.playerMovePos = {luck().Range(-400, 400) * 1.0f, luck().Range(-400, 0) * 1.0f};
        result.PlayerCanMove = result.showCtrlContent = result.displayCtrlFadeImg = luck().Range(0, 3) > 0;
        result.tipMarkKey = One(std::vector<std::string>{"keyTaken", "drawerOpen", "a"});
        result.tipID = result.resetTipID = One(std::vector<std::string>{"key", "helper", "table"});
        result.delete_pckItems = {"p_key"};
        result.TimeLimitTotaValue = 30;
        result.unlockMapLevelID = "1";
        result.detectiveSkin = One(std::vector{DetectiveSkin::normal, DetectiveSkin::zombie, DetectiveSkin::wutou});
        return result;
    }
};

TEST_F(AnyOrderTest, ResultsBreakNothing) {
    EventManager::Data().NewRateConfirm = true;
    for (const char* key : {"testtwo", "testrooms", "testmurder", "test"}) {
        Enter(key);
        for (int i = 0; i < 300; ++i) {
            if (!UIPanelManager::I().Live("DecodePanel")) Enter(key);
            if (auto* scene = Scene(); scene && !scene->pause) {
                std::vector<JqTrigger*> things = scene->node->AllInTree<JqTrigger>();
                std::erase_if(things, [](JqTrigger* thing) { return thing->isTargetCtrl; });  // the figures
                std::vector<TriggerResult> results{Any(things, static_cast<int>(scene->sceneRect->ChildCount()))};
                SCOPED_TRACE(std::string(key) + " " +
                             std::string(TypeOf<ResultType>().EnumNameOf(static_cast<int64_t>(results[0].resultType))));
                Guarded("a result", [&] { One(things)->TriggerResultHandle(results); });
                if (SomethingBroke()) FAIL();
            }
            Input& input = Session::Get<Input>();
            if (i % 25 == 0) input.Key("back");
            else input.Press(0, {luck().Range(0, 1080) * 1.0f, luck().Range(0, 1920) * 1.0f});
            Frames(luck().Range(1, 30));
            input.Release(0);
            Frames(2);
            if (SomethingBroke()) FAIL() << key;
        }
    }
}

}  // namespace cases
