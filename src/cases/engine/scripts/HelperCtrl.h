#pragma once
#include <string>
#include <vector>

#include "cases/engine/scripts/EngineObject.h"
#include "cases/engine/scripts/MonoCtrlBase.h"

namespace cases {

// A named group of what a case script works with.
struct Entity {
    std::string key;
    std::vector<EngineObject> paramMonoObj;
    FIELDS(Entity, key, paramMonoObj)
};

// The groups of one scene for its script, found by number and key.
class HelperCtrl : public MonoCtrlBase {
public:
    int ID = 0;
    std::vector<Entity> groups;
    OrderedMap<std::string, const Entity*> EntityPairs;

    void Init();
    const Entity* GetEntity(const std::string& key) const;

    FIELDS(HelperCtrl, ID, groups)
};

}  // namespace cases
