#pragma once
#include <atomic>
#include <cstddef>
#include <stdexcept>
#include <type_traits>
#include <utility>

// Raised when a Ref is used whose object is gone, or that never had one.
class EmptyRef : public std::logic_error {
public:
    explicit EmptyRef(const char* type);
};

// What an object and everybody who holds it share: whether it is still here.
struct Life {
    std::atomic<int> holders{1};
    std::atomic<bool> here{true};

    void Release() {
        if (holders.fetch_sub(1, std::memory_order_acq_rel) == 1) delete this;
    }
};

// Anything that others hold weakly or that owns callbacks: nodes, components, managers.
class Object {
public:
    Object() = default;
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object() {
        MarkGone();
        if (Life* life = life_.load()) life->Release();
    }

    bool IsHere() const { return here_; }

protected:
    // From here on every Ref to this reads as empty and every callback that it owns does nothing.
    void MarkGone() {
        here_ = false;
        if (Life* life = life_.load()) life->here = false;
    }

private:
    template <class>
    friend class Ref;
    // Made when somebody first holds the object: most never are.
    Life* Hold() const;

    mutable std::atomic<Life*> life_{nullptr};
    bool here_ = true;
};

// A weak handle: reads as empty as soon as its object is destroyed, and raises EmptyRef when used empty.
// May be copied on any thread; the object itself belongs to the main thread.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : object_(object), life_(object ? static_cast<const Object*>(object)->Hold() : nullptr) {}
    Ref(const Ref& other) : object_(other.object_), life_(other.life_) { Retain(); }
    Ref(Ref&& other) noexcept : object_(std::exchange(other.object_, nullptr)), life_(std::exchange(other.life_, nullptr)) {}
    template <class U>
        requires std::is_convertible_v<U*, T*>
    Ref(const Ref<U>& other) : object_(other.object_), life_(other.life_) {
        Retain();
    }
    ~Ref() {
        if (life_) life_->Release();
    }
    Ref& operator=(Ref other) noexcept {
        std::swap(object_, other.object_);
        std::swap(life_, other.life_);
        return *this;
    }

    explicit operator bool() const { return life_ && life_->here.load(std::memory_order_relaxed); }
    // The object, or nullptr when it is gone.
    T* Get() const { return *this ? object_ : nullptr; }
    T& operator*() const { return *Here(); }
    T* operator->() const { return Here(); }

    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }

private:
    template <class>
    friend class Ref;
    void Retain() const {
        if (life_) life_->holders.fetch_add(1, std::memory_order_relaxed);
    }
    T* Here() const {
        if (!*this) throw EmptyRef(__PRETTY_FUNCTION__);
        return object_;
    }

    T* object_ = nullptr;
    Life* life_ = nullptr;
};

// A reference of a template that may be left out.
template <class T>
class Optional : public Ref<T> {
public:
    using Ref<T>::Ref;
    Optional(const Ref<T>& other) : Ref<T>(other) {}
};
