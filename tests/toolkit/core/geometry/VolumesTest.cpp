/*
 * Asks volumes whether they contain a point, contain a box or touch a box, first exactly on and
 * just beyond their boundaries, then in random combinations. The random part relies on two rules
 * that tie the three questions together: a contained box has no point outside, and a box with a
 * point inside is intersected. A volume may thus answer cautiously about boxes, but not wrongly.
 * Counters make sure that both rules were really put to use.
 */
#include "toolkit/core/geometry/Volumes.h"

#include <gtest/gtest.h>

#include <random>

namespace toolkit {
namespace {

constexpr float NOT_A_NUMBER = std::numeric_limits<float>::quiet_NaN();

TEST(Volumes, IncludeTheirBoundary) {
    // The box is given by centre and size, and the sign of the size does not matter: 1 - 2 / 2 to
    // 1 + 2 / 2 is 0 to 2 on each axis.
    Aabb box({1, 1, 1}, {2, -2, 2});
    EXPECT_TRUE(box.ContainsPoint({0, 2, 1}) && box.ContainsAabb({0, 0, 0}, {2, 2, 2}) && box.IntersectsAabb({2, 2, 2}, {3, 3, 3}));
    EXPECT_FALSE(box.ContainsPoint({0, 2.01f, 1}) || box.ContainsAabb({0, 0, 0}, {2, 2, 2.01f}) ||
                 box.IntersectsAabb({2.01f, 0, 0}, {3, 3, 3}));

    // A negative radius counts as its magnitude. The corner {-2, -2, -1} lies exactly on the
    // sphere, as 4 + 4 + 1 = 9.
    Sphere ball({0, 0, 0}, -3);
    EXPECT_TRUE(ball.ContainsPoint({0, 3, 0}) && ball.ContainsAabb({-2, -2, -1}, {0, 0, 0}) && ball.IntersectsAabb({3, -1, -1}, {9, 1, 1}));
    EXPECT_FALSE(ball.ContainsPoint({0, 3.01f, 0}) || ball.ContainsAabb({-2, -2, -1.01f}, {0, 0, 0}) ||
                 ball.IntersectsAabb({2, 2, 1.01f}, {9, 9, 9}));
    // This box surrounds the ball with its corners outside, so testing corners alone would miss
    // it.
    EXPECT_TRUE(ball.IntersectsAabb({-9, -9, -9}, {9, 9, 9}));

    // The normal comes first, then a point on the plane. The volume is the side the normal points
    // away from, here y up to 2.
    VolumePlane below({0, 5, 0}, Vec3{7, 2, 7});
    EXPECT_TRUE(below.ContainsPoint({0, 2, 0}) && below.ContainsAabb({0, 2, 0}, {1, 2, 1}) && below.IntersectsAabb({0, 2, 0}, {1, 9, 1}));
    EXPECT_FALSE(below.ContainsPoint({0, 2.01f, 0}) || below.ContainsAabb({0, 0, 0}, {1, 2.01f, 1}) ||
                 below.IntersectsAabb({0, 2.01f, 0}, {1, 9, 1}));
    EXPECT_TRUE(VolumePlane({0, 2, 0}, {0, 2, 1}, {1, 2, 0}).ContainsPoint({0, 1, 0}));  // these three turn upwards
    Plane plane = below;
    EXPECT_EQ(plane.normal, (Vec3{0, 1, 0}));
    // The distance is minus the normal times the point, so points inside have normal * point +
    // distance <= 0.
    EXPECT_EQ(plane.distance, -2);
    // With a zero normal just the distance decides: 0 <= 0 holds everywhere, 0.1 <= 0 nowhere.
    EXPECT_TRUE(VolumePlane({0, 0, 0}, 0.0f).ContainsAabb({-9, -9, -9}, {9, 9, 9}));
    EXPECT_FALSE(VolumePlane({0, 0, 0}, 0.1f).IntersectsAabb({-9, -9, -9}, {9, 9, 9}));

    Vec3 nowhere{0, NOT_A_NUMBER, 0};
    EXPECT_FALSE(box.ContainsPoint(nowhere) || ball.ContainsPoint(nowhere) || below.ContainsPoint(nowhere));
    // Comparisons with NaN are false, so such a point is in none of the volumes above, and the
    // inverse turns that into true.
    EXPECT_TRUE(VolumeInverse(ball).ContainsPoint(nowhere));
}

// What ContainsAabb and IntersectsAabb promise, for random boxes and points in them.
template <IVolume V>
void KeepsItsPromises(const V& volume, std::mt19937& random, int& contained, int& apart) {
    std::uniform_real_distribution<float> place(-4, 4), share(0, 1);
    Vec3 start{place(random), place(random), place(random)};
    Vec3 size{share(random), share(random), share(random)};
    bool contains = volume.ContainsAabb(start, start + size), intersects = volume.IntersectsAabb(start, start + size);
    contained += contains, apart += !intersects;
    for (int i = 0; i < 8; ++i) {
        bool inside = volume.ContainsPoint(start + Vec3{size.x * share(random), size.y * share(random), size.z * share(random)});
        // The rules work in one direction: eight points inside do not prove that the box is
        // contained.
        ASSERT_TRUE(inside || !contains);
        ASSERT_TRUE(!inside || intersects);
    }
}

TEST(Volumes, KeepTheirPromisesInAnyCombination) {
    std::mt19937 random(7);
    std::uniform_real_distribution<float> place(-2, 2);
    auto point = [&] { return Vec3{place(random), place(random), place(random)}; };
    int contained[7] = {}, apart[7] = {};
    // A failed ASSERT leaves just the helper it stands in, so the loop has to look for the failure
    // itself.
    for (int round = 0; round < 5000 && !testing::Test::HasFatalFailure(); ++round) {
        Sphere ball(point(), place(random) + 2.5f);
        VolumePlane half(point(), place(random));
        // Sizes may be negative here too, as each part is drawn from -4 to 4.
        Aabb box(point(), point() * 2);
        int kind = 0;
        // Each call moves on to the next kind, so the order of the calls decides which of the
        // seven counters a volume uses.
        auto check = [&](auto volume) { KeepsItsPromises(volume, random, contained[kind], apart[kind]), ++kind; };
        check(ball);
        check(half);
        check(box);
        check(VolumeUnion(ball, half));
        check(VolumeIntersection(ball, half));
        check(VolumeDifference(VolumeUnion(half, box), ball));
        check(VolumeInverse(VolumeDifference(ball, box)));
    }
    // Had a kind rarely contained or missed a box, its rules would have passed without testing
    // much.
    for (int kind = 0; kind < 7; ++kind) EXPECT_TRUE(contained[kind] > 20 && apart[kind] > 20) << kind;
}

}  // namespace
}  // namespace toolkit
