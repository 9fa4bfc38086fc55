#pragma once
#include "store/screens/PackOption.h"

namespace store {

// A cell in the main store's grids: a pack, or a suit of furniture.
class NewStoreOption : public PackOption {
public:
    void OnRefreshText() override;

private:
    void Dress() override;

    Ref<Node> suit;
    Ref<Image> detailImg, themeLogoImg;
    Ref<TextBlend> furnitureText;
    std::vector<Picture> detailSprites;  // by EFurniture
    std::vector<Picture> themeLogoSps;   // of the haunted hotel and the one under the sea
    FIELDS(NewStoreOption, suit, detailImg, themeLogoImg, furnitureText, detailSprites, themeLogoSps)
};

}  // namespace store
