/*
 * Makes pictures from the case's templates, fits them into a holder and releases them.
 * ShowItemPicture joins these steps, and leaves `shown` null when the template is lacking.
 */
#include "cases/screens/views/ItemPictures.h"

#include "framework/assets/AddressablesUtils.h"

namespace cases {

PckItem* MakeItemPicture(const std::string& name, Node* parent) {
    Node* made = AddressablesUtils::Instantiate(ResourcesType::decode, name, parent);
    if (!made) return nullptr;
    auto* picture = made->GetOrAdd<PckItem>();
    picture->Value = name;
    return picture;
}

void FitItemPicture(PckItem& picture, Node* holder, float size, float offY, size_t siblingIndex) {
    Node& node = *picture.node;
    node.SetParent(holder);
    node.SetSiblingIndex(siblingIndex);
    node.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    node.SetAngle(0);
    // The width alone sets the scale: a picture 232 wide in a square of 116 is scaled by 0.5 both
    // ways.
    node.SetScale(size / node.Width());
    node.SetActive(true);
    picture.ResetPosition(size, offY);
}

void ShowItemPicture(Ref<PckItem>& shown, const std::string& name, Node* holder, float size, float offY) {
    RemoveItemPicture(shown);
    shown = MakeItemPicture(name, holder);
    if (shown) FitItemPicture(*shown, holder, size, offY);
}

void RemoveItemPicture(Ref<PckItem>& shown) {
    if (shown) AddressablesUtils::ReleaseInstance(shown->node);
    // Cleared so that a second call doesn't release the same instance twice.
    shown = nullptr;
}

}  // namespace cases
