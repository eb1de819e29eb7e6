#include "files.hpp"

#include <SDL2/SDL_filesystem.h>
#include <fcntl.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <sstream>

namespace files {

namespace {

std::string folder;

std::string in_words(const std::string& path, int error) {
    const std::string name = std::filesystem::path(path).filename().string();
    if (error == ENOSPC) return "The disk is full: " + name + " was not written.";
    if (error == EACCES || error == EPERM || error == EROFS) return "No right to write " + name + " there.";
    return name + " was not written: " + std::strerror(error) + ".";
}

}  // namespace

std::optional<std::string> read(const std::string& path) {
    std::ifstream in(path, std::ios::binary);
    if (!in) return {};
    std::ostringstream text;
    text << in.rdbuf();
    return text.str();
}

std::string write(const std::string& path, const std::string& text) {
    std::error_code ignored;
    std::filesystem::create_directories(std::filesystem::path(path).parent_path(), ignored);
    const std::string fresh = path + ".new";
    const int file = ::open(fresh.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
    if (file < 0) return in_words(path, errno);
    const auto fail = [&](int error) {
        ::close(file);
        ::unlink(fresh.c_str());
        return in_words(path, error);
    };
    for (std::size_t done = 0; done < text.size();) {
        const ssize_t more = ::write(file, text.data() + done, text.size() - done);
        if (more < 0 && errno == EINTR) continue;
        if (more <= 0) return fail(more < 0 ? errno : ENOSPC);
        done += static_cast<std::size_t>(more);
    }
    if (::fsync(file) != 0) return fail(errno);
    if (::close(file) != 0) return in_words(path, errno);
    if (exists(path)) {
        const std::string backup = path + ".bak";
        ::unlink(backup.c_str());
        if (::link(path.c_str(), backup.c_str()) != 0) std::filesystem::copy_file(path, backup, ignored);
    }
    if (::rename(fresh.c_str(), path.c_str()) != 0) return in_words(path, errno);
    return "";
}

bool exists(const std::string& path) { return std::filesystem::exists(path); }

void remove(const std::string& path) {
    std::error_code ignored;
    std::filesystem::remove(path, ignored);
}

const std::string& user_folder() {
    if (folder.empty()) {
        char* system = SDL_GetPrefPath("", "mossgrove");
        folder = system ? system : "./";
        SDL_free(system);
    }
    return folder;
}

void use_folder(const std::string& path) { folder = path.empty() || path.back() == '/' ? path : path + "/"; }

}  // namespace files
