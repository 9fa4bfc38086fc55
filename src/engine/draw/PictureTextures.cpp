/*
 * Keeps one texture for each atlas page or cut-out picture in use and brings its pixels in from
 * disk. Get makes the entry with no more than its size; Wanted starts Load, whose job on a worker
 * reads the page and leaves the result in Arrivals, and Collect hands it to the texture. Collect
 * runs only through IsLoading, so arrivals wait until somebody asks. The job touches neither
 * textures_ nor loading_, which therefore need no lock; Arrivals has one. Once a second a pass
 * lets go of what wasn't drawn lately.
 */
#include "engine/draw/PictureTextures.h"

#include <condition_variable>
#include <cstring>
#include <mutex>

#include "engine/assets/Assets.h"
#include "engine/assets/Pictures.h"
#include "engine/assets/Workers.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "engine/draw/Texture.h"

static constexpr int SECONDS_KEPT = 5;

// A texture whose pixels come from a page file: the whole page, or one picture cut out of it.
class PictureTexture : public Texture {
public:
    PictureTexture(std::string name, const PictureInfo& picture, bool whole, int width, int height)
        : Texture(width, height), name(std::move(name)), picture(picture), whole(whole) {
        // A picture cut out has no neighbours and can repeat; on a page, the next picture would
        // show beyond the edge.
        repeats = whole;
    }

    const std::string name;
    // Held by reference, so the info must outlive the texture; Load copies it for the worker.
    const PictureInfo& picture;
    const bool whole;
    bool loading = false, damaged = false;
    int secondsUnseen = 0;

    void Arrive(Pixels pixels) { SetPixels(std::move(pixels)); }
    void Wanted() override {
        if (!loading && !damaged) Session::Get<PictureTextures>().Load(*this);
    }
    void Copied() override { ForgetPixels(); }

    // Called once a second, so that hidden screens don't keep their pictures.
    void UnloadWhenUnseen() {
        // The count is 1 at the first pass after a drawing and 6 five passes later, when pixels
        // and card copy go. An entry that nothing else holds is erased one pass earlier, by
        // FreeIdle at 5.
        if (std::exchange(wasDrawn, false) || loading) secondsUnseen = 0;
        if (++secondsUnseen <= SECONDS_KEPT) return;
        ForgetPixels();
        LeaveCard();
    }
};

// What the workers have read, until the main thread fetches it.
struct PictureTextures::Arrivals {
    struct One {
        std::string name;
        Pixels pixels;
        std::string error;
    };
    std::mutex lock;
    std::condition_variable news;
    std::vector<One> all;
};

PictureTextures::PictureTextures() : arrivals_(std::make_shared<Arrivals>()) {
    Session::Get<Pictures>().expected.Add({this, [this](Picture picture) { Preload({&picture, 1}); }});
    Session::Get<Assets>().freeUnused.Add({this, &PictureTextures::FreeUnused});
    Session::Current().Each(Phase::Free, {this, [this] {
        if (Session::Get<Clock>().Frames() % 60 != 0) return;
        for (auto& [name, texture] : textures_) texture->UnloadWhenUnseen();
        FreeIdle(SECONDS_KEPT);
    }});
}

PictureTextures::~PictureTextures() = default;

std::shared_ptr<Texture> PictureTextures::PageOf(Picture picture) {
    return picture && !picture->page.empty() ? Get(picture->page, *picture.Info(), false) : nullptr;
}

std::shared_ptr<Texture> PictureTextures::OwnTextureOf(Picture picture) {
    return picture && !picture->page.empty() ? Get(picture->address, *picture.Info(), true) : nullptr;
}

std::shared_ptr<Texture> PictureTextures::Get(const std::string& name, const PictureInfo& picture, bool whole) {
    auto& texture = textures_[name];
    if (texture) return texture;
    // Vertices need the size at once; the rest of the file can wait.
    int size[2] = {int(picture.size.x), int(picture.size.y)};
    std::string error;
    if (!whole) try {
            std::string begin = ReadFile(Session::Get<Catalogue>().PathOf(picture.page), 12);
            if (begin.size() == 12) std::memcpy(size, begin.data() + 4, 8);
        } catch (const std::exception& problem) {
            error = problem.what();
        }
    texture = std::make_shared<PictureTexture>(name, picture, whole, std::max(size[0], 1), std::max(size[1], 1));
    // A page that can't be read is marked at once, so Wanted doesn't load it.
    texture->damaged = !error.empty();
    if (texture->damaged) Session::Get<Pictures>().ReportDamaged(picture.page, error);
    return texture;
}

void PictureTextures::Load(PictureTexture& texture) {
    texture.loading = true;
    texture.secondsUnseen = 0;
    ++loading_;
    // The job has copies of all it needs and a share in the arrivals, so it may outlast this
    // object.
    Session::Get<Workers>().Run([arrivals = arrivals_, name = texture.name, whole = texture.whole, picture = texture.picture,
                                 path = Session::Get<Catalogue>().PathOf(texture.picture.page)] {
        Arrivals::One one{name, {}, ""};
        try {
            one.pixels = Pixels::FromPage(ReadFile(path));
            if (whole) one.pixels = Pictures::CutOut(picture, one.pixels);
        } catch (const std::exception& error) {
            one.error = error.what();
        }
        // Taken only after reading and cutting, so the main thread doesn't wait for the disk.
        std::lock_guard guard(arrivals->lock);
        arrivals->all.push_back(std::move(one));
        arrivals->news.notify_one();
    });
}

void PictureTextures::Collect() {
    std::vector<Arrivals::One> arrived;
    {
        std::lock_guard guard(arrivals_->lock);
        arrived.swap(arrivals_->all);
    }
    for (auto& [name, pixels, error] : arrived) {
        --loading_;
        // The entry is still there, because FreeIdle spares what is loading.
        PictureTexture& texture = *textures_.at(name);
        texture.loading = false;
        // Vertices were built for the size given to the constructor, so pixels of another size
        // count as damage too, reported with an empty error.
        texture.damaged = !error.empty() || pixels.width != texture.Width() || pixels.height != texture.Height();
        if (texture.damaged) Session::Get<Pictures>().ReportDamaged(texture.picture.page, error);
        else texture.Arrive(std::move(pixels));
    }
}

void PictureTextures::Preload(std::span<const Picture> pictures) {
    for (Picture picture : pictures)
        if (auto page = std::static_pointer_cast<PictureTexture>(PageOf(picture)); page && !page->IsHere()) page->Wanted();
}

bool PictureTextures::IsLoading() {
    Collect();
    return loading_ > 0;
}

bool PictureTextures::WaitUntilLoaded() {
    // Asked before Collect, so that pixels which arrived but weren't taken in yet count as well.
    bool waited = loading_ > 0;
    while (IsLoading()) {
        std::unique_lock guard(arrivals_->lock);
        // An arrival between Collect and this lock already meets the condition, so its missed
        // notification does no harm.
        arrivals_->news.wait(guard, [this] { return !arrivals_->all.empty(); });
    }
    return waited;
}

void PictureTextures::FreeUnused() { FreeIdle(0); }

void PictureTextures::FreeIdle(int seconds) {
    std::erase_if(textures_, [&](auto& entry) {
        PictureTexture& texture = *entry.second;
        // A use count of 1 is the map's own. Damaged entries stay, or the next request would read
        // and report them again.
        return entry.second.use_count() == 1 && !texture.loading && !texture.damaged && texture.secondsUnseen >= seconds;
    });
}
