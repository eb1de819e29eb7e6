/*
 * Reads whole files and replaces them so that a failed write leaves no half file at the path.
 * write() fills a temporary file in the same folder, because rename can switch names in one step
 * only within a file system. A failure up to the rename leaves the old file in place and comes
 * back as a message. user_folder() and use_folder() share one stored folder, and setting it also
 * clears old temporary files.
 */
#include "files.hpp"

#include <SDL2/SDL_filesystem.h>
#include <fcntl.h>
#include <fmt/format.h>
#include <unistd.h>

#include <cerrno>
#include <csignal>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <sstream>
#include <utility>

namespace files {

namespace {

std::string folder;
std::function<int()> injected_fault;

// Runs one step of a write. A negative result means failure.
template <class Call>
auto step(Call call) -> decltype(call()) {
    // Sets errno and returns -1 as a system call does, so callers handle both kinds of failure
    // alike.
    if (const int error = injected_fault ? injected_fault() : 0) return errno = error, -1;
    return call();
}

std::string in_words(int error) {
    if (error == ENOSPC) return "The disk is full.";
    if (error == EACCES || error == EPERM || error == EROFS) return "No right to write there.";
    return fmt::format("{}.", std::strerror(error));
}

// Without this, a file renamed just before a power cut can have its old content again.
void flush_folder(const std::filesystem::path& folder_path) {
    const int handle = ::open(folder_path.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (handle < 0) return;
    ::fsync(handle);
    ::close(handle);
}

// Removes NAME.PID.new and NAME.PID.back, left by a game that was killed during a write.
void remove_leftovers() {
    std::error_code ignored;
    for (const auto& entry : std::filesystem::directory_iterator(folder, ignored)) {
        const std::filesystem::path& path = entry.path();
        if (path.extension() != ".new" && path.extension() != ".back") continue;
        // For save.1234.new the stem is save.1234 and its extension .1234, which gives 1234.
        // Without a number pid is 0 and the file stays.
        const std::string number = path.stem().extension();
        const int pid = number.empty() ? 0 : std::atoi(&number[1]);
        // Signal 0 only asks whether the process exists. Files of a running game stay, since it
        // may still be writing them.
        if (pid > 0 && ::kill(pid, 0) != 0 && errno == ESRCH) remove(path);
    }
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
    // With the process id, two games that share a folder don't write to the same temporary file.
    const std::string fresh = fmt::format("{}.{}.new", path, ::getpid()), backup = path + ".bak";
    int file = step([&] { return ::open(fresh.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644); });
    if (file < 0) return in_words(errno);
    // Takes the error by value, before close and unlink can change errno.
    const auto fail = [&](int error) {
        if (file >= 0) ::close(file);
        ::unlink(fresh.c_str());
        return in_words(error);
    };
    for (std::size_t done = 0; done < text.size();) {
        const ssize_t more = step([&] { return ::write(file, text.data() + done, text.size() - done); });
        if (more < 0 && errno == EINTR) continue;
        if (more <= 0) return fail(more < 0 ? errno : ENOSPC);
        done += static_cast<std::size_t>(more);
    }
    // The content must reach the disk before the rename, or a power cut could leave the new name
    // with missing data.
    if (step([&] { return ::fsync(file); }) != 0) return fail(errno);
    if (::close(std::exchange(file, -1)) != 0) return fail(errno);
    if (exists(path)) {
        // link doesn't replace an existing name, so the old backup goes first. A hard link leaves
        // the path itself in place; the copy is for when linking fails. A failed backup doesn't
        // stop the write.
        step([&] { return ::unlink(backup.c_str()); });
        if (step([&] { return ::link(path.c_str(), backup.c_str()); }) != 0) std::filesystem::copy_file(path, backup, ignored);
    }
    if (step([&] { return ::rename(fresh.c_str(), path.c_str()); }) != 0) return fail(errno);
    flush_folder(std::filesystem::path(path).parent_path());
    return "";
}

void inject_faults(std::function<int()> before_each_step) { injected_fault = std::move(before_each_step); }

bool exists(const std::string& path) {
    std::error_code ignored;  // a path that can't be searched counts as missing
    return std::filesystem::exists(path, ignored);
}

void remove(const std::string& path) {
    std::error_code ignored;
    std::filesystem::remove(path, ignored);
}

const std::string& user_folder() {
    if (folder.empty()) {
        char* system = SDL_GetPrefPath("", "mossgrove");
        use_folder(system ? system : "./");
        SDL_free(system);
    }
    return folder;
}

void use_folder(const std::string& path) {
    // "saves" becomes "saves/", so names can be appended directly. An empty path makes the next
    // user_folder() choose the default again.
    folder = path.empty() || path.back() == '/' ? path : path + "/";
    remove_leftovers();
}

}  // namespace files
