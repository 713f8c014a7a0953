#include "engine/core/object.h"
#include <stdexcept>
#include <string>
#include <vector>
#include "engine/core/ref.h"

namespace engine {
namespace slots {
// Never freed: objects of static life may still let go of their slots when the program ends.
static constinit std::vector<uint32_t>* table = nullptr;
static constinit std::vector<uint32_t>* freeSlots = nullptr;

Handle take() {
    if (!table) {
        table = new std::vector<uint32_t>{0};
        freeSlots = new std::vector<uint32_t>;
    }
    uint32_t slot;
    if (freeSlots->empty()) {
        slot = uint32_t(table->size());
        table->push_back(1);
        generations = table->data();
    } else {
        slot = freeSlots->back();
        freeSlots->pop_back();
    }
    return {slot, (*table)[slot]};
}

void retire(Handle h) {
    if (++(*table)[h.slot] != 0) freeSlots->push_back(h.slot);  // a worn-out slot is never used again
}
}  // namespace slots

void throwAbsent(const char* what) { throw std::logic_error(std::string("absent object used: ") + what); }

}  // namespace engine
