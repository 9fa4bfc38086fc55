#pragma once
#include <string>
#include <vector>

// Plays with the scene of a case to find what would stop its player. `xml` is what its CtrlPanel.xml says; `folder`,
// "cases/021", is where its texts, items and hints are: without it they aren't looked for.
// Each mistake begins with its file and line, and ends with the name of its node.
std::vector<std::string> MistakesOfCase(const std::string& xml, const std::string& folder = "");
// The same for its opening scene, DramaPanel.xml.
std::vector<std::string> MistakesOfOpening(const std::string& xml, const std::string& folder = "");
