#include "check/CaseCheck.h"

#include "check/CaseScene.h"

std::vector<std::string> MistakesOfCase(const std::string& xml, const std::string& folder) {
    CaseScene checked(xml, folder);
    if (checked.root.ChildCount() < 2) {
        checked.Note("A case needs an area of rooms and one of close-ups:", &checked.root);
        return checked.mistakes;
    }
    CheckTriggers(checked);
    if (!folder.empty()) CheckTables(checked);
    CheckRooms(checked);
    return checked.mistakes;
}
