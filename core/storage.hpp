// Every file that the game keeps: saves, settings, controls.
//
// On desktops a name is a file in the save folder. On consoles there are no files: all texts live in one map, which is
// stored as a single block when ossafe_savedata_save is called, some frames later. The code above notices no difference.
#pragma once

#include <map>
#include <memory>
#include <string>

namespace global {
extern int filechoice;                               // the slot in use
extern std::string savepath;                         // desktops: the save folder, with its last slash
extern std::map<std::string, std::string> savedata;  // consoles: text by lower-case name
}  // namespace global

struct TextFile;  // one value a line
using FileHandle = std::shared_ptr<TextFile>;

bool ossafe_file_exists(const std::string& name);
bool ossafe_file_delete(const std::string& name);
FileHandle ossafe_file_text_open_read(const std::string& name);  // none when there is no such file
FileHandle ossafe_file_text_open_write(const std::string& name);
std::string ossafe_file_text_close(const FileHandle&);  // what went wrong while writing, in words for the player

bool ossafe_file_text_eof(const FileHandle&);
std::string ossafe_file_text_read_string(const FileHandle&);  // a line answers once, then it is empty until readln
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

// Consoles only. A request made while another is under way is carried out after it.
void ossafe_savedata_save();
void ossafe_savedata_load();
bool ossafe_savedata_busy();

// The file at this path can't be read: its backup takes its place, before the next write makes a backup of the damage.
void bring_back(const std::string& path);

void game_restart_true();
void ossafe_game_end();
