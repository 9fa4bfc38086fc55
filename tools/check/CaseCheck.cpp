/*
 * Makes a CaseScene from the xml and passes it through the checks, which append to its `mistakes`;
 * the list is returned as a copy, since the scene dies with the function.
 */
#include "check/CaseCheck.h"

#include "check/CaseScene.h"

std::vector<std::string> MistakesOfCase(const std::string& xml, const std::string& folder) {
    CaseScene checked(xml, folder, "CtrlPanel.xml");
    // HasAreas has noted the mistake by then, and later checks dereference child 0 as the room
    // area.
    if (!checked.HasAreas()) return checked.mistakes;
    CheckTriggers(checked);
    CheckEvents(checked);
    CheckSounds(checked);
    CheckBubbles(checked);
    if (!folder.empty()) CheckTables(checked), CheckTexts(checked);
    CheckRooms(checked);
    return checked.mistakes;
}

std::vector<std::string> MistakesOfOpening(const std::string& xml, const std::string& folder) {
    CaseScene checked(xml, folder, "DramaPanel.xml");
    if (!checked.HasAreas()) return checked.mistakes;
    CheckTriggers(checked);
    CheckEvents(checked);
    CheckSounds(checked);
    if (!folder.empty()) CheckTexts(checked);
    if (!checked.Has<cases::results::DramaFinish>()) checked.Note("Nothing ends the opening scene (DramaFinish):", &checked.root);
    return checked.mistakes;
}
