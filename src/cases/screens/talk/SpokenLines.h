#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/motion/Routine.h"
#include "engine/scene/Component.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// What stands in a speech bubble, line below line: texts that appear letter by letter, and pictures.
class SpokenLines : public Component {
public:
    // A key that begins with "p_" names a picture of the case; one that the case lacks is left out. Any other is a text of
    // that package. Answers the size of it all, with texts wrapped at `widest`. `revealed` comes once, when the last letter
    // is there.
    Vec2 Show(const std::vector<std::string>& keys, std::string_view package, float widest, Action<> revealed = {});
    Vec2 Show(const std::string& text, float widest, Action<> revealed = {});
    // All letters at once.
    void EffectEnd();
    bool IsAppearing() const { return hidden > 0; }

    void Enabled() override;

    FIELDS(SpokenLines, textPrefab)

private:
    void Clear();
    void Add(const std::string& text);
    Vec2 Arrange(float widest, Action<> revealed);
    Routine GoOn();
    void TextRevealed();
    void AllRevealed();

    Ref<TextBlend> textPrefab;  // what a line of text looks like
    std::vector<Ref<TextBlend>> texts;
    std::vector<Ref<Node>> pictures;
    size_t hidden = 0;  // texts that are still appearing
    bool isSaid_ = true;
    Action<> revealed_;
};

}  // namespace cases
