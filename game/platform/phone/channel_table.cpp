/*
 * Finds a store's entry or the "moren" one; the result may point into the table, which must
 * outlive it.
 */
#include "game/platform/phone/channel_table.h"

const Json& ForChannel(const Json& table, const std::string& channel) {
    return table.is_object() && table.contains(channel) ? table[channel] : ValueIn(table, "moren");
}
