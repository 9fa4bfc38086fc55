#pragma once
#include <functional>
#include <memory>
#include <string>

#include "toolkit/core/KeyedRecord.h"

namespace toolkit {

// Vectors of any kind and dimension seen alike. Each is an independent copy of the value that it was made from.
class IVector {
public:
    virtual ~IVector() = default;
    virtual int Dimension() const = 0;
    virtual bool IsNormalized() const = 0;
    virtual bool IsZero() const = 0;

    virtual bool Equals(const IVector* other) const = 0;  // of the same kind, and equal as that kind defines it
    virtual int32_t GetHashCode() const = 0;
    virtual std::string ToString() const = 0;
    virtual void GetObjectData(KeyedRecord& record) const = 0;
};

template <class T>
class IVectorOf;
// Every vector converts to it by itself. nullptr is an absent vector.
template <class T>
using AnyVector = std::shared_ptr<const IVectorOf<T>>;

// Components beyond the dimension read as 0, so vectors of different dimensions mix.
template <class T>
class IVectorOf : public IVector {
public:
    virtual bool IsInfinity() const = 0;
    virtual bool IsNaN() const = 0;
    virtual T operator[](int index) const = 0;
    virtual T Length() const = 0;
    virtual T SqLength() const = 0;
    // Of the kind and dimension of the larger one; of this kind when both are as large.
    virtual AnyVector<T> Add(const AnyVector<T>& other) const = 0;
    virtual AnyVector<T> Subtract(const AnyVector<T>& other) const = 0;
    virtual T Dot(const AnyVector<T>& other) const = 0;

    // Another of this kind and dimension.
    virtual AnyVector<T> Alike(const std::function<T(int)>& component) const = 0;
};

using IVectorD = IVectorOf<double>;
using IVectorF = IVectorOf<float>;
using AnyVectorD = AnyVector<double>;
using AnyVectorF = AnyVector<float>;

}  // namespace toolkit
