/*
 * Each tab's click runs Show with its own index: the matching page is activated, the others are
 * deactivated, and the tab pictures follow. The page count drives the loop, so tabs needs at least
 * as many entries, in the same order.
 */
#include "engine/base/Signal.h"
#include "engine/draw/Image.h"
#include "engine/touch/Button.h"
#include "engine/touch/ScrollView.h"

// Tabs, each with its page; one is shown at a time.
class GalleryPages : public Component {
public:
    std::vector<Ref<Button>> tabs;
    std::vector<Ref<Node>> pages;
    Ref<ScrollView> view;

    void Started() override {
        for (size_t i = 0; i < tabs.size(); ++i) tabs[i]->onClick.Add({this, [this, i] { Show(i); }});
        Show(0);
    }

    FIELDS(GalleryPages, tabs, pages, view)

private:
    void Show(size_t shown) {
        for (size_t i = 0; i < pages.size(); ++i) {
            pages[i]->SetActive(i == shown);
            tabs[i]->node->Get<Image>()->SetPicture(Picture::Find(i == shown ? "ui/tab_on" : "ui/tab_off"));
        }
        // Stopped first, so that leftover scrolling doesn't carry the new page away from its
        // starting position.
        view->StopMoving();
        view->SetNormalizedPosition({0, 1});
    }
};
COMPONENT(GalleryPages)
