/*
 * Feeds XML templates to Templates and checks the node trees they make, the components' fields,
 * the references between them and the error texts. A template has to be added before one that uses
 * it, and Make then builds a tree under the top layer. ErrorOf adds its text under the name "bad",
 * which the last test then makes trees from when no error came back.
 */
#include <gtest/gtest.h>

#include "engine/base/Session.h"
#include "engine/scene/LayoutGroup.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "helpers/Damaged.h"

enum class Mood { calm, angry };
ENUM_NAMES(Mood, calm, angry)

struct Lamp : Component {
    int id = 0;
    Color color;
    FIELDS(Lamp, id, color)
};
COMPONENT(Lamp)

struct Step {
    float after = 1;
    Mood mood = Mood::calm;
    Optional<Lamp> lamp;
    // Steps nest, so a record in the XML can hold further records of its own kind to any depth.
    std::vector<Step> then;
    // Lets an element be named after a mood: <angry lamp="left"/> inside a step becomes an entry
    // of its list with the mood angry already set.
    static constexpr std::string_view NAMED_BY = "mood";
    FIELDS(Step, after, mood, lamp, then)
};

struct Play : Component {
    std::vector<Step> step;
    std::vector<Ref<Lamp>> lamps;
    // A Ref that the XML leaves out is filled by the node with the field's name, and it is an
    // error if there is none. An Optional may stay empty.
    Ref<Node> title;
    Optional<Lamp> spare;
    OrderedMap<Mood, std::string> words;
    OrderedMap<int, Ref<Lamp>> cues;
    FIELDS(Play, step, lamps, title, spare, words, cues)
};
COMPONENT(Play)

namespace {

constexpr const char* LAMP = R"(<Node size="40 80"><Lamp id="1" color="#FF0000"/><Node name="foot"/></Node>)";
constexpr const char* STAGE = R"(
<Play name="stage" size="500 300" lamps="left; #7">
  <step after="0.5" mood="angry" lamp="#7">
    <angry lamp="left"/>
    <then after="2"/>
  </step>
  <step/>
  <words key="angry">Grr</words>
  <Node name="title" anchor="top wide" at="0 -20" size="-40 60"/>
  <Use template="lamp" name="left" id="3" at="-100 0"/>
  <Use template="lamp" name="lamp"/>
  <Node name="right" tag="Light" active="false"><Lamp id="7"/></Node>
</Play>)";

class TemplateTest : public testing::Test {
protected:
    Session session{{.testClock = true}};
    Templates& templates = Session::Get<Templates>();
    Node& top = Session::Get<Scene>().On(Layer::top);

    // An empty result means that the template was accepted.
    std::string ErrorOf(const std::string& xml) {
        try {
            templates.Add("bad", xml);
            return "";
        } catch (const TemplateError& error) {
            return error.what();
        }
    }
};

TEST_F(TemplateTest, CanBeAnotherOneWithMoreInIt) {
    templates.Add("lamp", LAMP);
    templates.Add("sign", R"(<Node><Node name="arrow"/></Node>)");
    // The part before the dot names a node inside the used template, here the arrow, and the rest
    // is the attribute to set on it.
    templates.Add("post", R"(<Use template="sign" arrow.at="10 20"/>)");
    EXPECT_EQ(templates.Get("post").Tree().Child(size_t{0})->AnchoredPosition(), (Vec2{10, 20})) << "a node further in can be moved";

    templates.Add("lantern", R"(<Use template="lamp" id="5" size="50 90"><Node name="handle"/></Use>)");
    Node* lantern = templates.Get("lantern").Make(&top);
    // The id written on the Use goes to the Lamp at the root and replaces the 1 from the lamp
    // template.
    EXPECT_EQ(lantern->Get<Lamp>()->id, 5);
    EXPECT_EQ(lantern->Size(), (Vec2{50, 90}));
    EXPECT_TRUE(lantern->Child("foot") && lantern->Child("handle"));
}

TEST_F(TemplateTest, AListThatIsWrittenAgainIsReplaced) {
    templates.Add("lamp", LAMP);
    templates.Add("stage", STAGE);
    templates.Add("dark", R"(<Use template="stage" lamps="spot"><Lamp name="spot" enabled="false"/></Use>)");
    auto& lamps = templates.Get("dark").Make(&top)->Get<Play>()->lamps;
    // The stage lists two lamps; the new list must take their place and not be added to them.
    ASSERT_EQ(lamps.size(), 1u);
    EXPECT_FALSE(lamps[0]->IsEnabled());
}

