/*
 * Compares Matrix4x4d::Invert() with a plain Gauss-Jordan elimination, in speed and in precision.
 * Measure() times either one over the same 10,000 random matrices, then works out its error
 * against the elimination done in long double. The benchmark's argument sets how widely the
 * elements of a matrix differ in size.
 */
#include <benchmark/benchmark.h>

#include <random>

#include "toolkit/core/math/Matrix4x4.h"

using toolkit::Matrix4x4d;

// Each element is up to that many powers of ten larger than another.
static std::vector<Matrix4x4d> RandomMatrices(double spread) {
    std::mt19937 random(1);
    std::uniform_real_distribution<double> value(-10, 10), power(0, spread);
    std::vector<Matrix4x4d> matrices(10000);
    for (Matrix4x4d& matrix : matrices)
        for (int i = 0; i < 16; ++i) {
            // A spread of 0 makes every scale 1; a spread of 8 gives scales from 1 up to
            // 100,000,000.
            double scale = std::pow(10, power(random));
            matrix.Set(i, value(random) * scale);
        }
    return matrices;
}

// The textbook's way: the identity written beside the matrix, and both reduced together.
template <class Real>
static Matrix4x4d InvertBeside(const Matrix4x4d& matrix) {
    // The left four columns take the matrix, the right four the identity. The matrix must be
    // invertible.
    Real a[4][8] = {};
    auto elements = matrix.All();
    for (int r = 0; r < 4; ++r) {
        for (int c = 0; c < 4; ++c) a[r][c] = elements[r][c];
        a[r][4 + r] = 1;
    }
    for (int column = 0; column < 4; ++column) {
        int pivot = column;
        // Takes the largest element on or below the diagonal, as dividing by a small one would
        // magnify the rounding errors.
        for (int r = column + 1; r < 4; ++r)
            if (std::abs(a[r][column]) > std::abs(a[pivot][column])) pivot = r;
        std::swap(a[pivot], a[column]);
        // A copy, since the loop below overwrites the element it comes from; the same goes for
        // factor.
        Real divisor = a[column][column];
        for (Real& element : a[column]) element /= divisor;
        for (int r = 0; r < 4; ++r) {
            Real factor = a[r][column];
            if (r != column)
                for (int c = 0; c < 8; ++c) a[r][c] -= factor * a[column][c];
        }
    }
    for (int r = 0; r < 4; ++r)
        for (int c = 0; c < 4; ++c) elements[r][c] = static_cast<double>(a[r][4 + c]);
    return Matrix4x4d(elements);
}

// Inverts them all again and again. "error": the most by which an element is off, as a share of the largest.
template <class Invert>
static void Measure(benchmark::State& state, Invert invert) {
    auto matrices = RandomMatrices(static_cast<double>(state.range(0)));
    for (auto _ : state)
        for (const Matrix4x4d& matrix : matrices) benchmark::DoNotOptimize(invert(matrix));
    double error = 0;
    for (const Matrix4x4d& matrix : matrices) {
        // The reference is only as much better as long double is wider than double, which depends
        // on the platform.
        Matrix4x4d exact = InvertBeside<long double>(matrix), rest = invert(matrix) - exact;
        double largest = 0;
        for (int i = 0; i < 16; ++i) largest = std::max(largest, std::abs(exact[i]));
        // With a largest element of 2, being off by 0.001 counts as 0.0005. The worst of all
        // matrices is kept.
        for (int i = 0; i < 16; ++i) error = std::max(error, std::abs(rest[i]) / largest);
    }
    state.counters["error"] = error;
}

static void Invert10000Matrices(benchmark::State& state) {
    Measure(state, [](const Matrix4x4d& matrix) { return matrix.Invert(); });
}
BENCHMARK(Invert10000Matrices)->Arg(0)->Arg(8)->Unit(benchmark::kMicrosecond);

static void Invert10000MatricesPlainly(benchmark::State& state) { Measure(state, InvertBeside<double>); }
BENCHMARK(Invert10000MatricesPlainly)->Arg(0)->Arg(8)->Unit(benchmark::kMicrosecond);
