/*
 * Runs the screen on which the service car collects deliveries. UpdatePanel builds the car on
 * first use, reads the current state and subscribes to the purchase manager, whose callbacks then
 * drive the screen. A delivery becomes a bubble that slides along to its end anchor, where Load
 * swaps it for an effect flying into the car. Two flags, a running speed-up and a full car, decide
 * the road's speed, the buttons and the car's animation. OnHide has to undo the subscriptions and
 * hand back the bubbles still on their way.
 */
#include "hotel/screens/services/ServicePurchasePanel.h"

#include "doors/TutorialPanel.h"
#include "engine/base/Clock.h"
#include "engine/scene/Template.h"
#include "framework/base/ABTestManager.h"
#include "framework/panels/UIPanelManager.h"
#include "framework/player/PropertyManager.h"
#include "framework/player/TutorialManager.h"
#include "framework/player/UserManager.h"
#include "hotel/economy/HotelResources.h"
#include "hotel/economy/PayDiamonds.h"
#include "hotel/economy/ServicePurchaseManager.h"
#include "hotel/house/building/effects/CoinOption.h"
#include "hotel/house/building/effects/HotelCoinEffect.h"
#include "hotel/house/simulation/HotelDisplayManager.h"
#include "platform/language/I18n.h"
#include "platform/services/RewardedAdvert.h"
#include "platform/services/SDKManager.h"
#include "platform/services/Settings.h"

