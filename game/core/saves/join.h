#pragma once
#include <algorithm>
#include <string>

// How a value of this phone's joins the account's when its player logs in. Either may be the older one: what
// is owned or reached on one phone isn't lost by opening another.
namespace Join {

// ---- one of the two
template <class T>
T Phones(const T& phone, const T&) {
    return phone;
}
template <class T>
T Accounts(const T&, const T& account) {
    return account;
}
inline int Larger(const int& phone, const int& account) { return std::max(phone, account); }
// The phone's, if the account has as many as it had: the larger would bring back what was spent here.
int Coupons(const int& phone, const int& account);

// ---- what either has
using Text = std::string;
Text Levels(const Text& phone, const Text& account);       // a|b
Text Furniture(const Text& phone, const Text& account);    // a,b
Text Outfits(const Text& phone, const Text& account);      // a,b, under their present names
Text Days(const Text& phone, const Text& account);         // |a|b
Text VideoLevels(const Text& phone, const Text& account);  // 1,2|3,4|
Text Presents(const Text& phone, const Text& account);     // 3_present13_present
// {"theme": the end of its trial}, where nothing is for ever: that beats a trial, and a later end an earlier.
Text Themes(const Text& phone, const Text& account);

// ---- part by part
Text EachLarger(const Text& phone, const Text& account);  // 1|2|3
Text Stock(const Text& phone, const Text& account);       // the phone's counts, then what either has found
Text Choices(const Text& phone, const Text& account);     // {"place": choice}: the phone's, where it has one

}  // namespace Join
