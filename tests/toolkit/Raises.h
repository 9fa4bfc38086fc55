#pragma once
#include <gtest/gtest.h>

#include "toolkit/core/Errors.h"

// The call raises exactly this kind of error, about that argument (if any) and with that message (if given).
template <class Kind, class Call>
void ExpectRaises(Call call, const std::string& argument, const std::string& message = "", const std::string& value = "") {
    try {
        call();
        ADD_FAILURE() << "nothing was raised";
    } catch (const toolkit::Error& error) {
        EXPECT_TRUE(typeid(error) == typeid(Kind)) << typeid(error).name();
        EXPECT_EQ(error.argument, argument);
        if (!message.empty()) EXPECT_EQ(error.message, message);
        if (!value.empty()) EXPECT_EQ(error.value, value);
    }
}
