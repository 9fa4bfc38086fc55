/*
 * Finds the font file that has a letter, and the height of a line in a font. Fonts reads fonts.xml
 * into a table of Font objects; their files are opened when FileFor first comes to them. Trouble
 * with the table or a file is logged and not thrown, and Find gives a Font even for an unknown
 * name.
 */
#include "engine/text/Fonts.h"

#include <fmt/format.h>
#include <hb-ot.h>

#include <algorithm>
#include <fstream>
#include <pugixml.hpp>

#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "engine/text/FontFile.h"

// ---- one font ----

const FontFile* Font::Source::Open() {
    // broken keeps a bad file from being opened, and logged, for each letter again.
    if (!file && !broken) {
        try {
            file = std::make_shared<FontFile>(path, face, bolder);
        } catch (const std::exception& error) {
            broken = true;
            Log::Error(fmt::format("Font {}: {}", path, error.what()));
        }
    }
    return file.get();
}

const FontFile* Font::FileFor(char32_t letter) {
    const FontFile* first = nullptr;
    for (Source& source : files_) {
        const FontFile* file = source.Open();
        if (!file) continue;
        if (file->Has(letter)) return file;
        if (!first) first = file;
    }
    // Ends because a font can name as its rest only one that was read before it. The result is
    // null when no file in the whole chain opens.
    const FontFile* further = rest_ ? rest_->FileFor(letter) : nullptr;
    return further ? further : first;
}

Font& Font::Measured() {
    // The two add up to the height of the line, which is above zero once it has been measured.
    if (above_ + below_ > 0) return *this;
    float height = 1.36f, capitals = 0.71f;
    if (const FontFile* file = FileFor('H')) {
        hb_font_t* measures = file->Measures();
        hb_font_extents_t line{};
        hb_position_t top = 0;
        hb_font_get_h_extents(measures, &line);
        // The descender is negative, so subtracting it adds: 950, -250 and no gap, at 1000 units,
        // give 1.2.
        float noted = static_cast<float>(line.ascender - line.descender + line.line_gap) / file->UnitsPerEm();
        if (noted > 0.5f && noted < 3) height = noted;
        if (hb_ot_metrics_get_position(measures, HB_OT_METRICS_TAG_CAP_HEIGHT, &top) && top > 0)
            capitals = std::min(static_cast<float>(top) / file->UnitsPerEm(), height);
    }
    // Puts capitals in the middle of the line. With 1.36 and 0.71, above_ is 1.035 and below_
    // 0.325, and 1.035 - 0.71 leaves 0.325 over the capitals too. As capitals are at most the
    // height, below_ can't be negative.
    above_ = (height + capitals) / 2;
    below_ = (height - capitals) / 2;
    return *this;
}

// ---- the table ----

Fonts::Fonts() {
    // A test without content of its own runs in the project's folder.
    const std::string& content = Session::Current().Options().contentFolder;
    std::string path = (content.empty() ? "content" : content) + "/fonts.xml";
    std::ifstream file(path, std::ios::binary);
    if (!file) Log::Error(path + ": there is no table of fonts");
    else Read(std::string(std::istreambuf_iterator<char>(file), {}), path);
}

void Fonts::Read(std::string_view xml, const std::string& file) {
    auto complain = [&](ptrdiff_t offset, std::string_view what) {
        auto end = xml.begin() + std::clamp<ptrdiff_t>(offset, 0, xml.size());
        Log::Error(fmt::format("{}:{}: {}", file, std::count(xml.begin(), end, '\n') + 1, what));
    };
    pugi::xml_document document;
    auto result = document.load_buffer(xml.data(), xml.size());
    // Reading goes on, since pugixml keeps what it parsed before the error.
    if (!result) complain(result.offset, result.description());

    // A font may name those above it.
    pugi::xml_node table = document.child("fonts");
    // Put before each path as it stands, so it has to end with a slash.
    std::string folder = table.attribute("folder").value();
    for (pugi::xml_node element : table.children("font")) {
        auto named = [&](const char* attribute) -> Font* {
            std::string name = element.attribute(attribute).value();
            auto* found = fonts_.Get(name);
            if (!found && !name.empty()) complain(element.offset_debug(), "there is no font " + name + " above");
            return found ? found->get() : nullptr;
        };
        auto font = std::make_shared<Font>();
        for (pugi::xml_node file : element.children("file"))
            font->files_.push_back(
                {folder + file.attribute("path").value(), file.attribute("face").as_uint(), file.attribute("bolder").as_float()});
        font->rest_ = named("rest");
        font->bold_ = named("bold");
        std::string name = element.attribute("name").value();
        // Such a font is left out of the table. One without files passes if it has a rest to draw
        // from.
        if (name.empty() || (font->files_.empty() && !font->rest_)) complain(element.offset_debug(), "a font needs a name and files");
        else fonts_[name] = font;
    }
}

Font& Fonts::Find(const std::string& name) {
    if (auto* font = fonts_.Get(name)) return **font;
    Log::Error("There is no font " + name);
    auto* regular = fonts_.Get("regular");
    // Kept under the unknown name, so the error is logged once. The name then shares the regular
    // font itself, or a Font without files, which gets the default measures.
    return *(fonts_[name] = regular ? *regular : std::make_shared<Font>());
}
