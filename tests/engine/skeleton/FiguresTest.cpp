/*
 * Checks the content that the builder wrote against what the game asks of it, then changes a
 * figure at run time and compares its meshes and pictures. A session opens build/content, its
 * catalogue names the assets, and SkeletonAsset::Find turns an address into a skeleton. The first
 * three tests look only at loaded data; the last two put a figure on the top layer and draw or
 * measure it. Log entries other than plain information gather in one text, which the first test
 * expects to be empty.
 */
#include <gtest/gtest.h>

#include <cstdlib>
#include <sstream>

#include "engine/assets/Catalogue.h"
#include "engine/assets/Pixels.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Texture.h"
#include "engine/scene/Scene.h"
#include "engine/skeleton/Skeleton.h"

namespace {

// The figures that the game comes with, as the content builder wrote them.
class FiguresTest : public testing::Test {
protected:
    // The session is a member and so already open when this body runs; Hear is registered only
    // after that. An empty catalogue has to fail here, since the loops over All() below would
    // otherwise pass without looking at anything. The failure is not fatal, so the test's body
    // still runs.
    FiguresTest() {
        Log::Listen(&Hear, this);
        if (Session::Get<Catalogue>().All().empty()) ADD_FAILURE() << "build/content is empty: run the content builder first";
    }
    // Hear writes to trouble through the pointer given in the constructor, so it has to be taken
    // off before the members go.
    ~FiguresTest() override { Log::StopListening(&Hear, this); }
    static void Hear(const Log::Entry& entry, void* test) {
        if (entry.level != Log::Level::Info) static_cast<FiguresTest*>(test)->trouble += entry.message + "\n";
    }
    // Each call adds one more figure and leaves the earlier ones in the scene.
    Skeleton* Add(const std::string& address) {
        Skeleton* figure = Session::Get<Scene>().On(Layer::top).AddChild()->Add<Skeleton>();
        figure->SetData(SkeletonAsset::Find(address));
        return figure;
    }

