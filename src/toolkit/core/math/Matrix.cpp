/*
 * Implements matrix operations on top of the virtual GetAt and SetAt, so they work for whatever
 * way a class stores its elements. An operation that returns a matrix gets its target from
 * MatrixFactory::Zero and fills it. The public methods test positions and shapes first, and then
 * the element access and the Internal methods rely on that without testing again. A class can
 * override the Internal methods for speed, but must keep to the same results.
 */
#include "toolkit/core/math/Matrix.h"

#include <fmt/format.h>

#include "toolkit/core/math/MatrixFactory.h"

namespace toolkit {
namespace {

// argument names the parameter in the error, what describes the matrix in its text.
template <class T>
void RequireShape(const Matrix<T>& matrix, int rows, int columns, const char* argument, const char* what) {
    if (matrix.Rows() == rows && matrix.Columns() == columns) return;
    throw ArgumentError(argument, fmt::format("The {} matrix has the wrong size (Size: {}x{}, Required: {}x{}", what, matrix.Rows(),
                                              matrix.Columns(), rows, columns));
}

// Takes over the buffer of values, so the caller must not use its vector afterwards. Only the
// branch for T is compiled.
template <class T>
AnyVector<T> VectorOf(std::vector<T>&& values) {
    if constexpr (std::is_same_v<T, double>) return VectorFactory::Adopt(std::move(values));
    else return VectorN<T>::Adopt(std::move(values));
}

}  // namespace

// The shape is tested here because the base is constructed before the members of a derived class,
// which can then count on at least one row and one column.
template <class T>
Matrix<T>::Matrix(const KeyedRecord& record) : rows(record.Get<int32_t>("rows")), columns(record.Get<int32_t>("columns")) {
    if (rows < 1 || columns < 1) throw SerializationError(fmt::format("A matrix can't have {} rows and {} columns.", rows, columns));
}

// ---- elements ----

template <class T>
void Matrix<T>::RequireRow(int row) const {
    if (row < 0 || row >= rows) throw ArgumentError("row", fmt::format("The row must be between 0 (inclusive) and {} (exclusive).", rows));
}

template <class T>
void Matrix<T>::RequireColumn(int column) const {
    if (column < 0 || column >= columns)
        throw ArgumentError("column", fmt::format("The column must be between 0 (inclusive) and {} (exclusive).", columns));
}

template <class T>
void Matrix<T>::RequireIndex(int index) const {
    // Counted in 64 bits because the product may exceed an int: 50,000 x 50,000 is 2,500,000,000.
    int64_t count = int64_t{rows} * columns;
    if (index < 0 || index >= count)
        throw OutOfRangeError("index", fmt::format("The index must be between 0 (inclusive) and rows*columns = {} (exclusive).", count));
}

template <class T>
T Matrix<T>::operator()(int row, int column) const {
    RequireRow(row), RequireColumn(column);
    return GetAt(row, column);
}

template <class T>
void Matrix<T>::Set(int row, int column, T value) {
    RequireRow(row), RequireColumn(column);
    SetAt(row, column, value);
}

// In a 2x3 matrix index 4 is row 4 / 3 = 1, column 4 % 3 = 1. A matrix without columns has a count
// of 0, so RequireIndex throws before the division.
template <class T>
T Matrix<T>::operator[](int index) const {
    RequireIndex(index);
    return GetAt(index / columns, index % columns);
}

template <class T>
void Matrix<T>::Set(int index, T value) {
    RequireIndex(index);
    SetAt(index / columns, index % columns, value);
}

template <class T>
AnyVector<T> Matrix<T>::Row(int row) const {
    RequireRow(row);
    std::vector<T> values(columns);
    for (int c = 0; c < columns; ++c) values[c] = GetAt(row, c);
    return VectorOf(std::move(values));
}

template <class T>
AnyVector<T> Matrix<T>::Column(int column) const {
    RequireColumn(column);
    std::vector<T> values(rows);
    for (int r = 0; r < rows; ++r) values[r] = GetAt(r, column);
    return VectorOf(std::move(values));
}

// ---- arithmetic ----

template <class T>
AnyMatrix<T> Matrix<T>::Add(const Matrix& other) const {
    AnyMatrix<T> sum = MatrixFactory::Zero<T>(rows, columns);
    Add(other, *sum);
    return sum;
}

template <class T>
AnyMatrix<T> Matrix<T>::Subtract(const Matrix& other) const {
    AnyMatrix<T> difference = MatrixFactory::Zero<T>(rows, columns);
    Subtract(other, *difference);
    return difference;
}

template <class T>
AnyMatrix<T> Matrix<T>::Negate() const {
    AnyMatrix<T> negative = MatrixFactory::Zero<T>(rows, columns);
    Negate(*negative);
    return negative;
}

template <class T>
AnyMatrix<T> Matrix<T>::Transpose() const {
    AnyMatrix<T> transposed = MatrixFactory::Zero<T>(columns, rows);
    Transpose(*transposed);
    return transposed;
}

template <class T>
AnyMatrix<T> Matrix<T>::Multiply(const Matrix& other) const {
    // This has to come first: the call below goes straight to MultiplyInternal, which tests
    // nothing and would read outside the smaller operand.
    RequireInnerMatch(other);
    AnyMatrix<T> product = MatrixFactory::Zero<T>(rows, other.columns);
    MultiplyInternal(other, *product);
    return product;
}

// Clone and Scale are both virtual, so a class that overrides them changes this result too.
template <class T>
AnyMatrix<T> Matrix<T>::Multiply(T scale) const {
    AnyMatrix<T> scaled = Clone();
    scaled->Scale(scale);
    return scaled;
}

template <class T>
AnyMatrix<T> Matrix<T>::Clone() const {
    AnyMatrix<T> copy = MatrixFactory::Zero<T>(rows, columns);
    ForEach([&](int r, int c) { copy->SetAt(r, c, GetAt(r, c)); });
    return copy;
}

template <class T>
void Matrix<T>::RequireInnerMatch(const Matrix& other) const {
    if (columns != other.rows)
        throw ArgumentError(
            "",
            fmt::format("The amount of columns of the left matrix mismatch the amount of rows of the right matrix. (left: {}, right: {})",
                        columns, other.rows));
}

template <class T>
void Matrix<T>::Add(const Matrix& other, Matrix& output) const {
    RequireShape(other, rows, columns, "other", "other");
    RequireShape(output, rows, columns, "output", "output");
    AddInternal(other, output);
}

template <class T>
void Matrix<T>::Subtract(const Matrix& other, Matrix& output) const {
    RequireShape(other, rows, columns, "other", "other");
    RequireShape(output, rows, columns, "output", "output");
    SubtractInternal(other, output);
}

template <class T>
void Matrix<T>::Negate(Matrix& output) const {
    RequireShape(output, rows, columns, "output", "output");
    NegateInternal(output);
}

// The output has the shape turned round: a 2x3 matrix needs a 3x2 output.
template <class T>
void Matrix<T>::Transpose(Matrix& output) const {
    RequireShape(output, columns, rows, "", "output");
    TransposeInternal(output);
}

template <class T>
void Matrix<T>::Multiply(const Matrix& other, Matrix& output) const {
    RequireInnerMatch(other);
    RequireShape(output, rows, other.columns, "output", "output");
    MultiplyInternal(other, output);
}

// Each element is written only after the same position of both operands was read, and no later
// step reads it again. That is what lets output be one of the operands; an override has to keep
// this.
template <class T>
void Matrix<T>::AddInternal(const Matrix& other, Matrix& output) const {
    ForEach([&](int r, int c) { output.SetAt(r, c, GetAt(r, c) + other.GetAt(r, c)); });
}

template <class T>
void Matrix<T>::SubtractInternal(const Matrix& other, Matrix& output) const {
    ForEach([&](int r, int c) { output.SetAt(r, c, GetAt(r, c) - other.GetAt(r, c)); });
}

template <class T>
void Matrix<T>::NegateInternal(Matrix& output) const {
    ForEach([&](int r, int c) { output.SetAt(r, c, -GetAt(r, c)); });
}

// Output must be another matrix. In place, {1, 2}, {3, 4} would become {1, 2}, {2, 4}: the 2
// written to (1, 0) replaces the 3 before it is read.
template <class T>
void Matrix<T>::TransposeInternal(Matrix& output) const {
    ForEach([&](int r, int c) { output.SetAt(c, r, GetAt(r, c)); });
}

// Runs over the shape of the output, which is the rows of this matrix by the columns of the other.
// {1, 2}, {3, 4} times {5, 6}, {7, 8} has 1*5 + 2*7 = 19 at (0, 0). Writing that into an operand
// would spoil the elements that follow, so output must be a third matrix.
template <class T>
void Matrix<T>::MultiplyInternal(const Matrix& other, Matrix& output) const {
    output.ForEach([&](int r, int c) {
        T sum = 0;
        for (int k = 0; k < columns; ++k) sum += GetAt(r, k) * other.GetAt(k, c);
        output.SetAt(r, c, sum);
    });
}

template <class T>
AnyVector<T> Matrix<T>::TimesRow(const AnyVector<T>& left) const {
    Require(left, "left");
    if (left->Dimension() != rows) throw ArgumentError("right", "The dimension of the vector must match the amount of rows in the matrix.");
    // The elements start at 0, which the sums below build on. The row (5, 6) times {1, 2}, {3, 4}
    // gives (5*1 + 6*3, 5*2 + 6*4) = (23, 34).
    std::vector<T> product(columns);
    for (int c = 0; c < columns; ++c)
        for (int r = 0; r < rows; ++r) product[c] += (*left)[r] * GetAt(r, c);
    return VectorOf(std::move(product));
}

template <class T>
AnyVector<T> Matrix<T>::TimesColumn(const AnyVector<T>& right) const {
    Require(right, "right");
    // Needed because a vector reads as 0 beyond its dimension: one that is too short would give a
    // wrong product instead of an error.
    if (right->Dimension() != columns)
        throw ArgumentError("right", "The dimension of the vector must match the amount of columns in the matrix.");
    // {1, 2}, {3, 4} times the column (5, 6) gives (1*5 + 2*6, 3*5 + 4*6) = (17, 39).
    std::vector<T> product(rows);
    for (int r = 0; r < rows; ++r)
        for (int c = 0; c < columns; ++c) product[r] += GetAt(r, c) * (*right)[c];
    return VectorOf(std::move(product));
}

template <class T>
void Matrix<T>::Scale(T scale) {
    ForEach([&](int r, int c) { SetAt(r, c, GetAt(r, c) * scale); });
}

// Clears the residue of rounding: with an epsilon of 1e-9 an element of 6e-17 becomes 0 and one of
// 1e-6 stays.
template <class T>
void Matrix<T>::CoerceZero(T epsilon) {
    ForEach([&](int r, int c) {
        if (CommonUtil::Equals(GetAt(r, c), T(0), epsilon)) SetAt(r, c, 0);
    });
}

// ---- as an object ----

template <class T>
bool Matrix<T>::SameAs(const Matrix& other) const {
    // Must precede the loops, since GetAt doesn't test positions. It also keeps a 2x3 matrix apart
    // from a 3x2 one with the same elements.
    if (rows != other.rows || columns != other.columns) return false;
    for (int r = 0; r < rows; ++r)
        for (int c = 0; c < columns; ++c)
            if (!CommonUtil::Equals(GetAt(r, c), other.GetAt(r, c))) return false;
    return true;
}

// The shape doesn't enter the hash, so a 2x3 and a 3x2 matrix with the same elements in row order
// share one.
template <class T>
int32_t Matrix<T>::GetHashCode() const {
    CommonUtil::HashSum hash;
    ForEach([&](int r, int c) { hash.Add(GetAt(r, c)); });
    return hash.Code();
}

template <class T>
std::string Matrix<T>::ToString() const {
    // Takes two passes, because the width of a column is known only once all its texts are made.
    // With "7" and "12" in a column the width is 2, and the 7 gets a space in front.
    std::vector<std::string> texts;
    std::vector<size_t> widths(columns);
    ForEach([&](int r, int c) {
        texts.push_back(CommonUtil::NumberString(GetAt(r, c)));
        widths[c] = std::max(widths[c], texts.back().size());
    });
    std::string text = fmt::format("MatrixUtil {}x{} ({})", rows, columns, IS_DOUBLE ? "Double" : "Float");
    ForEach([&](int r, int c) { text += fmt::format("{}{:>{}}", c ? "  " : "\n ", texts[size_t(r) * columns + c], widths[c]); });
    return text;
}

// Records the shape only; a class that stores elements has to add them in its override.
template <class T>
void Matrix<T>::GetObjectData(KeyedRecord& record) const {
    record.Add("rows", rows);
    record.Add("columns", columns);
}

// SetAt is protected and belongs to a matrix of the other precision, so this relies on the friend
// declaration for all Matrix classes.
template <class T>
Matrix<T>::operator AnyMatrix<Other>() const {
    AnyMatrix<Other> converted = MatrixFactory::Zero<Other>(rows, columns);
    ForEach([&](int r, int c) { converted->SetAt(r, c, static_cast<Other>(GetAt(r, c))); });
    return converted;
}

// The definitions above are visible in this file only, so a matrix of another element type would
// not link.
template class Matrix<double>;
template class Matrix<float>;

}  // namespace toolkit
