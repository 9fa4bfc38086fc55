#pragma once
#include "engine/base/Math.h"

class Node;

// The part of a graphic or a layout group that knows how large it would like to be, and gives its node that size where
// it fits itself to its content.
class Measured {
public:
    bool fitWidth = false, fitHeight = false;

    virtual ~Measured();
    // `width` is how wide it may be; 0 leaves it free.
    virtual Vec2 WantedSize(float width) const = 0;

    float PreferredWidth() const { return WantedSize(0).x; }
    float PreferredHeight() const;  // at the node's present width

protected:
    friend class Node;
    friend class Scene;
    virtual Node* MeasuredNode() const = 0;
    virtual void Place() {}
    virtual bool IsArranging() const { return true; }
    // What it wants or where its children belong has changed: settled before anybody reads a place.
    void MustArrange();

private:
    void Arrange();
    bool waiting_ = false;  // in the scene's list
};
