#pragma once
#include <functional>

#include "dressup/outfit/CloakSaveData.h"
#include "dressup/outfit/SkinSaveData.h"
#include "framework/base/Common.h"
#include "framework/base/Manager.h"
#include "framework/base/Saved.h"

namespace dressup {

enum class CloakItemStatus { wear, owned, sign, payPackage, pass, noBuy };
enum class CloakSelectStatus { noChange, wear, buy, sign, pass, payPackage };  // what the player can do with the try-on
enum class CloakRoomMode { none, clothes, face };
enum class CloakRoomOption { all, mine };

struct SkinsCost {
    int coin = 0, diamond = 0;
};

// What the detective owns, wears and tries on, and every rule about it. It takes no money and shows nothing.
class SkinStoreManager : public ManagerOf<SkinStoreManager> {
public:
    using Items = std::vector<const CloakData*>;

    void Init() override {}

    bool ShowPayPackageSkin = true;        // the VIP package's suits are listed
    bool PassVersion = false;              // what the battle pass gives isn't sold
    bool ClockRoomResourcesReady = false;  // the dressing room or the set-up has its figure

    // ---- the records ----
    const CloakSaveData& Record() const { return *cloakSaveData; }
    const SkinSaveData& OldSaved();
    void SaveNewFace(Gender gender, const SkinDic& outfit);
    void SetCloseEnterStoreTur(bool mark);

    // ---- the catalogue ----
    const CloakData* Item(const std::string& name);              // of the detective's gender; nullptr when there is none
    Items GetAllCloakDatas(Gender gender, ShopPart part) const;  // those that are listed
    Items GetCloakDatas(ShopPart part, CloakRoomMode mode, CloakRoomOption option);
    static SkinDic GetDefaultPartSkinDic(Gender gender);
    static SkinDic GetUnderWearSkinDic(Gender gender);
    // Empty where the part has none.
    static std::string GetPartDefaultSkinName(Gender gender, ShopPart part) { return GetDefaultPartSkinDic(gender)[part]; }
    static std::string GetUnderWearSkinName(Gender gender, ShopPart part) { return GetUnderWearSkinDic(gender)[part]; }
    static SkinDic BelowSuit(Gender gender);  // what is left on top, bottom and feet when a suit is taken off
    // The outfit with the defaults wherever it lacks a part or names what the catalogue doesn't have there.
    static SkinDic Wearable(Gender gender, const SkinDic& outfit);
    static const std::string& SkinColorOf(Gender gender, const SkinDic& outfit);  // as text; empty when it has none

    // ---- owning ----
    bool Owns(ShopPart part, const std::string& name) const { return Record().Owns(part, name); }
    CloakItemStatus GetCloakItemStatus(const CloakData& item);
    SkinsCost CaluSkinsCost(const SkinDic& items);
    void AddOwnSkins(const SkinDic& bought);
    void GetSignSkin();  // this and the next two: what the daily gifts, the VIP package and a level of the pass give
    void AddPayPackageSkin();
    void AddPassSkin(int passLevel);
    // Gives the first free item that isn't owned. True when there was none to give; with onlyCheck, whether the first is owned.
    bool SetFreeSkinToOwns(bool onlyCheck);

    // ---- trying on ----
    const CloakTryOnData& TryOnData() const { return tryOn_; }
    void TryOn(const CloakData& item);
    void SaveSkinsSyncToTryOnSkins() { tryOn_ = Record(); }  // back to what is worn
    void TryOnSkinsSyncToSaveSkins(bool checkOwn);           // wears what is tried on; with checkOwn, only what is owned
    bool IsTryOnSameToSaveSkins();
    CloakSelectStatus GetCloakSelectStatus();
    SkinDic GetTryOnNoBuySkinNameDic(bool ignoreSpecial);  // what isn't owned of it; ignoreSpecial: and can be bought
    std::vector<std::string> GetTryOnFaceSkinNames() const;

    // ---- after a purchase ----
    SkinDic WithOwnedTryOns(SkinDic bought);    // the other parts that are tried on and owned join them
    SkinDic LookWearing(const SkinDic& items);  // what WearSkins would make of the saved outfit
    void WearSkins(const SkinDic& items);

private:
    CloakSaveData& Change() { return cloakSaveData.Change(); }
    SkinDic SinglesOf(const SkinDic& items);  // with the members of each suit in its place
    void AddSkinToOwn(const CloakData& item);
    void AddTargetSkinToOwn(const std::function<bool(const CloakData&)>& test);
    void RecoverSuitToSingleton(CloakTryOnData& saved);

    Saved<CloakSaveData> cloakSaveData{Common::CloakSaveDataPath};
    std::optional<SkinSaveData> skinSaveData;
    CloakTryOnData tryOn_;
};

}  // namespace dressup
