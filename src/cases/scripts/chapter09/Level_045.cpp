/*
 * Answers keyed messages for the bookcases and for two code pads. Digits arrive as words and are
 * just stored; a later check message has Judge compare the code, and the display is then redrawn
 * from what is left of it. The bookcases keep no state here: Uncover reads the angle off the node
 * each time and switches the niches to match.
 */
#include <cmath>

#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/triggers/Passage.h"
#include "cases/kit/KeyedCall.h"
#include "cases/kit/TypedCode.h"
#include "engine/motion/Tween.h"
#include "framework/base/ModuleType.h"

namespace cases {

// No Last Pages: two revolving bookcases that cover two niches each, the pad at the office door and that of the safe.
class Level_045 : public DecodeLevelBase, public IActionEvent<Value>, public IActionEvent<std::string> {
    void InvokeAction(JqTrigger* trigger, const std::vector<Value>& lists) override {
        KeyedCall call(lists);
        if (call.key == "t6" || call.key == "t8") {
            // At 270 degrees t6 bares its first niche and at 90 its second; for t8 it is the other
            // way round.
            Uncover(call.objects, call.key == "t6" ? 270 : 90);
            trigger->HideItem();
        } else if (call.key == "reset_block") {
            for (const EngineObject& block : call.objects) {
                Passage::Dissolve(*block.As<Node*>());
                block.As<Node*>()->SetAngles({});
            }
        } else if (call.key.starts_with("aniu_anim_")) {
            Sequence turn;
            // Inserted at 0, the spins run together, and the trigger shows once after 0.3 seconds,
            // however many objects turn.
            for (const EngineObject& object : call.objects) turn.Insert(0, Tween::Spin(object.As<Node*>(), -90, 0.3f));
            turn.SetModuleType(ModuleType::Decode).OnComplete({trigger, &JqTrigger::ShowItem});
        } else if (call.key == "s2_check_pwd") {
            // Judge goes first: it empties a full wrong code, so the text then goes blank instead
            // of keeping the refused digits.
            Judge(s2_pwd_, *trigger, "sence_sound_01");
            call.objects.at(0).As<Text*>()->SetText(s2_pwd_.typed);
        } else if (call.key == "s3_check_pwd") {
            Judge(s3_pwd_, *trigger, "sence_sound_03");
            s3_pwd_.Spell(call.objects);
        } else if (call.key == "s3_opened") {  // before a restart
            s3_pwd_.typed = s3_pwd_.answer;
            s3_pwd_.Spell(call.objects);
        } else if (call.key == "s3_clear") {
            s3_pwd_.typed.clear();
            s3_pwd_.Spell(call.objects);
        }
    }

    void InvokeAction(JqTrigger* trigger, const std::vector<std::string>& words) override {
        if (words.empty()) return;
        if (words[0] == "s2_clear") {
            s2_pwd_.typed.clear();
            trigger->node->Get<Text>()->SetText("");
        } else if (bool door = words[0].starts_with("s2_n"); door || words[0].starts_with("s3_n")) {
            (door ? s2_pwd_ : s3_pwd_).Type(words.at(1));
            trigger->ShowItem();
        }
    }

    // A bookcase and its niches: half a turn bares both, `firstAt` the first alone, the opposite angle the second.
    static void Uncover(const std::vector<EngineObject>& objects, int firstAt) {
        // Rounded, since a spun node may stand at 89.9999 and the comparisons below are exact.
        long angle = std::lrint(objects.at(0).As<Node*>()->Angle());
        objects.at(1).As<JqTrigger*>()->ChangeRaycast(angle == 180 || angle == firstAt);
        objects.at(2).As<JqTrigger*>()->ChangeRaycast(angle == 180 || angle == 360 - firstAt);
    }

    // A right code shows `opened` and stays typed, an unfinished one waits for more digits, and a
    // full wrong one is cleared and answered with the first object of the refusal.
    void Judge(TypedCode& code, JqTrigger& opened, const char* refusal) {
        if (code.IsRight()) return opened.ShowItem();
        if (!code.IsFull()) return;
        code.typed.clear();
        adapter->GetObjInHelpCtrl<JqTrigger*>(refusal, 0).at(0)->ShowItem();
    }

    TypedCode s2_pwd_{"7294"}, s3_pwd_{"316"};
};
CASE_SCRIPT(decode, "045", Level_045)

}  // namespace cases
