/*
 * Picks the concrete matrix class from a shape known only at run time and fills it through the
 * common interface, so callers handle nothing but AnyMatrix. Arguments are tested first,
 * detail::Get then allocates a zeroed matrix, and Set writes the elements. Because the matrix
 * starts as zeros, Identity, Diagonal and the Build from rows write only the elements they have
 * values for.
 */
#pragma once
#include "toolkit/core/math/Matrix4x4.h"
#include "toolkit/core/math/MatrixMxN.h"

namespace toolkit {

// Makes matrices of the class that fits their shape: Matrix3x3, Matrix4x4, or MatrixMxN for all others.
namespace MatrixFactory {

namespace detail {

// Callers rely on getting zeros: Elements initializes its members to 0 and MatrixMxN
// value-initializes its array. A shape below 1 falls through to MatrixMxN, whose constructor
// throws ArgumentError.
template <class T>
AnyMatrix<T> Get(int rows, int columns) {
    if (rows == 3 && columns == 3) return std::make_unique<Matrix3x3<T>>();
    if (rows == 4 && columns == 4) return std::make_unique<Matrix4x4<T>>();
    return std::make_unique<MatrixMxN<T>>(rows, columns);
}

inline void RequireOne(int amount, const char* argument, const char* message) {
    if (amount < 1) throw OutOfRangeError(argument, message, std::to_string(amount));
}

}  // namespace detail

template <class T>
AnyMatrix<T> Zero(int rows, int columns) {
    detail::RequireOne(rows, "rows", "At least one row is required.");
    detail::RequireOne(columns, "columns", "At least one column is required.");
    return detail::Get<T>(rows, columns);
}
// Puts scale in every element, not just on the diagonal: One<T>(2, 2, 3) is 3 3 / 3 3, where
// Identity(2, 3) is 3 0 / 0 3.
template <class T>
AnyMatrix<T> One(int rows, int columns, T scale = 1) {
    AnyMatrix<T> matrix = Zero<T>(rows, columns);
    for (int r = 0; r < rows; ++r)
        for (int c = 0; c < columns; ++c) matrix->Set(r, c, scale);
    return matrix;
}
template <class T>
AnyMatrix<T> Identity(int size, T scale = 1) {
    detail::RequireOne(size, "size", "The size must be at least 1.");
    AnyMatrix<T> matrix = detail::Get<T>(size, size);
    for (int i = 0; i < size; ++i) matrix->Set(i, i, scale);
    return matrix;
}
template <class T>
AnyMatrix<T> Diagonal(Items<T> diagonalElements) {
    Require(diagonalElements, "diagonalElements");
    int size = diagonalElements.Count();
    detail::RequireOne(size, "diagonalElements", "The diagonal elements need at least one value.");
    AnyMatrix<T> matrix = detail::Get<T>(size, size);
    for (int i = 0; i < size; ++i) matrix->Set(i, i, diagonalElements[i]);
    return matrix;
}

// From the elements row by row.
template <class T>
AnyMatrix<T> Build(int rows, int columns, Items<T> data) {
    Require(data, "data");
    // Widened before multiplying, since 65536 * 65536 would overflow an int. A shape of 0 by 0
    // with no data passes this test and is refused by MatrixMxN's constructor in Get.
    int64_t required = int64_t{rows} * columns;
    if (data.Count() != required)
        throw OutOfRangeError("data", "The data doesn't match the dimension of the matrix..",
                              "Rows:" + std::to_string(rows) + ", Columns:" + std::to_string(columns) +
                                  ", Data amount:" + std::to_string(data.Count()) + ", Required amount:" + std::to_string(required));
    AnyMatrix<T> matrix = detail::Get<T>(rows, columns);
    for (int i = 0; i < data.Count(); ++i) matrix->Set(i, data[i]);
    return matrix;
}
template <class T, int ROWS, int COLUMNS>
AnyMatrix<T> Build(const T (&data)[ROWS][COLUMNS]) {
    // A two-dimensional array lies in memory row by row without gaps, so a pointer to its first
    // row can stand for the whole: int[2][3] is read as 6 elements in the order Build expects.
    return Build<T>(ROWS, COLUMNS, Items<T>(data[0], ROWS * COLUMNS));
}
// From rows that may be shorter than the matrix, or absent: the rest is 0.
template <class T>
AnyMatrix<T> Build(int columnAmount, Items<Items<T>> rows) {
    Require(rows, "rows");
    AnyMatrix<T> matrix = detail::Get<T>(rows.Count(), columnAmount);
    for (int r = 0; r < rows.Count(); ++r) {
        // Tested before the row is copied. A shorter row just ends its loop early: with 3 columns,
        // {1, 2} becomes 1 2 0.
        if (rows[r].Count() > columnAmount)
            throw OutOfRangeError("rows", "No row can be longer than the provided column amount.",
                                  "Columns:" + std::to_string(columnAmount) + ", Row length:" + std::to_string(rows[r].Count()));
        for (int c = 0; c < rows[r].Count(); ++c) matrix->Set(r, c, rows[r][c]);
    }
    return matrix;
}

inline AnyMatrixD ZeroD(int rows, int columns) { return Zero<double>(rows, columns); }
inline AnyMatrixF ZeroF(int rows, int columns) { return Zero<float>(rows, columns); }
// T follows from the type of scale, so One and Identity need no template argument here; Zero has
// nothing to deduce it from and names it.
inline AnyMatrixD OneD(int rows, int columns, double scale = 1) { return One(rows, columns, scale); }
inline AnyMatrixF OneF(int rows, int columns, float scale = 1) { return One(rows, columns, scale); }
inline AnyMatrixD IdentityD(int size, double scale = 1) { return Identity(size, scale); }
inline AnyMatrixF IdentityF(int size, float scale = 1) { return Identity(size, scale); }

}  // namespace MatrixFactory
}  // namespace toolkit
