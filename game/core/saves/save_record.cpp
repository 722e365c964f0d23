/*
 * Turns a record's registered fields into JSON or text and back, and stores such text in one
 * masked file per type. Fields enlist themselves when built, and the loops here run over that
 * list. A save is only queued, so its failure is asked for later through HasFailed.
 */
#include "game/core/saves/save_record.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/files/files.h"

// The record keeps this bare address, so the field must not move or die while the record is in
// use.
SavedField::SavedField(tbl_db* record, const char* name, Marks marks)
    : name(name), record(record), marks(marks) {
    record->fields.push_back(this);
}

// Marks::Change sets needsave and also passes the value to toSave; any other mark but Nothing only
// sets needsave.
void SavedField::Changed(const Json& value) {
    if (marks == Marks::Nothing) return;
    record->needsave = true;
    if (marks == Marks::Change) record->toSave(name, value);
}

Json tbl_db::ToJson() const {
    Json object = Json::object();
    for (const SavedField* field : fields) object[field->name] = field->ToJson();
    return object;
}

std::string tbl_db::ForeachClassProperties() const {
    std::string text;
    for (const SavedField* field : fields) text += field->name + ('=' + TextOf(field->ToJson())) + '&';
    return text;
}

// A name missing from the object leaves its field as it was.
void tbl_db::Fill(const Json& object) {
    for (SavedField* field : fields)
        if (const auto found = object.find(field->name); found != object.end()) field->Read(*found);
}

void tbl_db::Join(const Json& account) {
    for (SavedField* field : fields)
        if (const auto found = account.find(field->name); found != account.end()) field->Join(*found);
}

// Text that isn't a JSON object changes nothing in the record.
bool tbl_db::Parse(std::string_view text) {
    const Json object = ParseJson(text);
    if (!object.is_object()) return false;
    Fill(object);
    return true;
}

// ---- files

static constexpr unsigned char fileKey = 0x37;

static std::string FileName(const std::string& type) { return "db_" + type + ".dat"; }

std::string tbl_db::dbSavePath() { return Files::Persistent() + '/' + dbSaveForder; }

void tbl_db::CreateDBForder() { Files::MakeFolder(dbSavePath()); }

// The unsigned parameter matters: as a signed char, bytes from 0x80 up would be negative and count
// as control characters.
bool tbl_db::CanBeFile(const std::string& type) {
    return Files::IsPlainName(FileName(type)) &&
           std::none_of(type.begin(), type.end(), [](unsigned char c) { return c < ' ' || c == 0x7F; });
}

static std::string PathOf(const std::string& type) {
    return tbl_db::CanBeFile(type) ? tbl_db::dbSavePath() + '/' + FileName(type) : "";
}

// True means that the write was queued, not that it is done.
bool tbl_db::save(std::string_view text, const std::string& type) {
    const std::string path = PathOf(type);
    if (path.empty()) {
        Log::Write("存档文件保存失败=========" + FileName(type));
        return false;
    }
    Files::WriteLater(path, CChangeStr::jja(text, fileKey));
    return true;
}

bool tbl_db::HasFailed(const std::string& type) {
    if (!Files::TakeFailure(PathOf(type))) return false;
    Log::Write("存档文件保存失败=========" + FileName(type));
    return true;
}

// Missing and unreadable files both give empty text; only the unreadable one is logged.
std::string tbl_db::read(const std::string& type) {
    const std::string path = PathOf(type);
    if (const auto text = Files::Read(path)) return CChangeStr::jje(*text, fileKey);
    if (Files::Exists(path)) Log::Error("存档文件失败" + FileName(type));
    return "";
}

bool tbl_db::SetAside(const std::string& type) {
    if (!Files::Exists(PathOf(type))) return false;
    Files::SetAside(PathOf(type));
    return true;
}

namespace CChangeStr {

static constexpr unsigned char firstMask = 0x5B, secondMask = 0xC6;

// jied takes these steps backwards. With key 0x37, 0x41 becomes 0x1A, 0xE3, then 0x25; jied turns
// 0x25 into 0xE3, 0x1A and 0x41 again. Changing a mask or the key makes existing files unreadable.
unsigned char jiad(unsigned char c, unsigned char key) { return ((c ^ firstMask) - key) ^ secondMask; }
unsigned char jied(unsigned char c, unsigned char key) { return ((c ^ secondMask) + key) ^ firstMask; }

std::string jja(std::string_view text, unsigned char key) {
    std::string letters;
    letters.reserve(text.size() * 2);
    for (const char c : text) {
        const unsigned char s = jiad(static_cast<unsigned char>(c), key);
        if (s < 0x80) {
            letters += static_cast<char>(s);
        } else {
            // Values from 0x80 up take two bytes, as in UTF-8: 0xE9 becomes 0xC3 0xA9.
            letters += static_cast<char>(0xC0 | s >> 6);
            letters += static_cast<char>(0x80 | (s & 0x3F));
        }
    }
    return letters;
}

std::string jje(std::string_view text, unsigned char key) {
    std::string bytes;
    bytes.reserve(text.size());
    for (size_t i = 0; i < text.size(); i++) {
        auto s = static_cast<unsigned char>(text[i]);
        // Joins such a pair again: 0xC3 << 6 | 0x29 is 0x30E9, and the cast keeps 0xE9. The length
        // check stops a lead byte at the very end from reading past the text.
        if (s >= 0xC0 && i + 1 < text.size())
            s = static_cast<unsigned char>(s << 6 | (static_cast<unsigned char>(text[++i]) & 0x3F));
        bytes += static_cast<char>(jied(s, key));
    }
    return bytes;
}

}  // namespace CChangeStr
