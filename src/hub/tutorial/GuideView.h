#pragma once
#include <optional>

#include "framework/widgets/HollowOutImage.h"
#include "framework/widgets/TutorialHandCtrl.h"
#include "framework/widgets/TutorialTextCtrl.h"
#include "hub/tutorial/GuideStep.h"
#include "hub/tutorial/TouchRelay.h"

namespace hub {

// What is seen of a guide's step: the veil with its hole, the hand, and the helper's words. They follow a target that
// moves, and the words never cover it.
class GuideView : public Component {
public:
    void Show(const GuideStep& shown, const GuideRun& run);
    void Follow();
    void Speak();  // from the first letter on
    void Insist();
    void UpdateText();

    // What the player is to touch; nullptr when that is gone or inactive.
    Node* Target() const;

    FIELDS(GuideView, hollowMask, relay, hand, tutorialText)

private:
    Rect HoleOver(Rect lit);
    Rect MoveHand(Rect aim);
    void PlaceWords(std::optional<Rect> keptFree, Vec2 aim);

    Ref<HollowOutImage> hollowMask;
    Ref<TouchRelay> relay;
    Ref<TutorialHandCtrl> hand;
    Ref<TutorialTextCtrl> tutorialText;

    GuideStep step;
    Ref<Node> target, second, holeOn, handOn;
    float scale = 1;
    Tween leap;
    std::optional<Rect> followed;  // where the target was when all was last put in its place
};

}  // namespace hub
