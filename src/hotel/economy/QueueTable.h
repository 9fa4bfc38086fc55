#pragma once
#include "framework/assets/AddressablesUtils.h"
#include "hotel/economy/Table.h"

namespace hotel {

// Reads a table as `Shape` in the next loading pass, and hands it to `use` while the owner lives.
template <class Shape, class Use>
void QueueTable(ResourcesType group, const std::string& address, Object* owner, Use use) {
    AddressablesUtils::LoadAssetAsync<JsonTable>(group, address, {owner, [use](const std::shared_ptr<const JsonTable>& file) {
        if (file) use(JsonUtils::ToObject<Shape>(file->bytes));
    }});
}

}  // namespace hotel
