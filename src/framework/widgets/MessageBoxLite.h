#pragma once
#include "engine/motion/Tween.h"
#include "framework/panels/MonoBase.h"
#include "framework/widgets/TextBlend.h"

// A small speech bubble that explains one of several things: it stands above it, stays inside its region and keeps its dot on
// the thing.
class MessageBoxLite : public MonoBase {
public:
    int Id = -1;  // of what it explains; -1: hidden

    void Show(Vec2 position, const std::string& message, int id);  // on the canvas
    void Hide();
    const std::string& GetText() const { return text->text; }

private:
    void SetText(const std::string& message);

    Optional<Node> region;  // none: the parent
    Ref<Node> dot;
    Ref<TextBlend> text;
    Tween tweener;
    FIELDS(MessageBoxLite, region, dot, text)
};
