#pragma once
#include "cases/engine/records/InterrogateAsset.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// Where the suspects stand: in a prison, or on a stage. Its bars or curtains close once the culprits are found. Then one of them
// speaks, and a picture shows what the solution tells last.
class LineUpRoom : public Component {
public:
    void Open(EEnding ending);
    Tween Close();
    void SayLastWords(float x);  // of whoever stands there, if the case has any
    Animator* ShowEpilogue();    // the case's template "Epilogue"; nullptr when it has none
    void ClearEpilogue();

    FIELDS(LineUpRoom, personImg, personImgStage, maskImg, maskImgStage, curtainLeft, curtainRight, lightLeft, lightRight, lastWords,
           lastWordsText, epilogue)

private:
    Tween DrawCurtains();
    Tween DropBars();

    Ref<Node> personImg, maskImg;            // the prison and its bars
    Ref<Node> personImgStage, maskImgStage;  // the stage, and what dims it
    Ref<Node> curtainLeft, curtainRight, lightLeft, lightRight;
    Ref<Node> lastWords, epilogue;
    Ref<TextBlend> lastWordsText;
};

}  // namespace cases
