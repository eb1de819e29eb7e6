#include <doctest/doctest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <string>
#include <vector>

// docs/frame.md says which folder stands on which.
TEST_CASE("The lower folders don't include the higher ones") {
    const std::string higher[] = {"text", "party", "overworld", "battle", "save", "cutscene", "show", "enemies", "scenes", "start", "gfx", "core"};
    const std::pair<std::string, std::vector<std::string>> allowed[] = {
        {"engine", {}}, {"core", {"core"}}, {"gfx", {"core", "gfx"}}, {"text", {"core", "gfx", "text"}}};
    for (const auto& [folder, below] : allowed) {
        REQUIRE(std::filesystem::exists(folder));  // tests run in the project's folder
        for (const auto& file : std::filesystem::recursive_directory_iterator(folder)) {
            std::ifstream in(file.path());
            for (std::string line; file.is_regular_file() && std::getline(in, line);)
                for (const std::string& other : higher)
                    if (line.starts_with("#include \"" + other + "/") && std::ranges::find(below, other) == below.end())
                        FAIL_CHECK(file.path().string() << ": " << line);
        }
    }
}
