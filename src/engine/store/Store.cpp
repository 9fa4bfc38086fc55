/*
 * Holds all values in memory and hands what changed to a second thread, which writes it to the
 * save file. Getters and setters work on Inside::values; records wait as pointers in
 * Inside::records and become JSON when they are looked up or given away. EndFrame decides whether
 * it is time, and Give moves the changes to Writer, whose thread calls SaveFile::Write. Writer's
 * lock guards nothing but what is handed over, so Inside has to stay with one thread. Without a
 * path in the options there is no writer, and the values live in memory alone.
 */
#include "engine/store/Store.h"

#include <condition_variable>
#include <mutex>
#include <thread>

#include "engine/base/Clock.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "engine/store/SaveFile.h"

namespace {

using SharedText = std::shared_ptr<const std::string>;
// Half a second at 60 frames a second, a whole one at 30.
constexpr int FRAMES_BETWEEN_SAVES = 30;

// Writes what it is given to the file, on a thread of its own.
class Writer {
public:
    explicit Writer(SaveFile& file) : file_(file), thread_([this] { Run(); }) {}
    ~Writer() {
        {
            std::lock_guard hold(lock_);
            ending_ = true;
        }
        wake_.notify_one();
        thread_.join();
    }

    void Give(SavedValues&& changes) {
        {
            std::lock_guard hold(lock_);
            // With a = 1 and b = 2 still due and a = 3 given now, a = 3 and b = 2 remain.
            changes.merge(due_);  // the newer value of a key stays
            due_ = std::move(changes);
            waiting_ = true;
        }
        wake_.notify_one();
        changes.clear();
    }
    void Wait() {
        // waiting_ stays true while the file is being written, so this waits for a write under way
        // too. It also returns when the disk refused; IsKept tells that.
        std::unique_lock hold(lock_);
        written_.wait(hold, [&] { return !waiting_; });
    }

private:
    void Run() {
        std::unique_lock hold(lock_);
        while (true) {
            wake_.wait(hold, [&] { return waiting_ || ending_; });
            // Looks at waiting_ and not at ending_, so what is still due gets written before the
            // thread ends.
            if (!waiting_) return;
            SavedValues now = std::exchange(due_, {});
            hold.unlock();
            file_.Write(now);
            now.clear();
            hold.lock();
            waiting_ = !due_.empty();
            if (!waiting_) written_.notify_all();
        }
    }

    SaveFile& file_;
    std::mutex lock_;
    std::condition_variable wake_, written_;
    SavedValues due_;
    bool waiting_ = false;
    bool ending_ = false;
    // Declared last: the thread enters Run as soon as it is made, and by then the lock and the
    // flags above must exist.
    std::thread thread_;
};

}  // namespace

struct Store::Inside {
    struct Record {
        std::shared_ptr<const void> value;
        const Type* type;
    };
    SavedValues values;
    SavedValues changed;                    // since they were last given to the writer
    std::map<std::string, Record> records;  // that changed since then, too: their values may still be older
    int64_t givenAt = 0;                    // the frame of that
    std::unique_ptr<SaveFile> file;
    // Stands after file, so it is destroyed first and its thread has ended before the file closes.
    std::unique_ptr<Writer> writer;

    const SavedValue* Find(const std::string& key) {
        // The record stays in the list, since its owner may go on changing it in this frame. It is
        // turned into JSON again when the changes are given.
        if (auto record = records.find(key); record != records.end()) Write(*record);
        auto found = values.find(key);
        return found == values.end() ? nullptr : &found->second;
    }
    void Put(const std::string& key, SavedValue value) {
        // A new key starts as nothing, which differs from any number or text, so its first value
        // is noted as a change.
        SavedValue& now = values[key];
        if (now == value) return;
        if (writer) changed[key] = value;
        now = std::move(value);
    }
    void Set(const std::string& key, SavedValue value) {
        // Otherwise the waiting record would later be written over this newer value.
        records.erase(key);
        Put(key, std::move(value));
    }
    // Many are written often and seldom change.
    void PutText(const std::string& key, std::string value) {
        auto now = values.find(key);
        auto* text = now == values.end() ? nullptr : std::get_if<SharedText>(&now->second);
        if (!text || **text != value) Put(key, std::make_shared<const std::string>(std::move(value)));
    }
    void Write(const std::pair<const std::string, Record>& record) {
        auto& [key, state] = record;
        PutText(key, WriteJson(state.value.get(), *state.type));
    }
    void WriteRecords() {
        for (auto& record : std::exchange(records, {})) Write(record);
    }
    void Give() {
        // Set even if no record turns out to differ, so a record announced in every frame becomes
        // JSON once in 30 frames: after frame 100, at 130. After a longer pause a change goes out
        // in its own frame.
        givenAt = Session::Get<Clock>().Frames();
        WriteRecords();
        if (!changed.empty()) writer->Give(std::move(changed));
    }
    // Some records are said to change in every frame, and seldom do.
    void EndFrame() {
        bool isDue = Session::Get<Clock>().Frames() >= givenAt + FRAMES_BETWEEN_SAVES;
        if (writer && isDue && (!records.empty() || !changed.empty())) Give();
    }
};

