#pragma once
#include "engine/motion/Tween.h"
#include "framework/widgets/AnswersTouch.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"
#include "travel/screens/TravelDisplayManager.h"

namespace travel {

// A member of the team, who strolls about the house and comes back to their place.
class RolePrefab : public MonoBase, public TouchedHandler {
public:
    struct Place {
        Vec2 start;
        float left = 0, right = 0;
    };

    void Woken() override;
    bool InitDisplay(int number, const RoleData& role, Place where, bool canEvict);  // whether it had to be dressed anew
    void ShowName(const std::string& name, Node* overFigures);
    void OnHide() override;
    void EachFrame() override;
    void OnTouched() override;  // waves

private:
    void Spawn(const RoleStatue& statue);
    void WalkBack();
    void TakeNameAlong();
    void Face(int side);
    void Play(const char* clip);

    Ref<ButtonPro> exitBtn;
    Ref<Node> nameTag;
    Ref<TextBlend> nameText;
    Ref<MonoBase> roleSkeleton;
    TravelDisplayManager::Piece roleErrorObj;
    std::string uid, lastHash, cacheId;
    Place place;
    bool moveFlag = false;
    float timmer = 0, tempTimeCold = 0, moveSpeed = 0;
    int curSide = 1;
    Tween moveTween;  // the way back
    Tween greeting;
    FIELDS(RolePrefab, exitBtn, nameTag, nameText)
};

}  // namespace travel
