#pragma once
#include "dressup/outfit/CloakData.h"
#include "dressup/outfit/PartModel.h"
#include "dressup/outfit/SkinSaveData.h"

class Picture;
class SkeletonAsset;
class Template;

namespace dressup {

// The wardrobe's tables, templates, pictures and skeletons, by name. Whatever is asked for before LoadResources has brought
// it is read at once, so no gift of clothes is lost for coming early. What isn't there is nullptr or empty. Every gender but
// the man's means the woman's tables.
class SkinStoreResources {
public:
    static void LoadResources();  // queues everything; the caller starts the loading pass
    static bool Ready();
    static void ReleaseAll();  // no item, unit or layout that it has given out may be used any more

    static const Template* GetUIPanelObj(const std::string& name);
    static const Template& GetPrefabByName(const std::string& name);

    using Catalogue = OrderedMap<std::string, CloakData>;  // by name, in the file's order
    static const Catalogue& GetCloakDataDic(Gender gender);
    static const CloakData* GetCloakData(Gender gender, const std::string& name);
    // In the place of the file's, before anything was read from it.
    static void SetCloakDatas(Gender gender, std::vector<CloakData> items);
    static const std::vector<SkinData>& OldSkinDataList();

    static const PartModel* GetPartModel(Gender gender, const std::string& id);
    static const SkinImageInfo* GetSkinImageZMInfo(Gender gender);
    static const SkinImageInfo* GetSkinImageBCInfo(Gender gender);
    static const SkinImageInfo* GetSkinImageTravelInfo(Gender gender, const std::string& postureKey);
    static const SkinUnitIndexModel* GetSkinUnitDic(const std::string& postureKey);

    static SkeletonAsset GetDetectiveLevelAsset(Gender gender);
    static Picture GetLevelSkinSprite(const std::string& name);  // as large as in a case
    // The front view is drawn a second time, this many times as large, for screens that show the detective from close by.
    static constexpr float CLOSE_UP = 3;
    static Picture GetCloseUpSprite(const std::string& name);
};

}  // namespace dressup
