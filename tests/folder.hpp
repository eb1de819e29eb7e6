// Folders for tests.
#pragma once

#include <stdlib.h>

#include <filesystem>
#include <string>

// A new temporary folder. The destructor deletes it with its contents.
class TestFolder {
public:
    TestFolder() {
        char in_memory[] = "/dev/shm/mossgrove-test-XXXXXX", on_disk[] = "/tmp/mossgrove-test-XXXXXX";
        path = mkdtemp(std::filesystem::is_directory("/dev/shm") ? in_memory : on_disk);
    }
    ~TestFolder() {
        std::error_code ignored;
        std::filesystem::remove_all(path, ignored);
    }
    TestFolder(const TestFolder&) = delete;
    TestFolder& operator=(const TestFolder&) = delete;

    operator const std::string&() const { return path; }
    std::string operator/(const std::string& file) const {  // also creates the file's folder
        std::filesystem::create_directories(std::filesystem::path(path + "/" + file).parent_path());
        return path + "/" + file;
    }

private:
    std::string path;
};

// Returns the folder of the built game's assets: real pictures, rooms and texts.
inline std::string built_assets() { return std::filesystem::read_symlink("/proc/self/exe").parent_path() / "assets"; }
