#include "engine/base/Ref.h"

#include <string>

// The name of the handle's type, cut out of its signature, says what was missing.
EmptyRef::EmptyRef(const char* signature)
    : std::logic_error([&] {
          std::string text = signature;
          size_t from = text.find("[T = ");
          return from == std::string::npos ? "An empty Ref was used"
                                           : "An empty Ref<" + text.substr(from + 5, text.size() - from - 6) + "> was used";
      }()) {}

Life* Object::Hold() const {
    Life* life = life_.load(std::memory_order_acquire);
    if (!life) {
        auto* fresh = new Life;
        fresh->here = here_;
        if (life_.compare_exchange_strong(life, fresh)) life = fresh;
        else delete fresh;
    }
    life->holders.fetch_add(1, std::memory_order_relaxed);
    return life;
}
