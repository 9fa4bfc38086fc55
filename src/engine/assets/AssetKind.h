#pragma once
#include <functional>
#include <memory>
#include <string>

#include "engine/assets/Catalogue.h"
#include "engine/base/Json.h"

// How a kind of asset is loaded. Whoever owns the type says it beside the type:
//
//     template <>
//     struct AssetKind<Template> {
//         static constexpr std::string_view NAME = "template";      // in the catalogue
//         using Value = std::shared_ptr<const Template>;            // what the game gets
//         static std::function<Value()> Read(const Asset& asset, const std::string& path);
//     };
//
// Read runs on a worker thread. What it gives back is called on the main thread and finishes the asset. Either may raise
// what is wrong with the file.
template <class T>
struct AssetKind;

// A file as it stands.
struct DataFile {
    std::string address, bytes;
};
struct JsonTable : DataFile {};
struct TextPackage : DataFile {};

template <class T>
struct DataFileKind {
    using Value = std::shared_ptr<const T>;
    static std::function<Value()> Read(const Asset& asset, const std::string& path) {
        auto file = std::make_shared<const T>(T{std::string(asset.address), ReadFile(path)});
        return [file] { return file; };
    }
};
template <>
struct AssetKind<JsonTable> : DataFileKind<JsonTable> {
    static constexpr std::string_view NAME = "table";
};
template <>
struct AssetKind<TextPackage> : DataFileKind<TextPackage> {
    static constexpr std::string_view NAME = "text";
};

// A table as the record that it describes: a curve, a list of prices.
template <HasFields T>
struct AssetKind<T> {
    static constexpr std::string_view NAME = "table";
    using Value = std::shared_ptr<const T>;
    static std::function<Value()> Read(const Asset&, const std::string& path) {
        return [json = ReadFile(path)] { return std::make_shared<const T>(JsonUtils::ToObject<T>(json)); };
    }
};
