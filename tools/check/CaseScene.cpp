#include "check/CaseScene.h"

#include <fmt/format.h>

#include "engine/scene/Scene.h"

using namespace cases;

CaseScene::CaseScene(const std::string& xml, std::string folder)
    : folder(std::move(folder)), made(xml, Beside("CtrlPanel.xml")), root(*made.Make(&Session::Get<Scene>().On(Layer::center))),
      triggers(root.AllInTree<JqTrigger>()), lines(xml, made, root) {}

CaseScene::~CaseScene() {
    root.Destroy();
    Session::Current().Step();
}

void CaseScene::Note(const std::string& what, const Node* where) {
    mistakes.push_back(fmt::format("{}:{}: {} {}", Beside("CtrlPanel.xml"), lines.Of(where), what, where->Name()));
}

void CaseScene::NoteInTable(const std::string& what, const std::string& table, const std::string& word) {
    mistakes.push_back(fmt::format("{}.json:{}: {}", Beside(table), LineOf(TextOf("table", table), word), what));
}

bool CaseScene::HasScript() const {
    bool has = false;
    EachResult([&](const JqTrigger&, const JqEvent&, const TriggerResult& result) { has |= result.resultType == ResultType::InvokeAction; });
    return has;
}

std::string CaseScene::TextOf(std::string_view kind, const std::string& name) const {
    auto& catalogue = Session::Get<Catalogue>();
    const Asset* file = catalogue.Find(kind, Beside(name));
    return file ? ReadFile(catalogue.PathOf(file->file)) : "";
}
