#pragma once
#include "engine/draw/Image.h"
#include "engine/motion/Tween.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// The banner with which a chat opens: its number, its title and the partner.
class TAVGBegin : public Component {
public:
    // `finished` comes when the bars have left. Beginning again cancels the last run.
    void BeginAnim(int caseIndex, Picture partner, Action<> finished);

    FIELDS(TAVGBegin, taskText, chatTitleText, lvText, roleIconTran, taskBgTran, topBarTran, bottomBarTran, lvBgTran, bgGroup)

private:
    Ref<TextBlend> taskText, chatTitleText;
    Ref<Text> lvText;
    Ref<Image> roleIconTran;
    Ref<Node> taskBgTran, topBarTran, bottomBarTran, lvBgTran, bgGroup;
    Tween running;
};

}  // namespace cases
