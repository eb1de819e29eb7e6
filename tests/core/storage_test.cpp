// Tests files on desktops and on consoles. A console keeps all files as texts in one block, which is written some frames later.
#include <doctest/doctest.h>

#include <filesystem>

#include "core/platform.hpp"
#include "core/storage.hpp"
#include "tests/frame.hpp"

namespace {

// Gives a test its own folder and pretends to run on one system. folder is declared before world,
// so it is destroyed after it.
class Disk {
public:
    explicit Disk(System system) {
        files::use_folder(folder);
        global::savepath = files::user_folder();
        global::savedata.clear();
        pretend_system(system);
    }
    // A running save needs both the world's frames and the folder, so it is finished before either
    // goes. wait() isn't used for this, because a failed REQUIRE throws, and an exception that
    // leaves a destructor ends the program.
    ~Disk() {
        while (ossafe_savedata_busy()) world.run();
        pretend_system(System::linux_desktop);
        global::savedata.clear();
    }
    void wait() {
        for (int frames = 0; ossafe_savedata_busy(); frames++) {
            // Makes a save that doesn't finish fail the test instead of hanging it.
            REQUIRE(frames < 100);
            world.run();
        }
    }
    // Simulates a restart of the program.
    void start_again() {
        world::clear();
        // Empties the memory, so that what a test reads next must come from the disk.
        global::savedata.clear();
        ossafe_savedata_load();
        wait();
    }
    TestFolder folder;

private:
    TestWorld world;
};

void write(const std::string& name, const std::string& text) {
    const FileHandle file = ossafe_file_text_open_write(name);
    ossafe_file_text_write_string(file, text);
    ossafe_file_text_close(file);
}
std::string first_line(const std::string& name) { return ossafe_file_text_read_string(ossafe_file_text_open_read(name)); }

}  // namespace

TEST_CASE("a file has one value per line, each is read once, and nothing is written before the file is closed") {
    for (const System system : {System::linux_desktop, System::ps5, System::switch_console}) {
        CAPTURE(static_cast<int>(system));
        Disk disk(system);
        FileHandle file = ossafe_file_text_open_write("Some_File");
        ossafe_file_text_write_string(file, "x");
        ossafe_file_text_writeln(file);
        for (const double value : {0.85, 1800.0, 1 / 3.0}) {
            ossafe_file_text_write_real(file, value);
            ossafe_file_text_writeln(file);
        }
        ossafe_file_text_write_string(file, "y");
        CHECK_FALSE(ossafe_file_exists("Some_File"));
        ossafe_file_text_close(file);
        file = ossafe_file_text_open_read("Some_File");
        CHECK(ossafe_file_text_read_string(file) == "x");
        // The first read uses up the value of a line, and a further one gives an empty text or 0
        // until ossafe_file_text_readln() moves on. That call returns the whole line with its end,
        // even if the value was read before.
        CHECK(ossafe_file_text_read_string(file).empty());
        CHECK(ossafe_file_text_readln(file) == "x\r\n");
        for (const double value : {0.85, 1800.0, 1 / 3.0}) {
            CHECK(ossafe_file_text_read_real(file) == Number(value));
            CHECK(ossafe_file_text_read_real(file) == Number(0));
            ossafe_file_text_readln(file);
        }
        CHECK(ossafe_file_text_read_string(file) == "y");
        // No line end was written after y, yet the file isn't at its end until this last line has
        // been passed too.
        CHECK_FALSE(ossafe_file_text_eof(file));
        ossafe_file_text_readln(file);
        CHECK(ossafe_file_text_eof(file));
        CHECK(ossafe_file_text_readln(file).empty());
        CHECK(ossafe_file_text_open_read("another") == nullptr);

        ossafe_ini_open("some.ini");
        ini_write("A", "number", 0.1);
        // The text contains = and ;, which have a meaning of their own in ini files, and must come
        // back unchanged.
        ini_write("A", "text", "a = b ; c");
        ossafe_ini_close();
        ossafe_ini_open("some.ini");
        CHECK(ini_read("A", "number", 7.0) == Number(0.1));
        CHECK(ini_read("A", "text", "") == "a = b ; c");
        CHECK(ini_read("B", "number", 7.0) == Number(7));
        ossafe_ini_close();
        // No ini file is open any more, so there is no text to return.
        CHECK(ossafe_ini_close().empty());
    }
}

TEST_CASE("consoles keep what was written last, even if another save was still running") {
    for (const System system : {System::ps5, System::switch_console}) {
        CAPTURE(static_cast<int>(system));
        Disk disk(system);
        write("first", "1");
        ossafe_savedata_save();
        write("second", "2");
        // Both saves write the same block. If the second were dropped because the first is busy,
        // the file "second" would be missing after the restart.
        ossafe_savedata_save();  // while the first save is still being written
        disk.wait();
        disk.start_again();
        CHECK(first_line("first") == "1");
        CHECK(first_line("second") == "2");

        write("first", "3");
        ossafe_savedata_save();
        // The load is requested while the save is running, and must still give 3, not the 1 of the
        // block before.
        disk.start_again();  // back to the title before the save is finished
        CHECK(first_line("first") == "3");

        // An unreadable block is kept under another name, and the block before it is loaded.
        files::write(disk.folder / "mossgrove.sav", "{\"first\": \"4\"");
        // The block lacks its closing brace, so the one with 3 is loaded. The save that follows
        // must leave the renamed copy as it is.
        disk.start_again();
        CHECK(first_line("first") == "3");
        write("first", "5");
        ossafe_savedata_save();
        disk.wait();
        CHECK(files::read(disk.folder / "mossgrove.sav.unreadable") == "{\"first\": \"4\"");
    }
}
