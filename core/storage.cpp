/*
 * Keeps the game's texts, its ini values and the consoles' block. read_text() and write_text()
 * choose between a file in the save folder and an entry of the map savedata, and both the text
 * files and the ini files go through them. Text files are gathered in memory and written when
 * closed. Ini values are changed in memory and also listed, and closing applies the list to a
 * fresh read of the file. On consoles all this changes only the map, until ossafe_savedata_save()
 * has obj_console_storage write it out.
 */
#include "core/storage.hpp"

#define SI_NO_CONVERSION  // all text is UTF-8 already
#include <SimpleIni.h>
#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cstring>
#include <filesystem>
#include <nlohmann/json.hpp>

#include "core/language.hpp"
#include "core/platform.hpp"
#include "core/sounds.hpp"
#include "core/trophies.hpp"
#include "engine/engine.hpp"

namespace global {
std::string savepath;
std::map<std::string, std::string> savedata;
int filechoice = 0;
GLOBALS(filechoice)
}  // namespace global

namespace {

constexpr int console_delay = 8;         // frames that a console needs to read or write its block
constexpr double largest_setting = 1e9;  // larger values come from a damaged file

std::string lower(std::string name) {
    // The cast matters for UTF-8: its bytes above 127 may be negative as char, and std::tolower is
    // undefined for those.
    for (char& letter : name) letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    return name;
}

// An empty optional means that there is no such file, which differs from an empty text. On
// consoles, upper and lower case make no difference.
std::optional<std::string> read_text(const std::string& name) {
    if (!global::is_console) return files::read(global::savepath + name);
    const auto found = global::savedata.find(lower(name));
    return found == global::savedata.end() ? std::optional<std::string>() : found->second;
}

// The English text is the key: it must be exactly what files::write() returns. Other errors are
// shown as they come.
constexpr Text troubles[] = {{"The disk is full.", "storage_full"}, {"No right to write there.", "storage_no_right"}};

// The error in the player's language, and the folder.
std::string in_words(std::string wrong) {
    for (const Text& it : troubles)
        if (wrong == it.english) wrong = it();
    const char* home = std::getenv("HOME");
    // The added slash keeps a home of /home/a from matching /home/ab/. With that home,
    // /home/a/saves/ is shown as ~/saves/.
    const bool is_at_home = home && *home && global::savepath.starts_with(std::string(home) + "/");
    return wrong + "\n" + (is_at_home ? "~" + global::savepath.substr(std::strlen(home)) : global::savepath);
}

// On consoles this can't report an error: the text only enters the map, and trouble with the block
// shows up later, in store().
std::string write_text(const std::string& name, const std::string& text) {
    if (!global::is_console) {
        const std::string wrong = files::write(global::savepath + name, text);
        return wrong.empty() ? "" : in_words(wrong);
    }
    global::savedata[lower(name)] = text;
    return "";
}

// Both "a\r\nb" and "a\nb\n" give two lines: a line break at the end starts no further line, but
// an empty line in between is kept.
std::vector<std::string> lines_of(const std::string& text) {
    std::vector<std::string> lines;
    for (std::size_t from = 0; from < text.size();) {
        const std::size_t end = std::min(text.find('\n', from), text.size());
        lines.push_back(text.substr(from, end - from));
        // Only a '\r' right before a line break belongs to the break; at the very end of the text
        // it stays.
        if (end < text.size() && !lines.back().empty() && lines.back().back() == '\r') lines.back().pop_back();
        from = end + 1;
    }
    return lines;
}

}  // namespace

// What a FileHandle points to. A reader moves through `lines`, a writer appends to `data`. take()
// hands out the present line once but doesn't move on: only ossafe_file_text_readln() does that,
// so reads of several values must alternate with it.
struct TextFile {
    std::string name;
    bool is_write = false;
    std::string data;                // written so far
    std::vector<std::string> lines;  // to read
    std::size_t line = 0;
    bool line_read = false;

    std::string take() {
        if (line_read || line >= lines.size()) return "";
        line_read = true;
        return lines[line];
    }
};

bool ossafe_file_exists(const std::string& name) {
    return global::is_console ? global::savedata.contains(lower(name)) : files::exists(global::savepath + name);
}

// Tells whether the file was there before, not whether removing it worked.
bool ossafe_file_delete(const std::string& name) {
    const bool there = ossafe_file_exists(name);
    if (global::is_console) global::savedata.erase(lower(name));
    else files::remove(global::savepath + name);
    return there;
}

FileHandle ossafe_file_text_open_read(const std::string& name) {
    const std::optional<std::string> text = read_text(name);
    if (!text) return nullptr;
    FileHandle file = std::make_shared<TextFile>();
    file->name = name;
    file->lines = lines_of(*text);
    return file;
}

