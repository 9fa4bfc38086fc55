#pragma once
#include <memory>
#include <string>

#include "engine/base/Session.h"
#include "engine/store/Store.h"
#include "framework/base/FileUtils.h"

// A record of the save: read when it is first asked for, and from then on kept in memory.
//
//     Saved<Rooms> rooms{"RoomSaveData"};
//     if (rooms->empty()) rooms.Change().push_back(room);
//
// Everything that a frame has changed is written together at its end. So whoever closes the game finds a deed done or undone,
// never half of it: change all that belongs to it at once, before anything that shows it moves.
template <class Record>
class Saved {
public:
    explicit Saved(std::string key) : key_(std::move(key)) {}
    Saved(const Saved&) = delete;
    Saved& operator=(const Saved&) = delete;

    const Record& operator*() const { return Held(); }
    const Record* operator->() const { return &Held(); }
    // For this frame: one that goes on changing says so again.
    Record& Change() {
        Record& record = Held();
        Session::Get<Store>().SetRecord(key_, record_, TypeOf<Record>());
        return record;
    }
    bool IsRead() const { return record_ != nullptr; }

private:
    Record& Held() const {
        if (!record_) record_ = std::make_shared<Record>(FileUtils::ReadOrNew<Record>(key_));
        return *record_;
    }

    std::string key_;
    mutable std::shared_ptr<Record> record_;
};
