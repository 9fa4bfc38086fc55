/*
 * Checks matrices from the outside: which class the factory picks for a shape, which error and
 * text a bad call gives, and what arithmetic, hashing, comparison, storage and conversion return.
 * Most matrices are held through the AnyMatrixD handle, so calls go through the common base, while
 * the square tests use the 3x3 class directly and reach its named fields. Fixed examples lean on
 * one small 2x3 constant. A seeded random test then recomputes products, sums and transposes with
 * plain loops and compares them element by element.
 */
#include <random>

#include "toolkit/Raises.h"
#include "toolkit/core/math/MatrixFactory.h"

namespace toolkit {
namespace {

using namespace MatrixFactory;

// Written row by row, so element (1, 0) is 4 and flat index 5 is 6. The sides differ in length, so
// a mix-up of rows and columns changes the results.
const double TWO_BY_THREE[2][3] = {{1, 2, 3}, {4, 5, 6}};

// The generator comes in by reference, so successive calls continue one sequence and give
// different matrices. Build refuses data whose length isn't rows*columns, hence the exact size.
AnyMatrixD Random(int rows, int columns, std::mt19937& random) {
    std::uniform_real_distribution<double> value(-5, 5);
    std::vector<double> data(size_t(rows) * columns);
    for (double& element : data) element = value(random);
    return Build<double>(rows, columns, data);
}

TEST(MatrixFactory, ChoosesTheClassByTheShape) {
    AnyMatrixD three = ZeroD(3, 3), four = IdentityD(4), other = OneD(2, 5, 0.5);
    EXPECT_TRUE(dynamic_cast<Matrix3x3d*>(three.get()) && dynamic_cast<Matrix4x4d*>(four.get()) && dynamic_cast<MatrixMxNd*>(other.get()));
    EXPECT_EQ(*four, Matrix4x4d::Identity());
    EXPECT_EQ((*other)(1, 4), 0.5);
    // A 3x3 made directly through MatrixMxNd stays the general class, yet its sum and its clone
    // come back as Matrix3x3d. The cast picks the operator of the base class, whose result is a
    // handle.
    MatrixMxNd general(3, 3);
    AnyMatrixD sum = static_cast<MatrixD&>(general) + general, clone = general.Clone();
    EXPECT_TRUE(dynamic_cast<Matrix3x3d*>(sum.get()) && dynamic_cast<Matrix3x3d*>(clone.get()));
    EXPECT_EQ(*Diagonal<double>({2, 3, 4}), Matrix3x3d(2, 0, 0, 0, 3, 0, 0, 0, 4));
    // A short row is filled up with zeros and a null row becomes a row of zeros: {1, 2} at width 3
    // gives 1, 2, 0.
    EXPECT_EQ(*Build<double>(3, {{1, 2}, nullptr, {3}}), Matrix3x3d(1, 2, 0, 0, 0, 0, 3, 0, 0));
    EXPECT_EQ((*Build(TWO_BY_THREE))(1, 0), 4);
}

TEST(MatrixFactory, TellsWhatIsWrong) {
    ExpectRaises<OutOfRangeError>([] { ZeroD(0, 5); }, "rows", "At least one row is required.", "0");
    ExpectRaises<OutOfRangeError>([] { OneF(2, 0); }, "columns", "At least one column is required.", "0");
    ExpectRaises<OutOfRangeError>([] { IdentityD(0); }, "size", "The size must be at least 1.", "0");
    // An empty list and a null list are told apart: the first is out of range, the second a null
    // argument.
    ExpectRaises<OutOfRangeError>([] { Diagonal<float>({}); }, "diagonalElements", "The diagonal elements need at least one value.", "0");
    ExpectRaises<NullArgumentError>([] { Diagonal<float>(nullptr); }, "diagonalElements");
    ExpectRaises<OutOfRangeError>([] { Build<double>(2, 2, {1, 2, 3}); }, "data", "The data doesn't match the dimension of the matrix..",
                                  "Rows:2, Columns:2, Data amount:3, Required amount:4");
    // 65536 * 65536 is 2^32, which wraps to 0 in 32 bits and would then match the empty data. The
    // error shows that the required amount is counted without wrapping.
    ExpectRaises<OutOfRangeError>([] { Build<double>(65536, 65536, {}); }, "data");
    ExpectRaises<ArgumentError>([] { Build<double>(0, 5, {}); }, "rows", "A matrix needs at least one row.");
    ExpectRaises<OutOfRangeError>([] { Build<double>(2, {{1, 2, 3}}); }, "rows", "No row can be longer than the provided column amount.",
                                  "Columns:2, Row length:3");
    ExpectRaises<ArgumentError>([] { MatrixMxNd(0, 2); }, "rows", "A matrix needs at least one row.");
    ExpectRaises<ArgumentError>([] { MatrixMxNd(2, 2, {1, 2, 3}); }, "", "The data length must be equal to rows*columns.");
    // The length 4 fits 2x2, so the null pointer is the one thing left to complain about.
    ExpectRaises<NullArgumentError>([] { MatrixMxNd(2, 2, std::shared_ptr<double[]>(), 4); }, "data", "The matrix data cannot be null.");
}

TEST(Matrix, ReadsByRowAndColumnOrByIndex) {
    AnyMatrixD m = Build(TWO_BY_THREE);
    // Both reads reach the same element, since index 5 is row 1 * 3 columns + column 2. With the
    // value 6 that makes 6 * 10 + 6 = 66.
    EXPECT_EQ((*m)(1, 2) * 10 + (*m)[5], 66);
    // Row 2 and column 3 are both out of range; the error names the row, so the row is checked
    // first.
    ExpectRaises<ArgumentError>([&] { (*m)(2, 3); }, "row", "The row must be between 0 (inclusive) and 2 (exclusive).");
    ExpectRaises<ArgumentError>([&] { m->Set(0, 3, 1); }, "column", "The column must be between 0 (inclusive) and 3 (exclusive).");
    for (int index : {6, -1})
        ExpectRaises<OutOfRangeError>([&] { (*m)[index]; }, "index",
                                      "The index must be between 0 (inclusive) and rows*columns = 6 (exclusive).");
    EXPECT_EQ(m->Row(0)->ToString() + m->Column(2)->ToString(), "Vector[1, 2, 3]Vector[3, 6]");
    // The class of the vector follows from length and precision: doubles of length 2 and 3 print
    // as Vector, five doubles as VectorNd, and two floats as VectorNf.
    EXPECT_EQ(ZeroD(2, 5)->Row(0)->ToString(), "VectorNd[0, 0, 0, 0, 0]");
    EXPECT_EQ(IdentityF(2)->Row(0)->ToString(), "VectorNf[1, 0]");
    EXPECT_THROW(m->Row(2), ArgumentError);
    // The matrix keeps the caller's array instead of copying it, so a write to the array after
    // construction shows up in the matrix.
    auto shared = std::make_shared<double[]>(4);
    MatrixMxNd sharing(2, 2, shared, 4);
    shared[0] = 7;
    EXPECT_EQ(sharing(0, 0), 7);
}

TEST(Matrix, MultipliesVectors) {
    AnyMatrixD m = Build(TWO_BY_THREE);
    // A vector on the left is combined with the columns: 1*1 + 2*4 = 9, 1*2 + 2*5 = 12, 1*3 + 2*6
    // = 15. On the right it meets the rows: 1 + 3 = 4 and 4 + 6 = 10.
    EXPECT_EQ((Vector2d(1, 2) * *m)->ToString(), "Vector[9, 12, 15]");
    EXPECT_EQ((*m * Vector3d(1, 0, 1))->ToString(), "Vector[4, 10]");
    ExpectRaises<ArgumentError>([&] { Vector3d() * *m; }, "right",
                                "The dimension of the vector must match the amount of rows in the matrix.");
    ExpectRaises<ArgumentError>([&] { *m* Vector2d(); }, "right",
                                "The dimension of the vector must match the amount of columns in the matrix.");
    ExpectRaises<NullArgumentError>([&] { AnyVectorD() * *m; }, "left");
    ExpectRaises<NullArgumentError>([&] { *m* AnyVectorD(); }, "right");
}

TEST(Matrix, RefusesShapesThatDoNotFit) {
    AnyMatrixD m = Build(TWO_BY_THREE), turned = m->Transpose(), output = ZeroD(2, 2), wide = ZeroD(3, 4);
    ExpectRaises<ArgumentError>([&] { *m + *turned; }, "other", "The other matrix has the wrong size (Size: 3x2, Required: 2x3");
    // This reads as (*m) * (*m), a 2x3 times a 2x3, where 3 columns meet 2 rows.
    ExpectRaises<ArgumentError>([&] {
        *m** m;
    }, "", "The amount of columns of the left matrix mismatch the amount of rows of the right matrix. (left: 3, right: 2)");
    // The factors fit, 2x3 times 3x4, but the result is 2x4 and the given output is 2x2. Outputs
    // are not resized.
    ExpectRaises<ArgumentError>([&] { m->Multiply(*wide, *output); }, "output",
                                "The output matrix has the wrong size (Size: 2x2, Required: 2x4");
    // Transposing into itself needs a square matrix; a 2x3 would have to become 3x2.
    ExpectRaises<ArgumentError>([&] { m->Transpose(*m); }, "", "The output matrix has the wrong size (Size: 2x3, Required: 3x2");
}

// Matrices of all shapes against the sums written out.
TEST(Matrix, ComputesAsWrittenOut) {
    // The fixed seed makes a failing round repeatable.
    std::mt19937 random(1);
    for (int round = 0; round < 2000; ++round) {
        // Sides from 1 to 5 reach the 3x3 and 4x4 classes as well as the general one, and mixed
        // products between them.
        int rows = 1 + random() % 5, inner = 1 + random() % 5, columns = 1 + random() % 5;
        AnyMatrixD a = Random(rows, inner, random), b = Random(inner, columns, random), c = Random(rows, inner, random);
        AnyMatrixD product = *a * *b, sum = *a + *c, difference = *a - *c, turned = a->Transpose(), scaled = 3.0 * *a;
        for (int r = 0; r < rows; ++r) {
            for (int k = 0; k < inner; ++k) {
                ASSERT_EQ((*sum)(r, k), (*a)(r, k) + (*c)(r, k));
                ASSERT_EQ((*difference)(r, k), (*a)(r, k) - (*c)(r, k));
                ASSERT_EQ((*turned)(k, r), (*a)(r, k));
                ASSERT_EQ((*scaled)(r, k), (*a)(r, k) * 3);
            }
            for (int col = 0; col < columns; ++col) {
                // The comparison is exact, and rounding depends on the order of additions. An
                // implementation that sums in another order than ascending k can differ in the
                // last bit and fail here.
                double expected = 0;
                for (int k = 0; k < inner; ++k) expected += (*a)(r, k) * (*b)(k, col);
                ASSERT_EQ((*product)(r, col), expected);
                ASSERT_EQ((*(*a * b->Column(col)))[r], expected);
                ASSERT_EQ((*(a->Row(r) * *b))[col], expected);
            }
        }
        // The output is also an operand here, so the operation must cope with overwriting its own
        // input. This has to follow the loops above, which still read the old values of a.
        a->Add(*c, *a);
        ASSERT_EQ(*a, *sum);
        a->Negate(*a);
        ASSERT_EQ(*a, *-*sum);
    }
}

TEST(Matrix, HashesAndTextsAreFixed) {
    // The numbers are literal, so a change to the hashing shows up here even if it is consistent
    // in itself. The 2x2 identities of double and float hash differently.
    EXPECT_EQ(IdentityD(2)->GetHashCode(), -686426859);
    EXPECT_EQ(IdentityF(2)->GetHashCode(), 1201009941);
    EXPECT_EQ(ZeroD(1, 1)->GetHashCode(), 84696351);
    EXPECT_EQ(IdentityD(3)->GetHashCode(), -1026539670);
    EXPECT_EQ(ZeroD(3, 3)->GetHashCode(), 438321002);
    EXPECT_EQ(IdentityD(4)->GetHashCode(), -1612247111);
    EXPECT_EQ(ZeroD(4, 4)->GetHashCode(), -41480263);
    const double values[2][3] = {{1, -2.5, 1000}, {0.125, 3, -7}};
    // Columns are right-aligned, and round thousands shorten: 1000 prints as 1e3, 12345 as
    // 1.2345e4.
    EXPECT_EQ(Build(values)->ToString(), "MatrixUtil 2x3 (Double)\n     1  -2.5  1e3\n 0.125     3   -7");
    EXPECT_EQ(OneF(1, 1, 12345)->ToString(), "MatrixUtil 1x1 (Float)\n 1.2345e4");
}

TEST(Matrix, IsEqualWithinATolerance) {
    MatrixMxNd general(3, 3);
    Matrix3x3d fixed, near, far;
    // These two values bracket the tolerance for doubles: 1e-10 still counts as equal, 1e-8
    // doesn't.
    near.x12 = 1e-10, far.x12 = 1e-8;
    EXPECT_TRUE(fixed == near && !(fixed == far) && fixed == general);
    // Equals isn't symmetric across classes: the general matrix accepts a 3x3 with the same
    // elements, but the 3x3 class refuses a general one.
    EXPECT_TRUE(general.Equals(&fixed) && !fixed.Equals(&general) && fixed.Equals(&near));
    // Both matrices hold six zeros, so the shape has to be compared too.
    EXPECT_FALSE(*ZeroD(2, 3) == *ZeroD(3, 2) || fixed.Equals(nullptr));
    // With a NaN inside, a matrix isn't equal even to itself, so a shortcut that compares
    // addresses would break this.
    far.x00 = NOT_A_NUMBER;
    EXPECT_FALSE(far == far);
    Matrix3x3f a, b, c;
    b.x00 = 1e-7f, c.x00 = 1e-5f;
    EXPECT_TRUE(a == b && a != c);
}

TEST(Matrix, CoercesTinyElementsToZero) {
    AnyMatrixD m = Build<double>(1, 5, {1e-300, 0.5, -0.5, NOT_A_NUMBER, 0.6});
    // The default limit depends on the precision: for doubles 1e-300 survives it, while for floats
    // 1e-7 becomes zero and 2e-6 stays.
    m->CoerceZero();
    EXPECT_EQ((*m)[0], 1e-300);
    // The limit itself is included and the sign ignored, so 0.5 and -0.5 become zero while 0.6
    // stays. NaN is left alone.
    m->CoerceZero(0.5);
    EXPECT_TRUE((*m)[0] == 0 && (*m)[1] == 0 && (*m)[2] == 0 && std::isnan((*m)[3]) && (*m)[4] == 0.6);
    AnyMatrixF f = Build<float>(1, 2, {1e-7f, 2e-6f});
    f->CoerceZero();
    EXPECT_TRUE((*f)[0] == 0 && (*f)[1] == 2e-6f);
}

// Builds a record by hand, so that shape and data can contradict each other in ways GetObjectData
// wouldn't write.
KeyedRecord Stored(int rows, int columns, KeyedRecord::Value data) {
    KeyedRecord record;
    record.Add("rows", rows), record.Add("columns", columns), record.Add("data", std::move(data));
    return record;
}

TEST(Matrix, IsStoredAndRestored) {
    KeyedRecord record;
    Build(TWO_BY_THREE)->GetObjectData(record);
    // The text runs by column, not by row: semicolons part the columns and single spaces the
    // values within one, so the first column 1, 4 comes first.
    EXPECT_EQ(record.Get<std::string>("data"), "1 4;2 5;3 6");
    EXPECT_EQ(MatrixMxNd(record), *Build(TWO_BY_THREE));
    // A record without data restores to zeros of the stored shape.
    EXPECT_EQ(MatrixMxNd(Stored(2, 3, std::monostate())), *ZeroD(2, 3));

    struct Case {
        int rows, columns;
        const char* data;
        const char* message;
    };
    // Separators are taken strictly. A doubled or leading space yields an extra empty value, so
    // column 0 counts three rows instead of two.
    for (auto [rows, columns, data, message] :
         {Case{2, 3, "1 4;2 5", "The amount of columns mismatch the stored amount of columns."},
          {2, 3, "1 4;2;3 6", "The amount of rows mismatch the stored amount of rows on column 1."},
          {2, 3, "1  4;2 5;3 6", "The amount of rows mismatch the stored amount of rows on column 0."},
          {2, 3, " 1 4;2 5;3 6", "The amount of rows mismatch the stored amount of rows on column 0."},
          {2, 3, "1 4;2 x;3 6", "The value at row {i} and column {j} could not be converted to a double."},
          {65536, 65536, "", "The amount of columns mismatch the stored amount of columns."},
          {0, 3, ";;", "A matrix can't have 0 rows and 3 columns."}})
        ExpectRaises<SerializationError>([&] { MatrixMxNd(Stored(rows, columns, data)); }, "", message);
    EXPECT_THROW(MatrixMxNd(Stored(65536, 65536, std::monostate())), SerializationError);

    KeyedRecord fixed;
    Matrix4x4f turn = Matrix4x4f::RotationX(1);
    turn.GetObjectData(fixed);
    // The fixed-size classes store their elements under the field names instead of one text, and a
    // record of a 4x4 is refused by a 3x3.
    EXPECT_EQ(fixed.Get<float>("x12"), turn.x12);
    EXPECT_EQ(Matrix4x4f(fixed), turn);
    EXPECT_THROW(Matrix3x3f{fixed}, SerializationError);
}

TEST(Matrix, ConvertsToTheOtherPrecision) {
    Matrix3x3d large;
    // 1e40 is beyond the largest float, about 3.4e38, and becomes infinity. 0.1 is rounded to the
    // nearest float, and widening it again keeps that rounded value.
    large.x00 = 1e40, large.x01 = 0.1;
    Matrix3x3f narrowed(large);
    Matrix3x3d widened = narrowed;
    EXPECT_TRUE(std::isinf(narrowed.x00) && widened.x01 == 0.10000000149011612);
    AnyMatrixD same = narrowed;
    // Both hold an infinity in x00. Infinity minus infinity is NaN, so a comparison by difference
    // alone would fail here.
    EXPECT_TRUE(same->Equals(&widened));
    EXPECT_EQ((*AnyMatrixF(*Build(TWO_BY_THREE)))(1, 2), 6);
}

TEST(SquareMatrix, MultipliesFromBothSides) {
    Matrix3x3d m = Matrix3x3d::FromRows(Vector3d(1, 2, 3), Vector3d(4, 5, 6), Vector3d(7, 8, 9));
    // Multiplying by the unit vector from the right picks the first column, from the left the
    // first row.
    EXPECT_EQ(m * Vector3d::Right, Vector3d(1, 4, 7));
    EXPECT_EQ(Vector3d::Right * m, Vector3d(1, 2, 3));
    EXPECT_EQ(m * Vector3d::One, Vector3d(6, 15, 24));
    // Row 0 is 1 + 8 + 21 = 30, 2 + 10 + 24 = 36 and 3 + 12 + 27 = 42.
    EXPECT_EQ((m * m).Row0(), Vector3d(30, 36, 42));
    EXPECT_EQ(Matrix3x3d::FromColumns(m.Row0(), m.Row1(), m.Row2()), *m.Transpose());
    EXPECT_EQ(m * 2.0, m + m);
    // The order matters where row and column cross: the row puts 8 there, then the column replaces
    // it with 1.
    m.SetRow0({7, 8, 9}), m.SetColumn1({1, 2, 3});
    EXPECT_EQ(m, Matrix3x3d(7, 1, 9, 4, 2, 6, 7, 3, 9));
    m.Scale(2);
    EXPECT_EQ(m.x22, 18);
    // Unlike the general matrix, which throws, the 3x3 class answers an index past the end with a
    // zero vector. Negative indices still raise an error.
    EXPECT_EQ(m.Row(3), Vector3d::Zero);
    EXPECT_EQ(m.Column(7), Vector3d::Zero);
    ExpectRaises<OutOfRangeError>([&] { m.Row(-1); }, "r", "The row index must be positive.");
    ExpectRaises<OutOfRangeError>([&] { m.Column(-1); }, "c", "The column index must be positive.");
}

}  // namespace
}  // namespace toolkit
