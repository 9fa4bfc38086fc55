/*
 * Makes its own Ogg files from a computed tone, so that what comes out can be compared sample by
 * sample with a formula. The Voice tests pull sound straight from the mixer, without a session or
 * a device. The SoundSource tests run a whole session twice over, once silent and once with SDL
 * writing to a file in place of a loudspeaker, and expect the same timing from both.
 */
#include <gtest/gtest.h>
#include <unistd.h>
#include <vorbis/vorbisenc.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <fstream>
#include <random>

#include "engine/assets/Assets.h"
#include "engine/base/MainQueue.h"
#include "engine/base/Session.h"
#include "engine/scene/Scene.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/SoundSource.h"
#include "helpers/Eventually.h"
#include "helpers/TestFolder.h"

namespace {

// A pure tone with a whole number of waves, so that it can be repeated without a seam.
constexpr float TONE = 441;
// The peak is 0.5. At 44100 samples a second one wave takes 100 samples, so a second of it holds
// 441 whole waves.
float ToneAt(int i) { return 0.5f * std::sin(2 * PI * TONE * static_cast<float>(i) / SAMPLE_RATE); }

// Encodes length samples of the tone, the same in both channels. The libraries want their states
// set up in this order, each on top of the one before, and cleared in reverse.
std::string OggTone(int length) {
    vorbis_info info;
    vorbis_info_init(&info);
    vorbis_encode_init_vbr(&info, 2, SAMPLE_RATE, 0.9f);
    vorbis_comment comment;
    vorbis_comment_init(&comment);
    vorbis_dsp_state state;
    vorbis_analysis_init(&state, &info);
    vorbis_block block;
    vorbis_block_init(&state, &block);
    ogg_stream_state stream;
    ogg_stream_init(&stream, 1);
    ogg_packet packets[3];
    vorbis_analysis_headerout(&state, &comment, &packets[0], &packets[1], &packets[2]);
    for (auto& packet : packets) ogg_stream_packetin(&stream, &packet);
    std::string bytes;
    // Flushing also gives out pages that are not full. The first call ends the page after the
    // three headers, since the format wants the sound to begin on a fresh one; the last call
    // empties the stream.
    auto take = [&] {
        ogg_page page;
        while (ogg_stream_flush(&stream, &page)) {
            bytes.append(reinterpret_cast<char*>(page.header), page.header_len);
            bytes.append(reinterpret_cast<char*>(page.body), page.body_len);
        }
    };
    take();
    // Runs once more with a count of 0, which tells the encoder that the sound is over. For 22050
    // samples that is 21 blocks of 1024, one of 546 and the empty one.
    for (int at = 0, count = 1; count > 0; at += count) {
        count = std::min(1024, length - at);  // none: the end
        float** to = vorbis_analysis_buffer(&state, 1024);
        for (int i = 0; i < count; ++i) to[0][i] = to[1][i] = ToneAt(at + i);
        vorbis_analysis_wrote(&state, count);
        while (vorbis_analysis_blockout(&state, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            ogg_packet packet;
            while (vorbis_bitrate_flushpacket(&state, &packet)) ogg_stream_packetin(&stream, &packet);
        }
    }
    take();
    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&state);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
    return bytes;
}

// As the device would hear it.
std::vector<float> Hear(Voices& voices, int count) {
    // Mixes in blocks of up to 512 pairs and returns the left channel only. The voices keep their
    // place, so the next call goes on where this one stopped.
    std::vector<float> pairs(2 * count), left;
    for (int at = 0; at < count; at += 512) voices.Mix(&pairs[2 * at], std::min(512, count - at));
    for (int i = 0; i < count; ++i) left.push_back(pairs[2 * i]);
    return left;
}

TEST(Voice, MusicRepeatsWithoutASeam) {
    constexpr int LENGTH = 44100;
    for (bool decoded : {false, true}) {
        auto reader = ReadOgg(OggTone(LENGTH));
        // The same music once read from the file as it plays, and once from samples decoded
        // beforehand.
        if (decoded) reader = ReadSamples(std::make_shared<Samples>(Decode(*reader, 10)));
        Voices voices;
        auto voice = std::make_shared<Voice>(true, 1);
        constexpr int BEGUN = 10000;  // not where a wave begins
        reader->GoTo(static_cast<float>(BEGUN) / SAMPLE_RATE);
        voices.Add(voice, std::move(reader));
        // From 10000 on, three lengths pass the end of the music three times.
        auto heard = Hear(voices, 3 * LENGTH);
        float worst = 0;
        for (size_t i = 0; i < heard.size(); ++i) worst = std::max(worst, std::abs(heard[i] - ToneAt(BEGUN + static_cast<int>(i))));
        // The tone rises by about 0.03 from one sample to the next, so a seam that is off by two
        // samples would already show.
        EXPECT_LT(worst, 0.05f);
        EXPECT_FALSE(voice->IsEnded());
    }
}

TEST(Voice, FollowsVolumePauseAndStopWithoutAClick) {
    // 10000 pairs, all at 16384, half of what 16 bits can hold, so they are heard as 0.5. A
    // constant level makes each change of volume visible by itself.
    auto samples = std::make_shared<Samples>(2 * 10000, 16384);
    Voices voices;
    auto voice = std::make_shared<Voice>(false, 1), over = std::make_shared<Voice>(false, 1);
    voices.Add(voice, ReadSamples(samples));
    EXPECT_NEAR(Hear(voices, 512).front(), 0.5f, 0.01f) << "a sound begins at its full volume";
    voices.Add(over, ReadSamples(samples));
    EXPECT_NEAR(Hear(voices, 512).back(), 1, 0.01f);
    over->Stop();
    Hear(voices, 1024);
    EXPECT_TRUE(over->IsEnded());

    voice->SetPaused(true);
    auto fading = Hear(voices, 512);
    // At less than 0.01 a sample, the way from 0.5 to silence takes more than 50 samples. A sudden
    // cut would be a click.
    for (size_t i = 1; i < fading.size(); ++i) ASSERT_LT(std::abs(fading[i] - fading[i - 1]), 0.01f);
    EXPECT_EQ(Hear(voices, 20000).back(), 0);
    // The pause lasted longer than the whole sound. That it is still heard afterwards, at 0.5
    // times 0.5, shows that a paused voice keeps its place.
    voice->SetPaused(false);
    voice->SetVolume(0.5f);
    Hear(voices, 512);
    EXPECT_NEAR(Hear(voices, 512).back(), 0.25f, 0.01f);
    Hear(voices, 10000);
    EXPECT_TRUE(voice->IsEnded());
}

TEST(Voice, DamagedSoundFilesAreOnlySilent) {
    std::string good = OggTone(4410);
    std::mt19937 random(3);
    for (int copy = 0; copy < 1000; ++copy) {
        std::string bad = good;
        // Every fourth copy is cut short, perhaps to nothing. The others get between 1 and 16
        // random bytes.
        if (copy % 4 == 0) bad.resize(random() % bad.size());
        else
            for (int i = 0; i <= copy % 16; ++i) bad[random() % bad.size()] = static_cast<char>(random());
        try {
            // Decode is asked for one second and may go over it by up to 1024 pairs, two values
            // each. A file that is refused with a runtime_error is fine too.
            EXPECT_LE(Decode(*ReadOgg(bad), 1).size(), 2u * (SAMPLE_RATE + 1024));
        } catch (const std::runtime_error&) {
        }
    }
}

class SoundSourceTest : public testing::TestWithParam<bool> {
protected:
    SoundSourceTest() {
        // SDL reads these when it opens the device, so they have to be set before the session is
        // made. The disk driver writes the mixed sound to the file.
        setenv("SDL_AUDIODRIVER", "disk", 1);
        setenv("SDL_DISKAUDIOFILE", (folder / "heard").c_str(), 1);
        // The entry "broken" names the catalogue itself, a file that exists but holds no sound.
        folder.Write("catalogue.tsv",
                     "sound\tclick\tclick.ogg\t\t0.5\nsound\tbroken\tcatalogue.tsv\t\t0.5\nsound\tmusic\tmusic.ogg\t\t10\n");
        folder.Write("click.ogg", OggTone(22050));
        folder.Write("music.ogg", OggTone(441000));
        session = std::make_unique<Session>(SessionOptions{.contentFolder = folder.path, .testClock = true, .silent = GetParam()});
        source = Session::Get<Scene>().On(Layer::top).AddChild("radio")->Add<SoundSource>();
    }
    // Waits for outstanding answers before each frame, so that the frame counts in the tests do
    // not hang on how fast something loads.
    void Pass(int frames) const {
        while (frames--) {
            AwaitAnswers();
            session->Step();
        }
    }