TEST_F(TemplateTest, MakesTheTreeWithItsRecordsAndReferences) {
    templates.Add("lamp", LAMP);
    templates.Add("stage", STAGE);
    // The second round checks that another tree from the same template refers to its own lamps,
    // not to those of the first.
    for (int copy = 0; copy < 2; ++copy) {
        Node* stage = templates.Get("stage").Make(&top);
        Play* play = stage->Get<Play>();
        ASSERT_EQ(play->step.size(), 2u);
        ASSERT_EQ(play->step[0].then.size(), 2u);
        Lamp *left = stage->Child("left")->Get<Lamp>(), *right = stage->Child("right")->Get<Lamp>();
        EXPECT_EQ(play->step[0].mood, Mood::angry);
        EXPECT_EQ(play->step[0].lamp, right);
        EXPECT_EQ(play->step[0].then[0].lamp, left);
        EXPECT_EQ(play->step[0].then[0].mood, Mood::angry);
        // The stage does have a node named lamp, but an Optional isn't filled by name as a Ref is.
        EXPECT_FALSE(play->step[0].then[1].lamp);
        EXPECT_EQ(play->lamps, (std::vector<Ref<Lamp>>{left, right}));
        EXPECT_EQ(play->title, stage->Child("title"));
        EXPECT_EQ(play->words[Mood::angry], "Grr");
        EXPECT_EQ(left->id, 3);
        EXPECT_EQ(left->color, (Color{1, 0, 0, 1}));
        // The title is as wide as its parent, so the -40 is added to that width: 500 - 40 = 460.
        EXPECT_EQ(stage->Child("title")->Size(), (Vec2{460, 60}));
        EXPECT_EQ(stage->Child("title")->AnchoredPosition(), (Vec2{0, -20}));
        EXPECT_EQ(stage->Child("left")->Size(), (Vec2{40, 80}));
        EXPECT_FALSE(stage->Child("right")->IsActive());
    }
}

TEST_F(TemplateTest, SaysWhatIsWrongAndWhere) {
    // Each text has one fault, and its line is counted from 1. The case with the unknown id
    // includes a title node because a Play without one would be a fault too.
    const std::pair<const char*, const char*> cases[] = {
        {"<Node>\n<Node/>\n<Lamp idd=\"1\"/></Node>", "bad.xml:3: Lamp has no field named idd"},
        {"<Node><Lampe/></Node>", "bad.xml:1: there is no component, and Node no field, named Lampe"},
        {"<Node>\n<Lamp id=\"x\"/></Node>", "bad.xml:2: \"x\" doesn't fit id"},
        {"<Node>\n<Play/></Node>", "bad.xml:2: Play.title: there is no node named title"},
        {"<Node size=\"3\"/>", "bad.xml:1: \"3\" doesn't fit size"},
        {"<Node scale=\"1 2 3\"/>", "bad.xml:1: \"1 2 3\" doesn't fit scale, which takes one number or two"},
        {"<Node><Node name=\"title\"/>\n<Play lamps=\"#4\"/></Node>", "bad.xml:2: lamps: there is no Lamp with the id 4"},
        {"<Node>\n\n<Use template=\"none\"/></Node>", "bad.xml:3: there is no template none"},
        {"<Play><cues key=\"1\">a</cues>\n<cues key=\"1\">b</cues></Play>", "bad.xml:2: the key \"1\" is there twice"},
        {"<Node>\n<Node></Node>", "bad.xml:2: Start-end tags mismatch"},
        {"", "bad.xml:1: No document element found"},
    };
    for (auto& [xml, error] : cases) EXPECT_EQ(ErrorOf(xml), error);
}

TEST_F(TemplateTest, DamagedFilesNeitherCrashNorHang) {
    templates.Add("lamp", LAMP);
    // The fixed seed gives the same numbers in each run, so a failure can be repeated.
    std::mt19937 random(5);
    int whole = 0;
    for (int i = 0; i < 1000; ++i) {
        if (!ErrorOf(Damaged(STAGE, random)).empty()) continue;
        ++whole;
        // Damage that still passes as a template must also survive being made, copied and stepped.
        // The nodes are removed afterwards so that they don't pile up over the rounds.
        templates.Get("bad").Make(&top)->Clone(&top);
        session.Step();
        top.DestroyChildren();
    }
    EXPECT_TRUE(whole > 10 && whole < 990) << whole << ": both kinds are to be seen";
}

}  // namespace
