#pragma once
#include <map>
#include <memory>
#include <set>
#include <string>

#include "engine/assets/Picture.h"
#include "engine/assets/Pixels.h"
#include "engine/base/Signal.h"

// The pictures that this run has asked for. See Picture.
class Pictures : public Object {
public:
    Pictures();

    const PictureInfo* Find(std::string_view address);
    // Stands in for one that is missing: no size, no pixels.
    const PictureInfo* Missing(std::string_view address);
    std::shared_ptr<const Pixels> Read(const PictureInfo& info);
    // They will be drawn soon. Whoever draws fetches their pixels.
    Signal<Picture> expected;
    // Said once for each file.
    void ReportDamaged(const std::string& page, const std::string& reason);

    // The whole picture, cut out of its page.
    static Pixels CutOut(const PictureInfo& info, const Pixels& page);

private:
    struct Known {
        PictureInfo info;
        bool exists = false;
        bool reported = false;
        std::weak_ptr<const Pixels> pixels;
    };
    Known& Know(std::string_view address);

    std::map<std::string, std::unique_ptr<Known>, std::less<>> known_;
    std::set<std::string> damaged_;
    std::string pageFile_;  // the page read last, kept until the end of the frame: many pictures of one may be wanted
    Pixels page_;
};
