// Global variables of the game. Each is declared in a small header of its owner, in `namespace global`, and listed once beside its definition:
//
//     namespace global {
//     Number plot = 0;
//     int interact = 0;
//     GLOBALS(plot, interact)
//     }
//
// A new game starts with the values of the definitions. Those of LASTING_GLOBALS stay as they are until the program restarts.
#pragma once

#include <functional>

#include "field.hpp"

namespace globals {

void reset();                              // resets all variables
void reset_for_new_game();                 // resets all variables but those of LASTING_GLOBALS
void reset(std::string_view name);         // resets one variable
const Field* find(std::string_view name);  // null if there is no such variable

enum Lasts { for_a_game, until_restart };

class List {
public:
    template <class... Variables>
    List(Lasts lasts, std::string_view names, Variables&... variables) {
        FieldList list;
        list.add(names, {variables...});
        std::size_t i = 0;
        (add(list.all()[i++], lasts, [&variables, start = variables] { variables = start; }), ...);
    }

private:
    static void add(const Field&, Lasts lasts, std::function<void()> reset);
};

}  // namespace globals

#define GLOBALS(...) static const globals::List listed_globals(globals::for_a_game, #__VA_ARGS__, __VA_ARGS__);
#define LASTING_GLOBALS(...) static const globals::List lasting_globals(globals::until_restart, #__VA_ARGS__, __VA_ARGS__);
