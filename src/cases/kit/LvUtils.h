#pragma once
#include <vector>

#include "cases/engine/records/TriggerEnums.h"
#include "engine/touch/TouchEvent.h"

namespace cases {

class FogCtrl;
class IJqTriggerAdapter;
class JqTrigger;
class TargetCtrl;

// What several case scripts need.
class LvUtils {
public:
    // Lays a fog over `scene` that is clear around the detective and around `other`.
    static FogCtrl* FogInit(IJqTriggerAdapter* adapter, Node* scene, Node* other);

    // Turns `target` with the finger that circles it. Returns by how many degrees; where the finger has crossed the horizontal
    // through its middle, only how much nearer to or farther from the right it has come.
    static float TurnplateDrag(const TouchEvent& touch, JqTrigger* target);
    static float GetAngleOfLine(float touchX, float touchY, float centerX, float centerY);  // -180 to 180

    static void JqTriggerSetEnabled(IJqTriggerAdapter* adapter, const std::vector<Ref<JqTrigger>>& triggers, bool enabled);
    // The figure stands before the door at once, and is saved there. Nothing happens at what is no door.
    static void MoveTargetToDoor(IJqTriggerAdapter* adapter, TargetCtrl* target, JqTrigger* sceneContent, JqTrigger* door,
                                 SceneTargetDir facing);

    // What of the detective touches the scene's colliders; the offset counts from his feet.
    static void SetDetectiveBox(IJqTriggerAdapter* adapter, Vec2 size, Vec2 offset);
    static bool IsWhiteRace();  // the detective has the light skin tone
    static TargetCtrl* CopyDetective(IJqTriggerAdapter* adapter, Node* parent);
};

}  // namespace cases
