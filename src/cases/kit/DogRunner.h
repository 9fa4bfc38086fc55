#pragma once
#include <string>
#include <vector>

#include "cases/engine/scripts/IJqTriggerAdapter.h"
#include "engine/motion/Tween.h"
#include "engine/sound/SoundClip.h"

namespace cases {

class JqTrigger;
class SupportCtrl;

// The dog runs to the left through a course that scrolls past; two buttons make him jump roadblocks and crouch under pillars.
// It ends by showing the trigger "game_success" or "game_fail". The scene's part of it: docs/cases.md.
class DogRunner : public Object {
public:
    enum class GameStatus { stop, loading, moving, sceneEnd };
    enum class DogStatus { idle, run, jumpUp, jumpDown, crouch };

    struct Course {
        std::string prefix;      // of its search keys: "b3_"
        std::string roadblocks;  // the last letters of theirs: "ab"
        std::string musicAfter;  // once the run is won or lost
        SoundClip audio_jump;
        bool soundsInVain = false;  // the jump is heard also when the dog can't make it
    };

    void Init(IJqTriggerAdapter* adapter, Course course);
    void Enter();  // from the start, whatever was going on
    void Skip();
    void OnUpdate();
    void OnPointerDown(const JqTrigger* pressed);
    void OnPointerUp(const JqTrigger* pressed);
    bool IsMoving() const { return status_ == GameStatus::moving; }
    bool IsOn() const { return status_ != GameStatus::stop; }

private:
    JqTrigger* Find(const std::string& key) const;
    void CourseStep(float seconds);
    bool Hits(float dogX) const;
    void GameOver();
    void Run();
    void Jump();

    SceneWindow adapter_;
    Course course_;
    Ref<Node> mask_, scene_, dogContent_, endMarker_, gameOver_;
    std::vector<Ref<Node>> roadblocks_, pillars_;
    Ref<JqTrigger> btnDown_, btnUp_;
    Ref<SupportCtrl> dog_;

    GameStatus status_ = GameStatus::stop;
    DogStatus dogStatus_ = DogStatus::idle;
    float loadingTimer_ = 0, playingTimer_ = 0;
    float sceneMaxX_ = 0, eachSecondOffset_ = 0;  // how far and how fast the course scrolls
    Tween jump_, gameOverSeq_;
};

}  // namespace cases
