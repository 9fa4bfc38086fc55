/*
 * Hands a picture's lookups and reads on to Pictures, which owns the infos that pictures point to.
 */
#include "engine/assets/Picture.h"

#include "engine/assets/Pictures.h"
#include "engine/base/Session.h"

Picture Picture::Find(std::string_view address) { return Picture(Session::Get<Pictures>().Find(address)); }

std::shared_ptr<const Pixels> Picture::Read() const {
    return info_ ? Session::Get<Pictures>().Read(*info_) : std::make_shared<const Pixels>();
}

bool Picture::FromText(std::string_view address) {
    *this = Find(address);
    if (!info_ && !address.empty()) info_ = Session::Get<Pictures>().Missing(address);
    return true;
}

std::function<Picture()> AssetKind<Picture>::Read(const Asset& asset, const std::string&) {
    // Looked up on the main thread, since Pictures keeps its map without a lock.
    return [address = asset.address] {
        Picture picture = Picture::Find(address);
        Session::Get<Pictures>().expected(picture);
        return picture;
    };
}
