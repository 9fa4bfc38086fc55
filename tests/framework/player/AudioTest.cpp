#include <gtest/gtest.h>
#include <unistd.h>

#include "engine/scene/Scene.h"
#include "engine/sound/SoundSource.h"
#include "framework/assets/AddressablesUtils.h"
#include "framework/player/AudioManager.h"
#include "framework/player/UserManager.h"
#include "helpers/Eventually.h"
#include "helpers/TestFolder.h"

namespace {

class AudioTest : public testing::Test {
protected:
    static std::string Catalogue() {
        std::string rows;
        for (std::string name : {"Hotel_Normal", "Bgm_Garden", "case_nomal"})
            rows += "sound\t" + name + "\t" + name + ".ogg\tCommonAudio\t200\n";
        for (std::string name : {"tillys_waltz", "hse_coin", "hse_demand"})
            rows += "sound\t" + name + "\t" + name + ".ogg\tCommonAudio\t20\n";
        rows += "sound\thse_succeed\thse_succeed.ogg\tCommonAudio\t4\n";
        return rows + "sound\tdoor_open\tdoor_open.ogg\t\t1\n";
    }
    void Pass(double seconds) {
        for (int i = 0; i < seconds * 60; ++i) session.Step();
    }
    void Load() {
        AddressablesUtils::LoadingInvoke();
        EXPECT_TRUE(Eventually([] { return !AudioManager::GetCurBGM().empty(); }, [this] { session.Step(); }));
    }
    SoundSource& Of(const char* node) { return *Session::Get<Scene>().Root().Child(node)->Get<SoundSource>(); }

    TestFolder content{{"catalogue.tsv", Catalogue()}};
    Session session{{.contentFolder = content.path, .testClock = true, .silent = true}};
};

TEST_F(AudioTest, TheMusicAskedForLastBeginsOnceItIsThere) {
    AudioManager::PlayBGM("Bgm_Garden");
    AudioManager::Init();
    AudioManager::PlayBGM("case_nomal");
    Pass(1);
    EXPECT_EQ(AudioManager::GetCurBGM(), "");
    Load();
    SoundSource& music = Of("Audio_Master");
    EXPECT_EQ(music.clip.Name(), "case_nomal");
    EXPECT_LT(music.volume, 0.1f);
    Pass(1.1);
    EXPECT_FLOAT_EQ(music.volume, 0.7f);

    AudioManager::PlayBGM("Bgm_Garden");
    AudioManager::PlayBGM("there is none");
    AudioManager::PlayBGM("door_open");  // a case's own sound
    Pass(0.9);
    EXPECT_EQ(music.clip.Name(), "case_nomal") << "it fades first";
    Pass(1.2);
    EXPECT_EQ(music.clip.Name(), "Bgm_Garden");
    EXPECT_FLOAT_EQ(music.volume, 0.7f);
}

TEST_F(AudioTest, ATuneGoesOnWhereItWasLeftAndAMomentBeginsAnew) {
    AudioManager::Init();
    AudioManager::PlayBGM("case_nomal");
    Load();
    SoundSource& music = Of("Audio_Master");
    auto after = [&](const char* tune) {
        AudioManager::PlayBGM(tune);
        Pass(6);  // one second of it the last tune fades
        return music.Time();
    };
    Pass(30);
    float left = music.Time() + 1;
    EXPECT_NEAR(after("tillys_waltz"), 5, 0.1f);
    EXPECT_NEAR(after("case_nomal"), left + 5, 0.1f);
    EXPECT_NEAR(after("tillys_waltz"), 5, 0.1f);
}

TEST_F(AudioTest, ASoundIsHeardOnlyWhenNeitherThePlayerNorTheCaseMutesIt) {
    UserManager::Change().music = false;
    AudioManager::Init();
    Load();
    auto coin = SoundClip::Find("hse_coin"), demand = SoundClip::Find("hse_demand");
    AudioManager::PlaySound(coin, true);
    SoundSource& source = Of("Audio_Decode");
    EXPECT_TRUE(source.mute);
    AudioManager::MuteAllSound(true);
    AudioManager::MuteAllSound(false);
    EXPECT_TRUE(source.mute);
    AudioManager::Mute(false);
    EXPECT_FALSE(source.mute);
    AudioManager::MuteAllSound(true);
    AudioManager::Mute(true);
    AudioManager::Mute(false);
    EXPECT_TRUE(source.mute);

    AudioManager::KillSound(coin);
    AudioManager::PlaySound(demand, false);
    EXPECT_EQ(source.clip, demand) << "its source plays another";
    AudioManager::ReleaseAllSound();
    AudioManager::PlaySound(demand, false);
    EXPECT_TRUE(Of("Audio_Decode").IsPlaying());
}

TEST_F(AudioTest, MusicGoesDownUnderAFanfareAndWhileSomethingIsTold) {
    AudioManager::Init();
    Load();
    SoundSource& music = Of("Audio_Master");
    Pass(1.1);
    float full = music.volume;
    AudioManager::PlayOnce("hse_coin");
    Pass(1);
    EXPECT_FLOAT_EQ(music.volume, full);
    AudioManager::PlayFanfare("hse_succeed");  // 4 s
    Pass(1);
    EXPECT_NEAR(music.volume, full / 5, 0.01f);
    AudioManager::PlayBGM("Bgm_Garden");
    Pass(2.5);
    EXPECT_EQ(music.clip.Name(), "Bgm_Garden");
    EXPECT_NEAR(music.volume, full / 5, 0.01f) << "the next tune waits for its end as well";
    Pass(3);
    EXPECT_FLOAT_EQ(music.volume, full);

    AudioManager::LowerMusic(true);
    AudioManager::PlayFanfare("hse_succeed");
    Pass(8);
    EXPECT_NEAR(music.volume, full / 5, 0.01f);
    AudioManager::LowerMusic(false);
    Pass(2);
    EXPECT_FLOAT_EQ(music.volume, full);
}

}  // namespace
