// figure_sheet FIGURE PNG: a moment of each of its animations.
// figure_sheet FIGURE PNG ANIMATION...: a row for each of these, seen at seven moments.
// figure_sheet people/ PNG: everybody whose address begins like that, at rest.
// Reads build/content, so run the content builder first.
#include <cstdio>
#include <span>

#include "engine/assets/Catalogue.h"
#include "engine/base/Session.h"
#include "engine/draw/Image.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/Scene.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/text/Text.h"

namespace {

// Columns of the sheet as well as samples of an animation, so the moments of one animation fill
// exactly one row.
constexpr int MOMENTS = 7;

// Cells are only counted while figures are added, and Save sizes the scene from that count, so
// Save comes last.
class Sheet {
public:
    Sheet() {
        Image* back = top_.AddChild()->Add<Image>();
        back->node->Stretch();
        back->SetColor({0.93f, 0.91f, 0.96f, 1});
    }

    // Figures stand in cells of one size, from the top left.
    void Add(const SkeletonAsset& data, const std::string& animation, float time, const std::string& label) {
        Node* place = top_.AddChild();
        place->SetAnchors({0, 1}, {0, 1});
        // Cell 8 is column 1 of row 1: x = 1.5 * 200 = 300 and y = -1.85 * 300 = -555, which
        // leaves the lowest 15% of the cell for the label.
        place->SetAnchoredPosition({(cells_ % MOMENTS + 0.5f) * WIDTH, -(cells_ / MOMENTS + 0.85f) * HEIGHT});
        ++cells_;
        // A figure that can't be found still takes a labelled cell, so the gap shows which one it
        // is.
        if (data) {
            Skeleton* figure = place->AddChild()->Add<Skeleton>();
            figure->SetData(data);
            figure->Play(animation, true);
            figure->SetTime(time);
            // Shrinks to fit but doesn't enlarge: a figure 360 wide and 280 high gets min(200 /
            // 400, 240 / 300, 1) = 0.5.
            figure->node->SetScale(std::min({WIDTH / (data->width + 40), HEIGHT * 0.8f / (data->height + 20), 1.0f}));
        }
        Text* name = place->AddChild()->Add<Text>();
        name->SetFontSize(18);
        name->color = {0.2f, 0.15f, 0.3f, 1};
        name->SetText(label);
        name->node->SetSize({WIDTH, 24});
        name->node->SetAnchoredPosition({0, -18});
    }
    // Rounds up to a full row: 8 cells become 14, while 7 stay 7, so a row that is already full
    // isn't followed by an empty one.
    void NewRow() { cells_ = (cells_ + MOMENTS - 1) / MOMENTS * MOMENTS; }

    void Save(const std::string& file) {
        int rows = (cells_ + MOMENTS - 1) / MOMENTS;
        Session::Get<Scene>().Root().SetSize({MOMENTS * WIDTH, rows * HEIGHT});
        Session::Get<Renderer>().SavePicture(file, int(MOMENTS * WIDTH));
    }

private:
    static constexpr float WIDTH = 200, HEIGHT = 300;
    Node& top_ = Session::Get<Scene>().On(Layer::top);
    int cells_ = 0;
};

}  // namespace

int main(int count, char** words) {
    if (count < 3) {
        std::puts("figure_sheet FIGURE PNG [ANIMATION...]");
        return 2;
    }
    // Must come before the sheet, whose top_ is taken from the session's scene, and outlives it,
    // as locals go in reverse order.
    Session session({.contentFolder = "build/content", .testClock = true, .silent = true});
    std::string address = words[1];
    Sheet sheet;
    if (address.ends_with("/")) {
        for (const Asset& asset : Session::Get<Catalogue>().All())
            if (asset.kind == "skeleton" && asset.address.starts_with(address)) {
                SkeletonAsset figure = SkeletonAsset::Find(std::string(asset.address));
                auto names = figure ? figure->AnimationNames() : std::vector<std::string>();
                sheet.Add(figure, names.empty() ? "" : names[0], 0, std::string(asset.address));
            }
    } else {
        SkeletonAsset figure = SkeletonAsset::Find(address);
        if (!figure) return 1;
        if (count == 3)
            for (const std::string& name : figure->AnimationNames())
                sheet.Add(figure, name, figure->FindAnimation(name)->duration / 3, name);
        for (std::string name : std::span(words + 3, words + count)) {
            const SkeletonAnimation* animation = figure->FindAnimation(name);
            float duration = animation ? animation->duration : 0;
            // An unknown animation, or one without length, gets a single cell at time 0. Otherwise
            // the moments are sevenths of the duration without its end: 1.4 s gives 0, 0.2 and so
            // on up to 1.2.
            for (int i = 0; i < (duration > 0 ? MOMENTS : 1); ++i) {
                float time = duration * float(i) / MOMENTS;
                char label[80];
                std::snprintf(label, sizeof(label), "%s %.2f", name.c_str(), time);
                sheet.Add(figure, name, time, label);
            }
            sheet.NewRow();
        }
    }
    sheet.Save(words[2]);
}
