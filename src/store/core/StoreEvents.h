#pragma once
#include <string>

// What the store tells analytics again and again.
namespace store::StoreEvents {

void Popup(const std::string& id);
void Click(const std::string& id);
// An event of the attribution service; its token is the setting "adjust_" + name.
void Attribute(const std::string& name, bool onlyOnce = false);

}  // namespace store::StoreEvents
