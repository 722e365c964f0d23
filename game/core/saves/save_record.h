#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "game/core/tools/json.h"

class tbl_db;

// How much a field tells its record when it is set.
enum class Marks { Change, RecordOnly, Nothing };

class SavedField {
public:
    const char* const name;

    SavedField(const SavedField&) = delete;
    virtual Json ToJson() const = 0;
    virtual void Read(const Json& from) = 0;  // sets it, as any writer does
    virtual void Join(const Json& account) = 0;

protected:
    SavedField(tbl_db* record, const char* name, Marks marks);
    ~SavedField() = default;
    void Changed(const Json& value);

private:
    tbl_db* const record;
    const Marks marks;
};

// A field of a record. Setting it notes the change, so that the next save writes the record.
template <class T>
class Saved final : public SavedField {
public:
    using Rule = T (*)(const T& phone, const T& account);  // one of join.h

    Saved(tbl_db* record, const char* name, Marks marks = Marks::Change) : SavedField(record, name, marks) {}
    Saved(tbl_db* record, const char* name, Rule rule, Marks marks = Marks::Change)
        : SavedField(record, name, marks), rule(rule) {}
    Saved& operator=(T to) {
        value = std::move(to);
        Changed(value);
        return *this;
    }
    operator const T&() const { return value; }
    const T& Get() const { return value; }
    friend bool operator==(const Saved& field, const T& other) { return field.value == other; }

    Json ToJson() const override { return value; }
    void Read(const Json& from) override { *this = JsonTo(from, T{}); }
    void Join(const Json& account) override {
        if (const T theirs = JsonTo(account, T{}); rule && theirs != value) *this = rule(value, theirs);
    }

private:
    T value{};
    const Rule rule = nullptr;
};

// A record of the save folder: one scrambled file, written whole, that keeps progress over restarts.
class tbl_db {
public:
    bool needsave = false;          // changed since it was last written
    Json SAVEDIC = Json::object();  // the newest value of every field changed so far

    tbl_db() = default;
    tbl_db(const tbl_db&) = delete;
    virtual ~tbl_db() = default;

    void toSave(const std::string& key, const Json& value) { SAVEDIC[key] = value; }
    Json ToJson() const;
    std::string ToString() const { return JsonText(ToJson()); }
    std::string ForeachClassProperties() const;  // "name=value&" for every field
    // Sets the fields that the object has, and thereby marks the record as changed.
    void Fill(const Json& object);
    void Join(const Json& account);  // each field by its own rule
    // False, and nothing changed, when the text is no JSON object.
    bool Parse(std::string_view text);

    // ---- the files: "hlist" is the file db_hlist.dat
    static constexpr const char* dbSaveForder = "gamedb";
    static std::string dbSavePath();  // that folder, among the player's files
    static void CreateDBForder();     // where it fails, the first save tries again
    // Types carry level names, which may come from a server: none may lead out of the folder.
    static bool CanBeFile(const std::string& type);
    // Written off the frame; false for a name that can't be a file's.
    static bool save(std::string_view text, const std::string& type);
    static bool HasFailed(const std::string& type);    // the last save came to nothing; asked once
    static std::string read(const std::string& type);  // empty when there is none
    static bool SetAside(const std::string& type);     // a file that is of no use; false when there is none
    static bool ClearFile(const std::string& type) { return save("", type); }

private:
    friend class SavedField;
    std::vector<SavedField*> fields;  // in the order of the class
};

// Makes the save files unreadable to the curious. Three numbers, fixed for ever: files written with others
// are lost.
namespace CChangeStr {

unsigned char jiad(unsigned char c, unsigned char key);
unsigned char jied(unsigned char c, unsigned char key);
std::string jja(std::string_view text, unsigned char key);  // bytes become letters U+0000 to U+00FF
std::string jje(std::string_view text, unsigned char key);

}  // namespace CChangeStr
