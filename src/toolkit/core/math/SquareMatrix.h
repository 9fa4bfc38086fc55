/*
 * Implements the arithmetic, comparison and storage shared by the fixed-size matrices. The
 * elements live as named members in Elements, and the code that needs indexes copies them out as a
 * Grid with All(), works on the copy and writes it back with SetAll(). Operators build their
 * result through Made, which calls a small function for each row and column. The derived class
 * passes itself as M, so results have its type without a virtual call, while the overrides at the
 * end serve callers who hold only a Matrix<T>.
 */
#pragma once
#include <array>
#include <bit>

#include "toolkit/core/math/Matrix.h"

namespace toolkit {

// The elements by name: x12 stands in row 1, column 2.
template <class T, int N>
struct Elements;
// Only sizes 3 and 4 are defined, so a SquareMatrix of another N doesn't compile. The members must
// stay in row order, since All() and SetAll() reinterpret them as a Grid.
template <class T>
struct Elements<T, 3> {
    T x00 = 0, x01 = 0, x02 = 0;
    T x10 = 0, x11 = 0, x12 = 0;
    T x20 = 0, x21 = 0, x22 = 0;
};
template <class T>
struct Elements<T, 4> {
    T x00 = 0, x01 = 0, x02 = 0, x03 = 0;
    T x10 = 0, x11 = 0, x12 = 0, x13 = 0;
    T x20 = 0, x21 = 0, x22 = 0, x23 = 0;
    T x30 = 0, x31 = 0, x32 = 0, x33 = 0;
};

// What the 3x3 and 4x4 matrices of both precisions have in common. They are values: copied, and computed without allocating.
// M is the matrix itself, V its row and column vector.
template <class M, class V, class T, int N>
class SquareMatrix : public Matrix<T>, public Elements<T, N> {
public:
    using Vector = V;
    using Line = std::array<T, N>;
    using Grid = std::array<Line, N>;
    // The bit casts between vector and Line, and between Elements and Grid, need equal sizes. V
    // must therefore hold exactly N components of type T, with no padding.
    static_assert(sizeof(V) == sizeof(Line) && sizeof(Elements<T, N>) == sizeof(Grid));

    SquareMatrix() : Matrix<T>(N, N) {}
    explicit SquareMatrix(const Grid& grid) : Matrix<T>(N, N), Elements<T, N>(std::bit_cast<Elements<T, N>>(grid)) {}
    explicit SquareMatrix(const KeyedRecord& record) : Matrix<T>(record) {
        // The base has read the shape from the record by now; it must be N by N before the
        // elements are looked up by name.
        if (this->Rows() != N || this->Columns() != N) throw SerializationError("The stored matrix is of another size.");
        SetAll(Filled([&](int r, int c) { return record.Get<T>(Name(r, c)); }));
    }

    // Returns a copy: changing the grid leaves the matrix as it was until SetAll() is called.
    Grid All() const { return std::bit_cast<Grid>(static_cast<const Elements<T, N>&>(*this)); }
    void SetAll(const Grid& grid) { static_cast<Elements<T, N>&>(*this) = std::bit_cast<Elements<T, N>>(grid); }

    // Zero beyond the last one.
    V Row(int r) const {
        if (r < 0) throw OutOfRangeError("r", "The row index must be positive.");
        // In a 3x3 matrix Row(2) is the last row and Row(3) is zero, while Row(-1) throws.
        return r < N ? std::bit_cast<V>(All()[r]) : V{};
    }
    V Column(int c) const {
        if (c < 0) throw OutOfRangeError("c", "The column index must be positive.");
        // Starts as zeros, which is the answer for an index of N or more.
        Line column{};
        if (c < N)
            for (int r = 0; r < N; ++r) column[r] = All()[r][c];
        return std::bit_cast<V>(column);
    }
    V Row0() const { return Row(0); }
    V Row1() const { return Row(1); }
    V Row2() const { return Row(2); }
    V Row3() const
        requires(N == 4)
    {
        return Row(3);
    }
    V Column0() const { return Column(0); }
    V Column1() const { return Column(1); }
    V Column2() const { return Column(2); }
    V Column3() const
        requires(N == 4)
    {
        return Column(3);
    }
    void SetRow0(const V& row) { SetRow(0, row); }
    void SetRow1(const V& row) { SetRow(1, row); }
    void SetRow2(const V& row) { SetRow(2, row); }
    void SetRow3(const V& row)
        requires(N == 4)
    {
        SetRow(3, row);
    }
    void SetColumn0(const V& column) { SetColumn(0, column); }
    void SetColumn1(const V& column) { SetColumn(1, column); }
    void SetColumn2(const V& column) { SetColumn(2, column); }
    void SetColumn3(const V& column)
        requires(N == 4)
    {
        SetColumn(3, column);
    }

    // Takes exactly N arguments, which may be of any type that V can be constructed from.
    template <class... Vectors>
        requires(sizeof...(Vectors) == N)
    static M FromRows(const Vectors&... rows) {
        return M(Grid{std::bit_cast<Line>(V(rows))...});
    }
    template <class... Vectors>
        requires(sizeof...(Vectors) == N)
    static M FromColumns(const Vectors&... columns) {
        Grid lines{std::bit_cast<Line>(V(columns))...};
        // lines holds the columns as if they were rows, so the indexes are swapped: row 0, column
        // 2 comes from element 0 of the third argument.
        return Made([&](int r, int c) { return lines[c][r]; });
    }

