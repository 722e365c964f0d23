/*
 * Plays the account server for the game, over local HTTP and with its accounts in memory. The
 * constructor points the game's settings at it. Each request then comes to Answer on the server's
 * thread, which picks a mood, checks the signature and lets Do work on the accounts. One mutex
 * guards what this thread shares with the test, and mistakes in requests are collected for the
 * test to read through Faults.
 */
#pragma once
#include <map>
#include <mutex>
#include <string>

#include "engine/device/device.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/json.h"
#include "tests/support/small_server.h"

// The account service as the game knows it: accounts by login identity, each with a record and its levels. It
// can be told to be unwell.
class FakeService {
public:
    // Error and Garbage answer without touching the accounts. Lost does the work and then sends
    // only the first half of the reply.
    enum class Mood { Well, Error, Garbage, Lost };
    struct Account {
        int64_t cid = 0;
        Json user = Json::object();
        std::map<std::string, Json> levels;
    };

    FakeService() {
        // The server is a member, so it already listens and knows its port when this body runs.
        Settings::Set("account", server.Url(""));
        // Has to be the same text that CheckSignature adds before hashing.
        Settings::Set("accountKey", "key");
    }
    ~FakeService() { Settings::Set("account", ""); }

    // How the next requests go; afterwards all is well again.
    void Expect(std::vector<Mood> moods) {
        const std::lock_guard lock(mutex);
        // Stored backwards, because Answer takes from the end: {Error, Lost} is kept as Lost,
        // Error, and Error goes first. Moods left from an earlier call are replaced.
        next.assign(moods.rbegin(), moods.rend());
    }
    Account Get(const std::string& openid) {
        const std::lock_guard lock(mutex);
        // Returns a copy. An unknown identity is entered with cid 0, and it gets a number when it
        // logs in.
        return accounts[openid];
    }
    void Put(const std::string& openid, Account account) {
        const std::lock_guard lock(mutex);
        accounts[openid] = std::move(account);
    }
    std::vector<std::string> Faults() {
        const std::lock_guard lock(mutex);
        return faults;
    }
    // No answer comes, and nothing is done, until the lock goes.
    std::unique_lock<std::mutex> Tunnel() { return std::unique_lock(mutex); }
    int Requests() {
        const std::lock_guard lock(mutex);
        return requests;
    }

private:
    std::string Answer(const std::string& request) {
        const std::lock_guard lock(mutex);
        const size_t head = request.find("\r\n\r\n");
        if (head == request.npos) return "";  // the player was gone before saying anything
        const Json body = ParseJson(request.substr(head + 4));
        // Counted before the mood is chosen, so requests that are answered with an error count
        // too.
        requests++;
        Mood mood = Mood::Well;
        if (!next.empty()) {
            mood = next.back();
            next.pop_back();
        }
        if (mood == Mood::Error) return Reply("500 Broken", "");
        if (mood == Mood::Garbage) return Reply("200 OK", "<html>please log in</html>");
        // A wrong signature is only noted, and the request is still carried out.
        CheckSignature(body);
        const std::string reply = Reply("200 OK", JsonText(Do(body)));
        return mood == Mood::Lost ? reply.substr(0, reply.size() / 2)
                                  : reply;  // all was done, and nobody knows
    }

    void CheckSignature(const Json& body) {
        // Joins names and values without separators, leaving out the signature itself: a cid of
        // "5" and a type of "readone" give "cid5typereadone".
        std::string text;
        for (const auto& [name, value] : body.items())
            if (name != "#auth") text += name + TextOf(value);
        if (TextIn(body, "#auth") != CFunc::CommonMD5(text + "key"))
            faults.push_back("wrong signature: " + text);
    }

    Json Do(const Json& body) {
        const std::string type = TextIn(body, "type"), data = CFunc::DecodeBase64(TextIn(body, "data"));
        if (type == "commlogin") return LogIn(ParseJson(data));
        // The identity is made from the data sent, so the same data leads to the same account:
        // "abc" belongs to "owner of abc".
        if (type == "wxlogin") return LogIn({{"openid", "owner of " + data}});
        if (type == "dodeleteuser") {
            // Deleting an identity that is not there changes nothing and is answered with ok as
            // well.
            accounts.erase(TextIn(ParseJson(data), "openid"));
            return {{"state", "ok"}};
        }
        // From here on an account is found by its number, so the player must have logged in or
        // been put there with one.
        Account* const account = Find(LongIn(body, "cid"));
        if (!account) return {{"state", "err"}, {"msg", "who?"}};
        if (type == "readone")
            return {{"state", "ok"}, {"data", CFunc::EncodeBase64(JsonText(account->levels[data]))}};
        // Any type not named above is taken as saving, with one record for each key.
        const Json records = ParseJson(data);
        for (const auto& [key, record] : records.items()) Save(*account, key, record);
        return {{"state", "ok"}, {"cid", account->cid}, {"msg", ""}};
    }

    Json LogIn(const Json& identity) {
        Account& account = accounts[TextIn(identity, "openid")];
        // 0 means not numbered yet. The first account to log in gets 1, and later logins keep
        // their number.
        if (account.cid == 0) account.cid = ++lastCid;
        account.user["cid"] = account.cid;
        account.user["uid"] = Format("user{}", account.cid);
        Json history = Json::object();
        // The history tells only the progress of each level. The full record has to be asked for
        // with "readone".
        for (const auto& [name, level] : account.levels) history[name] = IntIn(level, "progress");
        const Json bundle = {{"cid", std::to_string(account.cid)},
                             {"uid", account.user["uid"]},
                             {"opendb", identity},
                             {"user", account.user},
                             {"history", history}};
        return {{"state", "ok"}, {"cid", account.cid}, {"data", CFunc::EncodeBase64(JsonText(bundle))}};
    }

    void Save(Account& account, const std::string& key, const Json& record) {
        if (key.starts_with("history_")) {
            // The 8 cuts off "history_", so "history_g1-5" is saved as level "g1-5".
            account.levels[key.substr(8)] = record;
        } else if (LongIn(record, "cid") != account.cid || key != Format("user_{}", account.cid)) {
            // A user record must name the account in its key and in its cid. For account 2,
            // "user_2" with cid 3 is noted here and not stored, though the reply still says ok.
            faults.push_back(Format("{} of {} saved to account {}", key, LongIn(record, "cid"), account.cid));
        } else {
            account.user = record;
        }
    }
    Account* Find(int64_t cid) {
        // Accounts that never logged in share the number 0, so 0 finds nothing.
        for (auto& [openid, account] : accounts)
            if (cid != 0 && account.cid == cid) return &account;
        return nullptr;
    }

    // Not recursive: a thread that holds the lock from Tunnel must let it go before it calls the
    // other public methods.
    std::mutex mutex;
    std::map<std::string, Account> accounts;
    std::vector<Mood> next;
    std::vector<std::string> faults;
    int64_t lastCid = 0;
    int requests = 0;
    // Has to stay the last member. It is built after everything that Answer uses, and destroyed
    // first, which joins the thread while the mutex and the accounts still exist.
    SmallServer server{[this](const std::string& request) { return Answer(request); }};
};
