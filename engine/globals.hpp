// Global variables of the game. Each is declared in a small header of its owner, in `namespace global`, and listed once beside its definition:
//
//     namespace global {
//     Number plot = 0;
//     int interact = 0;
//     GLOBALS(plot, interact)
//     }
//
// A new game starts with the values of the definitions.
#pragma once

#include <functional>

#include "field.hpp"

namespace globals {

void reset();                              // resets all variables to the values of a new game
void reset(std::string_view name);         // resets one variable
const Field* find(std::string_view name);  // null if there is no such variable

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
