/*
 * Lays covers over the room and the close-ups and softens the changes there. The notebook is one
 * image whose alpha runs between 0 and 1: Cover and Uncover both go through FadeNotebook, which
 * drops the tween still running, so a change of direction goes on from the alpha reached. When a
 * room or a close-up gives way, FadeAway moves what dissolves of it into the panel, at the sibling
 * place after the notebook's.
 */
#include "cases/engine/panel/CaseFades.h"

#include "cases/engine/panel/DecodePanel.h"
#include "cases/engine/records/DecodeCommon.h"
#include "cases/engine/triggers/Passage.h"
#include "engine/touch/Input.h"

namespace cases {

void CaseFades::RepairMask(const Node& scene, const Node& closeUps) {
    auto cover = [](Node& mask, const Node& area) {
        mask.SetPosition(area.Position());
        mask.SetSize(area.WorldRect().Size());
    };
    cover(*panel_.sceneMask, scene);
    cover(*panel_.drama_sceneMask, scene);
    cover(*panel_.ctrlMask, closeUps);
    cover(*panel_.drama_ctrlMask, closeUps);
    cover(*panel_.ctrlRest, closeUps);
    cover(*panel_.ctrlFadeImg->node, closeUps);
    CoverAtOnce();
}

// ---- the notebook ----

void CaseFades::CoverAtOnce() {
    Image& notebook = *panel_.ctrlFadeImg;
    Tween::KillAll(&notebook);
    notebook.SetColor(DecodeCommon::DECODE_BG_COLOR);
    notebook.takesTouches = true;
    notebook.node->SetActive(true);
    panel_.switchReadyGuideRect->SetOpacity(1);
}

void CaseFades::Cover(Action<> covered) {
    panel_.ctrlFadeImg->takesTouches = true;  // nobody presses what he can't see
    FadeNotebook(1, std::move(covered));
}

// Touches pass through from the first moment of the fade, but the node is switched off only at its
// end.
void CaseFades::Uncover() {
    panel_.ctrlFadeImg->takesTouches = false;
    FadeNotebook(0, {&panel_, [this] { panel_.ctrlFadeImg->node->SetActive(false); }});
}

void CaseFades::FadeNotebook(float opacity, Action<> then) {
    Image& notebook = *panel_.ctrlFadeImg;
    Tween::KillAll(&notebook);
    notebook.node->SetActive(true);
    Tween::Alpha(&notebook, opacity, DecodeCommon::CTRL_FADE_DUR)
        .Ease(Ease::Flash)
        .SetModuleType(ModuleType::Decode)
        .OnStep({&panel_, [this] { panel_.switchReadyGuideRect->SetOpacity(panel_.ctrlFadeImg->color.a); }})  // it lies on the notebook
        .OnComplete(std::move(then));
}

// ---- what gives way ----

void CaseFades::BlendRoom(const Node& rooms) {
    TheInput().WindowsChange();  // the next room's door may lie where this one's did
    FadeAway(rooms, 1);
}

// Without the notebook between them, which hadn't covered the last one yet.
void CaseFades::BlendCloseUps(const Node& closeUps) {
    Image& notebook = *panel_.ctrlFadeImg;
    // A notebook that is switched off counts as 0. At alpha 0.3 the old close-up dissolves from
    // 0.7 and the notebook drops to 0; at 1 it hid the close-up wholly, so nothing dissolves.
    float covered = notebook.node->IsActive() ? notebook.color.a : 0;
    if (covered < 1 && FadeAway(closeUps, 1 - covered)) notebook.SetAlpha(0);
}

bool CaseFades::FadeAway(const Node& area, float opacity) {
    Node* last = Passage::Dissolve(area, opacity);
    if (!last) return false;
    // The parent is set first, since a sibling index counts among the children of the parent a
    // node has at that moment.
    last->SetParent(panel_.node);
    last->SetSiblingIndex(panel_.ctrlFadeImg->node->SiblingIndex() + 1);  // also while the notebook comes
    return true;
}

}  // namespace cases
