/*
 * Builds the normal and the murder list and keeps the player's progress through cases, chapters,
 * packs and treasure boxes. RepairListData comes first: it joins the designers' table with the
 * saved records and fills the lists and configs that later checks look into. A case goes from lock
 * to waitUnlock once the one before it is solved, and to open when DecodeUnlock takes the energy.
 * Saved progress is read through LevelSaveData() and written through Change().
 * GetUnlockAndCompleted notes the chapters reached, on which PackCanDownload then relies.
 */
#include "cases/list/LevelManager.h"

#include <algorithm>

#include "cases/engine/panel/CasePanels.h"
#include "cases/engine/panel/DecodeModule.h"
#include "cases/engine/records/DecodeLevelSaveData.h"
#include "cases/engine/records/UICommand.h"
#include "cases/engine/records/UICommon.h"
#include "doors/Decode.h"
#include "doors/LevelPanel.h"
#include "doors/Main.h"
#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/store/Store.h"
#include "framework/assets/AddressablesUtils.h"
#include "framework/base/FileUtils.h"
#include "framework/modules/ModuleManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "platform/services/OnlineParamManager.h"
#include "platform/services/ProfitReport.h"
#include "store/core/PassSaveData.h"

namespace cases {

namespace {

constexpr const char* MURDER = "murder";

template <class T, class V>
bool Has(const T& list, const V& entry) {
    return std::find(list.begin(), list.end(), entry) != list.end();
}
template <class T, class V>
bool AddNew(T& list, const V& entry) {
    // The saved lists serve as sets: a key that is there already isn't added again, and the caller
    // learns which it was.
    if (Has(list, entry)) return false;
    list.push_back(entry);
    return true;
}

bool IsHidden(const LevelChapterData& chapter) {
    // The server's parameters can hide this chapter; the lists are then built as if the table
    // didn't have it.
    return chapter.key == OnlineParamManager::Chapter_Prison && OnlineParamManager::HidePrison();
}
bool IsHidden(const LevelConfigAssetData& config) {
    return config.key == OnlineParamManager::LEVEL_001 && OnlineParamManager::HideLevel001();
}

// A part of the game that comes later, and isn't here yet.
bool IsMissing(const std::string& pack) {
    auto chapter = AddressablesUtils::IsDownload(pack);
    // A chapter that isn't delivered as a pack came with the game, so it can't be missing.
    return chapter.isPack && !chapter.isHere;
}

}  // namespace

// ---- the lists ----

std::shared_ptr<LevelListData> LevelManager::GetLevelData(int index, bool murder) const {
    const auto& list = murder ? murderList_ : normalList_;
    // A negative index becomes a huge number by the cast, so it gives nullptr just like one past
    // the end.
    return static_cast<size_t>(index) < list.size() ? GetLevelData(list[index]) : nullptr;
}

std::shared_ptr<LevelConfigAssetData> LevelManager::GetLevelConfig(const std::string& key) const {
    auto* config = configs_.Get(key);
    return config ? *config : nullptr;
}

// What the case's own folder says of it. A list then needs only its key.
std::shared_ptr<LevelConfigAssetData> LevelManager::OwnConfig(const std::string& key) {
    std::string address = "cases/" + key + "/Config";
    Assets& assets = Session::Get<Assets>();
    auto own = assets.Has<LevelConfigAssetData>(address) ? assets.Get<LevelConfigAssetData>(address) : nullptr;
    if (!own) return nullptr;
    // The loaded config is shared and constant, so the key is set on a copy. It comes from the
    // folder, whatever the file itself says.
    auto config = std::make_shared<LevelConfigAssetData>(*own);
    config->key = key;
    return config;
}

static bool HotelIsGiven() { return TutorialManager::Data().hotel_enter || TutorialManager::Data().hotel_enter2; }

void LevelManager::RepairListData(const LevelConfigAsset& asset) {
    // A second run would meet its own keys and throw in SetListData, so the flag is set before
    // anything is added.
    if (std::exchange(loaded_, true)) return;
    ChapterOpen("00");
    std::string murderNeeds;
    int index = 0;
    for (const LevelChapterData& chapter : asset.chapters) {
        if (IsHidden(chapter)) continue;
        // A chapter whose comic was unlocked in an earlier session is opened quietly here, but
        // only once the hotel is given. CheckChapterOpen opens the others and tells the panel.
        if (ComicIsUnlock(chapter.key) && HotelIsGiven()) ChapterOpen(chapter.key);
        std::string before = chapterList_.empty() ? "" : chapterList_.back();
        chapterList_.push_back(chapter.key);
        // A pack may be fetched when the chapter before it is reached. The first chapter has none
        // before it, and its empty entry means that it needs nothing.
        if (AddressablesUtils::IsDownload(chapter.key).isPack) chapterPreDownloadKey_[chapter.key] = before;
        std::vector<std::shared_ptr<LevelConfigAssetData>> shown;
        // Hidden cases are dropped before numbering, so indexes have no gaps and the break mark
        // falls on the last case that is shown.
        std::copy_if(chapter.datas.begin(), chapter.datas.end(), std::back_inserter(shown),
                     [](auto& config) { return !IsHidden(*config); });
        for (auto& config : shown) {
            bool opensMurders = config->key == asset.murderData.unlockKey;
            if (opensMurders) murderNeeds = before, MurderUnlockLv = index;
            // Indexes run on through all chapters. These two have to agree with the numbers 5 and
            // 8 in CheckTut.
            if (index == 5) TUT_Lv_Skin = config->key;
            if (index == 8) TUT_Lv_Travel = config->key;
            SetListData(config, index++, chapter.key, config == shown.back(), false, opensMurders);
        }
        // With 3 cases shown in a first chapter "00", their indexes are 0 to 2, and 3 is the first
        // case after it. HotelIsDue looks at that one.
        if (chapter.key == "00") HotelUnlockLv = static_cast<int>(shown.size());
    }
    murderUnlockKey_ = asset.murderData.unlockKey;
    // The first murder case follows the case that opens the murders, not the last normal one, so
    // SetListData is given that as its predecessor.
    lastListed_ = GetLevelData(murderUnlockKey_);
    index = 0;
    for (auto& config : asset.murderData.Datas) SetListData(config, index++, MURDER, false, true, false);
    lastListed_ = nullptr;
    chapterPreDownloadKey_[MURDER] = murderNeeds;
    // Such records are only reported; they stay in the save.
    for (auto& saved : LevelSaveData().levelDatas)
        if (!configs_.contains(saved->ID) && !OwnConfig(saved->ID))
            Log::Warning("The save names the case " + saved->ID + ", which the game doesn't have: it is left out");
}

void LevelManager::SetListData(const std::shared_ptr<LevelConfigAssetData>& config, int index, const std::string& chapter, bool breakMark,
                               bool murder, bool murderUnlock) {
    // Both lists share configs_, so a repeated key would replace the other case's config.
    if (configs_.contains(config->key)) throw std::logic_error("Two cases have the key " + config->key);
    auto own = OwnConfig(config->key);
    // The case's own folder wins over what the list says of it.
    configs_[config->key] = own ? own : config;
    (murder ? murderList_ : normalList_).push_back(config->key);
    auto data = GetLevelData(config->key);
    if (!data) Change().levelDatas.push_back(data = std::make_shared<LevelListData>(config->key, index, murder));
    // Helps when a case is added behind one that was solved long ago: no win is coming to move it
    // on, so it starts to wait here.
    if (lastListed_ && lastListed_->success() && data->status == LevelStatus::lock) data->status = LevelStatus::waitUnlock;
    // The index is written anew at each start, because the table's order may have changed since
    // the save. The marks below come from the table too.
    data->Change().index = data->index_display = index;
    data->chapterID = chapter;
    data->breakMark = breakMark;
    data->murderMark = murder;
    data->murderUnlockMark = murderUnlock;
    // Makes this case the predecessor of the next call, so the calls have to follow the order of
    // the list.
    lastListed_ = data;
    if (data->success()) AddNew(CompletedLevelList, data->ID);
}

void LevelManager::NewVersionClearLevelData(const LevelDataClearAsset& wipes) {
    int before = LevelSaveData().version, version = before;
    for (const LevelDataClearInfo& wipe : wipes.levelDataClearInfo) {
        // With 3 in the save, wipes of 2, 4 and 5 leave 2 out, run the other two and store 5.
        // Comparing with `before` and not `version` keeps the order of the table from mattering.
        if (wipe.version <= before) continue;
        version = std::max(version, wipe.version);
        // A full wipe goes through configs_, so the lists must have been built. It deletes the
        // data kept for each case, not its record in the list.
        if (wipe.all)
            for (auto& [key, config] : configs_) FileUtils::DeleteData(DecodeUtils::KeyOf(key));
        else
            for (const std::string& key : wipe.levelIDs) FileUtils::DeleteData(DecodeUtils::KeyOf(key));
    }
    if (version == before) return;
    Change().version = version;
}

// ---- chapters ----

void LevelManager::Note(std::vector<std::string> LevelListSaveData::* list, const std::string& key) { AddNew(Change().*list, key); }
bool LevelManager::ComicIsUnlock(const std::string& chapter) const { return Has(LevelSaveData().comicUnlock, chapter); }
bool LevelManager::ComicIsShowed(const std::string& chapter) const { return Has(LevelSaveData().comicShow, chapter); }
bool LevelManager::ChapterIsOpend(const std::string& chapter) const { return Has(LevelSaveData().chapterOpen, chapter); }

// Walks the chapters in order up to the first unfinished one, which is still reached. If 01 is
// finished and 02 isn't, both are unlocked and only 01 is completed.
LevelManager::Reached LevelManager::GetUnlockAndCompleted(const std::vector<LevelChapterData>& chapters) {
    Reached reached;
    for (const LevelChapterData& chapter : chapters) {
        if (IsHidden(chapter)) continue;
        reached.unlocked.push_back(chapter.key);
        bool finished = std::all_of(chapter.datas.begin(), chapter.datas.end(), [this](auto& config) {
            auto data = GetLevelData(config->key);
            // A hidden case can't be played, so it mustn't hold up its chapter.
            return IsHidden(*config) || (data && data->success());
        });
        if (finished) reached.completed.push_back(chapter.key);
        else if (chapter.key == "00") break;  // its comic tells how it ends
        ComicUnlock(chapter.key);
        if (!finished) break;
    }
    auto place = [this](const std::string& key) { return std::find(chapterList_.begin(), chapterList_.end(), key); };
    const std::string& current = LevelSaveData().curChapter;
    // A saved current chapter that lies beyond the last one reached is drawn back to it. Places in
    // chapterList_ are compared, not the keys themselves.
    if (!reached.unlocked.empty() && place(current) != chapterList_.end() && place(current) > place(reached.unlocked.back()))
        Change().curChapter = reached.unlocked.back();
    chapterUnlockCache_ = reached.unlocked;
    return reached;
}

bool LevelManager::CheckComicShow(const std::string& chapter) {
    // The first one gives the hotel at its end, so it comes again until it has.
    bool owesHotel = chapter == TutorialManager::COMIC_00 && HotelIsDue() && !HotelIsGiven();
    // The comic must be unlocked and not yet shown, unless the hotel is still owed.
    if (!ComicIsUnlock(chapter) || (ComicIsShowed(chapter) && !owesHotel)) return false;
    ModuleManager::I().Notification(MSG_COMIC_PANEL, chapter);
    ComicShowed(chapter);
    return true;
}

void LevelManager::CheckChapterOpen() {
    for (const std::string& chapter : chapterList_) {
        // A chapter opens once its comic is unlocked, and the panel hears of it only this first
        // time.
        if (!ComicIsUnlock(chapter) || ChapterIsOpend(chapter)) continue;
        ChapterOpen(chapter);
        UIPanelManager::I().Notification(Level_ChapterOpen, chapter);
    }
}

std::shared_ptr<LevelListData> LevelManager::Current(bool murder) const {
    return GetLevelData(murder ? LevelSaveData().curLvKeyMurder : LevelSaveData().curLvKey);
}

void LevelManager::ChapterUnlock(bool murder) {
    auto data = Current(murder);
    // Without a next case in the list there is nothing to move on to, so the chapter stays as it
    // is.
    if (data && GetLevelData(data->index + 1, murder)) CheckComicUnlock(*data);
}

void LevelManager::CheckComicUnlock(LevelListData& data) {
    nextMurderKey_.clear();
    if (!data.breakMark) return;
    if (auto next = GetLevelData(data.index + 1, false); next && next->murderMark) nextMurderKey_ = next->ID;
    auto chapter = std::find(chapterList_.begin(), chapterList_.end(), data.chapterID);
    if (chapter != chapterList_.end() && chapter + 1 != chapterList_.end()) {
        const std::string& next = chapter[1];
        // Has to be asked before ComicUnlock below, which would make the test true in any case.
        // Chapter 01 thus becomes current only if its comic was unlocked earlier.
        if (next != "01" || ComicIsUnlock(next)) Change().curChapter = next;
        ComicUnlock(next);
        // The current case belonged to the chapter just finished. DecodeNextReady puts the next
        // case's key here afterwards.
        Change().curLvKey.clear();
    }
    ComicUnlock(data.chapterID);
}

bool LevelManager::HotelIsDue() const {
    auto data = GetLevelData(HotelUnlockLv, false);
    // The case after chapter "00" leaves its lock when the last one of that chapter is solved, so
    // its status tells that the hotel is due.
    return data && data->status != LevelStatus::lock;
}

void LevelManager::CheckHotelOpen2() {
    if (!HotelIsDue()) return;
    // From here on HotelIsGiven is true: the first comic is no longer owed, and RepairListData may
    // open chapters at the next start.
    TutorialManager::Change().hotel_enter = true;
    ModuleManager::I().Notification(MSG_Main_hotel_open);
}

void LevelManager::CheckHotelOpen() {
    const TutorialData& shown = TutorialManager::Data();
    if ((shown.hotel_enter && !shown.hotel_enter2) || !HotelIsDue()) return;
    CheckHotelOpen2();
    ModuleManager::I().Notification(MSG_Main_tutorial_enter);
}

// ---- murder cases, packs ----

MurderMarks LevelManager::MurderRedMark() const {
    MurderMarks marks;
    marks.redMark = LevelSaveData().murderRedMark == 1;
    // The red mark comes from the save alone; the other two need the lists.
    if (!loaded_) return marks;
    auto opens = GetLevelData(murderUnlockKey_);
    // A pass can free a murder case before the opening case is solved, so one unlocked case is
    // enough.
    marks.available = (opens && opens->success()) || std::any_of(murderList_.begin(), murderList_.end(), [this](const std::string& key) {
        return GetLevelData(key)->status != LevelStatus::lock;
    });
    marks.packReady = (marks.available || PackCanDownload(MURDER)) && !IsMissing(MURDER);
    return marks;
}

void LevelManager::MurderRedMarkSet(int value) {
    // The mark only rises: setting 1 after 2 changes nothing.
    if (value > LevelSaveData().murderRedMark) Change().murderRedMark = value;
}

bool LevelManager::MurderIsShowd(const std::string& key) const { return Has(LevelSaveData().murderShowd, key); }

bool LevelManager::CheckMurderUnlock() {
    if (nextMurderKey_.empty() || MurderIsShowd(nextMurderKey_)) return false;
    MurderShowd(nextMurderKey_);
    UIPanelManager::I().ShowPanel(UICommon::MURDER_UNLOCK_PANEL);
    return true;
}

bool LevelManager::PassDecodeCheck() {
    bool opened = false;
    for (const std::string key : store::PassDecodeList) {
        auto data = GetLevelData(key);
        if (!data) continue;
        bool granted = Has(store::PassSaveData::Instance().GotDecode(), key), locked = data->status == LevelStatus::lock;
        // Something is to be done only for a granted case that is locked, or for one not granted
        // that isn't. The first starts to wait for its energy, the second is locked again.
        if (granted != locked) continue;
        data->Change().status = granted ? LevelStatus::waitUnlock : LevelStatus::lock;
        // Only newly granted cases count, so a call that merely locks some answers false.
        opened |= granted;
    }
    return opened;
}

bool LevelManager::PackCanDownload(const std::string& pack) const {
    const std::string* needs = chapterPreDownloadKey_.Get(pack);
    // A pack that was not listed can't be fetched. The chapters reached are those of the latest
    // GetUnlockAndCompleted, so an older walk gives an older answer.
    return needs && (needs->empty() || Has(chapterUnlockCache_, *needs));
}

void LevelManager::PackDownloadPreview() {
    for (auto& [pack, needs] : chapterPreDownloadKey_)
        if (PackCanDownload(pack) && IsMissing(pack)) AddressablesUtils::DownloadAssetPack(pack);
}

// ---- energy for the next case ----

LevelManager::Step LevelManager::DecodeUnlock(LevelListData& data, const LevelConfigAssetData& config) {
    // An open case has been paid for and a locked one can't be bought yet: neither costs anything,
    // and the caller judges the status.
    if (data.status != LevelStatus::waitUnlock) return {false, 0};
    int cost = config.unlockCost;
    // With 4 energy and a cost of 5 the store opens, nothing is taken and the case goes on
    // waiting. With exactly 5 it opens.
    if (PropertyManager::UserGetAP() < cost) {
        UIPanelManager::I().ShowStorePanel(StoreType::Ap, true, false);
        ShowCaseTip("Case_text_energylack");
        return {true, 0};
    }
    PropertyManager::UserReduceAP(cost);
    data.Change().status = LevelStatus::open;
    ProfitReport{"level_unlock", {}, data.ID}.Spent({{LevelRewardType::stamina, cost}});
    return {false, cost};
}

// ---- rewards ----

bool LevelManager::GotBoxReward(int id) const { return Has(LevelSaveData().boxRewardIds, id); }
void LevelManager::BoxRewardGet(int id) { AddNew(Change().boxRewardIds, id); }

LevelManager::CurrentBox LevelManager::GetCurrentRewardData() const {
    CurrentBox current;
    const auto& boxes = LevelListResources::RewardPairWithLevelIndex();
    if (boxes.empty()) return current;
    // Murder cases don't count towards the boxes.
    current.solved = static_cast<int>(std::count_if(LevelSaveData().levelDatas.begin(), LevelSaveData().levelDatas.end(),
                                                    [](auto& data) { return data->success() && !data->murderMark; }));
    // A box stays current at the very win that fills it: with thresholds 3 and 5, 3 solved cases
    // give the first box and 4 give the second. Past the last threshold there is no box.
    auto next = std::find_if(boxes.begin(), boxes.end(), [&](auto& box) { return box.threshold >= current.solved; });
    if (next == boxes.end()) return current;
    // Points into the list that CountBoxes fills, so it mustn't be kept across a new filling.
    current.box = &*next;
    current.claimed = GotBoxReward(next->reward.id);
    return current;
}

static std::string EarnedKey(const LevelListResources::Box& box) { return "BoxEarned_" + std::to_string(box.reward.id); }

void LevelManager::EarnBox() {
    auto current = GetCurrentRewardData();
    // Works only when the count stands exactly at the threshold, so it has to be asked at each
    // win, as LevelCompleted does. One win later the count already belongs to the next box.
    if (current.box && current.solved == current.box->threshold) Session::Get<Store>().SetInt(EarnedKey(*current.box), 1);
}

// A box that was earned and not opened, because the player left or the game ended, comes with the next win.
LevelManager::CurrentBox LevelManager::BoxToShow() const {
    for (auto& box : LevelListResources::RewardPairWithLevelIndex())
        if (Session::Get<Store>().Has(EarnedKey(box)) && !GotBoxReward(box.reward.id)) return {.solved = box.threshold, .box = &box};
    return GetCurrentRewardData();
}

void LevelManager::PayIncentiveReward(int amount) {
    // The flag is set as it is read, so the diamonds are given once and further calls end here.
    if (std::exchange(LevelRecords::I().sundry.Change().firstFlag, true)) return;
    PropertyManager::GiveDiamonds(amount, "cat");
    ModuleManager::I().Notification(MSG_Main_FirstBtnCheck);
    ModuleManager::I().Notification(MSG_FirstPayBtnHide);
    UIPanelManager::I().Notification(WinPanel_FirstPay_Refresh);
    UIPanelManager::I().EnqueueRewardPop({IncentiveType::diamond, GoodsEnum::none, amount});
}

}  // namespace cases
