#pragma once
#include <optional>
#include <string>
#include <utility>

#include "framework/base/FileUtils.h"

namespace hotel {

// A record of the save: read when it is first asked for, and from then on kept in memory.
template <class Record>
class Saved {
public:
    explicit Saved(std::string key) : key_(std::move(key)) {}

    bool IsRead() const { return record_.has_value(); }
    Record& Get() {
        if (!record_) record_ = FileUtils::ReadOrNew<Record>(key_);
        return *record_;
    }
    // Nothing while it was never read.
    void Save() const {
        if (record_) FileUtils::SaveData(key_, *record_);
    }

private:
    std::string key_;
    std::optional<Record> record_;
};

}  // namespace hotel
