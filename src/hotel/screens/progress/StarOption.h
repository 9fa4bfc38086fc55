#pragma once
#include "engine/base/Action.h"
#include "engine/motion/Tween.h"
#include "framework/panels/MonoBase.h"

namespace hotel {

// A floating star that counts what is added to it. No screen makes it.
class StarOption : public MonoBase {
public:
    int ID = 0;
    Action<> SelectCall;

    void Init(const Args& args) override;
    void Show();
    void Select() { SelectCall(); }
    int GetStar() const { return starNum; }
    int AddStar(int count) { return starNum += count; }

private:
    Ref<Node> cellRect;
    FIELDS(StarOption, cellRect)

    Tween tweener;
    int starNum = 0;
};

}  // namespace hotel
