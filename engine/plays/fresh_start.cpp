/*
 * Gives a process a temporary folder for its save files and sets clock, region and random numbers
 * to fixed values. The static functions share the folder's name, so a process has one current
 * folder at a time.
 */
#include "fresh_start.hpp"

#include <filesystem>
#include <stdexcept>

#include "../chance.hpp"
#include "../files.hpp"
#include "../here.hpp"

namespace {

std::string folder;  // of this process's save files

std::string new_folder() {
    char name[] = "/tmp/mossgrove-play-XXXXXX";
    if (!mkdtemp(name)) throw std::runtime_error("can't create a folder for save files in /tmp");
    return name;
}

}  // namespace

FreshStart::FreshStart() {
    use_files(new_folder());
    here::pretend_time(1, 12, 0, 0);
    here::pretend_region("us");
    reset_random();
}

FreshStart::~FreshStart() { remove_files(); }

std::string FreshStart::copy_files() {
    const std::string copy = new_folder();
    std::filesystem::copy(folder, copy, std::filesystem::copy_options::recursive);
    return copy;
}
void FreshStart::use_files(const std::string& in) { files::use_folder(folder = in); }
void FreshStart::remove_files() {
    // The destructor comes here too, so a failed removal must not throw.
    std::error_code ignored;
    std::filesystem::remove_all(folder, ignored);
}

void FreshStart::reset_random() { chance::seed(1); }
