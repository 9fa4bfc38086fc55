#pragma once
#include <filesystem>
#include <vector>

#include "engine/assets/Pixels.h"
#include "engine/base/Math.h"

// What a script plays, ten pictures a second, side by side on one sheet: each with its time, and a ring where a finger was.
class Film {
public:
    // Of that part of the canvas.
    Film(std::filesystem::path file, double seconds, Rect part);

    // Told after each frame.
    void Frame();
    bool IsOver() const { return pictures_.size() == count_; }
    void Save() const;
    const std::filesystem::path& File() const { return file_; }

private:
    void TakePicture();

    std::filesystem::path file_;
    Rect part_;
    size_t count_;
    int columns_ = 1, width_ = 0, height_ = 0;  // of one picture
    int frames_ = 0;
    std::vector<Vec2> touched_;  // since the last picture
    std::vector<Pixels> pictures_;
};