namespace hotel {

COMPONENT(ServicePurchasePanel)

namespace {

const RewardedAdvert FASTER_VAN{"运货车加速", "ad_hotel_carSpUp", "adjust_ad_hotel_carSpUp"};
constexpr const char *SPEED_UP_TEXT = "Hotel_taobao_btn_speedup", *ANI_Run = "animation", *ANI_Pause = "tingzhu", *ANI_Float = "piao";
constexpr float USpeed_min = 0.2f, USpeed_Max = 1.6f, SPEED_CHANGE_SECONDS = 0.4f, bubbleFloatY = 60, BUBBLE_SECONDS = 1, timeCold = 1,
                BESIDE_FILM = 47;
constexpr Color ColGray{0.565f, 0.565f, 0.565f, 1}, ColBlue{0.2117647f, 0.6313726f, 0.9254903f, 1};

ServicePurchaseManager& Car() { return ServicePurchaseManager::I(); }
int Price() { return ABTestManager::Hotel_RES() ? 30 : 15; }

}  // namespace

void ServicePurchasePanel::OnStart() { rvOkBtn->onClick.Add({this, &ServicePurchasePanel::OkBtnClick}); }

void ServicePurchasePanel::UpdatePanel() {
    if (!serviceCar) BuildCar();
    tutFlag = TutorialManager::Now().HotelDemandTutorial && !TutorialManager::Data().hotel_serviceCar;
    spUpFlag = Car().GetSpeedUpState();
    bar->Clear();
    // This call sets carPause, which RefreshADBtn and RoadSpeed read below, so it has to come
    // first. It also needs the car that was built above.
    RefreshCountUI();
    RefreshADBtn();
    // A speed tween left from an earlier showing would overwrite the speed set on the next line.
    tweener.Kill();
    serviceCar->SetSpeed(RoadSpeed());
    Car().AddPurchaseListener({this, &ServicePurchasePanel::ServiceGotListener}, {this, &ServicePurchasePanel::ServiceVisibleListener});
    Car().AddSpeedUpTimmerListener({this, &ServicePurchasePanel::Timmer});
    if (!tutFlag) FASTER_VAN.Offered();

    bool promises = ABTestManager::Hotel_RES();
    diamondButton->Init(Price(), SPEED_UP_TEXT, {this, &ServicePurchasePanel::DiamondBtnClick}, true);
    for (auto& box : {numRectAd, numRectDia}) box->SetActive(promises);
    for (auto& label : {adTextRect, diamondTextRect}) label->SetAnchoredY(promises ? 30 : 5);
    RefreshPromises();
}

// Runs once per panel: the car is kept between showings, and so is the looping animation started
// here for the terror theme.
void ServicePurchasePanel::BuildCar() {
    serviceCar = HotelResources::I().GetPrefabByName("ServiceCar").Make(carContent.Get())->Get<ServiceCar>();
    serviceCar->node->SetAsFirst();
    if (HotelCommon::ShownTheme() == HotelTheme::terror) serviceCar->PlayAnimation(ANI_Float, true);
    guideRect->SetPosition(serviceCar->GetGuideAnchor()->Position());
}

void ServicePurchasePanel::OnAnimationCompleted(PanelActionType type, bool destroy) {
    DialogPanel::OnAnimationCompleted(type, destroy);
    // The guide gets the button only after the enter animation has ended, and not if the panel was
    // hidden meanwhile.
    if (type == PanelActionType::enter && isShow && tutFlag)
        UIPanelManager::I().Notification(Tutorial_nextStep, {TutMode::hotel_serviceCar, rvAdBtn->node});
}

void ServicePurchasePanel::OnUpdate() {
    timmer += Session::Get<Clock>().Delta();
    // The promised amounts are worked out again about once a second, not every frame;
    // RefreshPromises sets the timer back to zero.
    if (timmer >= timeCold) RefreshPromises();
}

void ServicePurchasePanel::RefreshPromises() {
    timmer = 0;
    if (!ABTestManager::Hotel_RES()) return;
    adValueText->SetText("+" + std::to_string(Car().GetFutureServiceData(true)));
    diaValueText->SetText("+" + std::to_string(Car().GetFutureServiceData(false)));
}

void ServicePurchasePanel::RefreshCountUI() {
    int items = Car().GetCacheCount();
    auto row = HotelResources::I().GetServicePurchaseDataByStarLv(PropertyManager::UserStarLv());
    // Without a row for the star level the limit is 0, so even an empty car counts as full.
    int limit = row ? row->itemLimit : 0;
    carPause = items >= limit;
    rvBtnText->SetText(I18n::GetFormattedText("Hotel_taobao_btn_reward", {items}));
    countText->SetText(std::to_string(items) + "/" + std::to_string(limit));
    serviceCar->ShowBag(items);
    maxMark->SetActive(carPause);
    maxGuideImg->SetColor(carPause ? maxCol : Color{});
}

void ServicePurchasePanel::RefreshADBtn() {
    rvAdBtn->Init(SPEED_UP_TEXT, "Case_text_adloading", {this, &ServicePurchasePanel::AdBtnClick}, true);
    rvAdBtn->node->Child("film")->SetActive(!tutFlag);  // the guide's is free
    adTextRect->SetAnchoredX(tutFlag ? 0 : BESIDE_FILM);
    if (tutFlag) rvAdBtn->TutActive();
    else if (Blocked()) rvAdBtn->Active(false);
    diamondButton->node->Get<Image>()->SetColor(Blocked() ? ColGray : ColBlue);

    // The terror car keeps the animation that BuildCar started; going on would replace it with the
    // run or pause one.
    if (HotelCommon::ShownTheme() == HotelTheme::terror) return;
    if (RoadSpeed() > 0) serviceCar->PlayAnimation(ANI_Run, true);
    else serviceCar->PlayAnimation(ANI_Pause, HotelCommon::ShownTheme() == HotelTheme::sea);
}

// A speed-up outranks a full car: with both flags set the road moves at 1.6. A full car alone
// gives 0, and otherwise it is 0.2.
float ServicePurchasePanel::RoadSpeed() const { return spUpFlag ? USpeed_Max : carPause ? 0 : USpeed_min; }

// Glides from the given speed to the one that the flags now call for, so the flags must be updated
// before the call. The buttons depend on the same flags and are refreshed along with it.
void ServicePurchasePanel::ChangeSpeed(float from) {
    tweener.Kill();
    tweener = Tween::Value(from, RoadSpeed(), SPEED_CHANGE_SECONDS, {serviceCar.Get(), &ServiceCar::SetSpeed})
                  .Ease(Ease::Linear)
                  .SetModuleType(ModuleType::Hotel);
    RefreshADBtn();
}

void ServicePurchasePanel::Timmer(bool running, const std::string&) {
    // Acts only when the state flips; repeated calls with the same value would otherwise restart
    // the tween each time. When a speed-up ends, the speed falls from 1.6 to 0.2, or to 0 if the
    // car is full.
    if (std::exchange(spUpFlag, running) != running) ChangeSpeed(running ? USpeed_min : USpeed_Max);
}

void ServicePurchasePanel::ServiceGotListener(const std::vector<ServiceCarTimeLineInfo>& deliveries) {
    if (deliveries.empty()) return;
    for (auto& delivery : deliveries) {
        CoinOption* bubble = HotelDisplayManager::I().PopCoinOption();
        bubble->node->SetParent(optionContent.Get(), Node::Keep::LocalValues);
        bubble->node->SetScale(1);
        bubble->node->SetAnchoredPosition(anchors[1]->AnchoredPosition());
        bubble->node->SetActive(true);
        // A key that names no service is shown as a coin bubble.
        if (auto item = HotelResources::I().GetServiceData(delivery.key))
            bubble->Init(OP_Type::plant, HotelResources::I().GetServiceSprite(item->texture), bubbleFloatY);
        else bubble->Init(OP_Type::coin, {}, bubbleFloatY);
        bubbles.emplace_back(bubble);
        Tween::AnchoredMoveX(bubble->node, anchors[0]->AnchoredPosition().x, BUBBLE_SECONDS)
            .Ease(Ease::Linear)
            .SetModuleType(ModuleType::Hotel)
            .OnComplete({this, [this, bubble] { Load(*bubble); }});
    }
    // The speed is read before RefreshCountUI, which may change carPause. If this delivery fills
    // the car, the speed was 0.2 and is now 0, so the road slows to a halt; during a speed-up it
    // is 1.6 both times and nothing changes.
    float speed = RoadSpeed();
    RefreshCountUI();
    if (speed != RoadSpeed()) ChangeSpeed(speed);
}

// Replaces an arrived bubble with the effect that flies to the car. Position, type and picture are
// read from the bubble before it goes back to the pool, where it can be taken for another use.
void ServicePurchasePanel::Load(CoinOption& bubble) {
    HotelCoinEffect* effect = HotelDisplayManager::I().PopHotelCoinEffect();
    effect->node->SetParent(optionContent.Get(), Node::Keep::LocalValues);
    effect->node->SetScale(1);
    effect->node->SetPosition(bubble.GetRootPos());
    effect->Play(bubble.TYPE, {}, serviceCar->GetTarAnchor(), bubble.PlantSprite);
    // Taken off the list before it is handed back, or OnHide would return the same bubble a second
    // time.
    std::erase(bubbles, Ref<CoinOption>(&bubble));
    HotelDisplayManager::I().PushCoinOption(&bubble);
}

void ServicePurchasePanel::DiamondBtnClick() {
    // The order of the tests matters: no diamonds are asked for while blocked, and the speed-up
    // starts only if the payment succeeds.
    if (!Blocked() && PayDiamonds(Price(), "hotel_carSpUp")) Car().SpeedUp(false);
}

void ServicePurchasePanel::AdBtnClick() {
    // In the tutorial the speed-up starts without an advert and without the Blocked check, so the
    // guide can't get stuck on a full car. The next step then points at the OK button.
    if (tutFlag) {
        Car().SpeedUp(ABTestManager::Hotel_RES());
        return UIPanelManager::I().Notification(Tutorial_nextStep, {TutMode::hotel_serviceCar, rvOkBtn->node});
    }
    if (Blocked()) return;
    FASTER_VAN.Watch({this, [] {
        Car().SpeedUp(ABTestManager::Hotel_RES());
        if (UserManager::UserData().InTimmerHour(24)) SDKManager::OnEvent_Adjust(Settings::Get(FASTER_VAN.token + "_24h"), true);
    }});
}

void ServicePurchasePanel::OkBtnClick() {
    // CarClear decides whether the panel closes; if it returns false, the screen stays open.
    if (Car().CarClear(tutFlag)) Close();
}

void ServicePurchasePanel::OnHide() {
    Car().RemovePurchaseListener({this, &ServicePurchasePanel::ServiceGotListener}, {this, &ServicePurchasePanel::ServiceVisibleListener});
    Car().RemoveSpeedUpTimmerListenre({this, &ServicePurchasePanel::Timmer});
    for (auto& bubble : std::exchange(bubbles, {})) {
        // The move has to be killed before the bubble is returned, or its completion would call
        // Load on a bubble that the panel no longer holds.
        Tween::KillAll(bubble->node);
        HotelDisplayManager::I().PushCoinOption(bubble.Get());
    }
    if (tutFlag) UIPanelManager::I().Notification(Tutorial_nextStep, {TutMode::hotel_serviceCar});
}

}  // namespace hotel
