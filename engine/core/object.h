#pragma once
#include <concepts>
#include <cstdint>
#include <stdexcept>
#include <type_traits>

// Something that others hold on to and that may be destroyed meanwhile.
class Object {
public:
    Object();
    virtual ~Object();
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    bool IsDestroyed() const { return slot == 0; }

protected:
    // From now on every reference to this object reads as none; its memory may live a little longer.
    void Forget();

private:
    friend class AnyRef;
    uint32_t slot;
};

// Thrown by a call through an empty reference. It ends that one hook, handler, routine or task.
struct EmptyReference : std::runtime_error {
    using runtime_error::runtime_error;
};

// What all references share: a place in the table of living objects, and which tenant was meant.
class AnyRef {
public:
    AnyRef() = default;
    explicit AnyRef(const Object* object);

    Object* Target() const;  // none once the object is destroyed
    friend bool operator==(const AnyRef& a, const AnyRef& b) { return a.Target() == b.Target(); }

protected:
    [[noreturn]] static void ThrowEmpty(const char* where);

private:
    uint32_t slot = 0;
    uint32_t generation = 0;
};

// A reference that reads as none as soon as its object is destroyed.
template <class T>
class Ref : public AnyRef {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : AnyRef(object) {}
    template <class U>
        requires(!std::same_as<U, T> && std::derived_from<U, T>)
    Ref(const Ref<U>& other) : AnyRef(other) {}

    T* Get() const { return static_cast<T*>(Target()); }
    explicit operator bool() const { return Target() != nullptr; }
    T* operator->() const {
        if (T* object = Get()) return object;
        ThrowEmpty(__PRETTY_FUNCTION__);
    }
    T& operator*() const { return *operator->(); }
    friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }
    friend bool operator==(const Ref& a, const T* b) { return a.Target() == static_cast<const Object*>(b); }
};
