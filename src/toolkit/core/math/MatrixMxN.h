#pragma once
#include "toolkit/core/math/Matrix.h"

namespace toolkit {

// A matrix of any shape: MatrixMxNd of doubles, MatrixMxNf of floats. Its elements lie in one array, row by row.
template <class T>
class MatrixMxN final : public Matrix<T> {
public:
    MatrixMxN(int rows, int columns);                 // all zeros
    MatrixMxN(int rows, int columns, Items<T> data);  // copied
    // Shares the caller's array: a change through either is seen by both.
    MatrixMxN(int rows, int columns, std::shared_ptr<T[]> data, int length);
    explicit MatrixMxN(const KeyedRecord& record);

    MatrixMxN(const MatrixMxN&) = delete;  // Clone() makes a matrix of its own
    MatrixMxN& operator=(const MatrixMxN&) = delete;

    // The shape, then "data": the elements column by column, "1 4;2 5;3 6".
    void GetObjectData(KeyedRecord& record) const override;

protected:
    T GetAt(int row, int column) const override { return data[Place(row, column)]; }
    void SetAt(int row, int column, T value) override { data[Place(row, column)] = value; }

private:
    size_t Place(int row, int column) const { return size_t(row) * this->Columns() + column; }

    std::shared_ptr<T[]> data;
};

using MatrixMxNd = MatrixMxN<double>;
using MatrixMxNf = MatrixMxN<float>;

extern template class MatrixMxN<double>;
extern template class MatrixMxN<float>;

}  // namespace toolkit
