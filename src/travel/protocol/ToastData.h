#pragma once
#include <optional>
#include <string>

#include "engine/base/DateTime.h"
#include "platform/messages/NativeRecords.h"

namespace travel {

// A push message: something has happened in a room.
struct ToastData {
    std::string Type, Action, RoomID, CaptainUid, CaptainRoleId;
    int64_t CreatedAt = 0;  // by the backend's clock, see Milliseconds
    std::string Ext;        // of a completed journey: the address of its photo

    static std::optional<ToastData> Read(const StringDictNativeData::Dict& texts);  // nothing when it isn't whole
    static int64_t Milliseconds(DateTime time);                                     // since 1970
    bool IsOlderThan(DateTime time) const { return CreatedAt < Milliseconds(time); }
};

}  // namespace travel
