// The narrator's text about a thing, and the party's remarks.
#pragma once

#include "core/language.hpp"
#include "party/party.hpp"

struct Sayings {
    Text about{" ", ""};               // up to two lines, "#" between them
    Text daroz{}, duzazi{}, zideza{};  // Rova doesn't speak

    Text by(int character) const {
        if (character == who::daroz) return daroz;
        if (character == who::duzazi) return duzazi;
        if (character == who::zideza) return zideza;
        return {};
    }
};
