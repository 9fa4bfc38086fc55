/*
 * Compares Matrix4x4d::Invert() with a plain Gauss-Jordan elimination, in speed alone. Both
 * benchmarks make their 1000 matrices before the timing, and one pass inverts them all.
 */
#include <benchmark/benchmark.h>

#include <random>

#include "toolkit/math/Matrix4x4.h"

using toolkit::Matrix4x4d;

// The fixed seed gives both benchmarks the same matrices.
static std::vector<Matrix4x4d> RandomMatrices() {
    std::mt19937 random(1);
    std::uniform_real_distribution<double> value(-10, 10);
    std::vector<Matrix4x4d> matrices(1000);
    for (Matrix4x4d& matrix : matrices)
        for (int i = 0; i < 16; ++i) matrix.Set(i, value(random));
    return matrices;
}

// The textbook's way: the identity written beside the matrix, and both reduced together.
static Matrix4x4d InvertBeside(const Matrix4x4d& matrix) {
    // Four rows of eight: the matrix on the left, the identity on the right. The matrix must be
    // invertible.
    double a[4][8] = {};
    auto elements = matrix.All();
    for (int r = 0; r < 4; ++r) {
        for (int c = 0; c < 4; ++c) a[r][c] = elements[r][c];
        a[r][4 + r] = 1;
    }
    for (int column = 0; column < 4; ++column) {
        int pivot = column;
        // Brings up the largest element on or below the diagonal, to keep the rounding errors
        // small.
        for (int r = column + 1; r < 4; ++r)
            if (std::abs(a[r][column]) > std::abs(a[pivot][column])) pivot = r;
        std::swap(a[pivot], a[column]);
        // Copied, because the loop sets this very element to 1 while the rest of the row still has
        // to be divided.
        double divisor = a[column][column];
        for (double& element : a[column]) element /= divisor;
        for (int r = 0; r < 4; ++r) {
            double factor = a[r][column];
            if (r != column)
                for (int c = 0; c < 8; ++c) a[r][c] -= factor * a[column][c];
        }
    }
    // The left half has become the identity, and so the right half is the inverse.
    for (int r = 0; r < 4; ++r)
        for (int c = 0; c < 4; ++c) elements[r][c] = a[r][4 + c];
    return Matrix4x4d(elements);
}

static void Invert1000Matrices(benchmark::State& state) {
    auto matrices = RandomMatrices();
    for (auto _ : state)
        for (const Matrix4x4d& matrix : matrices) benchmark::DoNotOptimize(matrix.Invert());
}
BENCHMARK(Invert1000Matrices)->Unit(benchmark::kMicrosecond);

static void Invert1000MatricesPlainly(benchmark::State& state) {
    auto matrices = RandomMatrices();
    for (auto _ : state)
        for (const Matrix4x4d& matrix : matrices) benchmark::DoNotOptimize(InvertBeside(matrix));
}
BENCHMARK(Invert1000MatricesPlainly)->Unit(benchmark::kMicrosecond);

BENCHMARK_MAIN();
