#pragma once
#include <memory>
#include <string>

#include "cases/chat/TAVGData.h"
#include "engine/assets/Picture.h"
#include "framework/base/Manager.h"

namespace cases {

// What the running chat is made of: its graph, its words, its photos and the heads of its people.
class TAVGManager : public ManagerOf<TAVGManager> {
public:
    void Init() override {}
    void Load(const std::string& caseKey);  // queued for the next loading pass; what isn't there is left out
    void Unload();

    const std::shared_ptr<const TAVGData>& Graph() const { return graph; }
    Picture GetSprite(const std::string& name) const { return Picture::Find(thisAtlas + name); }
    static Picture GetHead(const std::string& name);
    static std::string GetText(const std::string& key);      // empty when there is none
    static std::string TextsOf(const std::string& caseKey);  // the address: keys that end alike after a "_" share their words

private:
    std::shared_ptr<const TAVGData> graph;
    std::string thisAtlas;
};

}  // namespace cases
