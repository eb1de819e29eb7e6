#include "placing.hpp"

#include <memory>
#include <stdexcept>

#include "fact.hpp"

// Names the object in messages. Its position helps to find it in rooms written as rules, its id in maps drawn in Tiled.
static std::string about(const RoomFile& file, const Placement& placed) {
    return fmt::format("{}: {} at {}, {} (object {})", file.name, placed.type, placed.x, placed.y, placed.id);
}

static void set_field(Instance& it, const RoomFile& file, const Placement& placed, const std::string& name, const Value& value) {
    FieldList list;
    it.fields(list);
    const std::size_t bracket = name.find('[');
    const std::size_t index = bracket == std::string::npos ? 0 : std::stoul(name.substr(bracket + 1));
    const Field* field = list.find(std::string_view(name).substr(0, bracket));
    if (!field) throw std::runtime_error(fmt::format("{} has no field '{}'", about(file, placed), name));
    const std::string text = text_of(value);
    const auto take_as_text = [&] { return field->write(text, index) && equal(field->read(index), text); };  // a text field may hold "1"
    if (!field->write(value, index) && !take_as_text()) throw std::runtime_error(fmt::format("{}: '{}' can't be {}", about(file, placed), name, text));
    // Keys of pictures, rooms and sounds accept any name, so check that it exists.
    if (std::holds_alternative<std::string>(value) && !text.empty() && text_of(field->read(index)) != text)
        throw std::runtime_error(fmt::format("{}: '{}' is {}, which doesn't exist", about(file, placed), name, text));
}

void place(Instance& it, const RoomFile& file, const Placement& placed) {
    it.layer = LayerName(placed.layer);
    if (placed.has_depth) it.depth = placed.depth;
    it.angle = placed.angle;
    // An object drawn as a rectangle stretches the instance to that size.
    const Sprite shape = it.mask ? it.mask : it.sprite;
    if (shape && placed.width > 0 && placed.height > 0) {
        it.xscale = placed.width / draw::sprite_width(shape);
        it.yscale = placed.height / draw::sprite_height(shape);
        it.x = it.xstart = it.xprevious = placed.x + draw::sprite_xorigin(shape) * it.xscale;
        it.y = it.ystart = it.yprevious = placed.y + draw::sprite_yorigin(shape) * it.yscale;
    }
    for (const auto& [name, value] : placed.fields) set_field(it, file, placed, name, value);
}

std::vector<std::function<std::string(const Instance&)>>& map_checks() {
    static std::vector<std::function<std::string(const Instance&)>> all;
    return all;
}

void check(const RoomFile& file) {
    for (const auto& [name, value] : file.properties)
        if (const std::string mistake = facts::mistake(name, value); !mistake.empty()) throw std::runtime_error(file.name + ": " + mistake);
    for (const Placement& placed : file.placements) {
        Type* type = Type::named(placed.type);
        if (!type || !type->make) throw std::runtime_error(about(file, placed) + ": there is no such type");
        const std::unique_ptr<Instance> it(type->make(nullptr));  // not sample(), which has to keep the type's initial values
        place(*it, file, placed);
        for (const auto& mistake_in : map_checks())
            if (const std::string mistake = mistake_in(*it); !mistake.empty()) throw std::runtime_error(about(file, placed) + ": " + mistake);
    }
}