    friend M operator+(const M& left, const M& right) {
        return Made([a = left.All(), b = right.All()](int r, int c) { return a[r][c] + b[r][c]; });
    }
    friend M operator-(const M& left, const M& right) {
        return Made([a = left.All(), b = right.All()](int r, int c) { return a[r][c] - b[r][c]; });
    }
    friend M operator-(const M& matrix) {
        return Made([a = matrix.All()](int r, int c) { return -a[r][c]; });
    }
    friend M operator*(const M& matrix, T scale) {
        return Made([a = matrix.All(), scale](int r, int c) { return a[r][c] * scale; });
    }
    friend M operator*(T scale, const M& matrix) { return matrix * scale; }
    // Element (r, c) is row r of left times column c of right. For v as a row, v * (a * b) equals
    // (v * a) * b up to rounding, which is why a acts first. Both operands are copied before
    // anything is computed.
    friend M operator*(const M& left, const M& right) {
        return Made([a = left.All(), b = right.All()](int r, int c) { return Sum([&](int k) { return a[r][k] * b[k][c]; }); });
    }
    // A row times a matrix, and a matrix times a column.
    friend V operator*(const V& left, const M& right) {
        Line v = std::bit_cast<Line>(left), product;
        for (int c = 0; c < N; ++c) product[c] = Sum([&, m = right.All()](int k) { return v[k] * m[k][c]; });
        return std::bit_cast<V>(product);
    }
    friend V operator*(const M& left, const V& right) {
        Line v = std::bit_cast<Line>(right), product;
        for (int r = 0; r < N; ++r) product[r] = Sum([&, m = left.All()](int k) { return m[r][k] * v[k]; });
        return std::bit_cast<V>(product);
    }
    friend bool operator==(const M& left, const M& right) {
        Grid a = left.All(), b = right.All();
        for (int r = 0; r < N; ++r)
            for (int c = 0; c < N; ++c)
                if (!CommonUtil::Equals(a[r][c], b[r][c])) return false;
        return true;
    }

    using Matrix<T>::Multiply;
    // Gives a new matrix and leaves this one alone, whereas Scale below changes it in place.
    AnyMatrix<T> Multiply(T scale) const override { return std::make_unique<M>(Self() * scale); }
    void Scale(T scale) override { SetAll((Self() * scale).All()); }
    AnyMatrix<T> Clone() const override { return std::make_unique<M>(Self()); }
    // Only another of this class can be equal.
    bool Equals(const Matrix<T>* other) const override {
        auto same = dynamic_cast<const M*>(other);
        return same && Self() == *same;
    }
    int32_t GetHashCode() const override {
        CommonUtil::HashSum hash;
        for (int r = 0; r < N; ++r) hash.Add(Row(r));
        return hash.Code();
    }
    // Writes the shape through the base and then one entry per element, under the names that the
    // constructor from a record asks for.
    void GetObjectData(KeyedRecord& record) const override {
        Matrix<T>::GetObjectData(record);
        for (int r = 0; r < N; ++r)
            for (int c = 0; c < N; ++c) record.Add(Name(r, c), All()[r][c]);
    }

protected:
    // Reading outside the matrix gives 0, even for a negative index, but SetAt throws there
    // because the value would have nowhere to go.
    T GetAt(int row, int column) const override { return row >= 0 && row < N && column >= 0 && column < N ? All()[row][column] : T(0); }
    void SetAt(int row, int column, T value) override {
        if (row < 0 || row >= N) throw OutOfRangeError("row");
        if (column < 0 || column >= N) throw OutOfRangeError("column");
        Grid all = All();
        all[row][column] = value;
        SetAll(all);
    }

    // Calls element(row, column) once per place, row by row. It is static, so constructors can use
    // it before the matrix has its values.
    template <class Element>
    static Grid Filled(const Element& element) {
        Grid grid;
        for (int r = 0; r < N; ++r)
            for (int c = 0; c < N; ++c) grid[r][c] = element(r, c);
        return grid;
    }

private:
    template <class Element>
    static M Made(const Element& element) {
        return M(Filled(element));
    }
    template <class Term>
    static T Sum(const Term& term) {
        // Starts from the first term instead of 0, so k runs from 1.
        T sum = term(0);
        for (int k = 1; k < N; ++k) sum += term(k);
        return sum;
    }
    // The key of an element, such as "x12" for row 1, column 2. One digit per index is enough for
    // sizes 3 and 4. Stored records depend on this form.
    static std::string Name(int row, int column) { return {'x', static_cast<char>('0' + row), static_cast<char>('0' + column)}; }
    void SetRow(int r, const V& row) {
        Grid all = All();
        all[r] = std::bit_cast<Line>(row);
        SetAll(all);
    }
    // A column isn't contiguous in the Grid, so its components are spread over the rows one at a
    // time.
    void SetColumn(int c, const V& column) {
        Grid all = All();
        for (int r = 0; r < N; ++r) all[r][c] = std::bit_cast<Line>(column)[r];
        SetAll(all);
    }
    // Valid only because M derives from SquareMatrix with itself as the first argument.
    const M& Self() const { return static_cast<const M&>(*this); }
};

}  // namespace toolkit
