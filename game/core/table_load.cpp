/*
 * Holds one list of table loaders and runs it in the given order, each entry inside its own
 * Guarded call, labelled with its name. Set replaces the whole list and must come before LoadAll.
 */
#include "game/core/table_load.h"

#include "engine/core/log.h"
#include "game/core/global_data.h"

namespace TableLoads {

static std::vector<TableLoad> tables;

void Set(std::vector<TableLoad> all) { tables = std::move(all); }

void LoadAll() {
    for (const TableLoad& table : tables)
        Guarded([&] { return "table " + table.entry; },
                [&] { table.load(GlobalData::GetDictValue(table.entry)); });
}

}  // namespace TableLoads
