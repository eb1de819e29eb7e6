#include "fresh_start.hpp"

#include <filesystem>
#include <stdexcept>

#include "../chance.hpp"
#include "../files.hpp"
#include "../here.hpp"

FreshStart::FreshStart() {
    char name[] = "/tmp/mossgrove-play-XXXXXX";
    if (!mkdtemp(name)) throw std::runtime_error("no folder for saved files can be made");
    files::use_folder(folder = name);
    here::pretend_time(1, 12, 0, 0);
    here::pretend_region("us");
    same_luck();
}

FreshStart::~FreshStart() {
    std::error_code ignored;
    std::filesystem::remove_all(folder, ignored);
}

void FreshStart::same_luck() { chance::seed(1); }
