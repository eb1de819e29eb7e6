/*
 * Sets up and takes down the small world that engine tests run in. The constructor writes its
 * files first, then opens drawing, audio and world on them, and runs one frame so that the room
 * has begun before now() starts to count. The destructor clears the world while audio and drawing
 * are still open.
 */
#include "tests/frame.hpp"

#include <filesystem>
#include <fstream>

TestWorld::TestWorld() {
    globals::reset();  // earlier tests may have left a key held or a flag set
    files::use_folder(folder);
    std::ofstream(folder / "rooms/room_test.tmj") << R"({"width":16,"height":12,"tilewidth":40,"tileheight":40,"layers":[]})";
    std::ofstream(folder / "rooms/room_other.tmj") << R"({"width":16,"height":12,"tilewidth":40,"tileheight":40,"layers":[]})";
    // The tests' only pictures, with 4 and 2 frames; some expected durations depend on these
    // numbers.
    std::ofstream(folder / "pictures.tsv") << "name\twidth\theight\txorigin\tyorigin\tframes\tshape\tleft\ttop\tright\tbottom\tpage\tplaces\n"
                                           << "spr_test4\t10\t10\t0\t0\t4\tbox\t0\t0\t9\t9\t-\t\n"
                                           << "spr_test2\t10\t10\t0\t0\t2\tbox\t0\t0\t9\t9\t-\t\n";
    draw::open(draw::Renderer::null, "test", folder);
    audio::open(audio::Device::none, folder);
    world::open(folder);
    world::go_to(Room("room_test"));
    world::run_frame();
    began = world::frame();
}

TestWorld::~TestWorld() {
    world::clear();
    audio::close();
    draw::close();
}

void TestWorld::run(int frames) {
    for (; frames > 0; frames--) world::run_frame();
}
