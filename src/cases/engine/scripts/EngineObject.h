#pragma once
#include <string>

#include "engine/assets/Picture.h"
#include "engine/scene/Node.h"
#include "engine/skeleton/SkeletonData.h"
#include "engine/sound/SoundClip.h"

namespace cases {

// What a scene hands to its script: one of its nodes, a picture, a sound or the data of a figure. They mix in a list:
//
//     actParamsObject="piano; #19; picture:icon:key; sound:snore; figure:people/cook"
struct EngineObject {
    Optional<SceneObject> inScene;
    Picture picture;
    SoundClip sound;
    SkeletonAsset figure;

    // As Picture, SoundClip, SkeletonAsset, Node*, or a pointer to a component of that node. Raises when it is something
    // else; a node that was destroyed reads as nullptr.
    template <class T>
    T As() const;
    std::string Name() const;  // of the node, or the asset's address

    bool FromShort(std::string_view text);
    FIELDS(EngineObject, inScene, picture, sound, figure)

private:
    Node* AsNode() const;
    template <class T>
    T Required(T value) const {
        if (!value) Refuse(PlainTypeName<T>());
        return value;
    }
    [[noreturn]] void Refuse(std::string_view wanted) const;
};

template <class T>
T EngineObject::As() const {
    if constexpr (std::is_same_v<T, Picture>) return Required(picture);
    else if constexpr (std::is_same_v<T, SoundClip>) return Required(sound);
    else if constexpr (std::is_same_v<T, SkeletonAsset>) return Required(figure);
    else if constexpr (std::is_same_v<T, Node*>) return AsNode();
    else return AsNode() ? Required(AsNode()->Get<std::remove_pointer_t<T>>()) : nullptr;
}

}  // namespace cases