    // Declared before the session and so removed after it, as the session reads its content from
    // here.
    TestFolder folder;
    std::unique_ptr<Session> session;
    Ref<SoundSource> source;
};

TEST_P(SoundSourceTest, FollowsTheClockWithAndWithoutADevice) {
    source->Play();
    EXPECT_FALSE(source->IsPlaying()) << "no clip";
    source->clip = SoundClip::Find("click");
    source->Play();
    // Plays beside the source's own clip. Its ten seconds change neither Time nor IsPlaying below.
    source->PlayOnce(SoundClip::Find("music"));
    Pass(15);
    EXPECT_TRUE(source->IsPlaying());
    EXPECT_NEAR(source->Time(), 0.25f, 0.001f);
    source->Pause();
    Pass(60);
    EXPECT_FALSE(source->IsPlaying());
    EXPECT_NEAR(source->Time(), 0.25f, 0.001f);
    source->Resume();
    // The click lasts 30 frames. 15 were played before the pause, so 14 more leave it just short
    // of its end, and the next two pass it.
    Pass(14);
    EXPECT_TRUE(source->IsPlaying());
    Pass(2);
    EXPECT_FALSE(source->IsPlaying());
    EXPECT_EQ(source->Time(), 0);

    source->loop = true;
    source->Play();
    // 0.75 s of a clip of 0.5 s: the second round is at 0.25 s.
    Pass(45);
    EXPECT_NEAR(source->Time(), 0.25f, 0.001f);
    // Switching the node off stops the sound for good; switching it on again does not take it up.
    source->node->SetActive(false);
    EXPECT_FALSE(source->IsPlaying());
    source->node->SetActive(true);
    EXPECT_FALSE(source->IsPlaying());

    // The broken clip only has to do no harm. An unknown one does not play, but the clip keeps the
    // name it was given.
    source->clip.FromText("broken");
    source->Play();
    Pass(2);
    source->clip.FromText("nowhere");
    source->Play();
    EXPECT_FALSE(source->IsPlaying());
    EXPECT_EQ(source->clip.ToText(), "nowhere");
    EXPECT_FALSE(SoundClip::Find("nowhere"));
}

// As loud as one, twelve would be clipped.
TEST_P(SoundSourceTest, EqualSoundsThatBeginTogetherAreOne) {
    if (GetParam()) GTEST_SKIP() << "nothing is heard";
    for (int i = 0; i < 12; ++i) source->PlayOnce(SoundClip::Find("click"));
    constexpr long LENGTH = 4410;
    std::vector<float> heard;
    auto quiet = [](float sample) { return std::abs(sample) < 0.01f; };
    // The file grows while the session runs, so it is read again after each frame until more than
    // LENGTH values follow the first loud one. The silence before that is not counted.
    ASSERT_TRUE(Eventually([&] {
        heard.resize(std::filesystem::file_size(folder / "heard") / sizeof(float));
        std::ifstream(folder / "heard").read(reinterpret_cast<char*>(heard.data()), std::ssize(heard) * sizeof(float));
        return heard.end() - std::ranges::find_if_not(heard, quiet) > LENGTH;
    }, [this] { Pass(1); }));
    EXPECT_NEAR(*std::ranges::max_element(heard), 0.5f, 0.05f);
}

INSTANTIATE_TEST_SUITE_P(, SoundSourceTest, testing::Bool(), [](auto& info) { return info.param ? "Silent" : "WithDevice"; });

}  // namespace
