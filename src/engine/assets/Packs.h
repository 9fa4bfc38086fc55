#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Action.h"
#include "engine/base/Fields.h"

struct Asset;

// Why a pack didn't arrive.
enum class PackError {
    none,
    networkError,
    accessDenied,
    networkUnrestricted,
    insufficientStorage,
    packLoadingError,
    internalError,
    cancelled,
    appUnavailable,
    packUnavailable,
    storeNotFound,
    appNotOwned,
    unknown
};
ENUM_NAMES(PackError, none, networkError, accessDenied, networkUnrestricted, insufficientStorage, packLoadingError, internalError,
           cancelled, appUnavailable, packUnavailable, storeNotFound, appNotOwned, unknown)

// A pack on its way to the device.
struct PackDelivery {
    float progress = 0;  // from 0 to 1
    bool done = false;
    bool waitsForWifi = false;
    PackError error = PackError::none;
};

// Packs of assets that reach the player after the game itself, through the app store. A desktop has none, so the delivery
// is played: the files lie in the content folder from the start, and `outside` says how long it takes and how it ends.
// What has arrived is kept with the save.
class Packs : public Object {
public:
    Packs();

    std::vector<std::string> Names() const;
    bool IsHere(const std::string& pack) const;
    // Joins a delivery that is under way.
    std::shared_ptr<const PackDelivery> Fetch(const std::string& pack);
    void Remove(const std::string& pack, Action<bool> removed);
    // Asks the player whether deliveries that wait for Wi-Fi may use mobile data.
    void AskForMobileData(Action<bool> answered);

    // How many bytes are still to come before an asset, or all with a label, can be loaded. -1: there is none.
    int64_t MissingBytes(std::string_view addressOrLabel) const;
    // The pack that must arrive before it can be loaded; empty: none.
    std::string MissingFor(const Asset& asset) const;

    struct Outside {
        float seconds = 2;                  // that a delivery takes
        PackError error = PackError::none;  // what it ends with, half way
        bool wifi = true;
        bool allowsMobileData = true;  // the player's answer
    } outside;

private:
    struct Running {
        std::string pack;
        std::shared_ptr<PackDelivery> delivery;
    };
    void Deliver();
    std::vector<std::string> Here() const;
    void SetHere(const std::vector<std::string>& packs);

    std::vector<Running> running_;
    bool mobileData_ = false;
};
