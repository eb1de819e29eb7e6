// Measures a save and a load. The player shouldn't notice either. The files are in memory, so that no disk's flush is counted.
#include "tests/bench/bench.hpp"
#include "tests/save/saves.hpp"

void bench_saves() {
    Saves saves;
    change_saved_values(0.1);
    std::string wrong;
    bench::row("save", bench::median(99, [&] { wrong += scr_save(); }), "ms", "at most 5");
    bench::row("load", bench::median(99, [&] { wrong += scr_load(); }), "ms", "at most 10");
    fmt::print("{}", wrong);
}
