// The game's own code, for tests that read it.
#pragma once

#include <filesystem>
#include <fstream>
#include <sstream>
#include <string>
#include <vector>

struct SourceFile {
    std::string name, text;
};

inline std::string text_of_file(const std::filesystem::path& file) { return (std::ostringstream() << std::ifstream(file).rdbuf()).str(); }

inline const std::vector<SourceFile>& game_code() {
    static const std::vector<SourceFile> all = [] {
        std::vector<SourceFile> files;
        std::ifstream folders("folders.txt");  // tests run in the project's folder
        for (std::string folder; std::getline(folders, folder);) {
            if (folder.starts_with("#") || folder.find('/') != folder.npos) continue;  // a subfolder, which its parent folder covers
            for (const auto& file : std::filesystem::recursive_directory_iterator(folder))
                if (const std::string name = file.path().generic_string(); name.ends_with(".cpp") || name.ends_with(".hpp"))
                    files.push_back({name, text_of_file(file)});
        }
        return files;
    }();
    return all;
}
