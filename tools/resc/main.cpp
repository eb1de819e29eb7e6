// resc: makes the game's pictures, fonts, sounds, music and rooms from their sources in assets/.
#include <fmt/format.h>

#include <CLI/CLI.hpp>
#include <chrono>

#include "build.hpp"
#include "sheet.hpp"

namespace {

using resc::path;

int build(const path& assets, const path& out) {
    const auto start = std::chrono::steady_clock::now();
    const resc::Report report = resc::build(assets, out);
    for (const std::string& mistake : report.mistakes) fmt::print(stderr, "{}\n", mistake);
    fmt::print("{} sources made anew, {} mistakes, {:.1f} s\n", report.made.size(), report.mistakes.size(),
               std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
    return report.mistakes.empty() ? 0 : 1;
}

int sheet(const path& assets, const std::string& what, const path& png, int scale) {
    const std::vector<resc::Picture> pictures = resc::draw(assets, what);
    if (pictures.empty()) throw std::runtime_error(fmt::format("no drawn picture, family or source is called {}", what));
    write_png(png, contact_sheet(pictures, resc::Palette(assets / "palette.txt"), scale));
    return 0;
}

}  // namespace

int main(int count, char** words) {
    CLI::App app("Makes the game's pictures, fonts, sounds, music and rooms from their sources.");
    app.require_subcommand(1);
    path assets = "assets", out;
    std::string what;
    int scale = 3;
    app.add_option("--assets", assets, "the folder with the sources")->capture_default_str();

    auto* build_command = app.add_subcommand("build", "make all that has changed");
    build_command->add_option("OUTDIR", out, "the folder that the game reads")->required();

    auto* sheet_command = app.add_subcommand("sheet", "draw a labelled contact sheet");
    sheet_command->add_option("WHAT", what, "the start of a picture's name, a family, or a source file")->required();
    sheet_command->add_option("PNG", out)->required();
    sheet_command->add_option("--scale", scale)->capture_default_str();

    CLI11_PARSE(app, count, words);
    try {
        if (*build_command) return build(assets, out);
        if (*sheet_command) return sheet(assets, what, out, scale);
    } catch (const std::exception& error) {
        fmt::print(stderr, "{}\n", error.what());
        return 1;
    }
}