    std::string trouble;
    Session session{{.contentFolder = "build/content", .testClock = true, .silent = true}};
};

TEST_F(FiguresTest, AllOfThemFitTogether) {
    for (const Asset& asset : Session::Get<Catalogue>().All())
        if (asset.kind == "skeleton") EXPECT_TRUE(SkeletonAsset::Find(std::string(asset.address))) << asset.address;
    // A skeleton can be found and still have had a complaint logged on the way, so the log counts
    // too.
    EXPECT_EQ(trouble, "");
}

// A dialogue finds the figure by its picture's address, and plays a mood on it. A chat shows a picture of the mood, portrait/witch_happy.
TEST_F(FiguresTest, EveryPortraitIsAFigureWithAFaceForEachMood) {
    const std::string MOODS[] = {"happy", "worried", "angry", "talking", "surprised", "sad", "smug", "asleep"};
    for (const Asset& asset : Session::Get<Catalogue>().All()) {
        if (asset.kind != "picture" || !asset.address.starts_with("portrait/")) continue;
        // A picture of one mood is passed over: portrait/witch_happy leaves "happy", which is in
        // the list. Without an underscore rfind gives npos, and npos + 1 is 0, so portrait/witch
        // is compared whole, matches no mood and is checked as a figure.
        if (std::ranges::count(MOODS, asset.address.substr(asset.address.rfind('_') + 1))) continue;
        SkeletonAsset figure = SkeletonAsset::Find(std::string(asset.address));
        // Both are used as pointers below, so the first portrait without them ends the test.
        ASSERT_TRUE(figure && figure->FindSkin("near")) << asset.address;
        for (const std::string& mood : MOODS) {
            EXPECT_TRUE(figure->FindAnimation(mood)) << asset.address << " lacks " << mood;
            // Exactly one: none would leave the mood without a face, and a second entry with the
            // same key fails too, whichever slot it is for.
            EXPECT_EQ(std::ranges::count(figure->FindSkin("near")->entries, mood, &SkinEntry::key), 1) << asset.address << " " << mood;
        }
    }
}

// A figure that lacks a clip just stands there, and what waits for the clip's end waits for ever.
TEST_F(FiguresTest, KnowTheClipsThatTheGameAsksFor) {
    // Neighbouring literals join without a gap, so a line that another one follows has to end in a
    // space. Otherwise two clip names run together into one.
    const std::string walks =
        "zhengmian zhengmian_idle beimian beimian_idle cemian cemian_idle zhengce zhengce_idle beice beice_idle "
        "zhengmian_tiaowu zhengce_zuo_idle zhengce_zuo_shuohua";
    const std::pair<std::string, std::string> asked[] = {
        {"SkinResources/Spine/Level/nanluomo_SkeletonData", walks},
        {"SkinResources/Spine/Level/nvluomo_SkeletonData", walks},
        {"animals/dog", walks + " paobu tiao dunxia dunxia2"},
        {"people/lady",
         "daiji zoulu tiaowu tiaowu1 tiaowu2 tiaowu3 tiaowu4 tiaowu4_4 sikao zuozhe zuodishang chifan heshui shuijiao kanshu kanshu_muma "
         "kanshu_youxiji spa spa2 sangna sangna2 xizao xizao2 donggandanche_kuaile donggandanche_jiannan juyaling_kaixin juyaling_jiannan "
         "paobu_kuaile paobu_jiannan yujia_kuaile yujia_jiannan yundao yundao_idle dunxia tou paizhao paizhao2 paizhao3 paizhao4 shafa_chi "
         "shafa_he shafa_qiu shafa_maozi shafa_wanou guoshanche haiyang_diaoyu haiyang_puke haiyang_chuipaopao haiyang_duishazi "
         "haiyang_qianshui haiyang_lashengzi haiyang_diancai haiyang_paopaoqiu garden_jiaoshui"},
        {"people/waiter", "daiji daiji_2 zoulu dakai guanshang zoulu_shuazi shua laba paizhao xinfeifusu"},
        {"hotel/visitors/unknown_man_SkeletonData", "daiji zoulu piao idle"},
        {"hotel/visitors/youling_SkeletonData", "daiji daiji2 feibudong"},
        {"hotel/visitors/nvhai_SkeletonData", "idle walk"},
        {"hotel/visitors/changge_SkeletonData", "animation"},
        {"hotel/visitors/huli_SkeletonData", "idle zoulu zoulu2 kaixin"},
        {"hotel/visitors/Waiter_cheer_SkeletonData", "daiji zoulu tiaowu tiaowu2 tiaowu3"},
        {"hotel/visitors/alice_witch_SkeletonData", "piao zoulu"},
        {"hotel/visitors/nvgui_SkeletonData", "idle idle2"},
        {"hotel/visitors/wolf_SkeletonData", "idle zoulu gongji"},
        {"hotel/visitors/jinli_SkeletonData", "idle you animation"},
        {"hotel/visitors/eyu_SkeletonData", "idle zou zou_fuzi idle_fuzi"},
        {"hotel/visitors/qie_SkeletonData", "idle zoulu yanzou"},
        {"hotel/mood", "kaixin shengqi"},
        {"marks/smoke", "bianshen qiehuan huanzhuang2"},
    };
    for (auto& [address, clips] : asked) {
        SkeletonAsset figure = SkeletonAsset::Find(address);
        ASSERT_TRUE(figure) << address;
        std::istringstream names(clips);
        for (std::string name; names >> name;) EXPECT_TRUE(figure->FindAnimation(name)) << address << " lacks " << name;
    }
    EXPECT_EQ(SkeletonAsset::Find("marks/smoke")->FindAnimation("huanzhuang2")->events.size(), 1u) << "an unknown guest is swapped at it";
}

TEST_F(FiguresTest, LookTheSameWithTheirPicturesInOneTexture) {
    Skeleton* figure = Add("people/example");
    figure->node->SetScale(2);
    Renderer& renderer = Session::Get<Renderer>();
    Pixels before = renderer.Picture(540);
    figure->Repack(512);
    const Mesh& mesh = figure->CurrentMesh();
    EXPECT_TRUE(mesh.earlier.empty());
    ASSERT_TRUE(mesh.texture);
    EXPECT_LE(std::max(mesh.texture->Width(), mesh.texture->Height()), 512);
    Pixels after = renderer.Picture(540);

    size_t drawn = 0, different = 0;
    for (size_t i = 0; i < before.bytes.size(); ++i) {
        // The first pixel stands for the background, and i % 4 picks its byte for the same
        // channel. Bytes are counted, not pixels, so one pixel can add up to four.
        drawn += before.bytes[i] != before.bytes[i % 4];
        different += std::abs(before.bytes[i] - after.bytes[i]) > 8;
    }
    EXPECT_GT(drawn, 10'000u);
    // With 20,000 drawn bytes at most 19 may differ by more than 8. The check before it makes sure
    // that there was a figure to compare.
    EXPECT_LT(different, drawn / 1000);
}

TEST_F(FiguresTest, AreDressedAtRunTime) {
    Skeleton* figure = Add("people/example");
    size_t all = figure->CurrentMesh().vertices.size();
    const SkinData* plain = figure->data->FindSkin("default");
    Skin custom("custom");
    // A full copy of the default skin, so that only the hair differs in what follows.
    custom.AddAll(*plain);
    const Attachment* hair = custom.Get("hair", "hair");
    ASSERT_TRUE(hair);

    Picture beret = Picture::Find("people/hat_beret_red");
    Attachment hat = Skin::Redressed(*hair, beret);
    EXPECT_EQ(hat.at, hair->at);
    custom.Set("hair", "hair", hat);
    figure->SetSkin(custom);
    EXPECT_EQ(figure->CurrentMesh().vertices.size(), all);
    Rect bounds = figure->MeshBounds();
    EXPECT_NE(bounds, Add("people/example")->MeshBounds());

    // An entry with an empty picture draws nothing, which takes away the four corners of one
    // rectangle.
    custom.Set("hair", "hair", Skin::Redressed(*hair, Picture()));
    figure->SetSkin(custom);
    EXPECT_EQ(figure->CurrentMesh().vertices.size(), all - 4);
    // The figure's own beret skin has to match the one put together by hand. Its hat is there
    // again, so afterwards only the face's four vertices are missing.
    figure->SetSkin("beret");
    EXPECT_EQ(figure->MeshBounds(), bounds);
    figure->SetAttachment("face", "");
    EXPECT_EQ(figure->CurrentMesh().vertices.size(), all - 4);
}

}  // namespace
