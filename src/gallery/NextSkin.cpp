#include "engine/skeleton/Skeleton.h"
#include "engine/text/Text.h"
#include "engine/touch/TouchEvent.h"

// Dresses a figure as somebody else at every tap, without stopping it, and packs what it wears into one texture.
class NextSkin : public Component, public ClickHandler {
public:
    Ref<Skeleton> figure;
    Ref<Text> caption;
    std::vector<SkeletonAsset> models;

    void OnClick(const TouchEvent& touch) override {
        const SkeletonAsset& model = models[taps_++ % models.size()];
        Skin worn;
        worn.AddAll(*model->FindSkin("default"));
        figure->SetSkin(worn);
        figure->Repack();
        caption->SetText(model.Address());
    }
    FIELDS(NextSkin, figure, caption, models)

private:
    size_t taps_ = 0;
};
COMPONENT(NextSkin)
