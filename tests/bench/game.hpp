#pragma once

#include <filesystem>

#include "engine/engine.hpp"
#include "party/party.hpp"
#include "start/start.hpp"

// The game without sound, in one of its rooms.
struct Game {
    char saves[28] = "/tmp/mossgrove-bench-XXXXXX";
    explicit Game(Room room, draw::Renderer renderer = draw::Renderer::null) {
        const std::string assets = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "assets";
        files::use_folder(mkdtemp(saves));
        draw::open(renderer, "bench", assets);
        audio::open(audio::Device::none, assets);
        world::open(assets);
        const Program program = the_program();
        program.start(program);
        global::party = {who::rova, who::daroz, who::duzazi};
        world::go_to(room);
    }
    ~Game() {
        world::clear();
        audio::close();
        draw::close();
        std::filesystem::remove_all(saves);
    }
    Game(const Game&) = delete;
    Game& operator=(const Game&) = delete;
};

inline void run_frame(std::initializer_list<std::size_t> keys) {
    input::Devices held;
    for (const std::size_t key : keys) held.keys[key] = true;
    input::frame(held);
    world::run_frame();
}
