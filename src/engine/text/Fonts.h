#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/base/Ref.h"

class FontFile;

// A font as texts name it: a list of files, and another font behind them. A letter comes from the first file that has
// it; a file is opened when a letter gets that far.
class Font {
public:
    // The first file that works when none has the letter; nullptr when none works.
    const FontFile* FileFor(char32_t letter);
    // How far a line reaches above and below its baseline, in sizes of the text. Capitals stand in its middle.
    float Above() { return Measured().above_; }
    float Below() { return Measured().below_; }
    // What <b> turns it into.
    Font& Bold() { return bold_ ? *bold_ : *this; }

private:
    friend class Fonts;
    struct Source {
        std::string path;
        unsigned face = 0;
        float bolder = 0;
        std::shared_ptr<FontFile> file;
        bool broken = false;

        const FontFile* Open();
    };
    Font& Measured();

    std::vector<Source> files_;
    Font* rest_ = nullptr;
    Font* bold_ = nullptr;
    float above_ = 0, below_ = 0;
};

// The fonts of content/fonts.xml by name.
class Fonts : public Object {
public:
    Fonts();
    // Adds the fonts of a table. What is wrong in it is logged and left out.
    void Read(std::string_view xml, const std::string& file);

    // An unknown name gives the regular font, and a line in the log.
    Font& Find(const std::string& name);

    // Decides which of its national forms a Chinese character takes: "ja", "ko", "zh-Hans", "zh-Hant". Texts follow at
    // their next change.
    void SetLanguage(std::string code) { language_ = std::move(code); }
    const std::string& Language() const { return language_; }

private:
    OrderedMap<std::string, std::shared_ptr<Font>> fonts_;
    std::string language_ = "en";
};
