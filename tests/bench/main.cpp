// Runs the benchmarks and prints their figures: `mossgrove-bench [NAME]`. Without a name, it runs all but "road", which takes minutes.
#include <fmt/format.h>

#include <cstring>

#include "engine/large_pages.hpp"

void bench_arena();
void bench_battle();
void bench_boards();
void bench_collisions();
void bench_drawing();
void bench_effects();
void bench_moving();
void bench_plays();
void bench_road();
void bench_saves();
void bench_start();
void bench_texts();
void bench_walking();

int main(int count, char** words) {
    use_large_pages(words);  // as the game does
    constexpr struct {
        const char* name;
        void (*run)();
    } all[] = {{"arena", bench_arena},     {"battle", bench_battle},   {"boards", bench_boards}, {"collisions", bench_collisions},
               {"drawing", bench_drawing}, {"effects", bench_effects}, {"moving", bench_moving}, {"plays", bench_plays},
               {"saves", bench_saves},     {"start", bench_start},     {"texts", bench_texts},   {"walking", bench_walking}};
    if (count > 1 && std::strcmp(words[1], "road") == 0) return bench_road(), 0;  // takes minutes, so it needs its name
    for (const auto& bench : all) {
        if (count > 1 && std::strcmp(words[1], bench.name) != 0) continue;
        fmt::print("{}\n", bench.name);
        bench.run();
    }
}
