#include "app/StartGame.h"

#include <stdexcept>

#include "engine/base/Session.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"

void StartGame(const StartOptions& options) {
    if (!options.caseKey.empty()) throw std::runtime_error("There is no case " + options.caseKey);
    Session::Get<Templates>().Get("gallery/Gallery").Make(&Session::Get<Scene>().On(Layer::center));
}
