#pragma once
#include "toolkit/core/Interval.h"
#include "toolkit/pooling/ListPool.h"

namespace toolkit {

// A function y(t) made of data points (x, y).
template <class T>
class IInterpolation {
public:
    virtual ~IInterpolation() = default;
    virtual T Eval(float t) const = 0;
};

// Its numbers lie in a list of the shared pool, which goes back when it is disposed or destroyed.
template <class T>
class PooledInterpolation : public IInterpolation<float> {
public:
    ~PooledInterpolation() override { Dispose(); }
    PooledInterpolation(const PooledInterpolation&) = delete;
    PooledInterpolation& operator=(const PooledInterpolation&) = delete;
    void Dispose() {
        if (data) GlobalListPool<T>::Put(std::move(data));
    }

protected:
    PooledInterpolation(Items<Vec2> dataPoints, const char* none) {
        Require(dataPoints, "dataPoints");
        if (dataPoints.Count() == 0) throw ArgumentError("dataPoints", none);
        data = GlobalListPool<T>::Get(dataPoints.Count());
    }
    typename GlobalListPool<T>::Item data;
};

// Straight lines between the points, whatever their order; the first and the last value beyond them.
class LinearInterpolation final : public PooledInterpolation<Vec2> {
public:
    explicit LinearInterpolation(Items<Vec2> dataPoints);
    float Eval(float t) const override;
    const Interval<float>& Range() const { return range; }  // of x

private:
    Interval<float> range;
};

// The polynomial through all points, which must differ in x. Quick to make.
class PolynomialInterpolation final : public PooledInterpolation<Vec3> {
public:
    explicit PolynomialInterpolation(Items<Vec2> dataPoints);
    float Eval(float t) const override;
};

// The same polynomial by its coefficients: slower to make, quicker to evaluate.
class PolynomialInterpolation2 final : public PooledInterpolation<float> {
public:
    explicit PolynomialInterpolation2(Items<Vec2> dataPoints);
    float Eval(float t) const override;
};

// Known by name only: it raises a not-supported error.
class CubicHermiteInterpolation final : public IInterpolation<float> {
public:
    float Eval(float t) const override { throw NotSupportedError(); }
};

}  // namespace toolkit
