// The whole game without a window. begin() restarts it as often as a test needs.
#pragma once

#include "engine/engine.hpp"
#include "engine/plays/fresh_start.hpp"
#include "party/party.hpp"
#include "start/start.hpp"
#include "tests/folder.hpp"

class Game {
public:
    Game() {
        draw::open(draw::Renderer::null, "test", assets);
        audio::open(audio::Device::none, assets);
        world::open(assets);
    }
    ~Game() {
        world::clear();
        audio::close();
        draw::close();
    }
    void begin() const {
        world::clear();
        program.start(program);
        global::party = {who::rova, who::daroz, who::duzazi};  // scenes need all three
    }

    const Program program = the_program();

private:
    const std::string assets = built_assets();
    const FreshStart fresh;
};
