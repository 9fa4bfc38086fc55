/*
 * Keeps what is known of each picture asked for, and cuts its pixels out of atlas pages. Know
 * makes an entry from the catalogue row on the first request, and Find, Missing and Read all go
 * through it. Entries stay for good, for pictures hold pointers to their infos; pixels are held
 * weakly, and live as long as a caller keeps them.
 */
#include "engine/assets/Pictures.h"

#include <charconv>
#include <cmath>

#include "engine/assets/Catalogue.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"

// Places and measures as the content builder writes them: see docs/content.md.
static constexpr float LARGEST = 8192;
static bool ReadNumbers(std::string_view text, PictureInfo& info) {
    for (float* number : {&info.onPage.x, &info.onPage.y, &info.onPage.w, &info.onPage.h, &info.size.x, &info.size.y, &info.rim.x,
                          &info.rim.y, &info.border.x, &info.border.y, &info.border.z, &info.border.w, &info.pivot.x, &info.pivot.y}) {
        auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), *number);
        // Written this way round it refuses NaN too, for which the comparison fails.
        if (error != std::errc() || !(std::abs(*number) <= LARGEST)) return false;
        // Skips the one character after the number; whatever is left after the fourteenth makes
        // the row damaged.
        text.remove_prefix(std::min(size_t(end - text.data()) + 1, text.size()));
    }
    const Rect& at = info.onPage;
    const Vec4& border = info.border;
    float least = std::min({at.x, at.y, at.w, at.h, info.rim.x, info.rim.y, border.x, border.y, border.z, border.w});
    // The kept part must lie inside the whole picture: a rim of 10 and a width of 50 fit a size of
    // 64, a width of 60 doesn't.
    bool fits =
        info.rim.x + at.w <= info.size.x && info.rim.y + at.h <= info.size.y && border.x + border.z <= at.w && border.y + border.w <= at.h;
    return text.empty() && least >= 0 && info.size.x >= 1 && info.size.y >= 1 && fits;
}

Pictures::Pictures() {
    Session::Get<Catalogue>();
    Session::Current().Each(Phase::Free, {this, [this] {
        pageFile_.clear();
        page_ = {};
    }});
}

Pictures::Known& Pictures::Know(std::string_view address) {
    if (auto found = known_.find(address); found != known_.end()) return *found->second;
    Known& known = *known_.emplace(address, std::make_unique<Known>()).first->second;
    known.info.address = address;
    const Asset* asset = Session::Get<Catalogue>().Find("picture", address);
    if (!asset) return known;
    // Filled in as a copy, so damaged numbers leave no half-read info: the picture then exists,
    // but has no page.
    PictureInfo info = known.info;
    info.page = asset->file;
    if (ReadNumbers(asset->numbers, info)) known.info = info;
    else Log::Error("The catalogue has damaged numbers for the picture " + info.address);
    known.exists = true;
    return known;
}

const PictureInfo* Pictures::Find(std::string_view address) {
    Known& known = Know(address);
    return known.exists ? &known.info : nullptr;
}

const PictureInfo* Pictures::Missing(std::string_view address) {
    Known& known = Know(address);
    if (!known.exists && !known.reported) Log::Error("There is no picture " + known.info.address);
    known.reported = true;
    return &known.info;
}

void Pictures::ReportDamaged(const std::string& page, const std::string& reason) {
    if (damaged_.insert(page).second) Log::Error("Pictures of " + page + " can't be shown: " + reason);
}

Pixels Pictures::CutOut(const PictureInfo& info, const Pixels& page) {
    Pixels whole(int(info.size.x), int(info.size.y));
    Pixels part = page.Part(int(info.onPage.x), int(info.onPage.y), int(info.onPage.w), int(info.onPage.h));
    // The rim counts from the bottom, rows from the top: height 100, rim 10 and part 60 put it at
    // row 30.
    whole.Put(part, int(info.rim.x), whole.height - int(info.rim.y) - part.height);
    return whole;
}

std::shared_ptr<const Pixels> Pictures::Read(const PictureInfo& info) {
    Known& known = Know(info.address);
    if (auto pixels = known.pixels.lock()) return pixels;
    if (pageFile_ != info.page) {
        // Noted before reading, so a page that fails isn't read again for its next picture while
        // it is still the last one.
        pageFile_ = info.page;
        page_ = {};
        try {
            if (!pageFile_.empty()) page_ = Pixels::FromPage(ReadFile(Session::Get<Catalogue>().PathOf(info.page)));
        } catch (const std::exception& error) {
            ReportDamaged(info.page, error.what());
        }
    }
    auto pixels = std::make_shared<const Pixels>(CutOut(info, page_));
    known.pixels = pixels;
    return pixels;
}
