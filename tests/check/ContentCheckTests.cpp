#include "check/ContentCheck.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

namespace {

using Mistakes = std::vector<std::string>;

Mistakes MistakesIn(const std::map<std::string, std::string>& templates) {
    std::string folder = std::filesystem::temp_directory_path() / ("check_" + std::to_string(getpid()));
    std::filesystem::create_directories(folder + "/ui");
    std::ofstream catalogue(folder + "/catalogue.tsv");
    for (auto& [name, text] : templates) {
        std::ofstream(folder + "/ui/" + name + ".xml") << text;
        catalogue << "template\tui/" << name << "\tui/" << name << ".xml\t\t\n";
    }
    // The English texts: language and its name, nothing else.
    std::filesystem::create_directories(folder + "/texts");
    for (std::string name : {"i18n", "English"}) {
        using namespace std::string_literals;
        std::ofstream(folder + "/texts/" + name, std::ios::binary) << "QLTA\1\0\0\0\0\7\x8\0EnglishEnglish"s;
        catalogue << "text\tCorvaneI18n/" << name << "\ttexts/" << name << "\t\t\n";
    }
    catalogue.close();
    auto mistakes = ContentCheck(folder, folder).Run();
    std::filesystem::remove_all(folder);
    for (auto& mistake : mistakes) mistake.erase(0, folder.size() + 1);
    return mistakes;
}

TEST(ContentCheck, MistakesAreToldWhereTheyStandAndOnce) {
    EXPECT_EQ(MistakesIn({{"A", "<Image>\n<Image name='x'/>\n</Image>"}}), Mistakes{});
    EXPECT_EQ(MistakesIn({{"A", "<Node>\n<Image picture=\"ui/cart\"/>\n</Node>"}, {"B", "<Node>\n\n<Use template='ui/A'/></Node>"}}),
              Mistakes{"ui/A.xml:2: There is no picture ui/cart"});
    EXPECT_EQ(MistakesIn({{"A", "<Node>\n<Imagee/>\n</Node>"}, {"B", "<Node>\n\n<Use template='ui/A'/></Node>"}}).size(), 1u);
    EXPECT_EQ(MistakesIn({{"A", "<Node>\n<Use template='ui/None'/>\n</Node>"}}), Mistakes{"ui/A.xml:2: there is no template ui/None"});
    EXPECT_EQ(MistakesIn({{"A", "<Node>\n<Text>\n<Localization key=\"Main_shop\"/></Text><Text><Localization key=\"English\"/></Text>\n</Node>"}}),
              Mistakes{"ui/A.xml:3: There is no text Main_shop"});
    EXPECT_EQ(MistakesIn({{"A", "<Node>\n<Image name=\"okBtn\" scale=\"0.5\"><ButtonPro/></Image>\n</Node>"}}),
              Mistakes{"ui/A.xml:2: A pressed button springs back to scale 1: a size, not a scale, for okBtn"});
}

}  // namespace
