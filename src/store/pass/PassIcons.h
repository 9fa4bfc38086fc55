#pragma once
#include "engine/draw/Image.h"

namespace store {

class IGetSprite : public Component {
public:
    virtual Picture GetSprite(const std::string& name) const = 0;  // none for a name that it doesn't know
};

// The pictures of the pass's rewards, by the names that its table has for them: content/pass/Icons.xml.
class PassIcons : public IGetSprite {
public:
    struct Icon {
        std::string key;
        Picture picture;
        FIELDS(Icon, key, picture)
    };
    Picture GetSprite(const std::string& name) const override;
    static void Show(Image& image, const Picture& picture);  // nothing, without one

private:
    std::vector<Icon> iconSprites;
    FIELDS(PassIcons, iconSprites)
};

}  // namespace store
