/*
 * Turns a stretch of play into one PNG sheet of small pictures. The constructor chooses a grid and
 * takes the first picture at once, so the scene and the renderer must be ready by then. Frame
 * gathers finger positions and takes a picture on each sixth call; Save lays out whatever has been
 * taken so far and writes the file.
 */
#include "app/Film.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/base/Session.h"
#include "engine/draw/Png.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/Scene.h"
#include "engine/touch/Input.h"

namespace {

constexpr int SHEET = 1960, GAP = 8, LABEL = 30;  // the sheet's width, which its height keeps to as well
constexpr int FRAMES_EACH = 6;                    // a tenth of a second
constexpr uint8_t WHITE[4] = {255, 255, 255, 255}, ORANGE[4] = {0, 140, 255, 255};

void Dot(Pixels& to, int x, int y, int size, const uint8_t (&color)[4]) {
    for (int row = std::max(y, 0); row < std::min(y + size, to.height); ++row)
        for (int column = std::max(x, 0); column < std::min(x + size, to.width); ++column) std::copy_n(color, 4, to.At(column, row));
}

void Ring(Pixels& to, Vec2 center) {
    constexpr int STEPS = 60, RADIUS = 14, THICK = 4;
    // Sixty dots on a radius of 14 lie about 1.5 pixels apart, less than their thickness, so the
    // ring closes.
    for (int i = 0; i < STEPS; ++i) {
        float angle = float(i) * 2 * std::numbers::pi_v<float> / STEPS;
        Dot(to, int(center.x + RADIUS * std::cos(angle)) - THICK / 2, int(center.y + RADIUS * std::sin(angle)) - THICK / 2, THICK, ORANGE);
    }
}

// Digits of 3 x 5 dots, a row after the other.
void Write(Pixels& to, const std::string& number, int x, int y) {
    constexpr int DOT = 4;
    constexpr const char* DIGITS[] = {"111101101101111", "010110010010111", "111001111100111", "111001111001111", "101101111001001",
                                      "111100111001111", "111100111101111", "111001001001001", "111101111101111", "111101111001111"};
    for (char letter : number) {
        const char* dots = letter == '.' ? "000000000000010" : DIGITS[letter - '0'];
        for (int i = 0; i < 15; ++i)
            if (dots[i] == '1') Dot(to, x + i % 3 * DOT, y + i / 3 * DOT, DOT, WHITE);
        x += 4 * DOT;
    }
}

}  // namespace

Film::Film(std::filesystem::path file, double seconds, Rect part)
    : file_(std::move(file)), part_(part), count_(size_t(std::lround(seconds * 10)) + 1) {
    // Each call also sets the picture's size for the current number of columns, so the last one
    // leaves sizes that fit. For 2 seconds of a 1080 x 1920 part, 21 pictures end in 7 columns of
    // 270 x 480: 3 rows of 518 make 1554.
    auto sheetHeight = [&] {
        width_ = std::clamp((SHEET - GAP) / columns_ - GAP, 1, std::max(int(part_.w), 1));  // never enlarged
        height_ = std::max(int(float(width_) * part_.h / std::max(part_.w, 1.0f)), 1);
        return (int(count_) + columns_ - 1) / columns_ * (height_ + LABEL + GAP);
    };
    while (sheetHeight() > SHEET) ++columns_;
    TakePicture();
}

void Film::Frame() {
    // Gathered on every frame, so that a touch between two pictures still gets its ring.
    for (const Input::Finger& finger : Session::Get<Input>().Fingers()) touched_.push_back(finger.position);
    if (++frames_ % FRAMES_EACH == 0) TakePicture();
}

void Film::TakePicture() {
    Vec2 canvas = Session::Get<Scene>().CanvasSize();
    float scale = float(width_) / std::max(part_.w, 1.0f);
    Pixels screen = Session::Get<Renderer>().Picture(int(std::lround(canvas.x * scale)));
    // The canvas counts y upwards, the picture's rows downwards. That is why the part's corner
    // below is taken at its highest y.
    auto onScreen = [&](Vec2 point) { return Vec2{point.x * scale, (canvas.y - point.y) * scale}; };
    for (Vec2 finger : std::exchange(touched_, {})) Ring(screen, onScreen(finger));
    Vec2 corner = onScreen({part_.x, part_.Max().y});
    pictures_.push_back(screen.Part(int(corner.x), int(corner.y), width_, height_));
}

void Film::Save() const {
    int rows = (int(pictures_.size()) + columns_ - 1) / columns_, cell = height_ + LABEL + GAP;
    Pixels sheet(GAP + columns_ * (width_ + GAP), rows * cell);
    // Makes every pixel opaque, the gaps and the strips behind the labels included.
    for (size_t i = 3; i < sheet.bytes.size(); i += 4) sheet.bytes[i] = 255;
    for (int i = 0; i < int(pictures_.size()); ++i) {
        int x = GAP + i % columns_ * (width_ + GAP), y = i / columns_ * cell;
        Write(sheet, fmt::format("{}.{}", i / 10, i % 10), x, y + GAP / 2);
        sheet.Put(pictures_[size_t(i)], x, y + LABEL);
    }
    SavePng(sheet, file_);
}
