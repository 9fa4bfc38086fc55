#include <gtest/gtest.h>

#include <cstdlib>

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
    FiguresTest() {
        Log::Listen(&Hear, this);
        if (Session::Get<Catalogue>().All().empty()) ADD_FAILURE() << "build/content is empty: run the content builder first";
    }
    ~FiguresTest() override { Log::StopListening(&Hear, this); }
    static void Hear(const Log::Entry& entry, void* test) {
        if (entry.level != Log::Level::Info) static_cast<FiguresTest*>(test)->trouble += entry.message + "\n";
    }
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
    EXPECT_EQ(trouble, "");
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
        drawn += before.bytes[i] != before.bytes[i % 4];
        different += std::abs(before.bytes[i] - after.bytes[i]) > 8;
    }
    EXPECT_GT(drawn, 10'000u);
    EXPECT_LT(different, drawn / 1000);
}

TEST_F(FiguresTest, AreDressedAtRunTime) {
    Skeleton* figure = Add("people/example");
    size_t all = figure->CurrentMesh().vertices.size();
    const SkinData* plain = figure->data->FindSkin("default");
    Skin custom("custom");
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

    custom.Set("hair", "hair", Skin::Redressed(*hair, Picture()));
    figure->SetSkin(custom);
    EXPECT_EQ(figure->CurrentMesh().vertices.size(), all - 4);
    figure->SetSkin("beret");
    EXPECT_EQ(figure->MeshBounds(), bounds);
    figure->SetAttachment("face", "");
    EXPECT_EQ(figure->CurrentMesh().vertices.size(), all - 4);
}

}  // namespace
