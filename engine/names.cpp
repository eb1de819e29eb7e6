// Remembers the names behind hashed keys, so that messages about an unknown key can show its name.
#include <algorithm>
#include <array>

#include "engine/types.hpp"

#include <fmt/format.h>

namespace {

struct RememberedName {
    std::uint32_t hash = 0;
    std::array<char, 60> name{};
};
std::array<RememberedName, 256> remembered;  // one name per slot, the latest: keys are made in every frame, so this has to be cheap

RememberedName& place_of(std::uint32_t hash) { return remembered[hash % remembered.size()]; }

}  // namespace

void remember_name(std::uint32_t hash, std::string_view name) {
    RememberedName& it = place_of(hash);
    if (it.hash == hash) return;
    it = {.hash = hash};
    name.copy(it.name.data(), it.name.size() - 1);
}

std::string name_of(std::uint32_t hash) {
    const RememberedName& it = place_of(hash);
    return it.hash == hash ? it.name.data() : fmt::format("{:08x}", hash);
}
