/*
 * Makes the picture files, the session and the nodes that the drawing tests share. Page and Rows
 * describe the same three pictures, one as pixels and one as catalogue lines, so they must change
 * together. A test adds nodes, draws a frame with At and looks at more points of that same frame
 * with InFrame.
 */
#include "DrawTest.h"

#include <fmt/format.h>
#include <zstd.h>

#include <cstring>

// Red is the lowest byte, so memcpy on a little-endian machine lays down red, green, blue,
// opacity.
static constexpr uint32_t RED = 0xFF0000FF, GREEN = 0xFF00FF00, BLUE = 0xFFFF0000, WHITE = 0xFFFFFFFF, YELLOW = 0xFF00FFFF,
                          BLACK = 0xFF000000;

std::string DrawTest::Page() {
    Pixels page(32, 32);
    auto paint = [&](int left, int top, int width, int height, uint32_t color) {
        for (int y = top; y < top + height; ++y)
            for (int x = left; x < left + width; ++x) std::memcpy(page.At(x, y), &color, 4);
    };
    paint(0, 0, 8, 8, RED);
    paint(8, 0, 8, 8, GREEN);
    paint(0, 8, 8, 8, BLUE);
    paint(8, 8, 8, 8, WHITE);
    paint(16, 0, 16, 16, YELLOW);
    paint(20, 4, 8, 8, BLACK);
    paint(2, 18, 4, 4, RED);
    // 12 bytes of head, then room for the worst case; the resize below cuts it to the packed size.
    std::string file(12 + ZSTD_compressBound(page.bytes.size()), '\0');
    std::memcpy(file.data(), "PAGE", 4);
    std::memcpy(file.data() + 4, &page.width, 4);
    std::memcpy(file.data() + 8, &page.height, 4);
    std::unique_ptr<ZSTD_CCtx, decltype(&ZSTD_freeCCtx)> packing(ZSTD_createCCtx(), &ZSTD_freeCCtx);
    // Lets unpacking notice changed content, which the tests with damaged pages rely on.
    ZSTD_CCtx_setParameter(packing.get(), ZSTD_c_checksumFlag, 1);
    file.resize(12 + ZSTD_compress2(packing.get(), file.data() + 12, file.size() - 12, page.bytes.data(), page.bytes.size()));
    return file;
}

std::string DrawTest::Rows() {
    // The first four numbers are the place on the page and must match what Page paints there.
    return "picture\ttest/corners\ttest.page\t\t0 0 16 16 16 16 0 0 0 0 0 0 0.5 0.5\n"
           "picture\ttest/dot\ttest.page\t\t2 18 4 4 20 10 8 2 0 0 0 0 0.5 0\n"
           "picture\ttest/ring\ttest.page\t\t16 0 16 16 16 16 0 0 4 4 4 4 0.5 0.5\n";
}

DrawTest::DrawTest() {
    // Both files have to exist before the session starts on their folder.
    folder_.Write("test.page", Page());
    folder_.Write("catalogue.tsv", Rows());
    session_ = std::make_unique<Session>(SessionOptions{.contentFolder = folder_.path, .testClock = true});
    top = &Session::Get<Scene>().On(Layer::top);
}

DrawTest::~DrawTest() { session_ = nullptr; }

Node* DrawTest::Add(Rect at, Node* parent) {
    Node* node = (parent ? parent : top)->AddChild();
    node->SetSize(at.Size());
    // A rect is given by its lower left corner, a node by its middle: {100, 200, 160, 160} sits at
    // (180, 280).
    node->SetPosition(at.Center());
    return node;
}

std::string DrawTest::At(float x, float y) {
    Frame();
    return InFrame(x, y);
}

std::string DrawTest::InFrame(float x, float y) const {
    // The canvas counts y from below, the frame its rows from above.
    const uint8_t* pixel = frame_.At(int(x), frame_.height - 1 - int(y));
    return fmt::format("{:02X}{:02X}{:02X}", pixel[2], pixel[1], pixel[0]);
}
