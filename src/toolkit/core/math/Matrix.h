#pragma once
#include "toolkit/core/math/VectorN.h"

namespace toolkit {

template <class T>
class Matrix;
// A matrix of whatever class fits its shape, owned by whoever holds it.
template <class T>
using AnyMatrix = std::unique_ptr<Matrix<T>>;

// Matrices of every shape seen alike: MatrixD of doubles, MatrixF of floats. Element (r, c) stands in row r and column c,
// both counted from 0; a single index runs through the first row, then the second.
// What an operation makes comes from the MatrixFactory, so its class follows its shape and not that of the operands.
template <class T>
class Matrix {
    static constexpr bool IS_DOUBLE = std::is_same_v<T, double>;
    using Other = std::conditional_t<IS_DOUBLE, float, double>;

public:
    virtual ~Matrix() = default;

    int Rows() const { return rows; }
    int Columns() const { return columns; }

    T operator()(int row, int column) const;
    T operator[](int index) const;
    void Set(int row, int column, T value);
    void Set(int index, T value);
    // As a Vector2d, Vector3d, Vector4d or VectorNd; of floats always as a VectorNf.
    AnyVector<T> Row(int row) const;
    AnyVector<T> Column(int column) const;

    AnyMatrix<T> Add(const Matrix& other) const;
    AnyMatrix<T> Subtract(const Matrix& other) const;
    AnyMatrix<T> Negate() const;
    AnyMatrix<T> Transpose() const;
    AnyMatrix<T> Multiply(const Matrix& other) const;
    virtual AnyMatrix<T> Multiply(T scale) const;
    virtual AnyMatrix<T> Clone() const;

    // The same into a matrix of the right shape. Only the first three may write into one of their operands.
    void Add(const Matrix& other, Matrix& output) const;
    void Subtract(const Matrix& other, Matrix& output) const;
    void Negate(Matrix& output) const;
    void Transpose(Matrix& output) const;
    void Multiply(const Matrix& other, Matrix& output) const;

    // In place.
    virtual void Scale(T scale);
    virtual void CoerceZero(T epsilon);  // elements no further from 0 than that become 0
    void CoerceZero() { CoerceZero(IS_DOUBLE ? std::numeric_limits<T>::denorm_min() : T(CommonUtil::FloatEpsilon)); }

    virtual bool Equals(const Matrix* other) const { return other && *this == *other; }
    virtual int32_t GetHashCode() const;
    virtual std::string ToString() const;
    virtual void GetObjectData(KeyedRecord& record) const;

    friend AnyMatrix<T> operator+(const Matrix& left, const Matrix& right) { return left.Add(right); }
    friend AnyMatrix<T> operator-(const Matrix& left, const Matrix& right) { return left.Subtract(right); }
    friend AnyMatrix<T> operator-(const Matrix& matrix) { return matrix.Negate(); }
    friend AnyMatrix<T> operator*(const Matrix& left, const Matrix& right) { return left.Multiply(right); }
    friend AnyMatrix<T> operator*(const Matrix& matrix, T scale) { return matrix.Multiply(scale); }
    friend AnyMatrix<T> operator*(T scale, const Matrix& matrix) { return matrix.Multiply(scale); }
    // A row times a matrix, and a matrix times a column.
    friend AnyVector<T> operator*(const AnyVector<T>& left, const Matrix& right) { return right.TimesRow(left); }
    friend AnyVector<T> operator*(const Matrix& left, const AnyVector<T>& right) { return left.TimesColumn(right); }
    // Of the same shape, and every element equal within the tolerance of CommonUtil::Equals.
    friend bool operator==(const Matrix& left, const Matrix& right) { return left.SameAs(right); }

    // In the other precision; implicit where nothing is lost.
    explicit(IS_DOUBLE) operator AnyMatrix<Other>() const;

protected:
    Matrix(int rows, int columns) : rows(rows), columns(columns) {}
    // Raises a serialisation error for a shape that no matrix has.
    explicit Matrix(const KeyedRecord& record);
    Matrix(const Matrix&) = default;
    Matrix& operator=(const Matrix&) = default;

    // The elements, as each class stores them. Positions are tested before.
    virtual T GetAt(int row, int column) const = 0;
    virtual void SetAt(int row, int column, T value) = 0;

    // What the operations above do once the shapes are known to fit.
    virtual void AddInternal(const Matrix& other, Matrix& output) const;
    virtual void SubtractInternal(const Matrix& other, Matrix& output) const;
    virtual void NegateInternal(Matrix& output) const;
    virtual void TransposeInternal(Matrix& output) const;
    virtual void MultiplyInternal(const Matrix& other, Matrix& output) const;

private:
    template <class>
    friend class Matrix;
    bool SameAs(const Matrix& other) const;
    AnyVector<T> TimesRow(const AnyVector<T>& left) const;
    AnyVector<T> TimesColumn(const AnyVector<T>& right) const;
    void RequireRow(int row) const;
    void RequireColumn(int column) const;
    void RequireIndex(int index) const;
    void RequireInnerMatch(const Matrix& other) const;
    // Calls f(row, column) for every element, row by row.
    template <class F>
    void ForEach(F f) const {
        for (int r = 0; r < rows; ++r)
            for (int c = 0; c < columns; ++c) f(r, c);
    }

    int rows, columns;
};

using MatrixD = Matrix<double>;
using MatrixF = Matrix<float>;
using AnyMatrixD = AnyMatrix<double>;
using AnyMatrixF = AnyMatrix<float>;

extern template class Matrix<double>;
extern template class Matrix<float>;

}  // namespace toolkit
