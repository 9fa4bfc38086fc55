/*
 * Moves records between memory and the store, and hashes texts and files. A typed read is strict
 * first; if that fails, the old text is set aside and whatever fits is read and saved again. Read
 * works through a Type, so one body serves the templates of every record.
 */
#include "framework/base/FileUtils.h"

#include <fmt/format.h>
#include <openssl/evp.h>

#include "engine/assets/Catalogue.h"
#include "engine/base/JsonRepair.h"
#include "engine/base/Session.h"
#include "engine/store/Store.h"

namespace {

// Every character outside ASCII, however many bytes it takes, becomes one question mark.
std::string AsAscii(const std::string& text) {
    std::string ascii;
    for (unsigned char c : text) {
        // In UTF-8 a byte from 0xC0 up begins a character and 0x80 to 0xBF continue it, so the two
        // bytes C3 A9 give one question mark.
        if (c < 0x80) ascii += static_cast<char>(c);
        else if (c >= 0xC0) ascii += '?';
    }
    return ascii;
}

std::string Digest(std::string_view bytes, const EVP_MD* method) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    if (!EVP_Digest(bytes.data(), bytes.size(), digest, &size, method, nullptr)) return "";
    return fmt::format("{:02x}", fmt::join(digest, digest + size, ""));
}

}  // namespace

std::optional<std::string> FileUtils::ReadData(const std::string& key) { return Session::Get<Store>().GetText(key); }
void FileUtils::DeleteData(const std::string& key) { Session::Get<Store>().Delete(key); }
void FileUtils::SaveText(const std::string& key, std::string text) { Session::Get<Store>().SetText(key, std::move(text)); }

bool FileUtils::Read(const std::string& key, void* record, const Type& type) {
    auto text = ReadData(key);
    if (!text || text->empty()) return false;
    try {
        ReadJson(*text, record, type);
        return true;
    } catch (const JsonError& error) {
        // Has to come before the repaired record is saved over the same key.
        Session::Get<Store>().SetAside(key, error.what());
    }
    // The failed read may have filled part of the record, so it is built afresh in place and
    // members that don't fit keep their defaults.
    type.destruct(record);
    type.construct(record);
    try {
        ReadWhatFits(*text, record, type);
        // Saved at once, so that the next read finds text in the current form.
        SaveText(key, WriteJson(record, type));
        return true;
    } catch (const JsonError&) {
        return false;
    }
}

std::string FileUtils::GetHashFromData_SHA256(const std::string& text) { return Digest(AsAscii(text), EVP_sha256()); }

std::optional<std::string> FileUtils::GetMD5HashFromFile(const std::string& path) try {
    return Digest(ReadFile(path), EVP_md5());
} catch (const std::runtime_error&) {
    return std::nullopt;
}
