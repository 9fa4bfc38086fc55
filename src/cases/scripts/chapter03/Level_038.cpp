#include "cases/engine/scripts/ActionMessageBase.h"
#include "cases/engine/scripts/IActionEvent.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/kit/KeyedCall.h"
#include "engine/touch/ScrollView.h"

namespace cases {
namespace {

// A long paper whose two wrong sums take taps only while it is scrolled far enough up, until its number says 1: marked.
class ExamPaper : public Object {
public:
    explicit ExamPaper(float farEnough) : farEnough_(farEnough) {}

    void Watch(const std::vector<EngineObject>& objects) {
        scroll_ = objects.at(0).As<ScrollView*>();
        pages_ = {objects.at(1).As<JqTrigger*>(), objects.at(2).As<JqTrigger*>()};
        if (!std::exchange(addedListener_, true)) scroll_->onMoved.Add({this, &ExamPaper::OnMoved});
    }

private:
    void OnMoved(Vec2 position) {
        if (scroll_->node->Get<JqTrigger>()->stateValue == 1) return scroll_->onMoved.Remove({this, &ExamPaper::OnMoved});
        for (auto& page : pages_) page->ChangeRaycast(position.y >= farEnough_);
    }

    float farEnough_;
    Ref<ScrollView> scroll_;
    std::vector<Ref<JqTrigger>> pages_;
    bool addedListener_ = false;
};

}  // namespace

// Two Perfect Copies: the girl's paper and the boy's.
class Level_038 : public DecodeLevelBase, public IActionEvent<Value> {
    void InvokeAction(JqTrigger*, const std::vector<Value>& lists) override {
        KeyedCall call(lists);
        if (call.key == "t5Init") t5_.Watch(call.objects);
        if (call.key == "t7Init") t7_.Watch(call.objects);
    }

    ExamPaper t5_{0.2f}, t7_{0.8f};
};
CASE_SCRIPT(decode, "038", Level_038)

}  // namespace cases
