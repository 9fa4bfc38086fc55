#pragma once
#include <memory>
#include <vector>

#include "cases/engine/panel/CaseViews.h"
#include "cases/engine/records/TipAsset.h"
#include "framework/base/ObjPool.h"
#include "framework/widgets/ButtonPro.h"
#include "framework/widgets/TextBlend.h"

namespace cases {

// What a hint says, in lines and pictures. One that can skip a puzzle offers that on its button.
class TipTextCtrl : public HintBox {
public:
    void OnStart() override;
    void Init(const std::string& hintID, std::shared_ptr<const TipInfo> step) override;
    void Hide() override;
    const std::string& TextKey() const { return textKey_; }

    FIELDS(TipTextCtrl, content, tempTran, textPrefab, okBtn, closeBtn, okText)

private:
    void SetPic(const TipInfo& step);
    void PopText(const std::string& text);
    void Clear();
    void OkBtnClick();

    Ref<LayoutGroup> content;  // holds the lines
    Ref<Node> tempTran;        // where idle lines and pictures wait
    Ref<TextBlend> textPrefab;
    Ref<ButtonPro> okBtn, closeBtn;
    Ref<TextBlend> okText;

    std::unique_ptr<ObjPool<TextBlend>> textPool;
    std::vector<Ref<TextBlend>> textList;
    OrderedMap<std::string, Ref<Node>> displayPairs;  // pictures by name, kept for the next time
    std::string curID;                                // the hint whose puzzle can be skipped
    std::string textKey_;
};

}  // namespace cases
