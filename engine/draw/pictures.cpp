#include "pictures.hpp"

#include <algorithm>
#include <bit>
#include <charconv>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <map>

#include "../log.hpp"
#include "batch.hpp"
#include "catalogue.hpp"
#include "label.hpp"

namespace draw {

namespace {

std::string folder;
// Pictures point at these textures, which works because a map never moves its entries. A page that
// couldn't be read stays here without an id, so that it isn't tried again.
std::map<std::string, Texture> pages;

// A flat hash table, because every instance looks up its picture several times per frame.
struct Slot {
    // Stays when the picture is removed. An emptied slot would end the search in slot_of too early
    // and hide pictures further along.
    Sprite sprite;
    std::unique_ptr<Picture> picture;  // null once it was removed
};
std::vector<Slot> table(1024);
// Counts calls to enter since the last rebuild, on top of the pictures kept then. Removed and
// replaced pictures are still included, so it is never below the number of slots in use.
std::size_t filled = 0;

// Gives the sprite's slot, or the free one where it belongs. If slot 1023 is taken by another
// sprite, the search goes on at 0. It ends because enter keeps at least half of the table free.
// The reference is only good until the next enter.
Slot& slot_of(Sprite sprite) {
    const std::size_t last = table.size() - 1;  // a bit mask, because the size is a power of two
    std::size_t at = sprite.hash & last;
    while (table[at].sprite && table[at].sprite != sprite) at = (at + 1) & last;
    return table[at];
}

Picture& enter(Sprite sprite, Picture picture) {
    if (++filled > table.size() / 2) {
        // Counts the pictures that are left, plus the new one. With 513, the new size is
        // bit_ceil(2052) = 4096. With 101, it stays at 1024 and the rebuild just drops the removed
        // ones.
        filled = 1 + static_cast<std::size_t>(std::count_if(table.begin(), table.end(), [](const Slot& slot) { return slot.picture != nullptr; }));
        std::vector<Slot> old(std::max(table.size(), std::bit_ceil(filled * 4)));
        old.swap(table);
        for (Slot& slot : old)
            if (slot.picture) slot_of(slot.sprite) = std::move(slot);
    }
    // Looked up after the rebuild, which moves the slots. The pictures themselves stay where they
    // are on the heap, so pointers to them survive. An earlier picture of the same sprite is
    // replaced and freed.
    Slot& slot = slot_of(sprite);
    slot = {sprite, std::make_unique<Picture>(std::move(picture))};
    return *slot.picture;
}

// Text that doesn't start with a number, or one too large for an int, gives 0.
int number(std::string_view text) {
    int value = 0;
    std::from_chars(text.data(), text.data() + text.size(), value);
    return value;
}

// Cuts the first word off rest, together with the separator. Without a separator, all of rest is
// the word and rest becomes empty, so missing columns read as empty words.
std::string_view next(std::string_view& rest, char end) {
    const std::size_t length = std::min(rest.find(end), rest.size());
    const std::string_view word = rest.substr(0, length);
    rest.remove_prefix(std::min(length + 1, rest.size()));
    return word;
}

// name, width, height, xorigin, yorigin, frames, shape, left, top, right, bottom, page, x,y;x,y;...
Picture read_row(std::string_view row) {
    Picture it;
    it.name = next(row, '\t');
    for (int* value : {&it.width, &it.height, &it.xorigin, &it.yorigin, &it.frames}) *value = number(next(row, '\t'));
    const std::string_view shape = next(row, '\t');
    for (int* value : {&it.mask.left, &it.mask.top, &it.mask.right, &it.mask.bottom}) *value = number(next(row, '\t'));
    it.page = next(row, '\t');
    if (it.page == "-") it.page.clear();
    for (std::string_view places = next(row, '\t'); !places.empty();) {
        std::string_view place = next(places, ';');
        const int x = number(next(place, ','));
        it.corners.push_back({x, number(place)});
    }
    // Picture::frame divides by the number of frames, and its result is used as an index into
    // corners. So there has to be at least one frame, and a corner for each; missing ones become
    // 0, 0.
    it.frames = std::max(it.frames, 1);
    it.corners.resize(static_cast<std::size_t>(it.frames));
    it.mask.kind = shape == "none" ? Mask::none : shape == "exact" && !it.page.empty() ? Mask::exact : Mask::box;
    return it;
}

// Row by row: in a shape 10 pixels wide, x = 3, y = 2 is at 2 * 10 + 3 = 23. Even a faint pixel is
// solid.
std::vector<bool> find_shape(const Image& image, int left, int top, int width, int height) {
    std::vector<bool> solid;
    solid.reserve(static_cast<std::size_t>(width * height));
    for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++) solid.push_back(image.at(left + x, top + y)[3] > 0);
    return solid;
}

// Fills the masks of all pictures on a page at once.
void find_shapes_on(const std::string& file, const Image& image) {
    for (Slot& slot : table) {
        // Shapes that are already there are skipped, as the loop below would append them a second
        // time.
        if (!slot.picture || slot.picture->page != file || slot.picture->mask.kind != Mask::exact || slot.picture->mask.solid) continue;
        Picture& it = *slot.picture;
        if (!image) {
            // Since the mask is no longer exact, sprite_mask won't try to read the file again
            // either.
            it.mask.kind = Mask::box;
            continue;
        }
        for (const auto& [x, y] : it.corners) it.solid.push_back(find_shape(image, x, y, it.width, it.height));
        it.mask.solid = &it.solid;
    }
}

// Finds the box around all pixels that aren't fully transparent. It is opaque if the number of
// pixels with alpha 255 equals its area: a box of 4 by 2 needs 8.
Ink find_ink(const Image& image, int left, int top, int width, int height) {
    int from = width, to = -1, first = height, last = -1, opaque = 0;
    for (int y = 0; y < height; y++) {
        const std::uint8_t* pixel = image.at(left, top + y);
        for (int x = 0; x < width; x++, pixel += 4) {
            if (pixel[3] == 0) continue;
            opaque += pixel[3] == 255;
            from = std::min(from, x), to = std::max(to, x);
            first = std::min(first, y), last = y;
        }
    }
    if (to < 0) return {{0, 0, 0, 0}};
    const int wide = to + 1 - from, high = last + 1 - first;
    return {{static_cast<double>(from), static_cast<double>(first), static_cast<double>(wide), static_cast<double>(high)}, opaque == wide * high};
}

constexpr int block = 8;  // pixels: the size of most tiles is a multiple of it

// One entry per whole block, row by row, as is_opaque expects. In an image 20 pixels wide, a row
// has two entries and the last 4 pixels have none.
std::vector<bool> find_opaque_blocks(const Image& image) {
    std::vector<bool> opaque;
    for (int top = 0; top + block <= image.height; top += block)
        for (int left = 0; left + block <= image.width; left += block) {
            const Ink ink = find_ink(image, left, top, block, block);
            // A single solid pixel already makes an opaque ink box of 1 by 1, so the box must also
            // fill the block.
            opaque.push_back(ink.is_opaque && ink.part.width >= block && ink.part.height >= block);
        }
    return opaque;
}

void find_ink_on(const std::string& file, const Image& image) {
    for (const Slot& slot : table) {
        if (!slot.picture || slot.picture->page != file) continue;
        Picture& it = *slot.picture;
        it.ink.clear();
        for (const auto& [x, y] : it.corners) it.ink.push_back(find_ink(image, x, y, it.width, it.height));
        if (file.starts_with("tilesets/")) it.opaque = find_opaque_blocks(image);
    }
}

const Texture& label(Picture& it, int frame) {
    // A picture made up by picture() already has its place for a texture and was noted there, so
    // it skips this.
    if (it.own_textures.empty()) {
        note_once("{} is still to be drawn", it.name);
        it.own_textures.resize(static_cast<std::size_t>(it.frames));
    }
    Texture& box = it.own_textures[static_cast<std::size_t>(frame)];
    if (!box.id) box = upload(labelled_box(it.width, it.height, it.name, frame));
    return box;
}

}  // namespace

