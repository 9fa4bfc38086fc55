/*
 * Answers other modules' questions about the detective's clothes and makes figures for them. Init
 * binds each message to a handler: those about clothes mostly read or change the wardrobe's
 * record, those about figures turn a gender and an outfit into a Look and draw it. New figures
 * come from Build, which hands back a finished node or nullptr; later changes go through Redraw,
 * which accepts that nullptr. The handlers keep no state here, so a refresh reads the wardrobe
 * afresh.
 */
#include "dressup/figure/SkinModule.h"

#include "dressup/figure/DetectivePreviewItem.h"
#include "dressup/figure/DetectiveSkeleton.h"
#include "dressup/figure/SpawnSkinMgr.h"
#include "dressup/outfit/Compensation.h"
#include "dressup/outfit/SkinStoreManager.h"
#include "dressup/outfit/SkinStoreResources.h"
#include "dressup/outfit/UICommon.h"
#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/scene/Template.h"
#include "framework/modules/StartUp.h"
#include "framework/panels/UIPanelManager.h"

namespace dressup {

MODULE(Skin, SkinModule)

namespace {

// Finds this module's panels by name among the resources of the store, once Init has registered
// it.
struct SkinPanels : IPanelExtend {
    const Template* GetPanelObject(const std::string& panel) override { return SkinStoreResources::GetUIPanelObj(panel); }
};

SkinStoreManager& Wardrobe() { return SkinStoreManager::I(); }

// The two travel together because items are looked up by gender and name; an outfit says little
// without its gender.
struct Look {
    Gender gender;
    SkinDic outfit;
};

// Until a detective is made, the default one stands in.
Look OwnLook() {
    const CloakSaveData& saved = Wardrobe().Record();
    if (saved.gender != Gender::none) return {saved.gender, saved.curSkinDic};
    return {Gender::man, SkinStoreManager::GetDefaultPartSkinDic(Gender::man)};
}

// Without a gender the own look is taken and the outfit is ignored. Otherwise the numbers are
// turned back into Gender and ShopPart, the reverse of what OwnConfig does.
Look LookOf(std::optional<int> gender, const Outfit& outfit) {
    if (!gender) return OwnLook();
    Look look{static_cast<Gender>(*gender), {}};
    for (auto& [part, name] : outfit) look.outfit[static_cast<ShopPart>(part)] = name;
    return look;
}

// Before a detective is made this reports the number of Gender::none and whatever the record
// holds, not the default look that OwnLook puts in.
SkinConfig OwnConfig() {
    SkinConfig config{static_cast<int>(Wardrobe().Record().gender), {}};
    for (auto& [part, name] : Wardrobe().Record().curSkinDic) config.outfit[static_cast<int>(part)] = name;
    return config;
}

// A copy of the template once `fill` has had its View; never a half-built one.
template <class View>
Node* Build(const std::string& prefab, const std::function<void(View&)>& fill) {
    // The copy hangs under the canvas root from the start; whoever asked for it has to move it to
    // its place.
    Node* made = SkinStoreResources::GetPrefabByName(prefab).Make(UIPanelManager::I().CanvasRoot());
    try {
        fill(*made->GetInTree<View>());
        return made;
    } catch (const std::exception& error) {
        Log::Warning(error.what());  // another player's game may know poses that this one doesn't
        // The node is already on the canvas, so without this a failed figure would stay there half
        // drawn.
        made->Destroy();
        return nullptr;
    }
}

// Shared by the cashier's first drawing and its refresh, so that both give the same view.
void DrawCashier(DetectivePreviewItem& figure) {
    auto [gender, outfit] = OwnLook();
    figure.Create(outfit, gender, ViewEnum::bc);
}

void DrawOwnHead(DetectivePreviewItem& head) {
    auto [gender, outfit] = OwnLook();
    head.CreateHead(outfit, gender);
}

// A null node, or one without a DetectivePreviewItem, is passed over. Unlike Build it catches
// nothing, so an error from drawing reaches the caller.
Value Redraw(Node* made, const std::function<void(DetectivePreviewItem&)>& draw) {
    if (auto* figure = made ? made->GetInTree<DetectivePreviewItem>() : nullptr) draw(*figure);
    return {};
}

// Always dresses the figure in the own look, with hiding and zombie passed on as the variant.
Value DressLevelFigure(ModuleType, Skeleton* figure, std::string clip, bool flipX, bool hiding, bool zombie) {
    auto [gender, outfit] = OwnLook();
    SpawnSkinMgr::Replace(*figure, gender, outfit, {hiding, zombie});
    figure->SetMirrored(flipX);
    // Clearing after dressing makes the clip start anew; with an empty clip the figure is left
    // with no track playing.
    figure->ClearTracks();
    if (!clip.empty()) figure->Play(clip, figure->loop);
    return {};
}

Node* MakeHead(std::optional<int> gender, Outfit outfit) {
    Look look = LookOf(gender, outfit);
    return Build<DetectivePreviewItem>("DetectiveHead", [&](auto& head) { head.CreateHead(look.outfit, look.gender); });
}

// POSE_STANDING gives the front view; any other number is taken as a travel posture, and one
// without a layout ends as nullptr through Build.
Node* MakeStatue(int pose, std::optional<int> gender, Outfit outfit) {
    Look look = LookOf(gender, outfit);
    return Build<DetectivePreviewItem>("DetectivePreviewItem", [&](auto& statue) {
        if (pose == POSE_STANDING) statue.Create(look.outfit, look.gender);
        else statue.CreateTravel(look.outfit, look.gender, pose);
    });
}

// The gender is a plain int here, so LookOf never falls back to the own look. The last argument
// isn't used.
Node* MakeWalker(int gender, Outfit outfit, std::string) {
    Look look = LookOf(gender, outfit);
    return Build<DetectiveSkeleton>("DetectiveSkeleton", [&](auto& walker) { walker.InitDisplay(look.gender, look.outfit); });
}

// Frees assets only; it touches no figure, so it can answer both cache messages.
void FreeUnusedAssets() { Session::Get<Assets>().freeUnused(); }

}  // namespace

void SkinModule::Init() {
    // Lets the module manager find the templates of the panels that belong to Skin.
    ModuleManager::I().AddPanelExtend(ModuleType::Skin, std::make_shared<SkinPanels>());
    UIPanelManager::I().SetPopWindow(SKIN_COMPENSATE_PANEL.name);

    On(MSG_Skin_LoadResources, &SkinStoreResources::LoadResources);
    On(MSG_Skin_StoreResourcesReady, &SkinStoreResources::Ready);
    On(MSG_Skin_GetClockPanelReady, {this, [] { return Wardrobe().ClockRoomResourcesReady; }});
    // This message and the exit below are only passed on, as notifications to the panels.
    On(MSG_PROFIT_REFRESH, {this, [] { UIPanelManager::I().Notification(Cloak_Room_refreshProfit); }});
    On(MSG_Skin_Store_Exit, {this, [] { UIPanelManager::I().Notification(Cloak_Room_Exit); }});
    AnswerAboutClothes();
    AnswerWithFigures();
}

void SkinModule::AnswerAboutClothes() {
    On(MSG_Skin_Not_Create_Face, {this, [] { return Wardrobe().Record().gender == Gender::none; }});
    On(MSG_Skin_Race, {this, [] { return Wardrobe().Record().isBlack; }});
    On(MSG_Skin_Config, &OwnConfig);
    On(MSG_Skin_GetCurMoveSpeed, {this, [] { return Wardrobe().OldSaved().moveSpeed; }});
    On(MSG_Skin_Get_CheckTUTOpen, {this, [] { return Wardrobe().SetFreeSkinToOwns(true); }});
    // The comma drops the call's own result and answers with an empty Value, as the next line does
    // too.
    On(MSG_Skin_Close_Enter_Store_Tur, {this, [] { return Wardrobe().SetCloseEnterStoreTur(true), Value(); }});
    On(MSG_Skin_Get_Sign_Skin, {this, [] { return Wardrobe().GetSignSkin(), Value(); }});
    On(MSG_Skin_Pass_Skin, {&Wardrobe(), &SkinStoreManager::AddPassSkin});
    On(MSG_Skin_Show_Pay_Package_Skin, {this, [](bool show) { Wardrobe().ShowPayPackageSkin = show; }});
    On(MSG_Skin_Pay_Package_Skin, &GrantVipClothes);
    On(MSG_Skin_Compensate, &CompensateOldSkins);
    On(MSG_Skin_DataRepair, &RepairOwedClothes);
}

// The Init messages return a new node; the Refresh and mood messages expect that node back and
// draw in it again.
void SkinModule::AnswerWithFigures() {
    On(MSG_Skin_Init_Level_Sk, &DressLevelFigure);
    On(MSG_Skin_GetSpineWithConfig, &MakeWalker);
    On(MSG_Travel_Posture, &MakeStatue);
    On(MSG_Detective_Head, &MakeHead);
    // The inner lambda may hold mood by reference because Redraw runs it before returning.
    On(MSG_Detective_Mood, {this, [](Node* head, std::string mood) { Redraw(head, [&](auto& shown) { shown.ShowMood(mood); }); }});
    On(MSG_Hotel_Cashier_Init, {this, [] { return Build<DetectivePreviewItem>("DetectivePreviewItem", DrawCashier); }});
    On(MSG_Hotel_Cashier_Refresh, {this, [](Node* figure) { return Redraw(figure, DrawCashier); }});
    On(MSG_Hotel_Head_Init, {this, [] { return Build<DetectivePreviewItem>("HotelHead", DrawOwnHead); }});
    On(MSG_Hotel_Head_Refresh, {this, [](Node* head) { return Redraw(head, DrawOwnHead); }});
    On(MSG_Skin_ClearSpineCache, &FreeUnusedAssets);
    On(MSG_Skin_DisposeDetectiveCache, {this, [] { FreeUnusedAssets(); }});
}

}  // namespace dressup
