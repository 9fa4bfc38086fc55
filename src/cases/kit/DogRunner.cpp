#include "cases/kit/DogRunner.h"

#include <algorithm>
#include <cmath>

#include "cases/engine/scripts/IJqTriggerAdapter.h"
#include "cases/engine/triggers/JqTrigger.h"
#include "cases/engine/triggers/Passage.h"
#include "cases/engine/walk/SupportCtrl.h"
#include "engine/base/Clock.h"
#include "engine/base/Session.h"
#include "framework/base/ModuleType.h"
#include "framework/player/AudioManager.h"

namespace cases {

namespace {

constexpr float GAME_TARGET_TIME = 18, LOADING_TIME = 0.5f, DOG_JUMP_TIME = 0.8f, BLINK_TIME = 0.8f;
constexpr float DOG_CONTENT_MAX_Y = 21, DOG_CONTENT_ORI_Y = -137, DOG_FIXED_DISTANCE_X = -93;
constexpr float ROADBLOCK_MARGIN = 10, END_MARGIN = 20;

}  // namespace

JqTrigger* DogRunner::Find(const std::string& key) const { return adapter_->GetTriggerScriptBySearchKey(course_.prefix + key); }

void DogRunner::Init(IJqTriggerAdapter* adapter, Course course) {
    adapter_ = adapter;
    course_ = std::move(course);
    mask_ = Find("game_mask")->node;
    scene_ = Find("game_scene")->node;
    dogContent_ = Find("dog_content")->node;
    dog_ = Find("anim_dog")->node->Get<SupportCtrl>();
    btnDown_ = Find("btn_down");
    btnUp_ = Find("btn_up");
    for (char letter : course_.roadblocks) roadblocks_.push_back(Find(std::string("luzhang_") + letter)->node);
    pillars_ = {Find("zhuzi_a")->node, Find("zhuzi_b")->node};
    endMarker_ = Find("end_anniu")->node;
    gameOver_ = adapter->GetTriggerScriptBySearchKey("game_over")->node;
}

void DogRunner::Enter() {
    Passage::Dissolve(*mask_);
    jump_.Kill();
    gameOverSeq_.Kill();
    gameOver_->SetActive(false);
    loadingTimer_ = playingTimer_ = 0;
    status_ = GameStatus::loading;
    dogStatus_ = DogStatus::idle;
    dog_->PlayAnimation(SupportState::flank_idle, true);
    sceneMaxX_ = scene_->Width() - mask_->Width();
    eachSecondOffset_ = sceneMaxX_ / GAME_TARGET_TIME;
    scene_->SetAnchoredPosition({});
    dogContent_->SetAnchoredPosition({DOG_FIXED_DISTANCE_X, DOG_CONTENT_ORI_Y});
    AudioManager::PlayBGM(AudioCommon::Decode_Bgm_Dog);
}

void DogRunner::Skip() {
    status_ = GameStatus::stop;
    AudioManager::PlayBGM(AudioCommon::Case_master_harror);
}

// ---- each frame ----

void DogRunner::OnUpdate() {
    if (status_ == GameStatus::stop) return;
    float seconds = Session::Get<Clock>().Delta();
    if (status_ != GameStatus::loading) return CourseStep(seconds);
    loadingTimer_ += seconds;
    if (loadingTimer_ < LOADING_TIME) return;
    status_ = GameStatus::moving;
    loadingTimer_ = 0;
    btnDown_->ChangeRaycast(true);
    btnUp_->ChangeRaycast(true);
    Run();
}

void DogRunner::CourseStep(float seconds) {
    playingTimer_ += seconds;
    float offset = playingTimer_ * eachSecondOffset_;
    if (IsMoving() && offset > sceneMaxX_) {
        status_ = GameStatus::sceneEnd;
        playingTimer_ = offset = 0;
    }
    float dogX = DOG_FIXED_DISTANCE_X - offset;
    if (IsMoving()) {
        scene_->SetAnchoredPosition({offset, 0});
    } else {  // the course stands, and he runs on across it
        if (dogStatus_ == DogStatus::crouch) Run();
        dogX -= sceneMaxX_;
        if (dogX - dogContent_->Width() / 2 < endMarker_->LocalPosition().x + endMarker_->Width() / 2 + END_MARGIN) {
            dog_->PlayAnimation(SupportState::flank_idle, true);
            Find("game_success")->ShowItem();
            return AudioManager::PlayBGM(course_.musicAfter);
        }
    }
    dogContent_->SetAnchoredX(dogX);
    if (Hits(dogX)) GameOver();
}

bool DogRunner::Hits(float dogX) const {
    auto touches = [&](const std::vector<Ref<Node>>& obstacles, float margin) {
        return std::ranges::any_of(obstacles, [&](const Ref<Node>& obstacle) {
            return std::abs(obstacle->LocalPosition().x - dogX) <= (obstacle->Width() + dogContent_->Width()) / 2 + margin;
        });
    };
    bool airborne = dogStatus_ == DogStatus::jumpUp || dogStatus_ == DogStatus::jumpDown;
    return (!airborne && touches(roadblocks_, ROADBLOCK_MARGIN)) || (dogStatus_ != DogStatus::crouch && touches(pillars_, 0));
}

void DogRunner::GameOver() {
    status_ = GameStatus::stop;
    dog_->PlayAnimation(SupportState::flank_idle, true);
    gameOver_->SetActive(true);
    Sequence blink;
    for (bool shown : {false, true}) blink.AppendPause(BLINK_TIME).AppendCall({this, [this, shown] { gameOver_->SetActive(shown); }});
    gameOverSeq_ = blink.AppendPause(BLINK_TIME).SetModuleType(ModuleType::Decode).OnComplete({this, [this] {
        Find("game_fail")->ShowItem();
        AudioManager::PlayBGM(course_.musicAfter);
    }});
}

// ---- the buttons ----

void DogRunner::OnPointerDown(const JqTrigger* pressed) {
    if (!IsMoving()) return;
    bool runs = dogStatus_ == DogStatus::run;
    if (pressed == btnDown_.Get()) {
        btnUp_->ChangeRaycast(false);
        if (!runs) return;
        dogStatus_ = DogStatus::crouch;
        dog_->CrouchAnimation();
    } else if (pressed == btnUp_.Get()) {
        btnDown_->ChangeRaycast(false);
        if (runs || course_.soundsInVain) adapter_->PlaySound(course_.audio_jump, false, 1);
        if (runs) Jump();
    }
}

void DogRunner::OnPointerUp(const JqTrigger* pressed) {
    if (!IsMoving()) return;
    if (pressed == btnDown_.Get()) {
        btnUp_->ChangeRaycast(true);
        if (dogStatus_ == DogStatus::crouch) Run();
    } else if (pressed == btnUp_.Get()) {
        btnDown_->ChangeRaycast(true);
    }
}

void DogRunner::Run() {
    dogStatus_ = DogStatus::run;
    dog_->PlayAnimation(SupportState::run, true);
}

void DogRunner::Jump() {
    dogStatus_ = DogStatus::jumpUp;
    dog_->PlayAnimation(SupportState::jump, true);
    jump_.Kill();
    Sequence jump;
    jump.Append(Tween::AnchoredMoveY(dogContent_.Get(), DOG_CONTENT_MAX_Y, DOG_JUMP_TIME).Ease(Ease::OutSine))
        .AppendCall({this, [this] {
        dogStatus_ = DogStatus::jumpDown;
    }}).Append(Tween::AnchoredMoveY(dogContent_.Get(), DOG_CONTENT_ORI_Y, DOG_JUMP_TIME).Ease(Ease::InSine));
    jump_ = jump.SetModuleType(ModuleType::Decode).OnComplete({this, &DogRunner::Run});
}

}  // namespace cases
