/*
 * Fills the hint box with lines and pictures and fits its height to them. Init first sends what
 * the last hint showed back to tempTran, then adds the new content and measures it at the end.
 * Lines come from a pool, while pictures stay in a map by name. curID is set for a skip hint
 * alone, and decides both the button's label and whether a tap on it reports the hint.
 */
#include "cases/screens/views/TipTextCtrl.h"

#include <algorithm>

#include "cases/screens/talk/CaseText.h"
#include "engine/base/PlayCommand.h"
#include "engine/scene/Scene.h"
#include "framework/assets/AddressablesUtils.h"
#include "platform/language/I18n.h"

namespace cases {

void TipTextCtrl::OnStart() {
    okBtn->onClick.Add({this, &TipTextCtrl::OkBtnClick});
    closeBtn->onClick.Add({this, &TipTextCtrl::Hide});
}

void TipTextCtrl::Init(const std::string& hintID, std::shared_ptr<const TipInfo> step) {
    constexpr float MIN_HEIGHT = 300, HEIGHT_OFF = 150;
    curID.clear();
    textKey_ = step->textKey;
    node->SetActive(true);
    Clear();
    SetPic(*step);
    if (step->tipType == TipType::skip) {
        curID = hintID;
        std::string text = CaseText(step->textKey);
        // A skip hint without a text of its own falls back to the general one.
        PopText(text.empty() ? I18n::GetText("Case_text_gameSkip") : text);
    } else if (step->tipType == TipType::text) {
        PopText(CaseText(step->textKey));
    }
    okText->SetText(I18n::GetText(curID.empty() ? "Hotel_btn_iknow" : "Case_button_gameskip"));
    // Measured once all content is in. Content 100 high gives 250, so the box stays at 300;
    // content 400 high makes it 550.
    content->node->SetHeight(content->PreferredHeight());
    node->SetHeight(std::max(MIN_HEIGHT, content->node->Height() + HEIGHT_OFF));
}

void TipTextCtrl::SetPic(const TipInfo& step) {
    for (const std::string& entry : step.contents) {
        if (!entry.starts_with("P-")) {
            PopText(CaseText(step.textKey));
            continue;
        }
        // The reference creates an empty slot for a new name and fills it in place. If loading
        // fails the slot stays empty, so the next hint with this picture tries again.
        Ref<Node>& picture = displayPairs[entry];
        if (!picture) picture = AddressablesUtils::Instantiate(ResourcesType::decode, entry, content->node);
        if (!picture) continue;
        picture->SetParent(content->node);
        picture->SetAsLast();
        picture->SetScale(1);
        picture->SetActive(true);
    }
}

void TipTextCtrl::PopText(const std::string& text) {
    TextBlend* line = textPool->PopOne();
    textList.push_back(line);
    line->node->SetParent(content->node);
    line->node->SetAsLast();
    line->node->SetScale(1);
    line->node->SetActive(true);
    line->SetText(text);
    line->SetLayout(TextBlend::Axis::Vertical);
}

void TipTextCtrl::Clear() {
    // Made on first use. PopText relies on it, so Clear has to run before any line is added.
    if (!textPool) textPool = std::make_unique<ObjPool<TextBlend>>(textPrefab->node, tempTran.Get());
    // The list is emptied before the loop, so a line can't go back to the pool twice.
    for (auto& line : std::exchange(textList, {})) {
        line->node->SetParent(tempTran.Get());
        textPool->PushOne(line.Get());
    }
    for (auto& [name, picture] : displayPairs)
        if (picture) picture->SetParent(tempTran.Get());
}

void TipTextCtrl::Hide() {
    HintBox::Hide();
    CloseClickCall();
}

void TipTextCtrl::OkBtnClick() {
    Hide();
    // curID outlives Hide, since Init is what clears it; the close call therefore comes before the
    // skip call.
    if (!curID.empty()) OkClickCall(curID);
}

COMPONENT(TipTextCtrl)

PLAY_COMMAND("expect hint", "KEY", [](const PlayWords& words) {
    auto* box = Session::Get<Scene>().Root().GetInTree<TipTextCtrl>(Node::Which::Active);
    if (!box || box->TextKey() != words.at(0)) throw PlayFailure("the hint " + words.at(0), box ? box->TextKey() : "none");
})

}  // namespace cases
