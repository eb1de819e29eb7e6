#include <sys/wait.h>
#include <unistd.h>

#include <CLI/CLI.hpp>
#include <chrono>
#include <filesystem>
#include <thread>

#include "../chance.hpp"
#include "../files.hpp"
#include "../program.hpp"
#include "../sound.hpp"
#include "../world.hpp"
#include "player.hpp"

namespace {

bool wants_pictures(const std::string& file) { return files::read(file).value_or("").find("\npicture ") != std::string::npos; }

// In a process of its own, so that plays neither disturb nor bring down each other.
int run_alone(const Program& program, const std::string& file, const std::string& assets, const std::string& pictures) {
    char saves[] = "/tmp/mossgrove-play-XXXXXX";
    if (!mkdtemp(saves)) return 1;
    files::use_folder(saves);
    chance::seed(1);
    int result = 1;
    const auto began = std::chrono::steady_clock::now();
    if (draw::open(wants_pictures(file) || !pictures.empty() ? draw::Renderer::offscreen : draw::Renderer::null, program.title, assets)) {
        audio::open(audio::Device::none, assets);
        world::open(assets);
        try {
            const std::string folder = pictures.empty() ? std::filesystem::path(file).parent_path().string() + "/pictures" : pictures;
            std::filesystem::create_directories(folder);
            Player player(program, folder);
            player.start();
            player.play(file);
            const double seconds = std::chrono::duration<double>(std::chrono::steady_clock::now() - began).count();
            fmt::print("passed  {} ({} frames in {:.2f} s)\n", std::filesystem::path(file).stem().string(), world::frame(), seconds);
            result = 0;
        } catch (const std::exception& wrong) {
            fmt::print("FAILED  {}\n", wrong.what());
        }
        std::fflush(stdout);
    }
    std::error_code ignored;
    std::filesystem::remove_all(saves, ignored);
    return result;
}

}  // namespace

int run_plays(Program program, int argc, char** argv) {
    CLI::App options("Plays the game from text files");
    std::string assets = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "assets", pictures;
    std::vector<std::string> plays;
    unsigned jobs = std::max(1u, std::thread::hardware_concurrency());
    options.add_option("--assets", assets, "the folder with the built pictures, sounds and rooms");
    options.add_option("--pictures", pictures, "the folder for pictures (usually beside the plays)");
    options.add_option("--jobs", jobs, "how many at once");
    options.add_option("plays", plays, "the plays")->required();
    CLI11_PARSE(options, argc, argv);

    unsigned running = 0;
    int passed = 0, failed = 0;
    const auto collect = [&] {
        int status = 0;
        if (::wait(&status) < 0) return;
        running--;
        (WIFEXITED(status) && WEXITSTATUS(status) == 0 ? passed : failed)++;
        if (WIFSIGNALED(status)) fmt::print("FAILED  a play ended the game with signal {}\n", WTERMSIG(status));
    };
    for (const std::string& play : plays) {
        std::fflush(stdout);
        if (const pid_t child = fork(); child == 0) _exit(run_alone(program, play, assets, pictures));
        if (++running >= jobs) collect();
    }
    while (running > 0) collect();
    fmt::print("{} passed, {} failed\n", passed, failed);
    return failed == 0 ? 0 : 1;
}
