/*
 * Checks matrices by what they do: an inverse must multiply back to the identity, and rotations,
 * projections and views must send known vectors to known places. Vectors are rows and stand left
 * of the matrix, so a translation sits in the last row and the leftmost matrix of a product acts
 * first. Small cases worked out by hand fix signs and conventions, while thousands of random ones
 * with fixed seeds look for trouble with rounding and special positions.
 */
#include "toolkit/core/math/Matrix4x4.h"

#include <numbers>
#include <random>

#include "toolkit/Raises.h"

namespace toolkit {
namespace {

constexpr double RIGHT_ANGLE = std::numbers::pi / 2;

template <class T>
Matrix4x4<T> Random(std::mt19937& random, T range) {
    std::uniform_real_distribution<T> value(-range, range);
    Matrix4x4<T> m;
    for (int i = 0; i < 16; ++i) m.Set(i, value(random));
    return m;
}

// The largest error of a single element, where r == c counts as 1 on the diagonal and 0 elsewhere.
template <class T>
double FurthestFromIdentity(const Matrix4x4<T>& m) {
    double furthest = 0;
    for (int r = 0; r < 4; ++r)
        for (int c = 0; c < 4; ++c) furthest = std::max(furthest, std::abs(double(m(r, c)) - (r == c)));
    return furthest;
}

TEST(Invert, GivesTheInverse) {
    EXPECT_EQ(Matrix4x4d::Identity().Invert(), Matrix4x4d::Identity());
    EXPECT_EQ(Matrix4x4d::Translation({1, 2, 3}).Invert(), Matrix4x4d::Translation({-1, -2, -3}));
    // The zero in the top left corner rules out simply dividing by the diagonal. The 4 at row 0,
    // column 3 returns as 0.25 at row 3, column 0.
    EXPECT_EQ(Matrix4x4d(0, 0, 0, 4, 0, 3, 0, 0, 0, 0, 1, 0, 2, 0, 0, 0).Invert(),
              Matrix4x4d(0, 0, 0, 0.5, 0, 1.0 / 3, 0, 0, 0, 0, 1, 0, 0.25, 0, 0, 0));
    // A tiny determinant alone is no reason to refuse: here it is about 1e-20. A diagonal of 1e-10
    // is refused in the next test.
    EXPECT_EQ(Matrix4x4f::Identity(1e-5f).Invert().x11, 1 / 1e-5f);
    std::mt19937 random(1);
    for (int round = 0; round < 20000; ++round) {
        Matrix4x4d m = Random(random, 10.0), inverse = m.Invert();
        double size = 0;  // how much the matrix magnifies what rounding does
        for (int i = 0; i < 16; ++i) size = std::max(size, std::abs(inverse[i]));
        ASSERT_LT(FurthestFromIdentity(m * inverse), 1e-13 * (1 + size));
        // Both orders are checked, as a computed inverse can be closer on one side than on the
        // other.
        ASSERT_LT(FurthestFromIdentity(inverse * m), 1e-13 * (1 + size));
    }
}

TEST(Invert, RefusesEverySingularMatrix) {
    // Doubles and floats are both tried, and their messages differ in the first word.
    auto refuses = [](const Matrix4x4d& m) {
        ExpectRaises<InvalidOperationError>([&] { m.Invert(); }, "", "Matrix is singular and cannot be inverted.");
        ExpectRaises<InvalidOperationError>([&] { Matrix4x4f(m).Invert(); }, "", "MatrixUtil is singular and cannot be inverted.");
    };
    refuses(Matrix4x4d());
    refuses(Matrix4x4d::Identity(1e-10));
    refuses(Matrix4x4d::Scale({1, 1, 0}));
    Matrix4x4d last = Matrix4x4d::Identity();
    // The first three rows are independent, so the matrix turns out singular only at its last
    // diagonal element.
    last.x33 = 0;
    refuses(last);
    // Small whole numbers, one row a copy of another.
    std::mt19937 random(2);
    int refused = 0;
    for (int round = 0; round < 20000; ++round) {
        auto all = Random(random, 3.0).All();
        for (auto& row : all)
            for (double& element : row) element = std::round(element);
        int from = random() % 4;
        // Adding 1 to 3 before the remainder picks a row other than from: for 3 it gives 0, 1 or
        // 2.
        all[(from + 1 + random() % 3) % 4] = all[from];
        try {
            Matrix4x4d(all).Invert();
        } catch (const InvalidOperationError&) {
            ++refused;
        }
    }
    EXPECT_EQ(refused, 20000);
}

TEST(Invert, PassesOnWhatIsNotANumber) {
    Matrix4x4d m = Matrix4x4d::Identity();
    m.x00 = NOT_A_NUMBER;
    // A NaN must not be taken for a singular matrix: nothing is raised, and a single one spreads
    // to the whole inverse.
    Matrix4x4d inverse = m.Invert();
    for (int i = 0; i < 16; ++i) EXPECT_TRUE(std::isnan(inverse[i]));
}

TEST(Transforms, TurnCounterClockwise) {
    EXPECT_EQ(Vector4d(4, 5, 6, 1) * Matrix4x4d::Translation({1, 2, 3}), Vector4d(5, 7, 9, 1));
    // A quarter turn takes x to y around z, y to z around x, and z to x around y.
    EXPECT_EQ(Vector4d(1, 0, 0, 1) * Matrix4x4d::RotationZ(RIGHT_ANGLE), Vector4d(0, 1, 0, 1));
    EXPECT_EQ(Vector4d(0, 1, 0, 1) * Matrix4x4d::RotationX(RIGHT_ANGLE), Vector4d(0, 0, 1, 1));
    EXPECT_EQ(Vector4d(0, 0, 1, 1) * Matrix4x4d::RotationY(RIGHT_ANGLE), Vector4d(1, 0, 0, 1));
    for (double angle : {-2.0, 0.3, 1.0, 4.0}) {
        // The axes have lengths 2, 3 and 0.1, so the result must depend on their direction alone.
        EXPECT_EQ(Matrix4x4d::Rotation({0, 0, 2}, angle), Matrix4x4d::RotationZ(angle));
        EXPECT_EQ(Matrix4x4d::Rotation({3, 0, 0}, angle), Matrix4x4d::RotationX(angle));
        EXPECT_EQ(Matrix4x4d::Rotation({0, 0.1, 0}, angle), Matrix4x4d::RotationY(angle));
    }
    // Without an axis, the terms that contain it vanish and the cosine on the diagonal remains: a
    // scaling, not the identity.
    Matrix4x4f still = Matrix4x4f::Rotation({}, 1);
    EXPECT_EQ(still, Matrix4x4f::Scale({std::cos(1.0f), std::cos(1.0f), std::cos(1.0f)}));
}

TEST(Transforms, ProjectDepthBetweenMinusOneAndOne) {
    Matrix4x4d frustum = Matrix4x4d::Frustum(-1, 1, -1, 1, 1, 3);
    EXPECT_EQ(frustum, Matrix4x4d(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, -2, -1, 0, 0, -3, 0));
    // The view looks along -z, with near 1 and far 3. At z = -1 the depth is 2 - 3 = -1 with w =
    // 1. At z = -3 it is 6 - 3 = 3 with w = 3, which is 1 after the division.
    EXPECT_EQ(Vector4d(0, 0, -1, 1) * frustum, Vector4d(0, 0, -1, 1));
    EXPECT_EQ(Vector4d(0, 0, -3, 1) * frustum, Vector4d(0, 0, 3, 3));
    Matrix4x4d flat = Matrix4x4d::Orthographic(-1, 1, -1, 1, 1, 3);
    EXPECT_EQ(flat, Matrix4x4d(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, -1, 0, 0, 0, -2, 1));
    EXPECT_EQ(Vector4d(0, 0, -3, 1) * flat, Vector4d(0, 0, 1, 1));
    // The short form takes width and height and centres them around the axis.
    EXPECT_EQ(Matrix4x4d::Orthographic(4, 2, 1, 3), Matrix4x4d::Orthographic(-2, 2, -1, 1, 1, 3));
    // Half the opening angle at near distance 1 gives half the height, and the aspect of 2 doubles
    // it for the width.
    double h = std::tan(RIGHT_ANGLE / 2);
    EXPECT_EQ(Matrix4x4d::Perspective(RIGHT_ANGLE, 2, 1, 3), Matrix4x4d::Frustum(-2 * h, 2 * h, -h, h, 1, 3));
}

// From anywhere to anywhere, the view turns and moves but never distorts: along the axes, and with `up` along the view too.
template <class T, class Vector3, class Vector4>
void ExpectViews(double tolerance) {
    std::mt19937 random(3);
    for (int round = 0; round < 10000; ++round) {
        // Even rounds draw whole numbers from -2 to 2, which often land on an axis. Odd rounds
        // draw fractions, which hardly ever do.
        auto number = [&] { return round % 2 ? std::uniform_real_distribution<T>(-2, 2)(random) : T(static_cast<int>(random() % 5) - 2); };
        auto a = std::array{number(), number(), number()}, b = std::array{number(), number(), number()},
             u = std::array{number(), number(), number()};
        // A view needs a direction to look in and an up that is not zero.
        if (a == b || u == std::array<T, 3>{}) continue;
        Vector3 eye{a[0], a[1], a[2]}, target{b[0], b[1], b[2]}, up{u[0], u[1], u[2]};
        // Chance would rarely put up exactly along the view, so every fourth round forces it,
        // forwards or backwards.
        if (round % 4 == 1) up = (eye - target) * u[0];
        Matrix4x4<T> view = Matrix4x4<T>::LookAt(eye, target, up);
        Matrix4x4<T> turn = view;
        // Clearing the last row takes out the movement and leaves the turn. Its rows used as
        // columns give the transpose, which undoes a pure rotation, so stretching or skewing would
        // show in the product.
        turn.SetRow3({0, 0, 0, 1});
        Matrix4x4<T> turnedBack = Matrix4x4<T>::FromColumns(turn.Row0(), turn.Row1(), turn.Row2(), turn.Row3());
        ASSERT_LT(FurthestFromIdentity(turn * turnedBack), tolerance) << view.ToString();
        // Where `up` says nothing, rounding must not choose what is up: it is never along x.
        if (round % 4 == 1) ASSERT_NEAR(turn(0, 1), 0, tolerance) << view.ToString();
        T distance = (eye - target).Length();
        // As an array, the vector can be indexed the same way for float and double.
        auto seen = std::bit_cast<std::array<T, 4>>(Vector4{b[0], b[1], b[2], 1} * view);
        ASSERT_NEAR(seen[0], 0, tolerance * 10);
        ASSERT_NEAR(seen[1], 0, tolerance * 10);
        // The target has to appear straight ahead, on the negative z axis at its true distance.
        ASSERT_NEAR(seen[2], -distance, tolerance * 10);
    }
}

TEST(Transforms, LookAtNeverDistorts) {
    EXPECT_EQ(Matrix4x4d::LookAt({0, 0, 5}, {}, {0, 1, 0}), Matrix4x4d::Translation({0, 0, -5}));
    EXPECT_EQ(Vector4d(0, 0, 0, 1) * Matrix4x4d::LookAt({0, 0, 5}, {}, {0, 1, 0}), Vector4d(0, 0, -5, 1));
    // Looking straight down with up along the view leaves the choice of up open: here -x becomes
    // right and +z becomes up.
    Matrix4x4d down = Matrix4x4d::LookAt({0, 5, 0}, {}, {0, 1, 0});
    EXPECT_EQ(down.Column0(), Vector4d(-1, 0, 0, 0));
    EXPECT_EQ(down.Column1(), Vector4d(0, 0, 1, 0));
    EXPECT_EQ(Vector4d(0, 5, 0, 1) * down, Vector4d(0, 0, 0, 1));
    ExpectViews<double, Vector3d, Vector4d>(1e-12);
    // Floats need a far wider tolerance than doubles for the same checks.
    ExpectViews<float, Vec3, Vec4>(2e-6);
}

}  // namespace
}  // namespace toolkit
