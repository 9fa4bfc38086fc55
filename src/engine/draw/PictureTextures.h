#pragma once
#include <map>
#include <memory>
#include <span>
#include <string>

#include "engine/assets/Picture.h"
#include "engine/base/Ref.h"

class PictureTexture;
class Texture;

// The textures behind pictures. Each is read on a worker thread when something first draws with it, and freed a few
// seconds after it was last seen. A run that never draws reads none.
class PictureTextures : public Object {
public:
    PictureTextures();
    ~PictureTextures() override;

    // The atlas page that holds it. nullptr: the picture is missing.
    std::shared_ptr<Texture> PageOf(Picture picture);
    // The whole picture alone, repeating beyond its edges.
    std::shared_ptr<Texture> OwnTextureOf(Picture picture);

    // Reads the pages of these pictures now, so that they are there when they are first drawn.
    void Preload(std::span<const Picture> pictures);
    // Whether something that was drawn or preloaded isn't there yet.
    bool IsLoading();
    // Whether there was something to wait for: what was drawn before lacks it.
    bool WaitUntilLoaded();
    // At once, what nothing draws with.
    void FreeUnused();

private:
    friend class PictureTexture;
    struct Arrivals;

    std::shared_ptr<Texture> Get(const std::string& name, const PictureInfo& picture, bool whole);
    void Load(PictureTexture& texture);
    void Collect();
    void FreeIdle(int seconds);

    std::map<std::string, std::shared_ptr<PictureTexture>> textures_;
    std::shared_ptr<Arrivals> arrivals_;
    int loading_ = 0;
};
