// The variables that the whole game shares. Each lives in a small header of its owner, in `namespace global`, and is
// listed once beside its definition:
//
//     namespace global {
//     Number plot = 0;
//     int interact = 0;
//     GLOBALS(plot, interact)
//     }
//
// The value it is defined with is the one a new game starts with.
#pragma once

#include <functional>

#include "field.hpp"

namespace globals {

void reset();                              // everything as in a new game
void reset(std::string_view name);         // one of them
const Field* find(std::string_view name);  // none if there is no such variable

class List {
public:
    template <class... Variables>
    List(std::string_view names, Variables&... variables) {
        FieldList list;
        list.add(names, {variables...});
        std::size_t i = 0;
        (add(list.all()[i++], [&variables, start = variables] { variables = start; }), ...);
    }

private:
    static void add(const Field&, std::function<void()> reset);
};

}  // namespace globals

#define GLOBALS(...) static const globals::List listed_globals(#__VA_ARGS__, __VA_ARGS__);
