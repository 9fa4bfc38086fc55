#pragma once
#include <string>
#include <vector>

#include "cases/engine/scripts/MonoCtrlBase.h"
#include "engine/assets/Picture.h"
#include "engine/sound/SoundClip.h"

namespace cases {

// A named group of what a case script works with.
struct Entity {
    std::string key;
    std::vector<Ref<Node>> paramMonoObj;
    std::vector<Picture> pictures;
    std::vector<SoundClip> sounds;
    FIELDS(Entity, key, paramMonoObj, pictures, sounds)

    // The group as that type: pictures, sounds, nodes, or a component that each of the nodes has.
    template <class T>
    std::vector<T> All() const;
};

// The groups of one scene for its script, found by number and key.
class HelperCtrl : public MonoCtrlBase {
public:
    int ID = 0;
    std::vector<Entity> groups;
    OrderedMap<std::string, const Entity*> EntityPairs;

    void Init(const Args& args) override;
    const Entity* GetEntity(const std::string& key) const;

    FIELDS(HelperCtrl, ID, groups)
};

template <class T>
std::vector<T> Entity::All() const {
    if constexpr (std::is_same_v<T, Picture>) return pictures;
    else if constexpr (std::is_same_v<T, SoundClip>) return sounds;
    else {
        std::vector<T> all;
        for (const Ref<Node>& object : paramMonoObj) {
            if constexpr (std::is_same_v<T, Node*>) all.push_back(object.Get());
            else all.push_back(object->Get<std::remove_pointer_t<T>>());
        }
        return all;
    }
}

}  // namespace cases