// Nothing is touched on disk yet: the old file stays until the handle is closed, and a handle
// dropped without closing writes nothing.
FileHandle ossafe_file_text_open_write(const std::string& name) {
    FileHandle file = std::make_shared<TextFile>();
    file->name = name;
    file->is_write = true;
    return file;
}

std::string ossafe_file_text_close(const FileHandle& file) { return file && file->is_write ? write_text(file->name, file->data) : ""; }

// A null handle counts as being at the end, so a reading loop stops at once. Taking the last line
// isn't enough to reach the end; readln must follow.
bool ossafe_file_text_eof(const FileHandle& file) { return !file || file->line >= file->lines.size(); }
std::string ossafe_file_text_read_string(const FileHandle& file) { return file ? file->take() : ""; }
// Gives 0 for a text without a number, for a null handle and for a second read of the same line.
double ossafe_file_text_read_real(const FileHandle& file) { return std::strtod(ossafe_file_text_read_string(file).c_str(), nullptr); }

std::string ossafe_file_text_readln(const FileHandle& file) {
    if (!file) return "";
    const std::string left = file->line < file->lines.size() ? file->lines[file->line] + "\r\n" : "";
    file->line++;
    file->line_read = false;
    return left;
}

// Unlike the reading functions, the three writing ones need a handle that isn't null.
void ossafe_file_text_write_string(const FileHandle& file, const std::string& text) { file->data += text; }
void ossafe_file_text_write_real(const FileHandle& file, double value) { file->data += fmt::format("{}", value); }
void ossafe_file_text_writeln(const FileHandle& file) { file->data += "\r\n"; }

// --- Ini files -------------------------------------------------------------------------------------------------

namespace {

std::string open_ini;
// Keeps its values after closing, until the next read_ini().
CSimpleIniA ini(true);  // UTF-8
struct Entry {
    std::string section, key, value;
};
std::vector<Entry> written;  // since it was opened

// Locks the folder of saves while it exists, because two running games may write to the same file.
class FolderLock {
public:
    // Waits until another holder lets go. O_CLOEXEC keeps the descriptor from programs started
    // meanwhile, which would otherwise prolong the lock.
    FolderLock() : folder(::open(global::savepath.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)) { ::flock(folder, LOCK_EX); }
    // Closing the descriptor also gives up the lock.
    ~FolderLock() { ::close(folder); }
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

private:
    int folder;  // below 0 before the first save: then there is no folder yet, and no need to wait
};

// After a power cut a file may be empty or full of zeros.
bool is_ini(const std::string& text) { return text.find('[') != std::string::npos && text.find('\0') == std::string::npos; }

// The backup is tried only on desktops, and only if the text doesn't look like an ini file. If the
// backup is no better, the text is loaded as it is; a file that doesn't exist gives an empty ini.
void read_ini(const std::string& name) {
    std::string text = read_text(name).value_or("");
    if (!global::is_console && !is_ini(text)) {
        const std::string backup = read_text(name + ".bak").value_or("");
        if (is_ini(backup)) {
            restore_backup(global::savepath + name);  // or the next write would make a backup of the damage
            text = backup;
        }
    }
    // LoadData() adds to what is there, so without this the values of the previous file would
    // remain.
    ini.Reset();
    ini.LoadData(text);
}

}  // namespace

// Forgets writes that weren't closed, so close one file before opening the next.
void ossafe_ini_open(const std::string& name) {
    read_ini(name);
    open_ini = name;
    written.clear();
}

// Reads the file again before writing, to keep what another running game has written meanwhile.
std::string ossafe_ini_close() {
    // Emptying the name makes a second close do nothing. Without any writes, the file isn't
    // touched either.
    const std::string name = std::exchange(open_ini, "");
    if (name.empty() || written.empty()) return "";
    // Taken before the read and held until the text is written, or a write by another game in
    // between would be lost.
    const FolderLock lock;
    read_ini(name);
    // Applied in the order of writing, so the last value of a key wins, also over one from another
    // game.
    for (const Entry& it : written) ini.SetValue(it.section.c_str(), it.key.c_str(), it.value.c_str());
    std::string text;
    ini.Save(text);
    return write_text(name, text);
}

std::string ini_read(const std::string& section, const std::string& key, const std::string& otherwise) {
    return ini.GetValue(section.c_str(), key.c_str(), otherwise.c_str());
}

