#pragma once
#include <string>

// The days on which the player has signed in, each by its date: "2026-10-01".
namespace SignRecord {

std::string Stored();  // the device's, as "|date|date"
bool Has(const std::string& date);
void Add(const std::string& date);

}  // namespace SignRecord
