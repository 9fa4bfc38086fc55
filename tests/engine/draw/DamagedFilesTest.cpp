/*
 * Starts whole sessions on randomly damaged or missing picture files and counts the errors they
 * log. Run puts a catalogue and a page in place, shows three pictures and waits until the drawing
 * settles. The random seeds are fixed, so a failing round, named by its number, can be repeated.
 */
#include <fstream>

#include "DrawTest.h"
#include "engine/draw/Image.h"
#include "engine/draw/PictureTextures.h"
#include "helpers/Damaged.h"

namespace {

class DamagedFilesTest : public DrawTest {
protected:
    // A new run on these files, which shows all there is.
    void Run(const std::string& catalogue, const std::string& page) {
        // Ended first, since make_unique would otherwise build the new session while the old one
        // still lives.
        session_ = nullptr;
        for (auto& [name, bytes] : {std::pair{"catalogue.tsv", &catalogue}, {"test.page", &page}}) {
            std::filesystem::remove(folder_ / name);  // much quicker than overwriting
            std::ofstream(folder_ / name) << *bytes;
        }
        session_ = std::make_unique<Session>(SessionOptions{.contentFolder = folder_.path, .testClock = true});
        // The old node went with its session, so `top` has to be fetched again before Add uses it.
        top = &Session::Get<Scene>().On(Layer::top);
        for (const char* address : {"test/corners", "test/dot", "test/ring"}) {
            Image* image = Add({100, 100, 50, 50})->Add<Image>();
            image->picture = Picture::Find(address);
            image->touchAlpha = 0.5f;
            image->TakesTouchAt({110, 110});
        }
        DrawList list;
        // Builds, waits for the textures and builds again until two lists in a row are equal, as
        // loading may change what is drawn.
        do list.Build(Session::Get<Scene>().Root());
        while (Session::Get<PictureTextures>().WaitUntilLoaded(), !(std::exchange(built_, list) == list));
    }
    DrawList built_;
};

TEST_F(DamagedFilesTest, DamagedPagesAreOneLineEach) {
    std::mt19937 random(7);
    auto corners = Picture::Find("test/corners").Read()->bytes;
    for (int i = 0; i < 1000; ++i) {
        LoggedErrors errors;
        Run(Rows(), Damaged(Page(), random));
        // A few changes hit what doesn't count.
        bool whole = Picture::Find("test/corners").Read()->bytes == corners;
        // Three pictures share the page, yet its damage is reported once, and not at all if the
        // pixels came through unchanged.
        EXPECT_EQ(errors.lines.size(), whole ? 0u : 1u) << i;
    }
}

TEST_F(DamagedFilesTest, DamagedCataloguesAreSurvived) {
    std::mt19937 random(8);
    for (int i = 0; i < 1000; ++i) {
        LoggedErrors errors;
        Run(Damaged(Rows(), random), Page());
        EXPECT_LE(errors.lines.size(), 4u) << i;
    }
}

TEST_F(DamagedFilesTest, MissingFilesAreOneLineEach) {
    // The session already runs, but nothing has asked for the page yet. Two frames then need it,
    // and still one line is logged.
    std::filesystem::remove(folder_ / "test.page");
    LoggedErrors errors;
    Image* image = Add({100, 100, 50, 50})->Add<Image>();
    image->picture = Picture::Find("test/ring");
    EXPECT_EQ(At(120, 120), "000000");
    image->Redraw();
    EXPECT_EQ(At(120, 120), "000000");
    ASSERT_EQ(errors.lines.size(), 1u);
    EXPECT_NE(errors.lines[0].find("test.page"), std::string::npos);
}

}  // namespace