// "12abc" gives 12, while "abc", "nan" and "1e12" give the fallback, as a missing key does.
double ini_read(const std::string& section, const std::string& key, double otherwise) {
    const char* text = ini.GetValue(section.c_str(), key.c_str(), nullptr);
    if (!text) return otherwise;
    char* end = nullptr;
    const double number = std::strtod(text, &end);
    return end == text || !(std::abs(number) <= largest_setting) ? otherwise : number;  // NaN isn't <= either
}

// Goes to the ini for reads before closing, and to the list because closing reads the file anew.
void ini_write(const std::string& section, const std::string& key, const std::string& value) {
    ini.SetValue(section.c_str(), key.c_str(), value.c_str());
    written.push_back({section, key, value});
}
void ini_write(const std::string& section, const std::string& key, double value) { ini_write(section, key, fmt::format("{}", value)); }

// --- The consoles' block -------------------------------------------------------------------------------------------

namespace {

std::string block_file() { return files::user_folder() + "mossgrove.sav"; }

void store(const std::string& block) {
    if (const std::string wrong = files::write(block_file(), block); !wrong.empty()) note("{}: {}", block_file(), wrong);
}

// load() reads up to the zero byte.
std::string all_files() { return nlohmann::json(global::savedata).dump() + '\0'; }

// The backup is tried only when the block exists but can't be parsed. Without a block the map
// stays empty, as for a first start. JSON of the wrong shape throws as well and leads to the
// backup too.
void load() {
    global::savedata.clear();
    const std::string path = block_file();
    for (const std::string& file : {path, path + ".bak"}) {
        const std::optional<std::string> block = files::read(file);
        if (!block) return;
        try {
            global::savedata = nlohmann::json::parse(block->substr(0, block->find('\0'))).get<std::map<std::string, std::string>>();
            if (file != path) restore_backup(path);
            return;
        } catch (const nlohmann::json::exception& wrong) {
            note("{} can't be read ({}); it is kept as mossgrove.sav.unreadable", file, wrong.what());
            if (file == path) files::write(path + ".unreadable", *block);  // perhaps it can be repaired by hand
        }
    }
}

}  // namespace

// Simulates a console's storage: one request at a time, each with a delay.
struct obj_console_storage : Object<obj_console_storage> {
    enum { idle, saving, loading } doing = idle;
    std::string block;
    bool save_again = false;
    FIELDS(doing, save_again)

    obj_console_storage() { persistent = true; }

    void save() {
        // Requests during another one merge into a single further save.
        if (doing != idle) {
            save_again = true;
            return;
        }
        doing = saving;
        // A snapshot: changes made during the delay aren't in it and need another save.
        block = all_files();
        alarm[0] = console_delay;
    }

    void alarm0() override {
        if (doing == saving) store(block);
        else load();
        // Must come before save(), which would otherwise find the storage busy and only set
        // save_again once more.
        doing = idle;
        if (std::exchange(save_again, false)) save();
    }

    // Finishes a pending save, because a restarted game reads the block again.
    void clean_up() override {
        // If another save was waiting, the present texts are stored, as the snapshot is older.
        if (doing == saving) store(save_again ? all_files() : block);
    }
};

static Ref<obj_console_storage> console_storage() { return exists<obj_console_storage>() ? the<obj_console_storage>() : make<obj_console_storage>(); }

void ossafe_savedata_save() {
    if (global::is_console) console_storage()->save();
}

// The map keeps its old contents during the delay, so wait until ossafe_savedata_busy() is false
// before reading.
void ossafe_savedata_load() {
    if (!global::is_console || ossafe_savedata_busy()) return;
    const Ref<obj_console_storage> storage = console_storage();
    storage->doing = obj_console_storage::loading;
    storage->alarm[0] = console_delay;
}

bool ossafe_savedata_busy() { return exists<obj_console_storage>() && the<obj_console_storage>()->doing != obj_console_storage::idle; }

// Copies to a new file first and then renames it over the old one, so that the path never holds
// half a copy. The process id in the name keeps two running games apart. If copying fails, the
// path stays as it was.
void restore_backup(const std::string& path) {
    std::error_code wrong;  // the backup stays in any case
    const std::string fresh = fmt::format("{}.{}.back", path, ::getpid());
    if (std::filesystem::copy_file(path + ".bak", fresh, std::filesystem::copy_options::overwrite_existing, wrong)) std::filesystem::rename(fresh, path, wrong);
}

void game_restart_true() {
    if (const Ref<obj_event_reroriz> trophies = the<obj_event_reroriz>()) trophies->resolve_trophies();  // a restart calls no room_end()
    snd_free_all();
    world::restart_game();
}

// On consoles the game doesn't end but starts again.
void ossafe_game_end() {
    if (global::is_console) game_restart_true();
    else world::end_game();
}
