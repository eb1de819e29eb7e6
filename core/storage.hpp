// Every file that the game keeps: saves, settings, controls.
//
// On desktops, a name is a file in the save folder. On consoles, all texts are in one map, which is stored as a single block some frames after a call
// of ossafe_savedata_save. Callers notice no difference.
#pragma once

#include <map>
#include <memory>
#include <string>

namespace global {
extern int filechoice;                               // the slot in use
extern std::string savepath;                         // desktops: the save folder, with a trailing slash
extern std::map<std::string, std::string> savedata;  // consoles: text by lower-case name
}  // namespace global

struct TextFile;  // one value per line
using FileHandle = std::shared_ptr<TextFile>;

bool ossafe_file_exists(const std::string& name);
bool ossafe_file_delete(const std::string& name);
FileHandle ossafe_file_text_open_read(const std::string& name);  // null if there is no such file
FileHandle ossafe_file_text_open_write(const std::string& name);
std::string ossafe_file_text_close(const FileHandle&);  // returns an error message for the player, or ""

bool ossafe_file_text_eof(const FileHandle&);
std::string ossafe_file_text_read_string(const FileHandle&);  // returns each line once, then "" until readln
double ossafe_file_text_read_real(const FileHandle&);
std::string ossafe_file_text_readln(const FileHandle&);
void ossafe_file_text_write_string(const FileHandle&, const std::string&);
void ossafe_file_text_write_real(const FileHandle&, double);  // reads back as the same number
void ossafe_file_text_writeln(const FileHandle&);

// One ini file is open at a time.
void ossafe_ini_open(const std::string& name);
std::string ossafe_ini_close();
double ini_read(const std::string& section, const std::string& key, double otherwise);
std::string ini_read(const std::string& section, const std::string& key, const std::string& otherwise);
void ini_write(const std::string& section, const std::string& key, double value);
void ini_write(const std::string& section, const std::string& key, const std::string& value);

// Consoles only. During another request, a save waits until that one is done, and a load is ignored.
void ossafe_savedata_save();
void ossafe_savedata_load();
bool ossafe_savedata_busy();

// Replaces an unreadable file with its backup. Call it before the next write, which would make a backup of the damaged file.
void restore_backup(const std::string& path);

void game_restart_true();
void ossafe_game_end();
