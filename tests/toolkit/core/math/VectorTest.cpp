/*
 * Checks the vector classes of fixed and free dimension, alone and mixed with each other. Tables
 * of cases hold vectors of different classes behind one handle and run the same calls on them,
 * while a seeded random test compares the 3D operations with their formulas. Much of the rest
 * fixes edge behaviour: missing components, shared storage, NaN and infinity, the two kinds of
 * equality, and the way through records and other precisions.
 */
#include "toolkit/core/math/VectorN.h"

#include <random>

#include "toolkit/Raises.h"

namespace toolkit {
namespace {

constexpr double INF = std::numeric_limits<double>::infinity();

double Near(std::mt19937& random) { return std::uniform_real_distribution<double>(-10, 10)(random); }

TEST(Vector, HashesAndTextsAreFixed) {
    struct Case {
        AnyVectorD vector;
        int32_t hash;
        const char* text;
    };
    // The hash follows the values, not the class: Vector2d and VectorNd with 1, 2 share one. The
    // text does name the class, and it keeps the sign of a negative zero.
    for (auto& [vector, hash, text] : {Case{Vector2d(0, 0), 292984781, "Vector[0, 0]"},
                                       {Vector2d(1, 2), -1169778739, "Vector[1, 2]"},
                                       {Vector3d(-0.0, 0, 0), 1253111735, "Vector[-0, 0, 0]"},
                                       {Vector3d(1, 2, 3), 1244198839, "Vector[1, 2, 3]"},
                                       {Vector4d(1, 2, 3, 4), 896398613, "Vector[1, 2, 3, 4]"},
                                       {VectorNd{1, 2, 0}, 169932727, "VectorNd[1, 2, 0]"},
                                       {VectorNd{1, 2}, -1169778739, "VectorNd[1, 2]"}}) {
        EXPECT_EQ(vector->GetHashCode(), hash) << text;
        EXPECT_EQ(vector->ToString(), text);
    }
    // As doubles, 0.1 + 0.2 is slightly more than 0.3, so the text must round to come out as 0.3.
    EXPECT_EQ(Vector3d(1, 2.5, 0.1 + 0.2).ToString(), "Vector[1, 2.5, 0.3]");
    EXPECT_EQ((VectorNf{0.1f + 0.2f}).ToString(), "VectorNf[0.3]");
}

TEST(Vector, OfDifferentDimensionsMix) {
    struct Case {
        AnyVectorD left, right, sum, difference;
        double dot;
    };
    // The shorter vector counts as filled up with zeros, and the result has the longer dimension:
    // (1, 2) - (1, 1, 1, 1) is (0, 1, -1, -1). The dot product ends up with the shared components,
    // 1*1 + 2*1 = 3.
    for (auto& [left, right, sum, difference, dot] :
         {Case{Vector3d(1, 2, 3), Vector2d(1, 1), Vector3d(2, 3, 3), Vector3d(0, 1, 3), 3},
          {Vector2d(1, 2), Vector4d(1, 1, 1, 1), Vector4d(2, 3, 1, 1), Vector4d(0, 1, -1, -1), 3},
          {Vector4d(1, 1, 1, 1), Vector2d(1, 2), Vector4d(2, 3, 1, 1), Vector4d(0, -1, 1, 1), 3},
          {VectorNd{1, 2}, Vector4d(1, 1, 1, 1), Vector4d(2, 3, 1, 1), Vector4d(0, 1, -1, -1), 3},
          {VectorNd{1, 2, 3, 4, 5}, Vector2d(1, 1), VectorNd{2, 3, 3, 4, 5}, VectorNd{0, 1, 3, 4, 5}, 3},
          {VectorNd{1, 2}, Vector2d(1, 1), VectorNd{2, 3}, VectorNd{0, 1}, 3}}) {
        EXPECT_TRUE(left->Add(right)->Equals(sum.get())) << left->Add(right)->ToString();
        EXPECT_TRUE(left->Subtract(right)->Equals(difference.get())) << left->Subtract(right)->ToString();
        EXPECT_EQ(left->Dot(right), dot);
        // The plus turns the lambdas into plain function pointers. Without it they would have
        // three different types and couldn't form one list.
        for (auto* operation : {+[](const IVectorD& v) { v.Add(nullptr); }, +[](const IVectorD& v) { v.Subtract(nullptr); },
                                +[](const IVectorD& v) { v.Dot(nullptr); }})
            ExpectRaises<NullArgumentError>([&] { operation(*left); }, "other");
    }
}

TEST(Vector, ReadsMissingComponentsAsZero) {
    EXPECT_EQ(Vector3d(1, 2, 3)[3], 0);
    EXPECT_EQ((VectorNd{1, 2})[2], 0);
    ExpectRaises<OutOfRangeError>([] { Vector2d(1, 2)[-1]; }, "index", "The index must be positive.");
    // Copying a VectorNd shares its storage, so a write through the copy is seen in the original.
    VectorNd vector{1, 2}, copy = vector;
    copy.Set(0, 7);
    EXPECT_EQ(vector[0], 7);
    // Writing is stricter than reading: index 2 reads as zero above but can't be set.
    ExpectRaises<OutOfRangeError>([&] { vector.Set(2, 1); }, "index", "The index must be less than the dimension.");
    ExpectRaises<OutOfRangeError>([&] { vector.Set(-1, 1); }, "index", "The index must be positive.");
    // Since copies share storage, a single common zero vector would be spoilt by this write.
    // Zero() must hand out fresh storage.
    VectorNd zero = VectorNd::Zero();
    zero.Set(0, 5);
    EXPECT_EQ(VectorNd::Zero()[0], 0);
}

TEST(Vector, HasTwoEqualities) {
    // For the fixed classes == allows a difference of 1e-9 but not 2e-9, while Equals is exact
    // apart from the sign of zero.
    EXPECT_TRUE(Vector3d::Zero == Vector3d(1e-9, 0, 0));
    EXPECT_FALSE(Vector3d::Zero == Vector3d(2e-9, 0, 0));
    EXPECT_FALSE(Vector3d::Zero.Equals(Vector3d(1e-9, 0, 0)));
    EXPECT_TRUE(Vector3d::Zero.Equals(Vector3d(-0.0, 0, 0)));
    EXPECT_FALSE(Vector3d::NaN == Vector3d::NaN || Vector3d::NaN.Equals(Vector3d::NaN));
    // Equal infinities have to match although their difference is NaN.
    EXPECT_TRUE(Vector2d(INF, 0) == Vector2d(INF, 0));
    EXPECT_FALSE(Vector3d::Zero.Equals(Vector2d::Zero) || Vector3d::Zero.Equals(AnyVectorD(Vector4d::Zero)));
    EXPECT_TRUE(Vector3d::Zero.Equals(AnyVectorD(Vector3d::Zero)));
    // For VectorNd both equalities are tolerant, and a missing component equals zero, so the
    // dimensions may differ.
    EXPECT_TRUE((VectorNd{1, 2}) == (VectorNd{1, 2, 0}) && (VectorNd{1, 2}).Equals(VectorNd{1, 2, 1e-10}));
    EXPECT_TRUE(VectorNd::Zero() == (VectorNd{0, 0, 1e-10}));
    EXPECT_TRUE((VectorNf{1}) == (VectorNf{1 + 5e-7f}));
    // IsZero is far more lenient than ==: 1e-5 still passes, 1e-4 doesn't.
    EXPECT_TRUE(Vector3d(1e-5, 0, 0).IsZero() && !Vector3d(1e-4, 0, 0).IsZero() && Vector3d::Up.IsNormalized());
}

TEST(Vector, FollowsTheRulesOfFloats) {
    // Division isn't guarded: a zero vector has no direction and normalizes to NaN, and inverting
    // a zero component gives infinity.
    EXPECT_TRUE(Vector3d::Zero.Normalized().IsNaN());
    EXPECT_TRUE(Vector3d(2, 0, 0).CompInv().Equals(Vector3d(0.5, INF, INF)));
    EXPECT_TRUE(std::isnan(Vector3d::Angle(Vector3d::One, Vector3d::One)));
    EXPECT_EQ(Vector3d::Angle(Vector3d(1, 2, 3), Vector3d(1, 2, 3)), 0);
    // With the bounds the wrong way round, the upper bound wins: 5 ends at 0, not at 10.
    EXPECT_EQ(Vector3d::Clamp(Vector3d(5, 5, 5), Vector3d(10, 10, 10), Vector3d::Zero), Vector3d::Zero);
    // LerpC limits the factor to the range from 0 to 1, while Lerp runs on past the end. A NaN
    // factor isn't caught by the limit and spreads to the result.
    EXPECT_EQ(Vector3d::LerpC(Vector3d::Zero, Vector3d::One, 2), Vector3d::One);
    EXPECT_EQ(Vector3d::LerpC(Vector3d::Zero, Vector3d::One, -1), Vector3d::Zero);
    EXPECT_EQ(Vector3d::Lerp(Vector3d::Zero, Vector3d::One, 2), Vector3d(2, 2, 2));
    EXPECT_TRUE(Vector3d::LerpC(Vector3d::Zero, Vector3d::One, NOT_A_NUMBER).IsNaN());
    EXPECT_TRUE(Vector2d::Max(Vector2d(NOT_A_NUMBER, 1), Vector2d(2, NOT_A_NUMBER)).IsNaN());
    // On equal lengths the first vector is returned. A NaN in the first makes the second win.
    EXPECT_EQ(Vector3d::LengthMax(Vector3d::Up, Vector3d::Down), Vector3d::Up);
    EXPECT_EQ(Vector3d::LengthMax(Vector3d::NaN, Vector3d::Down), Vector3d::Down);
    EXPECT_TRUE(std::isinf(Vec3(Vector3d(1e300, 0, 0)).x));
    EXPECT_TRUE(std::signbit((VectorNd{0}).NegAbs()[0]));
    EXPECT_EQ((VectorNd{3, 4}).Inv(), (VectorNd{0.6, 0.8}));
    // Missing components take part as zero: the third is max(0, -3) = 0 here and min(0, -3) = -3
    // below.
    EXPECT_EQ(VectorNd::Max(VectorNd{1, 2}, VectorNd{-1, -2, -3}), (VectorNd{1, 2, 0}));
    EXPECT_EQ(VectorNd::Min(VectorNd{1, 2}, VectorNd{-1, -2, -3}), (VectorNd{-1, -2, -3}));
    EXPECT_EQ((VectorNd{1, 2, 3}) * (VectorNd{4, 5}), 14);
}

// Against the formulas written out.
TEST(Vector, ComputesAsWrittenOut) {
    std::mt19937 random(1);
    for (int round = 0; round < 10000; ++round) {
        // C++ leaves the order of these calls open, so components may land differently with
        // another compiler. The checks hold for whatever values come out.
        Vector3d a(Near(random), Near(random), Near(random)), b(Near(random), Near(random), Near(random));
        double t = Near(random);
        ASSERT_TRUE((a + b).Equals(Vector3d(a.X + b.X, a.Y + b.Y, a.Z + b.Z)));
        ASSERT_TRUE((a - b).Equals(Vector3d(a.X - b.X, a.Y - b.Y, a.Z - b.Z)));
        ASSERT_TRUE((-a / t).Equals(Vector3d(-a.X / t, -a.Y / t, -a.Z / t)));
        ASSERT_EQ(a * b, a.X * b.X + a.Y * b.Y + a.Z * b.Z);
        ASSERT_EQ(a.Length(), std::sqrt(a.X * a.X + a.Y * a.Y + a.Z * a.Z));
        // The exact result is zero, but products of up to about 2000 cancel out here and leave a
        // rounding error, hence the tolerance.
        ASSERT_NEAR(Vector3d::Cross(a, b) * a, 0, 1e-10);
        // The third corner equals the first, so its weight of 5 multiplies a zero edge and just
        // the part along b - a remains.
        ASSERT_TRUE(Vector3d::BaryCentric(a, b, a, t, 5).Equals(a + (b - a) * t));
        ASSERT_TRUE(Vector3d(VectorNd(a) + VectorNd(b)).Equals(a + b));
        ASSERT_NEAR(a.Normalized().Length(), 1, 1e-15);
    }
}

TEST(Vector, ConvertsAndComesBack) {
    // Going to a fixed dimension fills missing components with zero and drops surplus ones without
    // an error.
    EXPECT_EQ(Vector3d(VectorNd{1, 2}), Vector3d(1, 2, 0));
    EXPECT_EQ(Vector3d(VectorNd{1, 2, 3, 4, 5}), Vector3d(1, 2, 3));
    EXPECT_EQ(VectorNd(VectorNf(Vec3{1, 2, 3})), Vector3d(1, 2, 3));
    EXPECT_EQ(Vec4(Vector2d(1, 2)), (Vec4{1, 2, 0, 0}));

    KeyedRecord record, many;
    Vector4d(1, 2, 3, 4.5).GetObjectData(record);
    EXPECT_EQ(record.Values()[3].first, "W");
    EXPECT_TRUE(Vector4d(record).Equals(Vector4d(1, 2, 3, 4.5)));
    (VectorNf{1, 2.5f}).GetObjectData(many);
    EXPECT_EQ(VectorNf(many), (VectorNf{1, 2.5f}));
    EXPECT_THROW(Vector4d{many}, SerializationError);
    KeyedRecord absent;
    // A record without values restores to dimension 0, which the factory itself refuses to build.
    absent.Add("values", std::monostate());
    EXPECT_EQ(VectorNd(absent).Dimension(), 0);
}

TEST(VectorFactory, ChoosesByTheNumberOfValues) {
    // Two to four doubles get a fixed class; one value, or five, falls back to VectorNd.
    for (auto [count, text] : {std::pair{1, "VectorNd[7]"},
                               {2, "Vector[7, 7]"},
                               {3, "Vector[7, 7, 7]"},
                               {4, "Vector[7, 7, 7, 7]"},
                               {5, "VectorNd[7, 7, 7, 7, 7]"}})
        EXPECT_EQ(VectorFactory::Build(std::vector<double>(count, 7))->ToString(), text);
    ExpectRaises<NullArgumentError>([] { VectorFactory::Build(nullptr); }, "values");
    ExpectRaises<NullArgumentError>([] { VectorNd(Items<double>(nullptr)); }, "values");
    ExpectRaises<ArgumentError>([] { VectorFactory::Build({}); }, "values", "A vector needs at least one dimension.");
}

}  // namespace
}  // namespace toolkit
