#include "framework/base/FileUtils.h"

#include <openssl/evp.h>

#include <fstream>
#include <memory>
#include <sstream>

#include "engine/base/Log.h"
#include "engine/base/Session.h"
#include "engine/store/Store.h"

namespace {

std::string HexDigest(const EVP_MD* kind, std::istream& input) {
    std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> context(EVP_MD_CTX_new(), EVP_MD_CTX_free);
    if (!context || !EVP_DigestInit_ex(context.get(), kind, nullptr)) return "";
    char block[16384];
    while (input.read(block, sizeof block), input.gcount() > 0)
        if (!EVP_DigestUpdate(context.get(), block, input.gcount())) return "";
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    if (!EVP_DigestFinal_ex(context.get(), digest, &size)) return "";
    std::string hex;
    for (unsigned i = 0; i < size; ++i) {
        hex += "0123456789abcdef"[digest[i] >> 4];
        hex += "0123456789abcdef"[digest[i] & 15];
    }
    return hex;
}

// Every character outside ASCII, however many bytes it takes, becomes one question mark.
std::string AsAscii(const std::string& text) {
    std::string ascii;
    for (unsigned char c : text) {
        if (c < 0x80) ascii += static_cast<char>(c);
        else if (c >= 0xC0) ascii += '?';
    }
    return ascii;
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
        Session::Get<Store>().SetAside(key, error.what());
        return false;
    }
}

std::string FileUtils::GetHashFromData_SHA256(const std::string& text) {
    std::istringstream input(AsAscii(text));
    return HexDigest(EVP_sha256(), input);
}

std::string FileUtils::GetMD5HashFromFile(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    return file ? HexDigest(EVP_md5(), file) : "";
}
