#include "registry.hpp"

#include <fmt/format.h>

#include <algorithm>

namespace resc {

namespace {

// name width height xorigin yorigin frames shape [first [left top right bottom]]
Row read_row(const std::vector<std::string>& cells, const std::string& family) {
    if (cells.size() < 7) throw std::runtime_error("a row needs at least: name, width, height, xorigin, yorigin, frames, shape, with tabs between them");
    const auto given = [&](std::size_t cell) { return cells.size() > cell && !cells[cell].empty(); };
    Row row{cells[0], family, number(cells[1]), number(cells[2]), number(cells[3]), number(cells[4]), number(cells[5]), cells[6], 0, {}};
    if (row.width < 1 || row.height < 1 || row.frames < 1) throw std::runtime_error("width, height and frames are at least 1");
    if (row.shape != "none" && row.shape != "box" && row.shape != "exact") throw std::runtime_error(fmt::format("the shape is none, box or exact, not '{}'", row.shape));
    if (given(7)) row.first = number(cells[7]);
    row.box = {0, 0, row.width - 1, row.height - 1};
    if (given(8)) row.box = {number(cells[8]), number(cells.at(9)), number(cells.at(10)), number(cells.at(11))};
    return row;
}

}  // namespace

Registry read_registry(const path& folder, std::vector<std::string>& mistakes) {
    std::vector<path> tables;
    for (const auto& entry : std::filesystem::directory_iterator(folder))
        if (entry.path().extension() == ".tsv") tables.push_back(entry.path());
    std::ranges::sort(tables);

    Registry registry;
    for (const path& table : tables) {
        int line = 0;
        for (const std::string& text : split(read_text(table), '\n')) {
            if (++line == 1 || text.empty()) continue;
            try {
                Row row = read_row(split(text, '\t'), table.stem().string());
                const auto [there, added] = registry.try_emplace(row.name, row);
                if (!added) throw std::runtime_error(fmt::format("{} has a row in {}.tsv already", row.name, there->second.family));
            } catch (const std::exception& error) {
                mistakes.push_back(fmt::format("{}:{}: {}", table.string(), line, error.what()));
            }
        }
    }
    return registry;
}

std::string difference(const Registry& registry, const Picture& picture) {
    const int frames = static_cast<int>(picture.frames.size());
    if (frames == 0) return fmt::format("{} has no frame", picture.name);
    const auto found = registry.find(picture.name);
    if (found == registry.end()) {
        const Canvas& first = picture.frames.front();
        return fmt::format("{0} is in no table. If the name is right, add this line to a table in assets/pictures/ (tabs between the cells):\n    {0}\t{1}\t{2}\t0\t0\t{3}\tnone",
                           picture.name, first.w, first.h, frames);
    }
    const Row& row = found->second;
    for (int i = 0; i < frames; i++) {
        const Canvas& frame = picture.frames[static_cast<std::size_t>(i)];
        if (frame.w != row.width || frame.h != row.height)
            return fmt::format("{} is drawn {} x {} in frame {}, but {}.tsv says {} x {}. One of the two has to change", row.name, frame.w, frame.h, i, row.family, row.width, row.height);
    }
    if (frames != row.frames) return fmt::format("{} has {} frames, but {}.tsv says {}. One of the two has to change", row.name, frames, row.family, row.frames);
    return {};
}

}  // namespace resc
