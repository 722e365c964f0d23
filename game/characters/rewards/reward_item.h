#pragma once
#include <algorithm>
#include <array>
#include <initializer_list>
#include <string>
#include <utility>
#include <vector>

// The numbers by which tables name rewards.
namespace ItemCode {

enum : int {
    None = -1,
    Coins = 1,
    Hints = 2,
    Scans = 3,
    Candles = 4,
    Clocks = 5,
    Unused = 6,
    Coupons = 7,
    AnySnack = 101,
    AnyPostcard = 102,
    FirstSnack = 1001,
    LastSnack = 1008,
    FirstPostcard = 2001,  // east, south, west, north
    LastPostcard = 2004,
};

constexpr bool IsSnack(int code) { return code >= FirstSnack && code <= LastSnack; }
constexpr bool IsPostcard(int code) { return code >= FirstPostcard && code <= LastPostcard; }
int PictureIndex(int code);  // among the 22 pictures of the rewards panel
int OfPicture(int index);

}  // namespace ItemCode

// One thing that a draw may bring.
struct RewardItem {
    std::string name;  // its code
    int num = 0;
    float weight = 0;  // its chance, in percent
    std::string decorateName;

    int Code() const;  // 0 when the name is no number
};

// A row of a reward table: the things of which one is drawn.
struct RewardItemData {
    struct Entry {
        std::string item;
        int num = 0, weight = 0;
    };

    std::string decorateName, rewardID;
    int slotMoney = 0;             // the price of a draw, in the lottery's table
    std::array<Entry, 6> entries;  // "item1", "num1", "weight1" and so on

    std::vector<RewardItem> Candidates(size_t count) const;  // the first so many
};

// The candidate on which `roll`, from 0 to 100, falls; none when the weights don't reach so far.
const RewardItem* DrawnBy(float roll, const std::vector<RewardItem>& candidates);

// Amounts by number (an item's code, a friend), in the order in which the numbers first came.
class OrderedCounts {
public:
    using Entry = std::pair<int, int>;

    OrderedCounts() = default;
    OrderedCounts(std::initializer_list<Entry> all) : entries(all) {}

    int& operator[](int key);  // a new one begins at 0
    bool empty() const { return entries.empty(); }
    bool contains(int key) const {
        return std::ranges::any_of(entries, [key](const Entry& entry) { return entry.first == key; });
    }
    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }
    friend bool operator==(const OrderedCounts&, const OrderedCounts&) = default;

private:
    std::vector<Entry> entries;
};