// Wraps around in both directions: with 4 frames, 5.7 becomes 1 and -1 becomes 3.
int Picture::frame(double number) const {
    const int rest = static_cast<int>(std::fmod(std::trunc(number), frames));
    return rest < 0 ? rest + frames : rest;
}

void open_pictures(const std::string& assets) {
    folder = assets + "/";
    std::ifstream rows(folder + "pictures.tsv");
    std::string row;
    // The first getline skips the heading.
    for (std::getline(rows, row); std::getline(rows, row);)
        if (!row.empty()) {
            Picture it = read_row(row);
            // Made before the move, which takes the name away.
            const Sprite sprite(it.name);
            enter(sprite, std::move(it));
        }
    // Each tile set is a picture too.
    std::error_code none;
    // With the error code, a missing folder means no tile sets instead of an exception.
    for (const auto& file : std::filesystem::directory_iterator(folder + "tilesets", none)) {
        if (file.path().extension() != ".png") continue;
        const Image size = read_png_size(file.path());
        Picture it;
        it.name = "tiles_" + file.path().stem().string();
        it.width = size.width;
        it.height = size.height;
        it.page = "tilesets/" + file.path().filename().string();
        it.corners.resize(1);
        const Sprite sprite(it.name);
        enter(sprite, std::move(it));
    }
}

void close_pictures() {
    table = std::vector<Slot>(1024);
    filled = 0;
    pages.clear();
}

// Null only for the null sprite. An unknown sprite is entered on the first request, so the note
// appears once and later calls find the entry. The pointer holds until the picture is removed or
// replaced, or close_pictures is called.
Picture* picture(Sprite sprite) {
    if (!sprite) return nullptr;
    if (const Slot& slot = slot_of(sprite); slot.picture) return slot.picture.get();
    Picture unknown;
    unknown.name = fmt::format("unknown {:08x}", sprite.hash);
    unknown.corners.resize(1);
    unknown.own_textures.resize(1);
    unknown.is_known = false;
    note("there is no picture {}", name_of(sprite.hash));
    return &enter(sprite, std::move(unknown));
}

