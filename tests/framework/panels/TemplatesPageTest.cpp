#include <gtest/gtest.h>

#include "engine/assets/Catalogue.h"
#include "engine/base/Session.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "helpers/LoggedErrors.h"

// What docs/templates.md shows can be copied out of it.
TEST(TemplatesPage, ItsExamplesWork) {
    Session session({.contentFolder = "build/content", .testClock = true, .silent = true});
    LoggedErrors errors;
    std::string page = ReadFile("docs/templates.md");
    int examples = 0;
    for (size_t from = 0; (from = page.find("```xml\n", from)) != page.npos; ++examples) {
        size_t end = page.find("```", from += 7);
        Session::Get<Templates>().Add("example", "<Node>" + page.substr(from, end - from) + "</Node>");
        Session::Get<Templates>().Get("example").Make(&Session::Get<Scene>().On(Layer::top));
        for (int frame = 0; frame < 100; ++frame) session.Step();
    }
    EXPECT_GE(examples, 2);
    EXPECT_EQ(errors.lines, std::vector<std::string>{});
}
