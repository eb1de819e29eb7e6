/*
 * Sets up the whole game for a benchmark and takes it down again, and runs single frames with
 * chosen keys held. A Game must exist before run_frame() is called.
 */
#pragma once

#include <filesystem>

#include "engine/engine.hpp"
#include "party/party.hpp"
#include "start/start.hpp"
#include "tests/folder.hpp"

// The game without sound, in one of its rooms.
struct Game {
    // As a member, the folder outlives the destructor's body, so it still exists while everything
    // closes.
    TestFolder saves;
    explicit Game(Room room, draw::Renderer renderer = draw::Renderer::null) {
        const std::string assets = built_assets();
        files::use_folder(saves);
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
    }
    // A copy would close everything a second time.
    Game(const Game&) = delete;
    Game& operator=(const Game&) = delete;
};

inline void run_frame(std::initializer_list<std::size_t> keys) {
    input::Devices held;
    for (const std::size_t key : keys) held.keys[key] = true;
    input::frame(held);
    world::run_frame();
}
