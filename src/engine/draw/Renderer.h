#pragma once
#include <memory>
#include <string>

#include "engine/assets/Pixels.h"
#include "engine/base/Ref.h"
#include "engine/draw/DrawList.h"

// Draws the scene with OpenGL ES 3: into the window whose context is current, or, when there is none, in memory alone.
class Renderer : public Object {
public:
    // Raises std::runtime_error where the machine can't draw.
    Renderer();
    ~Renderer() override;

    // Draws the scene into the window, which is that many pixels large. False when the last frame can stay: nothing
    // looks different, or pictures of the new one are about to arrive.
    // The margin stays black on either side, beyond that width.
    bool Draw(int width, int height, int margin = 0);
    // The next Draw does its work even if nothing changed.
    void Forget() { width_ = height_ = 0; }

    // The screen as it is now, with every picture loaded. The height follows from the canvas.
    Pixels Picture(int width = 1080);
    void SavePicture(const std::string& file, int width = 1080);

private:
    struct Card;
    void Paint(uint32_t frame, int width, int height);

    std::unique_ptr<Card> card_;
    DrawList now_, last_;
    int width_ = 0, height_ = 0;  // of the last frame
    int64_t lookedAt_ = 0;        // the last step at which the scene was walked
    int64_t wholeAt_ = 0;         // the last step at which no picture was missing
};
