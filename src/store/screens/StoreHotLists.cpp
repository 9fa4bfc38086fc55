#include "store/screens/StoreHotLists.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/touch/Button.h"

namespace store {

COMPONENT(StoreHotLists)

void StoreHotLists::RepairLayout() {
    node->SetActive(Count() > 0);
    for (int i = static_cast<int>(botBtns.size()); i < Count(); ++i) {
        botBtns.push_back(i == 0 ? dot.Get() : dot->node->Clone(dot->node->Parent())->Get<Image>());
        botBtns[i]->node->Get<Button>()->onClick.Add({this, [this, i] { ScrollRectFocus(i, false); }});
    }
    for (int i = 0; i < std::ssize(botBtns); ++i) botBtns[i]->node->SetActive(i < Count());
    ScrollRectFocus(0, true);
}

void StoreHotLists::ScrollRectFocus(int index, bool force) {
    constexpr float SECONDS = 0.3f;
    curIndex = index;
    tween.Kill();
    action = true;
    timmer = 0;
    topScrollRect->StopMoving();
    Holder()->SetTouchable(force);
    if (force) Arrived();
    Action<float> move{this, [this](float x) { topScrollRect->SetNormalizedPosition({x, 1}); }};
    tween = Tween::Value(topScrollRect->NormalizedPosition().x, PositionOf(index), SECONDS, move)
                .Ease(Ease::InOutSine)
                .OnComplete({this, &StoreHotLists::Arrived});
}

void StoreHotLists::Arrived() {
    constexpr Vec2 Size_Focus{60, 30}, size_UnFocus{36, 30};
    constexpr Color Col_Focus{1, 207 / 255.f, 2 / 255.f, 1}, Col_UnFocus{143 / 255.f, 77 / 255.f, 27 / 255.f, 1};
    action = false;
    for (int i = 0; i < std::ssize(botBtns); ++i) {
        botBtns[i]->SetColor(i == curIndex ? Col_Focus : Col_UnFocus);
        botBtns[i]->node->SetSize(i == curIndex ? Size_Focus : size_UnFocus);
    }
}

void StoreHotLists::OnUpdate() {
    constexpr float timeCold = 1.5f, SETTLING = 0.5f;
    if (Count() < 2 || action) return;
    timmer += Session::Get<Clock>().Delta();
    if (timmer >= SETTLING) Holder()->SetTouchable(true);  // a finger on its way to the last bag doesn't buy the next one
    if (timmer >= timeCold) ScrollRectFocus((curIndex + 1) % Count(), false);
}

// ---- the finger ----

void StoreHotLists::OnBeginDrag(const TouchEvent& touch) {
    beginValue = topScrollRect->NormalizedPosition().x;
    Vec2 way = touch.position - touch.pressPosition;
    list = std::abs(way.y) > std::abs(way.x) ? node->GetInParents<ScrollView>() : nullptr;
    if (list) list->OnBeginDrag(touch);
}

void StoreHotLists::OnDrag(const TouchEvent& touch) {
    if (list) list->OnDrag(touch);
}

void StoreHotLists::OnEndDrag(const TouchEvent& touch) {
    if (list) list->OnEndDrag(touch);
    ScrollRectFocus(Count() > 1 && !list ? SnapTarget() : curIndex, false);
}

int StoreHotLists::SnapTarget() const {
    constexpr float SWIPE = 0.05f, STAYING = 0.3f;
    float position = topScrollRect->NormalizedPosition().x, moved = std::abs(position - beginValue);
    if (moved < PositionOf(1) && moved > SWIPE * node->Width() / Holder()->Width())
        return std::clamp(curIndex + (position < beginValue ? -1 : 1), 0, Count() - 1);
    int nearest = Count() - 1;
    float least = 1;
    for (int i = 0; i < Count(); ++i) {
        float distance = std::abs(position - PositionOf(i)) - (i == curIndex ? STAYING * (1 - 1.0f / Count()) : 0);
        if (distance < least) least = distance, nearest = i;
    }
    return nearest;
}

}  // namespace store