Texture& page(const std::string& file) {
    const auto [found, is_new] = pages.try_emplace(file);
    if (is_new) {
        if (const Image image = read_png(folder + file)) {
            found->second = file.starts_with("fonts/") ? upload_letters(image) : upload(image);
            find_ink_on(file, image);
            find_shapes_on(file, image);  // now, so that a bullet's first touch causes no hitch
        } else note("{}{} can't be read", folder, file);
    }
    return found->second;
}

Piece piece_of(Sprite sprite, double frame) {
    if (!batch::is_open()) return {};
    Picture* it = picture(sprite);
    if (!it) return {};
    const int index = it->frame(frame);
    const double width = it->width, height = it->height;
    if (!it->page.empty()) {
        if (!it->on) it->on = &page(it->page);
        const auto [x, y] = it->corners[static_cast<std::size_t>(index)];
        // A page that couldn't be read has no id, and the label is used.
        if (it->on->id) return {it->on, static_cast<double>(x), static_cast<double>(y), width, height};
    }
    return {&label(*it, index), 0, 0, width, height};
}

// The sprite mustn't be null. Until the page is loaded there is no ink, and the whole picture is
// given.
Ink ink_of(Sprite sprite, double frame) {
    const Picture& it = *picture(sprite);
    const auto index = static_cast<std::size_t>(it.frame(frame));
    return index < it.ink.size() ? it.ink[index] : Ink{{0, 0, static_cast<double>(it.width), static_cast<double>(it.height)}};
}

bool is_opaque(Sprite sprite, const Part& part) {
    const Picture& it = *picture(sprite);
    if (it.opaque.empty()) return false;
    const int columns = it.width / block, rows = it.height / block;
    // Rounded outwards, so that each block the part touches is checked: from 4 to 12 pixels, these
    // are blocks 0 and 1.
    const int left = static_cast<int>(std::floor(part.left / block)), right = static_cast<int>(std::ceil((part.left + part.width) / block));
    const int top = static_cast<int>(std::floor(part.top / block)), bottom = static_cast<int>(std::ceil((part.top + part.height) / block));
    if (left < 0 || top < 0 || right > columns || bottom > rows) return false;
    for (int row = top; row < bottom; row++)
        for (int column = left; column < right; column++)
            if (!it.opaque[static_cast<std::size_t>(row * columns + column)]) return false;
    return true;
}

Sprite add_picture(Picture made) {
    static int count = 0;
    made.name = fmt::format("made while playing {}", ++count);
    const Sprite sprite(made.name);
    enter(sprite, std::move(made));
    return sprite;
}

// Releases the picture's own textures, but not its page, which others may share.
void remove_picture(Sprite sprite) {
    Slot& slot = slot_of(sprite);
    if (!slot.picture) return;
    for (Texture& texture : slot.picture->own_textures)
        if (texture.id) release(texture);
    slot.picture.reset();
}

// --- Queries -------------------------------------------------------------------------------------------------------

int sprite_width(Sprite sprite) { return sprite ? picture(sprite)->width : 0; }
int sprite_height(Sprite sprite) { return sprite ? picture(sprite)->height : 0; }
int sprite_xorigin(Sprite sprite) { return sprite ? picture(sprite)->xorigin : 0; }
int sprite_yorigin(Sprite sprite) { return sprite ? picture(sprite)->yorigin : 0; }
int sprite_frames(Sprite sprite) { return sprite ? picture(sprite)->frames : 0; }
std::string sprite_name(Sprite sprite) { return sprite ? picture(sprite)->name : ""; }
// Looks at the slot directly, because picture() would enter an unknown sprite.
bool sprite_exists(Sprite sprite) {
    const Slot& slot = slot_of(sprite);
    return sprite && slot.picture && slot.picture->is_known;
}
std::vector<Sprite> all_sprites() {
    std::vector<Sprite> all;
    for (const Slot& slot : table)
        if (slot.picture && slot.picture->is_known) all.push_back(slot.sprite);
    std::ranges::sort(all, {}, sprite_name);
    return all;
}
Sprite sprite_named(std::string_view name) { return sprite_exists(Sprite(name)) ? Sprite(name) : Sprite(); }
// Loads one page at most, so the work can be spread over several calls. False means that nothing
// is left to load or nothing is drawn.
bool prefetch_page() {
    if (!batch::is_open()) return false;
    for (const Slot& slot : table)
        if (slot.picture && !slot.picture->page.empty() && !pages.contains(slot.picture->page)) return page(slot.picture->page), true;
    return false;
}

const Mask& sprite_mask(Sprite sprite) {
    static const Mask nothing;
    if (!sprite) return nothing;
    Picture& it = *picture(sprite);
    // Fills the shapes of all pictures on the page, so the others on it don't need the file read
    // again.
    if (it.mask.kind == Mask::exact && !it.mask.solid) find_shapes_on(it.page, read_png(folder + it.page));  // not loaded yet if nothing is drawn
    return it.mask;
}

}  // namespace draw
