/*
 * Keeps a table of living objects, so that a reference can tell whether its object still exists
 * without touching that object's memory. An object takes a slot when it is built and gives it back
 * when it is forgotten; a reference copies the slot and its generation and compares them at each
 * use.
 */
#include "engine/core/object.h"

#include <string>
#include <vector>

namespace {

struct Slot {
    Object* object = nullptr;
    uint32_t generation = 0;
};

// Slot 0 stays empty: it is what an empty reference points to.
struct Slots {
    std::vector<Slot> all{Slot{}};
    std::vector<uint32_t> free;
};

// Never destroyed: objects of static duration may still say goodbye after main().
Slots& Table() {
    static Slots& slots = *new Slots;
    return slots;
}

}  // namespace

Object::Object() {
    Slots& slots = Table();
    if (slots.free.empty()) {
        slot = static_cast<uint32_t>(slots.all.size());
        slots.all.push_back({this, 1});
        return;
    }
    slot = slots.free.back();
    slots.free.pop_back();
    slots.all[slot].object = this;
}

Object::~Object() { Forget(); }

void Object::Forget() {
    // A second call, such as the destructor's after an early one, must not put the slot on the
    // free list twice.
    if (slot == 0) return;
    Slots& slots = Table();
    slots.all[slot].object = nullptr;
    // A reference to slot 5 at generation 1 thus stays empty when a new object moves into slot 5
    // at generation 2.
    slots.all[slot].generation++;
    slots.free.push_back(slot);
    slot = 0;
}

AnyRef::AnyRef(const Object* object) {
    if (!object || object->IsDestroyed()) return;
    slot = object->slot;
    generation = Table().all[slot].generation;
}

Object* AnyRef::Target() const {
    if (slot == 0) return nullptr;
    const Slot& entry = Table().all[slot];
    return entry.generation == generation ? entry.object : nullptr;
}

void AnyRef::ThrowEmpty(const char* where) {
    throw EmptyReference(std::string("call through an empty reference: ") + where);
}
