/*
 * Creates, stores and restores matrices of free shape over one shared array. The constructors
 * check the shape while the base is being initialized, thus before an array is allocated or
 * adopted. In memory the elements run row by row, but the stored text runs column by column, so
 * GetObjectData and the constructor from a record must change together.
 */
#include "toolkit/core/math/MatrixMxN.h"

#include <fmt/format.h>

namespace toolkit {
namespace {

// Returns its argument so that the test can run inside the initializer list, ahead of the base and
// the array.
int ValidateRowAmount(int rows) {
    if (rows < 1) throw ArgumentError("rows", "A matrix needs at least one row.");
    return rows;
}

int ValidateColumnAmount(int columns) {
    if (columns < 1) throw ArgumentError("columns", "A matrix needs at least one column.");
    return columns;
}

void ValidateData(bool there, int rows, int columns, int length) {
    if (!there) throw NullArgumentError("data", "The matrix data cannot be null.");
    // The product is taken in 64 bits, so a large shape can't wrap round to a small length that
    // happens to match.
    if (int64_t{rows} * columns != length) throw ArgumentError("", "The data length must be equal to rows*columns.");
}

// Keeps empty parts: "1;;2" gives "1", "" and "2", and an empty text gives one empty part. The
// loop ends because a missing separator sets end to text.size(), which puts from one past it.
std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    for (size_t from = 0, end; from <= text.size(); from = end + 1) {
        end = std::min(text.find(separator, from), text.size());
        parts.push_back(text.substr(from, end - from));
    }
    return parts;
}

}  // namespace

template <class T>
MatrixMxN<T>::MatrixMxN(int rows, int columns)
    : Matrix<T>(ValidateRowAmount(rows), ValidateColumnAmount(columns)), data(new T[size_t(rows) * columns]()) {}

template <class T>
MatrixMxN<T>::MatrixMxN(int rows, int columns, Items<T> data) : Matrix<T>(ValidateRowAmount(rows), ValidateColumnAmount(columns)) {
    ValidateData(!data.IsAbsent(), rows, columns, data.Count());
    this->data.reset(new T[data.size()]);
    std::copy(data.begin(), data.end(), this->data.get());
}

template <class T>
MatrixMxN<T>::MatrixMxN(int rows, int columns, std::shared_ptr<T[]> data, int length)
    : Matrix<T>(ValidateRowAmount(rows), ValidateColumnAmount(columns)), data(std::move(data)) {
    // Tests the member, because the parameter of the same name has been moved from and is null by
    // now.
    ValidateData(this->data != nullptr, rows, columns, length);
}

template <class T>
MatrixMxN<T>::MatrixMxN(const KeyedRecord& record) : Matrix<T>(record) {
    const int rows = this->Rows(), columns = this->Columns();
    auto text = record.GetOptional<std::string>("data");
    if (!text) {  // all zeros
        // No text bounds the shape here, so the limit has to be tested before allocating.
        if (int64_t{rows} * columns > INT32_MAX) throw SerializationError("The stored matrix has more elements than an index can reach.");
        data.reset(new T[size_t(rows) * columns]());
        return;
    }
    // Nothing is allocated for a shape that the text doesn't have.
    std::vector<std::string_view> parts = Split(*text, ';');
    if (parts.size() != size_t(columns)) throw SerializationError("The amount of columns mismatch the stored amount of columns.");
    std::vector<T> values;  // column by column
    for (int c = 0; c < columns; ++c) {
        std::vector<std::string_view> items = Split(parts[c], ' ');
        if (items.size() != size_t(rows))
            throw SerializationError(fmt::format("The amount of rows mismatch the stored amount of rows on column {}.", c));
        for (std::string_view item : items) {
            std::optional<T> value = ParseNumber<T>(item);
            if (!value) throw SerializationError("The value at row {i} and column {j} could not be converted to a double.");
            values.push_back(*value);
        }
    }
    data.reset(new T[values.size()]);
    // Turns columns into rows. For "1 4;2 5;3 6", with 2 rows and 3 columns, values is 1 4 2 5 3
    // 6; row 1, column 2 takes values[2 * 2 + 1] = 6 and puts it at place 1 * 3 + 2 = 5.
    for (int r = 0; r < rows; ++r)
        for (int c = 0; c < columns; ++c) data[Place(r, c)] = values[size_t(c) * rows + r];
}

template <class T>
void MatrixMxN<T>::GetObjectData(KeyedRecord& record) const {
    Matrix<T>::GetObjectData(record);
    std::string text;
    for (int c = 0; c < this->Columns(); ++c)
        for (int r = 0; r < this->Rows(); ++r) {
            // The first element gets no separator, the top of a later column gets ';' and the
            // others ' ', which is what the constructor from a record splits by.
            if (r || c) text += r ? ' ' : ';';
            // The invariant culture keeps the text independent of the user's settings.
            text += GeneralText(GetAt(r, c), Culture::Invariant);
        }
    record.Add("data", text);
}

// The header declares these two as extern templates, so their members are instantiated here;
// another element type would need its own line in both places.
template class MatrixMxN<double>;
template class MatrixMxN<float>;

}  // namespace toolkit
