#pragma once
#include <concepts>
#include <functional>
#include <memory>
#include <vector>

#include "toolkit/core/Items.h"

namespace toolkit {

// An object that clears itself when it goes back to its pool.
class IReusable {
public:
    virtual ~IReusable() = default;
    virtual void Reuse() = 0;
};

// Keeps idle objects, so that code which needs many short-lived ones doesn't make each anew. Used by one thread at a time.
template <class T>
class IPool {
public:
    virtual ~IPool() = default;
    virtual int MaxSize() const = 0;  // how many idle items are kept; at least 1
    virtual void SetMaxSize(int value) = 0;
    virtual std::unique_ptr<T> Get() = 0;
    virtual void Put(std::unique_ptr<T> item) = 0;
};

// Hands out the item that came back last. An item with Reuse() is reset when it comes back; one with Dispose() is disposed
// when there is no room for it.
template <class T>
class PoolBase : public IPool<T> {
public:
    static constexpr bool ImplementsReusable = std::derived_from<T, IReusable>;
    static constexpr bool ImplementsDisposable = requires(T& item) { item.Dispose(); };

    int MaxSize() const override { return maxSize; }
    void SetMaxSize(int value) override {
        maxSize = std::max(1, value);
        while (static_cast<int>(items.size()) > maxSize) {
            std::unique_ptr<T> item = std::move(items.back());
            items.pop_back();
            Dispose(*item);
        }
    }
    std::unique_ptr<T> Get() override {
        if (items.empty()) return CreateItem();
        std::unique_ptr<T> item = std::move(items.back());
        items.pop_back();
        return item;
    }
    void Put(std::unique_ptr<T> item) override {
        Require(item, "item");
        if (static_cast<int>(items.size()) >= maxSize) return Dispose(*item);
        if constexpr (ImplementsReusable) item->Reuse();
        items.push_back(std::move(item));
    }

protected:
    virtual std::unique_ptr<T> CreateItem() = 0;

private:
    static void Dispose(T& item) {
        if constexpr (ImplementsDisposable) item.Dispose();
    }

    std::vector<std::unique_ptr<T>> items;
    int maxSize = 128;
};

template <class T>
class Pool final : public PoolBase<T> {
protected:
    std::unique_ptr<T> CreateItem() override { return std::make_unique<T>(); }
};

// Makes new items with a callback.
template <class T>
class SpecializedPool final : public PoolBase<T> {
public:
    explicit SpecializedPool(std::function<std::unique_ptr<T>()> constructor) : constructor(std::move(constructor)) {
        Require(this->constructor, "constructor");
    }

protected:
    std::unique_ptr<T> CreateItem() override { return constructor(); }

private:
    std::function<std::unique_ptr<T>()> constructor;
};

// The one pool of T that all share. It is never destroyed: objects that end with the program still give their items back.
template <class T>
class GlobalPool {
public:
    static int MaxSize() { return Shared().MaxSize(); }
    static void SetMaxSize(int value) { Shared().SetMaxSize(value); }
    static std::unique_ptr<T> Get() { return Shared().Get(); }
    static void Put(std::unique_ptr<T> item) { Shared().Put(std::move(item)); }

private:
    static Pool<T>& Shared() {
        static auto& pool = *new Pool<T>;
        return pool;
    }
};

}  // namespace toolkit
