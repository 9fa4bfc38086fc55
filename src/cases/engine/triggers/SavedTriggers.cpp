/*
 * Turns the triggers of a scene into plain records and back. SaveTriggers writes down place, look,
 * state and saved animations, and RestoreTriggers finds the trigger for each record by its ID and
 * sets them again. Both first take back what clips do to the scene and show it again at the end,
 * so the records hold the values at rest.
 */
#include "cases/engine/triggers/SavedTriggers.h"

#include "cases/engine/triggers/BaseAnimation_Trigger.h"
#include "cases/engine/triggers/GameUtility.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "engine/draw/Graphic.h"
#include "engine/motion/Animator.h"
#include "engine/scene/FieldText.h"

namespace cases {

namespace {

DecodeClipData Saved(JqTrigger& trigger) {
    const Node& node = *trigger.node;
    DecodeClipData data{trigger.id, trigger.curentLogicID, trigger.stateValue, node.IsActive()};
    if (Graphic* graphic = trigger.GetGraphic()) {
        data.imgRaycast = graphic->takesTouches;
        data.color = WriteColor(graphic->color);
    }
    data.pos = GameUtility::VectorToList(node.AnchoredPosition());
    data.rot = GameUtility::VectorToList(node.Angles());
    data.scale = GameUtility::VectorToList(Vec3{node.Scale().x, node.Scale().y, 1});
    for (Component* component : node.Components()) {
        auto* animation = dynamic_cast<BaseAnimation_Trigger*>(component);
        if (!animation || !animation->IsSaved()) continue;
        AnimationInfo info{animation->animID, animation->animType(), animation->callTriggerID()};
        animation->Save(data, info);
        data.animInfos.push_back(info);
    }
    return data;
}

void Restore(JqTrigger& trigger, const DecodeClipData& data, IJqTriggerAdapter& scene) {
    Node& node = *trigger.node;
    node.SetAnchoredPosition(GameUtility::ListToVector2(data.pos));
    node.SetAngles(GameUtility::ListToVector3(data.rot));
    Vec3 scale = GameUtility::ListToVector3(data.scale);
    node.SetScale({scale.x, scale.y});
    trigger.curentLogicID = data.logicID;
    trigger.stateValue = data.stateValue;
    // Comes after the logic ID and the state, so that whatever wakes up with the node finds the
    // saved ones.
    node.SetActive(data.active);
    if (Graphic* graphic = trigger.GetGraphic()) {
        graphic->takesTouches = data.imgRaycast;
        // A record without a colour, or with one that can't be read, leaves the present colour.
        if (Color color; data.color && ReadColor(*data.color, color)) graphic->SetColor(color);
    }
    for (const AnimationInfo& info : data.animInfos)
        for (Component* component : node.Components()) {
            auto* animation = dynamic_cast<BaseAnimation_Trigger*>(component);
            // Only the first animation with that ID takes the record, as the break below ends the
            // search.
            if (!animation || animation->animID != info.animID) continue;
            animation->Restore(info, scene.GetTriggerScriptByID(info.callTriggerID));
            break;
        }
}

// While it lives, clips don't show what they do to the scene: what they add belongs in no save.
class WithoutClips {
public:
    // Without a scene the list is empty, and no clip is touched.
    explicit WithoutClips(Node* scene) : clips_(scene ? scene->AllInTree<Animator>() : std::vector<Animator*>()) {
        for (Animator* clip : clips_) clip->TakeBack();
    }
    ~WithoutClips() {
        for (Animator* clip : clips_) clip->Show();
    }

private:
    std::vector<Animator*> clips_;
};

}  // namespace

// All records are written first, because the item that a finger holds is looked up among them by
// its ID and needn't be the trigger whose Drag returns it. Drag then saves into that record.
std::vector<DecodeClipData> SaveTriggers(const SceneTriggers& triggers, Node* scene) {
    WithoutClips own(scene);
    std::vector<DecodeClipData> all;
    for (auto& trigger : triggers.all)
        if (trigger) all.push_back(Saved(*trigger));
    // What a finger holds just now is saved where it will return to.
    for (auto& trigger : triggers.all)
        if (JqTrigger* item = trigger ? trigger->Drag().Returning() : nullptr)
            for (DecodeClipData& data : all)
                if (data.jqID == item->id) trigger->Drag().Save(data);
    return all;
}

void RestoreTriggers(const std::vector<DecodeClipData>& saved, IJqTriggerAdapter& scene) {
    WithoutClips own(saved.empty() ? nullptr : scene.This());
    // A record whose trigger the scene doesn't have is skipped, and a trigger without a record
    // isn't set.
    for (const DecodeClipData& data : saved)
        if (JqTrigger* trigger = scene.GetTriggerScriptByID(data.jqID)) Restore(*trigger, data, scene);
}

}  // namespace cases
