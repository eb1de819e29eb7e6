/*
 * Keeps the frame and the surfaces as targets that drawing can be redirected to, and copies, reads
 * and saves their pixels. A Surface carries just an id and a size. Its texture is in a table that
 * is filled while the batch is open, so users look it up by id and must expect to find none. Onto
 * and Within put the batch's settings on stacks and restore them at their end, so they have to be
 * nested. Beside this, frame numbers are noted for each surface, from which kept_pictures() tells
 * how old the pictures are.
 */
#include "surfaces.hpp"

#include <epoxy/gl.h>

#include <algorithm>
#include <unordered_map>
#include <utility>

#include "batch.hpp"
#include "pictures.hpp"

namespace draw {

namespace {

Target the_frame;
// The batch and `outer` hold pointers to these targets. That works because an unordered_map
// doesn't move its elements when it grows.
std::unordered_map<unsigned, Target> targets;  // by the surfaces' ids, which are never used twice
// Raised before use, so the first surface gets 1, and 0 is left to mean an empty one.
unsigned last_id = 0;

struct Outer {
    const Target* target;
    batch::View view;
    batch::Clip clip;
};
std::vector<Outer> outer;  // what the open Onto blocks restore
std::vector<batch::Clip> clips;

// For kept_pictures(), also without a display: when the copies of the frame in each surface were made, when it was drawn on since it was
// cleared, and when each sprite in `kept` was made.
long frames = 0;
struct Dates {
    std::vector<long> copied, painted;
};
auto& dates = *new std::unordered_map<unsigned, Dates>;  // never freed: some surfaces live until the program ends
std::vector<unsigned> drawn_on;                          // surfaces of the open Onto blocks
std::vector<std::pair<Sprite, long>> kept;

const Target* target_of(const Surface& surface) {
    const auto found = targets.find(surface.id);
    return found == targets.end() ? nullptr : &found->second;
}

// Copies as much as fits. From a target 320 wide with left at 300, only 20 columns reach one that
// is 64 wide, and the rest of that one stays as it was.
void copy(const Target& from, int left, int top, const Target& to) {
    // What still waits in the batch has to be drawn first, or the copy would lack it.
    batch::flush();
    const int width = std::min(from.texture.width - left, to.texture.width), height = std::min(from.texture.height - top, to.texture.height);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from.buffer);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to.buffer);
    glColorMask(true, true, true, true);
    glBlitFramebuffer(left, top, left + width, top + height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

}  // namespace

void open_surfaces() {
    the_frame = make_target(frame_width, frame_height);
    the_frame.is_frame = true;
    start_frame();
}

void close_surfaces() {
    dates.clear();
    kept.clear();
    // Only forgets the textures; they go when close() deletes the context. last_id runs on, so a
    // Surface that outlives this can't find the target of a later one.
    the_frame = {};
    targets.clear();
    outer.clear();
}

const Target& frame() { return the_frame; }

bool is_on_frame() { return drawn_on.empty(); }

void count_frame() { frames++; }

Kept kept_pictures() {
    Kept all;
    dates.erase(0);  // the id of empty surfaces
    for (const auto& [surface, date] : dates) {
        // Ages are counted in frames: what was copied in frame 90 is 10 old in frame 100.
        for (const long frame : date.copied) all.made.push_back(frames - frame);
        for (const long frame : date.painted) all.painted.push_back(frames - frame);
        // The dates are in ascending order, so the last age added is that of the latest painting,
        // which also counts as a time at which the surface was made.
        if (!date.painted.empty()) all.made.push_back(all.painted.back());
    }
    for (const auto& [sprite, frame] : kept) all.made.push_back(frames - frame);
    return all;
}

void start_frame() {
    outer.clear();
    drawn_on.clear();
    clips.clear();
    batch::onto(&the_frame);
    batch::clip({});
    batch::view(0, 0, frame_width, frame_height);
}

// If a surface is drawn on another one, the result also depends on the frames that the first was copied from or painted in.
static void hand_on_dates(unsigned from) {
    // A surface drawn on itself has no new dates to give, and a vector must not be inserted into
    // itself.
    if (drawn_on.empty() || drawn_on.back() == from) return;
    const auto add = [](std::vector<long>& all, const std::vector<long>& more) {
        constexpr std::size_t remembered = 200;  // a limit for surfaces that are drawn on each other in turns: older drawing has faded
        all.insert(all.end(), more.begin(), more.end());
        std::ranges::sort(all);
        all.erase(std::unique(all.begin(), all.end()), all.end());
        // The dates are sorted, so the oldest go: of 230, the first 30.
        if (all.size() > remembered) all.erase(all.begin(), all.end() - remembered);
    };
    // Both lookups may add an entry, but references to an unordered_map's values stay valid when
    // it grows.
    add(dates[drawn_on.back()].copied, dates[from].copied);
    add(dates[drawn_on.back()].painted, dates[from].painted);
}

Piece piece_of(const Surface& surface) {
    // Done before the target is looked up, so the dates are also handed on without a display.
    // Asking for a piece counts as drawing it.
    hand_on_dates(surface.id);
    const Target* target = target_of(surface);
    if (!target) return {};
    return {&target->texture, 0, 0, static_cast<double>(surface.width()), static_cast<double>(surface.height())};
}

// The size is at least 1 by 1. Without an open batch the surface still gets its id and size, so it
// can be measured and dated.
Surface::Surface(int width, int height) : id(++last_id), w(std::max(width, 1)), h(std::max(height, 1)) {
    if (batch::is_open()) targets.emplace(id, make_target(w, h));
}

Surface::~Surface() {
    dates.erase(id);
    if (!id || !batch::is_open()) return;
    const auto found = targets.find(id);
    if (found == targets.end()) return;
    // The batch must not keep a pointer to a target that is about to be erased.
    if (batch::target() == &found->second) batch::onto(nullptr);
    release(found->second);
    targets.erase(found);
}

// The other surface is left with the id 0, so its destructor releases nothing.
Surface::Surface(Surface&& other) noexcept : id(std::exchange(other.id, 0)), w(std::exchange(other.w, 0)), h(std::exchange(other.h, 0)) {}

// The old target goes to `other` and is released with it, at once if that is a temporary.
Surface& Surface::operator=(Surface&& other) noexcept {
    std::swap(id, other.id);
    std::swap(w, other.w);
    std::swap(h, other.h);
    return *this;
}

Onto::Onto(const Surface& surface) {
    drawn_on.push_back(surface.id);
    // Drawing on a surface several times in one frame notes that frame once.
    if (std::vector<long>& painted = dates[surface.id].painted; painted.empty() || painted.back() != frames) painted.push_back(frames);
    outer.push_back({batch::target(), batch::view(), batch::clip()});
    batch::onto(target_of(surface));
    // The outer clip was meant for the outer target, so it doesn't apply here.
    batch::clip({});
    batch::view(0, 0, surface.width(), surface.height());
}

Onto::~Onto() {
    // start_frame() or close_surfaces() may have emptied the stack while the block was open. Then
    // there is nothing to restore.
    if (outer.empty()) return;
    drawn_on.pop_back();
    batch::onto(outer.back().target);
    batch::clip(outer.back().clip);
    const batch::View& view = outer.back().view;
    batch::view(view.x, view.y, view.width, view.height);
    outer.pop_back();
}

Within::Within(double x1, double y1, double x2, double y2) {
    clips.push_back(batch::clip());
    // The corners may come in any order, and the far ones are included: from 10 to 19 the clip
    // ends at 20 and is 10 pixels wide.
    batch::clip_to(std::min(x1, x2), std::min(y1, y2), std::max(x1, x2) + 1, std::max(y1, y2) + 1);
}

Within::~Within() {
    if (clips.empty()) return;
    batch::clip(clips.back());
    clips.pop_back();
}

void clear(Colour colour, double alpha) {
    // Nothing older remains visible, so the earlier dates are dropped and just this frame counts
    // as painted.
    if (!drawn_on.empty()) dates[drawn_on.back()] = {{}, {frames}};
    batch::clear(colour, alpha);
}

void copy_frame(Surface& to) {
    // The current target, which inside an Onto block is that block's surface and not the frame.
    const Target* from = batch::target();
    // An empty surface is created to fit; without a target it gets the frame's size.
    if (!to) to = from ? Surface(from->texture.width, from->texture.height) : Surface(frame_width, frame_height);
    dates[to.id].copied = {frames};
    if (const Target* target = target_of(to); target && from) copy(*from, 0, 0, *target);
}

Colour surface_pixel(const Surface& surface, int x, int y) {
    const Target* target = target_of(surface);
    if (!target || x < 0 || y < 0 || x >= surface.width() || y >= surface.height()) return colour::black;
    batch::flush();
    Colour pixel = 0;
    glBindFramebuffer(GL_READ_FRAMEBUFFER, target->buffer);
    glReadPixels(x, y, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, &pixel);
    // The bytes come as red, green, blue and alpha, with red in the lowest on little-endian
    // machines. The mask removes alpha: opaque red is read as 0xff0000ff and becomes 0x0000ff.
    return pixel & 0xffffff;
}

void write_pixels(const Surface& surface, const Image& image) {
    const Target* target = target_of(surface);
    if (!target) return;
    // Pictures of this surface that still wait in the batch must be drawn with its old pixels.
    batch::flush();
    glBindTexture(GL_TEXTURE_2D, target->texture.id);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, image.width, image.height, GL_RGBA, GL_UNSIGNED_BYTE, image.rgba.data());
}

