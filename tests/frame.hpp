// Runs the world in a test, without pictures or sound.
#pragma once

#include "engine/engine.hpp"
#include "tests/folder.hpp"

// An empty room of 640 x 480 that begins at frame 0 of the test.
class TestWorld {
public:
    TestWorld();
    ~TestWorld();
    void run(int frames = 1);
    long now() const { return world::frame() - began; }  // frames since the room began

private:
    TestFolder folder;
    long began;
};
