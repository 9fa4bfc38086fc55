#pragma once
#include <functional>
#include <memory>
#include <optional>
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

// Packs of assets that reach the player after the game itself, through the app store. A desktop has none: the files lie in
// the content folder, and all are here from the start. With `outside` the delivery is played, and what has arrived is kept
// with the save.
class Packs : public Object {
public:
    Packs();

    std::vector<std::string> Names() const;
    bool IsHere(const std::string& pack) const;
    // Joins a delivery that is under way.
    std::shared_ptr<const PackDelivery> Fetch(const std::string& pack);
    void Remove(const std::string& pack, Action<bool> removed);
    // Asks the player whether deliveries that wait for Wi-Fi may use mobile data. Whoever asks meanwhile shares the answer.
    void AskForMobileData(Action<bool> answered);

    // How many bytes are still to come before an asset, or all with a label, can be loaded. -1: there is none.
    int64_t MissingBytes(std::string_view addressOrLabel) const;
    // The pack that must arrive before it can be loaded; empty: none.
    std::string MissingFor(const Asset& asset) const;

    struct Outside {
        float seconds = 2;                  // that a delivery takes
        PackError error = PackError::none;  // what it ends with, half way
        bool wifi = true;
    };
    std::optional<Outside> outside;
    std::function<void(Action<bool> answered)> mobileDataQuestion;  // the phone's own; without one, mobile data is allowed

private:
    struct Running {
        std::string pack;
        std::shared_ptr<PackDelivery> delivery;
    };
    void Deliver();
    std::vector<std::string> Here() const;
    void SetHere(const std::vector<std::string>& packs);

    std::vector<Running> running_;
    std::vector<Action<bool>> asking_;
    bool mobileData_ = false;
};