bool save_png(const Surface& surface, const std::string& file) {
    const Target* target = target_of(surface);
    return target && write_png(file, read_back(*target));
}

Image frame_pixels() {
    Image image = read_back(the_frame);
    for (std::size_t i = 3; i < image.rgba.size(); i += 4) image.rgba[i] = 255;  // the frame's alpha is only used for masks
    return image;
}

bool save_frame_png(const std::string& file) { return batch::is_open() && write_png(file, frame_pixels()); }

Sprite sprite_from(const Surface& surface, const Part& part, int xorigin, int yorigin) {
    const int left = std::clamp(static_cast<int>(part.left), 0, surface.width()), top = std::clamp(static_cast<int>(part.top), 0, surface.height());
    Picture picture;
    // Cut at the surface's edge, but at least 1: with a surface 100 wide, a part of 30 from 90
    // gets 10, and one from 100 gets 1.
    picture.width = std::clamp(static_cast<int>(part.width), 1, std::max(surface.width() - left, 1));
    picture.height = std::clamp(static_cast<int>(part.height), 1, std::max(surface.height() - top, 1));
    picture.xorigin = xorigin;
    picture.yorigin = yorigin;
    picture.mask = {Mask::box, 0, 0, picture.width - 1, picture.height - 1};
    // Without a target the sprite still gets its size, origin and mask, but no texture.
    if (const Target* from = target_of(surface)) {
        Target to = make_target(picture.width, picture.height);
        copy(*from, left, top, to);
        // Just the framebuffer goes. The texture now belongs to the picture.
        glDeleteFramebuffers(1, &to.buffer);
        picture.own_textures = {to.texture};
    }
    return kept.emplace_back(add_picture(std::move(picture)), frames).first;
}

void sprite_free(Sprite sprite) {
    std::erase_if(kept, [sprite](const auto& made) { return made.first == sprite; });
    remove_picture(sprite);
}

}  // namespace draw
