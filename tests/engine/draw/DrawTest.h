#pragma once
#include <gtest/gtest.h>

#include <functional>
#include <string>

#include "engine/assets/Pixels.h"
#include "engine/base/Session.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/Scene.h"
#include "helpers/LoggedErrors.h"
#include "helpers/TestFolder.h"

// A session with a few pictures of its own, and a look at single pixels of what it draws.
class DrawTest : public testing::Test {
protected:
    DrawTest();
    ~DrawTest() override;

    // One page of 32 x 32 pixels:
    //   test/corners  16 x 16, red and green above blue and white
    //   test/ring     16 x 16 with a border of 4 around: yellow, the middle black
    //   test/dot      a whole of 20 x 10, of which only 4 x 4 red pixels at (8, 2) aren't transparent
    static std::string Page();
    static std::string Rows();

    Node* Add(Rect at, Node* parent = nullptr);  // below `top`, by its place on the canvas
    // The canvas point's colour in a fresh frame, as "RRGGBB".
    std::string At(float x, float y);
    void Frame() { frame_ = Session::Get<Renderer>().Picture(); }
    std::string InFrame(float x, float y) const;

    TestFolder folder_;
    std::unique_ptr<Session> session_;
    Node* top = nullptr;
    Pixels frame_;
};