Store::Store() : inside_(std::make_unique<Inside>()) {
    const std::string& path = Session::Current().Options().saveFile;
    if (path.empty()) return;
    inside_->file = std::make_unique<SaveFile>(path);
    inside_->values = inside_->file->Values();
    inside_->writer = std::make_unique<Writer>(*inside_->file);
    Session::Current().Each(Phase::Free, {this, [this] { inside_->EndFrame(); }});
}

Store::~Store() { Flush(); }

bool Store::Has(const std::string& key) const { return inside_->Find(key); }

std::optional<std::string> Store::GetText(const std::string& key) const {
    auto* value = inside_->Find(key);
    auto* text = value ? std::get_if<SharedText>(value) : nullptr;
    return text ? std::optional(**text) : std::nullopt;
}

int Store::GetInt(const std::string& key, int otherwise) const {
    auto* value = inside_->Find(key);
    auto* number = value ? std::get_if<int>(value) : nullptr;
    return number ? *number : otherwise;
}

float Store::GetFloat(const std::string& key, float otherwise) const {
    auto* value = inside_->Find(key);
    auto* number = value ? std::get_if<float>(value) : nullptr;
    // A whole number serves as a real one, 3 as 3.0, but GetInt doesn't take a real number.
    return number ? *number : value && std::holds_alternative<int>(*value) ? std::get<int>(*value) : otherwise;
}

void Store::SetText(const std::string& key, std::string value) {
    inside_->records.erase(key);
    inside_->PutText(key, std::move(value));
}

void Store::SetRecord(const std::string& key, std::shared_ptr<const void> record, const Type& type) {
    inside_->records.insert_or_assign(key, Inside::Record{std::move(record), &type});
}

void Store::SetInt(const std::string& key, int value) { inside_->Set(key, value); }
void Store::SetFloat(const std::string& key, float value) { inside_->Set(key, value); }

void Store::Delete(const std::string& key) {
    inside_->records.erase(key);
    // A record that was not yet turned into JSON isn't in values, and the file needs no deletion
    // for it.
    if (inside_->values.erase(key) && inside_->writer) inside_->changed[key] = {};
}

void Store::DeleteAll() {
    // Keys gives a list of its own, so Delete can take entries out of the map meanwhile.
    for (auto& key : Keys()) Delete(key);
}

bool Store::IsKept() const { return inside_->file && inside_->file->IsWritten(); }

void Store::Flush() {
    if (!inside_->writer) return;
    inside_->Give();
    inside_->writer->Wait();
}

void Store::Abandon() {
    // Waits for the thread, which finishes what it was already given. The file can go only after
    // that, and without a writer later changes are no longer noted.
    inside_->writer.reset();
    inside_->file.reset();
    inside_->changed.clear();
}

void Store::SetAside(const std::string& key, const std::string& reason) {
    auto* value = inside_->Find(key);
    if (!value) return;
    Log::Error("The record " + key + " is damaged, and kept as it was as " + key + ".damaged: " + reason);
    inside_->Set(key + ".damaged", *value);
    Delete(key);
}

std::vector<std::string> Store::Keys() const {
    inside_->WriteRecords();
    std::vector<std::string> keys;
    for (auto& [key, value] : inside_->values) keys.push_back(key);
    return keys;
}
