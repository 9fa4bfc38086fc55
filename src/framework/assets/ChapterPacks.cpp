/*
 * Maps chapters to downloadable packs, fetches them, and keeps a saved record of which version
 * each pack was fetched under. DownloadAssetPack registers callbacks per chapter and starts one
 * Fetch routine, which polls the delivery, reports to those callbacks and removes the entry at the
 * end. RemoveOverduePack uses the saved record to delete packs of lower versions, and Forget
 * strikes them off once they are gone.
 */
#include <algorithm>

#include "engine/assets/Packs.h"
#include "engine/base/Log.h"
#include "engine/base/OrderedMap.h"
#include "framework/assets/AddressablesUtils.h"
#include "framework/base/Common.h"
#include "framework/base/Saved.h"
#include "framework/base/Utils.h"
#include "framework/panels/UIPanelManager.h"
#include "platform/language/I18n.h"

namespace {

// Packs are recorded under this version and compared with it as numbers, so raising it makes those
// recorded before overdue.
constexpr const char *VERSION = "33", *MURDER_KEY = "murder";

// The packs on the device by their version, saved under "DeliveryCacheData".
struct DeliveryCache {
    OrderedMap<std::string, std::vector<std::string>> assets;
    FIELDS(DeliveryCache, assets)
};

struct Download {
    RoutineHandle routine;
    Action<float> progress;
    Action<bool> result;
};

struct ChapterPacks : Object {
    Saved<DeliveryCache> cache{Common::DeliveryDataPath};
    OrderedMap<std::string, Download> downloads;  // by chapter

    void Forget(const std::string& version, const std::string& pack) {
        auto& assets = cache.Change().assets;
        std::erase(assets[version], pack);
        // A version without packs is dropped, which also undoes the empty entry that [] makes for
        // an unknown one.
        if (assets[version].empty()) assets.erase(version);
    }

    // case_chapter03 holds chapter 03; more may follow behind another _.
    static std::string KeyOf(const std::string& chapter) { return chapter == MURDER_KEY ? chapter : "chapter" + chapter; }
    static std::string PackOf(const std::string& chapter) {
        std::string key = KeyOf(chapter);
        for (const std::string& name : Session::Get<Packs>().Names()) {
            // Without an underscore, npos + 1 wraps to 0 and the name is skipped. For
            // case_chapter03_x the start is 5 and the next underscore is at 14, so the 9
            // characters between them are compared; without a second underscore, substr runs to
            // the end.
            size_t start = name.find('_') + 1;
            if (start > 0 && name.substr(start, name.find('_', start) - start) == key) return name;
        }
        return "";
    }

    static std::string Reason(PackError error) {
        using enum PackError;
        switch (error) {
            case networkError:
            case accessDenied:
            case networkUnrestricted: return I18n::GetText("Pack_netfail");
            case insufficientStorage: return I18n::GetText("Pack_noplace");
            case packLoadingError:
            case internalError: return I18n::GetText("Pack_fail");
            case cancelled: return I18n::GetText("Pack_loadcancel");
            case appUnavailable:
            case packUnavailable:
            case storeNotFound:
            case appNotOwned: return I18n::GetText("Pack_toreal");
            // Errors without a text of their own leave the reason empty.
            default: return "";
        }
    }

    Routine Fetch(std::string chapter, std::string pack) {
        auto delivery = Session::Get<Packs>().Fetch(pack);
        while (!delivery->done) {
            if (delivery->waitsForWifi) {
                auto answered = std::make_shared<bool>(false);  // the player may answer after this routine has ended
                Session::Get<Packs>().AskForMobileData({this, [answered] { *answered = true; }});
                co_await Until([answered] { return *answered; });
                // Without this second wait, the loop could ask the player again while the delivery
                // hasn't yet reacted to the answer.
                co_await Until([delivery] { return !delivery->waitsForWifi; });
            }
            // Looked up anew each frame, because DownloadAssetPack may have replaced the callbacks
            // in the meantime.
            downloads[chapter].progress(delivery->progress);
            co_await NextFrame();
        }
        bool arrived = delivery->error == PackError::none;
        if (arrived) cache.Change().assets[VERSION].push_back(pack);
        else UIPanelManager::I().ShowTips(chapter + "," + I18n::GetFormattedText("Pack_failwhy", {Reason(delivery->error)}));
        // The entry is gone before the callback runs, so the callback may start a download of the
        // same chapter again and gets a fresh entry.
        Action<bool> result = downloads[chapter].result;
        downloads.erase(chapter);
        result(arrived);
    }
};
ChapterPacks& ThePacks() { return Session::Get<ChapterPacks>(); }

}  // namespace

AddressablesUtils::Chapter AddressablesUtils::IsDownload(const std::string& chapterID) {
    if (!Session::Get<Packs>().outside) return {false, true};  // all of it came with the game
    for (const char* builtIn : {"00", "01", "02"})
        if (chapterID == builtIn) return {false, true};
    std::string pack = ChapterPacks::PackOf(chapterID);
    if (!pack.empty()) return {true, Session::Get<Packs>().IsHere(pack)};
    Log::Error("非打包资源," + ChapterPacks::KeyOf(chapterID));
    // Neither a pack nor here: the chapter is unknown.
    return {};
}

void AddressablesUtils::DownloadAssetPack(const std::string& chapterID, Action<float> progress, Action<bool> result) {
    Download& download = ThePacks().downloads[chapterID];
    // An empty callback leaves the earlier one in place, so a caller can join without silencing
    // who listens already.
    if (progress) download.progress = std::move(progress);
    if (result) download.result = std::move(result);
    if (download.routine.IsRunning()) return;
    RoutineHandle routine = Run(Utils::GetMono(ModuleType::Main), ThePacks().Fetch(chapterID, ChapterPacks::PackOf(chapterID)));
    // Fetch may have ended already and erased its entry, which would leave the reference above
    // dangling. Hence the new lookup, and hence no entry for a routine that is over.
    if (routine.IsRunning()) ThePacks().downloads[chapterID].routine = routine;
}

int64_t AddressablesUtils::GetDownloadSize(const std::string& addressOrLabel) {
    int64_t bytes = Session::Get<Packs>().MissingBytes(addressOrLabel);
    Log::Error(bytes < 0 ? "获取失败" : "获取成功," + addressOrLabel + std::to_string(bytes));
    return bytes;
}

void AddressablesUtils::RemoveOverduePack() {
    // A copy, because Forget erases from the saved record and may do so while this loop is still
    // running.
    auto versions = ThePacks().cache->assets;
    for (auto& [version, packs] : versions) {
        // Under version 33, packs recorded as 32 are removed and those of 33 stay. Text that is no
        // number reads as 0 and counts as overdue.
        if (std::atoi(version.c_str()) >= std::atoi(VERSION)) continue;
        for (const std::string& pack : packs)
            Session::Get<Packs>().Remove(pack, {&ThePacks(), [version = version, pack](bool removed) {
                // A pack that couldn't be removed stays on record, so the next call tries again.
                if (removed) ThePacks().Forget(version, pack);
            }});
    }
}
