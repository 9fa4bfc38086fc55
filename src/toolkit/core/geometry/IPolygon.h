#pragma once
#include "toolkit/core/List.h"

namespace toolkit {

// Any polygon, as those see it who make a mesh of it.
template <class T>
class IPolygon {
public:
    virtual ~IPolygon() = default;
    virtual const T& operator[](int index) const = 0;
    virtual int VertexCount() const = 0;
    // Appends three vertex indices for each triangle.
    virtual void Triangulate(List<int>& triangles) const = 0;
};

}  // namespace toolkit
