/*
 * Plays comics inside a whole running game by short scripts that wait, tap and expect, and reads
 * the scene directly where a script isn't enough. The games start from the same list of comics
 * seen. A comic is opened either by the chapter's button or by sending MSG_COMIC_PANEL with its
 * key, and taps on the story lead it on until it closes itself.
 */
#include <gtest/gtest.h>

#include "app/Sight.h"
#include "doors/Decode.h"
#include "engine/draw/Image.h"
#include "framework/modules/ModuleManager.h"
#include "helpers/WholeStory.h"

namespace cases {
namespace {

constexpr const char* SEEN = R"("comicShow": ["00", "01"], "chapterOpen": ["00", "01"], "curChapterSpread": "00", "curLvKey": "",)";

TEST(Comic, TheHandsHaveThePlayersSkinAndAReplayOpensNothing) {
    const std::pair<const char*, const char*> HANDS[] = {{"skinColor_001", "icon:palm-up-hand-medium-light@400"},
                                                         {"skinColor_007", "icon:palm-up-hand-medium-dark@400"}};
    for (auto [skin, hand] : HANDS) {
        WholeStory game;
        // In the format string fmt takes a doubled brace as one plain brace, so just the single {}
        // is filled with the skin.
        game.Start({.solved = 5,
                    .list = SEEN,
                    .guides = R"("hotel_enter2": true,)",
                    .more = fmt::format(R"("CloakSaveDataPath": {{"gender": 0, "curSkinDic": {{"skin_color": "{}"}}}},)", skin)});
        game.Play(R"(wait 1
            expect no ComicPanel
            tap chapter_00/comicBtn
            until ComicPanel/shot2 15)");
        auto pictures = Sight::Named("shot2/picture").at(0)->AllInTree<Image>();
        // Exactly one picture must match: a hand in another skin gives 0, and a hand drawn twice
        // gives 2.
        EXPECT_EQ(std::ranges::count_if(pictures, [&](Image* image) { return image->picture.ToText() == hand; }), 1) << hand;
        // Leaving by the back key must bring up neither the unlock panel nor another comic.
        game.Play(R"(key back
            wait 0.5
            expect no HotelUnlockPanel
            expect no ComicPanel
            expect music case_nomal)");
    }
}

TEST(Comic, EveryLaterChapterPlaysItsOwnToTheEnd) {
    WholeStory game;
    game.Start({.solved = 5, .list = SEEN, .guides = R"("hotel_enter2": true,)"});
    for (int chapter = 1; chapter <= 10; ++chapter) {
        // The key has two digits: chapter 3 is sent as "03", chapter 10 as "10".
        ModuleManager::I().Notification(MSG_COMIC_PANEL, fmt::format("{:02}", chapter));
        game.Play("until ComicPanel/shot1");
        // Chapters 3 and 10 have five shots, the others four. The tap on the last shot closes the
        // comic, which is why no panel is expected after the loop.
        for (int shot = 1; shot <= (chapter == 3 || chapter == 10 ? 5 : 4); ++shot)
            game.Play(fmt::format("wait 0.1 \n expect ComicPanel/shot{} \n tap ComicPanel/story", shot));
        game.Play("wait 0.5 \n expect no ComicPanel \n expect errors 0");
    }
}

TEST(Comic, ABalloonsTailPointsToWhoSpeaks) {
    WholeStory game;
    game.Start({.solved = 5, .list = SEEN, .guides = R"("hotel_enter2": true,)"});
    ModuleManager::I().Notification(MSG_COMIC_PANEL, "00");
    game.Play("until ComicPanel/shot1/tail");
    // Just the distance sideways counts, measured from the figure in the first shot.
    auto awayFromHer = [](const char* part) {
        return std::abs(Sight::Find(part).Position().x - Sight::Find("ComicPanel/shot1/Skeleton").Position().x);
    };
    EXPECT_LT(awayFromHer("shot1/tail"), awayFromHer("shot1/balloon"));
}

TEST(Comic, ADialogSpeaksBubbleByBubbleAndTheTriggersHearOfIt) {
    WholeStory game;
    game.Start({.solved = 5, .list = SEEN, .guides = R"("hotel_enter2": true,)"});
    ModuleManager::I().Notification(MSG_COMIC_PANEL, "talk");
    // The first tap on the dialog brings `turned` while `heard` must still be missing, so a
    // trigger told too early fails here. `more` has to be gone once `heard` is there.
    game.Play(R"(until ComicPanel/story
        wait 1
        expect no DialogContent/scrollRect
        tap ComicPanel/story
        wait 3
        expect text scrollRect/lines "The grand tour: one room, one bucket."
        expect DialogContent/more
        expect no heard
        tap DialogContent/scrollRect
        expect turned
        expect no heard
        until heard 3
        expect no DialogContent/more
        shot comic_dialog.png)");
    // The first bubble stays in the list, so the second one's words are at index 1.
    EXPECT_EQ(Sight::TextOf(*Sight::Named("scrollRect/lines").at(1)), "Suds keeps the books clean.");
    game.Play(R"(tap ComicPanel/story
        wait 0.5
        expect no ComicPanel
        expect errors 0)");
}

}  // namespace
}  // namespace cases
