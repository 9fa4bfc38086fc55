#include <gtest/gtest.h>

#include "engine/base/Session.h"
#include "helpers/TestFolder.h"
#include "platform/accounts/TokenStore.h"

// It writes to the keyring that it finds, so it runs only with one of its own, as ./check starts it.
TEST(Keyring, KeepsATokenForEachSaveUntilItIsDeleted) {
    if (!std::getenv("TEST_KEYRING")) GTEST_SKIP() << "It needs tools/with_keyring build/check/platform_tests";
    TestFolder folder{{"mine.login", R"({"uid":"ann","token":"plain"})"}};
    auto inARunOn = [&](const char* save, auto deed) {
        Session session({.saveFile = folder / save, .silent = true});
        return deed();
    };
    auto read = [] { return TokenStore::Read("ann"); };
    EXPECT_EQ(inARunOn("mine", read), "plain");
    EXPECT_EQ(inARunOn("mine", read), "plain");
    inARunOn("mine", [] { TokenStore::Write("ann", "fresh"); });
    EXPECT_EQ(inARunOn("mine", read), "fresh");
    EXPECT_EQ(inARunOn("other", read), "");
    inARunOn("mine", &TokenStore::Delete);
    EXPECT_EQ(inARunOn("mine", read), "");
}
