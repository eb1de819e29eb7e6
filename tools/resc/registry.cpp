/*
 * Turns the tab-separated tables under assets/pictures into one map from picture name to row, and
 * compares pictures with it. read_registry notes errors line by line, so one bad line doesn't keep
 * the others out. The finished map serves row_for, which proposes a line for a picture that has
 * none yet, while difference holds a drawing against its row.
 */
#include "registry.hpp"

#include <fmt/format.h>

#include <algorithm>

namespace resc {

namespace {

// Throws at the first problem it finds. read_registry catches that and puts the file and line in
// front of the message.
Row read_row(const Table::Row& cells, const std::string& family) {
    for (const char* column : {"name", "width", "height", "xorigin", "yorigin", "frames", "shape"})
        if (cells[column].empty()) throw std::runtime_error(fmt::format("the row has no {}; the cells are separated by tabs", column));
    Row row;
    row.name = cells["name"];
    row.family = family;
    row.width = number(cells["width"]);
    row.height = number(cells["height"]);
    row.xorigin = number(cells["xorigin"]);
    row.yorigin = number(cells["yorigin"]);
    row.frames = number(cells["frames"]);
    row.shape = cells["shape"];
    if (row.width < 1 || row.height < 1 || row.frames < 1) throw std::runtime_error("width, height and frames are at least 1");
    if (row.shape != "none" && row.shape != "box" && row.shape != "exact")
        throw std::runtime_error(fmt::format("the shape is none, box or exact, not '{}'", row.shape));
    if (!cells["first"].empty()) row.first = number(cells["first"]);
    // Right and bottom are included, so a picture of 32 x 16 gets the box 0, 0, 31, 15. A filled
    // `left` cell replaces the whole box, so top, right and bottom are then read as well.
    row.box = {0, 0, row.width - 1, row.height - 1};
    if (!cells["left"].empty()) row.box = {number(cells["left"]), number(cells["top"]), number(cells["right"]), number(cells["bottom"])};
    return row;
}

}  // namespace

Registry read_registry(const path& assets, std::vector<std::string>& mistakes) {
    Registry registry;
    for (const path& file : tables_in(assets / "pictures"))
        for (const Table table(file); const Table::Row& cells : table) {
            try {
                Row row = read_row(cells, file.stem().string());
                // With a duplicate name, try_emplace keeps the earlier row and `there` points at
                // it, so the message can name the table that had the name first.
                const auto [there, added] = registry.try_emplace(row.name, row);
                if (!added) throw std::runtime_error(fmt::format("{} has a row in {}.tsv already", row.name, there->second.family));
            } catch (const std::exception& error) {
                mistakes.push_back(fmt::format("{}:{}: {}", file.string(), cells.line, error.what()));
            }
        }
    return registry;
}

std::string row_for(const Picture& picture, const Registry& registry) {
    const Canvas& frame = picture.frames.front();
    // Origin and shape are those of the most similar picture: the same size, and a name that begins alike.
    const Row* model = nullptr;
    // The comparison below is strict, so a model shares at least 9 leading characters:
    // "spr_moss_walk" and "spr_moss_idle" share exactly 9. On a tie, the name that sorts first
    // stays.
    std::ptrdiff_t most = 8;
    for (const auto& [name, row] : registry) {
        const auto alike = std::ranges::mismatch(name, picture.name).in1 - name.begin();
        if (row.width == frame.w && row.height == frame.h && alike > most) model = &row, most = alike;
    }
    const std::string size = fmt::format("{}\t{}\t{}", picture.name, frame.w, frame.h);
    if (!model) return fmt::format("{}\t0\t0\t{}\tnone", size, picture.frames.size());
    // The model's box can be copied as it is, because the model has the same width and height.
    return fmt::format("{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}", size, model->xorigin, model->yorigin, picture.frames.size(), model->shape, model->first,
                       model->box.left, model->box.top, model->box.right, model->box.bottom);
}

std::string difference(const Row& row, const Picture& picture) {
    const int frames = static_cast<int>(picture.frames.size());
    for (int i = 0; i < frames; i++) {
        const Canvas& frame = picture.frames[static_cast<std::size_t>(i)];
        if (frame.w != row.width || frame.h != row.height)
            return fmt::format("{} is drawn {} x {} in frame {}, but {}.tsv says {} x {}. One of the two has to change", row.name, frame.w, frame.h, i,
                               row.family, row.width, row.height);
    }
    if (frames != row.frames)
        return fmt::format("{} has {} frames, but {}.tsv says {}. One of the two has to change", row.name, frames, row.family, row.frames);
    return {};
}

}  // namespace resc
