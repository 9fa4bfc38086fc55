#pragma once
#include <array>

#include "engine/assets/Picture.h"
#include "engine/base/Action.h"
#include "engine/base/Fields.h"
#include "framework/base/Manager.h"

class Template;

namespace travel {

struct PhotoConfig {
    std::vector<std::string> baseTex;
    FIELDS(PhotoConfig, baseTex)
};

struct ThreeAdjust {
    std::vector<float> posOff;  // x and y of each of the three places
    std::vector<float> scale, rotate;
    FIELDS(ThreeAdjust, posOff, scale, rotate)
};

// Poses for one, two and three travellers. A pose's number is its id and 2; a negative one is mirrored.
struct PoseConfig {
    std::vector<int> single;
    std::vector<std::vector<int>> double_;
    std::vector<std::vector<float>> doubleAdjust;  // how far both are lifted, their distance, how far the second is lifted
    std::vector<std::vector<int>> three;
    std::vector<ThreeAdjust> threeAdjust;

    // FIELDS, written out: the table calls the pairs "double", as no member may be called.
    using FieldsBase_ = ::FieldsOwner_;
    using FieldsOwner_ = PoseConfig;
    template <class = void>
    static std::span<const Field> OwnFields_() {
        static const Field list[] = {{"double", offsetof(PoseConfig, double_), &TypeOf<decltype(double_)>},
                                     FOR_EACH_(FIELD_ENTRY_, PoseConfig, single, doubleAdjust, three, threeAdjust)};
        return list;
    }
};

// The templates, places and poses of travelling.
class TravelResourcesManager : public ManagerOf<TravelResourcesManager> {
public:
    struct PhotoConfig PhotoConfig;
    struct PoseConfig PoseConfig;
    bool Ready = false;

    void Init() override {}
    void Disposeable(bool) override;
    void LoadResources(Action<> completed);  // behind the loading screen

    static const Template* GetPanelObj(const std::string& name) { return GetPrefabByName(name); }
    static const Template* GetPrefabByName(const std::string& name);
    static Picture GetPhotoBase(const std::string& name);  // none for a place that this game doesn't know
};

}  // namespace travel
