/*
 * Draws a crowded screen through the real renderer and compares a frame in which the icons move
 * with one in which nothing does. FullScreen writes its own small content folder, opens a session
 * on it and fills the centre layer, so no built content is needed. The benchmarks then step the
 * current session and draw, in that order, as long as the FullScreen object lives.
 */
#include <benchmark/benchmark.h>
#include <epoxy/gl.h>
#include <zstd.h>

#include <cstring>
#include <filesystem>
#include <fstream>

#include "engine/base/Session.h"
#include "engine/draw/Image.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/Scene.h"

namespace {

// The fullest screen: 2,000 pictures of 64 units over two layers that fill it.
class FullScreen {
public:
    FullScreen() : folder_(std::filesystem::temp_directory_path() / "drawing-bench") {
        std::filesystem::create_directories(folder_);
        WritePage("wall.page", 1080, 1920, 255);
        WritePage("icons.page", 1024, 1024, 200);
        // The temporary stream closes at the end of this statement, so the catalogue is completely
        // on disk before the session gets the folder.
        std::ofstream(folder_ / "catalogue.tsv") << "picture\ticon\ticons.page\t\t100 100 192 192 192 192 0 0 0 0 0 0 0.5 0.5\n"
                                                    "picture\twall\twall.page\t\t0 0 1080 1920 1080 1920 0 0 0 0 0 0 0.5 0.5\n";
        session_ = std::make_unique<Session>(SessionOptions{.contentFolder = folder_.string(), .testClock = true});
        Node& canvas = Session::Get<Scene>().On(Layer::center);
        for (int i = 0; i < 2; ++i) {
            Node* wall = canvas.AddChild();
            wall->Stretch();
            wall->Add<Image>()->picture = Picture::Find("wall");
        }
        for (int i = 0; i < 2000; ++i) {
            Node* icon = canvas.AddChild();
            icon->SetSize({64, 64});
            // There are 50 icons in a row and 40 rows: icon 1999 is in column 49 and row 39, at
            // 1012, 1826. At 20 units apart and 64 wide, neighbours overlap.
            icon->SetPosition({32 + float(i % 50) * 20, 32 + float(i / 50) * 46});
            icon->Add<Image>()->picture = Picture::Find("icon");
            icons_.push_back(icon);
        }
    }
    // The folder goes first; the session is a member and ends only after this body.
    ~FullScreen() { std::filesystem::remove_all(folder_); }

    // Odd frames move the icons one unit right and even frames move them back, from 32 to 33 to
    // 32, so they change every time without drifting away.
    void Move(int frame) {
        for (Node* icon : icons_) icon->SetAnchoredPosition(icon->AnchoredPosition() + Vec2{frame % 2 ? 1.0f : -1.0f, 0});
    }

private:
    void WritePage(const char* name, int width, int height, int opacity) {
        Pixels page(width, height);
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x) {
                // The three colours stay below the opacity, which makes the pixels valid as
                // premultiplied colour: at x = 512 of 1024 with opacity 200, the first value is
                // 100.
                uint8_t pixel[] = {uint8_t(x * opacity / width), uint8_t(y * opacity / height), uint8_t((x ^ y) % opacity),
                                   uint8_t(opacity)};
                std::memcpy(page.At(x, y), pixel, 4);
            }
        // A page is the four letters, width and height in four bytes each, and from byte 12 the
        // compressed pixels. The buffer starts at the largest size the compression can need and is
        // then cut to the size it returned.
        std::string file(12 + ZSTD_compressBound(page.bytes.size()), '\0');
        std::memcpy(file.data(), "PAGE", 4);
        std::memcpy(file.data() + 4, &width, 4);
        std::memcpy(file.data() + 8, &height, 4);
        file.resize(12 + ZSTD_compress(file.data() + 12, file.size() - 12, page.bytes.data(), page.bytes.size(), 1));
        std::ofstream(folder_ / name) << file;
    }

    std::filesystem::path folder_;
    std::unique_ptr<Session> session_;
    std::vector<Node*> icons_;
};

// Everything moves, so everything is drawn.
void DrawnFrame(benchmark::State& state) {
    FullScreen screen;
    auto& renderer = Session::Get<Renderer>();
    // Work that only a first picture causes stays out of the timing.
    renderer.Picture();
    int frame = 0;
    for (auto _ : state) {
        screen.Move(++frame);
        Session::Current().Step();
        renderer.Draw(1080, 1920);
        // Waits until the graphics commands have been carried out; without it, mostly their
        // submission would be timed.
        glFinish();
    }
}
BENCHMARK(DrawnFrame)->Unit(benchmark::kMillisecond)->UseRealTime();

// What a screen costs on which nothing changes.
void IdleFrame(benchmark::State& state) {
    FullScreen screen;
    auto& renderer = Session::Get<Renderer>();
    renderer.Picture();
    // Draws the new screen once at the measured size, so the draws in the loop follow one with the
    // same content.
    renderer.Draw(1080, 1920);
    for (auto _ : state) {
        Session::Current().Step();
        benchmark::DoNotOptimize(renderer.Draw(1080, 1920));
    }
}
BENCHMARK(IdleFrame)->Unit(benchmark::kMillisecond);

}  // namespace
