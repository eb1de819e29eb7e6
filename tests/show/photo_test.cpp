// Tests the file that the board's photo camera saves.
#include <doctest/doctest.h>

#include <filesystem>
#include <fstream>

#include "board/tools/camera_frame.hpp"
#include "core/storage.hpp"
#include "engine/draw/png.hpp"
#include "engine/engine.hpp"
#include "tests/folder.hpp"

TEST_CASE("a photo's file contains what its frame shows, wherever the board is in the room") {
    const TestFolder folder;
    // The photo is to be saved in the test's own folder; the old path is put back at the end.
    const std::string saves = std::exchange(global::savepath, folder / "");
    // A table of pictures with a heading and no pictures, written before the renderer is given
    // this folder.
    std::ofstream(folder / "pictures.tsv") << "name\twidth\theight\txorigin\tyorigin\tframes\tshape\tleft\ttop\tright\tbottom\tpage\tplaces\n";
    REQUIRE(draw::open(draw::Renderer::offscreen, "test", folder));
    std::vector<Image> photos;
    // The second view begins at 2688, 672, so a photo that mixed up places in the room and places
    // on the screen would differ from the first.
    for (const double corner : {0.0, 2688.0}) {
        world::view() = {corner, corner / 4, 640, 480};
        make<obj_mainchara_board>()->name = "rova";
        const Ref<obj_board_playercamera> camera = make<obj_board_playercamera>(corner + 128, corner / 4 + 64);
        camera->take_picture();
        camera->step();
        {
            // The drawing goes to this surface until the block ends, which is before the file is
            // read.
            const draw::Surface frame(640, 480);
            const draw::Onto onto(frame);
            draw::view(world::view().x, world::view().y, 640, 480);
            draw::clear(colour::black);
            draw::state().colour = colour::yellow;
            // Placed relative to the camera, so both photos should show the square at the same
            // spot.
            draw::rectangle(camera->x + 32, camera->y + 32, camera->x + 63, camera->y + 63);
            camera->draw();
        }
        // Each round writes to the same file, so it must be read before the next one.
        photos.push_back(read_png(folder / "vacationmemories.png"));
        world::clear();
    }
    REQUIRE(photos[0].width == 96);
    // Pixel 40 is inside the square, which goes from 32 to 63, and pixel 70 is outside. Without
    // this, two empty photos would pass as equal.
    CHECK(photos[0].at(40, 40)[0] != photos[0].at(70, 40)[0]);
    CHECK(photos[1].rgba == photos[0].rgba);
    world::view() = View();
    draw::state() = draw::State();
    draw::close();
    global::savepath = saves;
}
