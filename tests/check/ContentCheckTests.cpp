/*
 * Runs the content check over small folders built for each case and compares the mistakes it
 * reports, given as file, line and message. MistakesIn writes the templates and tables, lists them
 * in a catalogue, runs the check there and cuts the folder off each result. The tests then pin
 * down where a mistake is told and that it is told once.
 */
#include "check/ContentCheck.h"

#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "framework/assets/ContentRules.h"
#include "helpers/TestFolder.h"

namespace {

using Mistakes = std::vector<std::string>;

Mistakes MistakesIn(const std::map<std::string, std::string>& templates, const std::map<std::string, std::string>& tables = {}) {
    TestFolder folder;
    std::string catalogue;
    auto add = [&](const std::string& kind, const std::string& address, const std::string& file, const std::string& text) {
        folder.Write(file, text);
        // Five columns parted by tabs; the last two stay empty here.
        catalogue += kind + "\t" + address + "\t" + file + "\t\t\n";
    };
    for (auto& [name, text] : templates) add("template", "ui/" + name, "ui/" + name + ".xml", text);
    for (auto& [name, text] : tables) add("table", "test/" + name, "test/" + name + ".json", text);
    // The English texts: language and its name, nothing else.
    for (std::string name : {"i18n", "English"}) {
        using namespace std::string_literals;
        // The s suffix keeps the whole text: as a plain C string it would end at its first zero
        // byte.
        folder.Write("texts/" + name, "QLTA\1\0\0\0\0\7\x8\0EnglishEnglish"s);
        catalogue += "text\tCorvaneI18n/" + name + "\ttexts/" + name + "\t\t\n";
    }
    folder.Write("catalogue.tsv", catalogue);
    auto mistakes = ContentCheck(folder.path, folder.path).Run();
    // The extra 1 takes the separator too, so that "<folder>/ui/A.xml:2: ..." begins with
    // "ui/A.xml:2".
    for (auto& mistake : mistakes) mistake.erase(0, folder.path.string().size() + 1);
    return mistakes;
}

TEST(ContentCheck, MistakesAreToldWhereTheyStandAndOnce) {
    EXPECT_EQ(MistakesIn({{"A", "<Image>\n<Image name='x'/>\n</Image>"}}), Mistakes{});
    EXPECT_EQ(MistakesIn({{"A", "<Node>\n<Image picture=\"ui/cart\"/>\n</Node>"}, {"B", "<Node>\n\n<Use template='ui/A'/></Node>"}}),
              Mistakes{"ui/A.xml:2: There is no picture ui/cart"});
    EXPECT_EQ(MistakesIn({{"A", "<Node>\n<Imagee/>\n</Node>"}, {"B", "<Node>\n\n<Use template='ui/A'/></Node>"}}).size(), 1u);
    EXPECT_EQ(MistakesIn({{"A", "<Node>\n<Use template='ui/None'/>\n</Node>"}}), Mistakes{"ui/A.xml:2: there is no template ui/None"});
    EXPECT_EQ(MistakesIn(
                  {{"A", "<Node>\n<Text>\n<Localization key=\"Main_shop\"/></Text><Text><Localization key=\"English\"/></Text>\n</Node>"}}),
              Mistakes{"ui/A.xml:3: There is no text Main_shop"});
    EXPECT_EQ(MistakesIn({{"A", "<Node>\n<Image name=\"okBtn\" scale=\"0.5\"><ButtonPro/></Image>\n</Node>"}}),
              Mistakes{"ui/A.xml:2: A pressed button springs back to scale 1: a size, not a scale, for okBtn"});
}

// A rule reports by logging; its text names no table.
void MissesTheCook(const std::string&) { Log::Error("There is no figure: people/remy"); }
CONTENT_RULE("test/Rooms", &MissesTheCook)

TEST(ContentCheck, ARuleThatLooksAtSeveralTablesTellsWhichIsWrong) {
    EXPECT_EQ(MistakesIn({}, {{"Guests", "[\n{\"figure\": \"people/remy\"}\n]"}, {"Rooms", "[]"}}),
              Mistakes{"test/Guests.json:2: There is no figure: people/remy"});
}

}  // namespace
