#include "check/ContentCheck.h"

#include <gtest/gtest.h>

#include "helpers/TestFolder.h"

namespace {

using Mistakes = std::vector<std::string>;

Mistakes MistakesIn(const std::map<std::string, std::string>& templates) {
    TestFolder folder;
    std::string catalogue;
    for (auto& [name, text] : templates) {
        folder.Write("ui/" + name + ".xml", text);
        catalogue += "template\tui/" + name + "\tui/" + name + ".xml\t\t\n";
    }
    // The English texts: language and its name, nothing else.
    for (std::string name : {"i18n", "English"}) {
        using namespace std::string_literals;
        folder.Write("texts/" + name, "QLTA\1\0\0\0\0\7\x8\0EnglishEnglish"s);
        catalogue += "text\tCorvaneI18n/" + name + "\ttexts/" + name + "\t\t\n";
    }
    folder.Write("catalogue.tsv", catalogue);
    auto mistakes = ContentCheck(folder.path, folder.path).Run();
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

}  // namespace
