#pragma once
#include "framework/dialogs/DialogPanel.h"
#include "framework/widgets/TextBlend.h"

// Deletes all that the player has online. It can't be undone, so the button can't be pressed for the first ten seconds.
class DeleteTravelDataPanel : public DialogPanel {
public:
    void OnStart() override;
    void OnUpdate() override;
    void UpdateText() override;
    // Gets whether the player was travelling when it was deleted.
    void Show(const Args& args) override;

protected:
    void Close() override;

private:
    void Delete();
    void Deleted(bool success);
    void ShowConfirm();

    Ref<ButtonPro> confirmBtn, otherBtn;
    Ref<Image> confirmImg;
    Ref<TextBlend> confirmText;
    std::vector<Picture> sprites;  // of that button: not yet, and ready
    Action<bool> deleted;
    float guard = 0;  // seconds until it can be pressed
    FIELDS(DeleteTravelDataPanel, confirmBtn, otherBtn, confirmImg, confirmText, sprites)
};
