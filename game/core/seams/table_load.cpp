/*
 * Hands each table's text to its loader, in list order, for the moments that are due. Tables
 * marked AtOnceAndAfterLogin are read by LoadAll and again by LoadAfterLogin, so their loaders
 * must bear a second run.
 */
#include "game/core/seams/table_load.h"

#include <algorithm>

#include "engine/core/log.h"
#include "game/core/tools/global_data.h"

namespace TableLoads {

static std::vector<TableLoad> tables;

void Set(std::vector<TableLoad> all) { tables = std::move(all); }

using When = TableLoad::When;

static void Load(std::initializer_list<When> due) {
    for (const TableLoad& table : tables)
        if (std::ranges::count(due, table.when) > 0)
            Guarded([&] { return "table " + table.entry; },
                    [&] { table.load(GlobalData::GetDictValue(table.entry)); });
}

void LoadAll() { Load({When::AtOnce, When::AtOnceAndAfterLogin}); }
void LoadLateOnes() { Load({When::NextFrame}); }
void LoadAfterLogin() { Load({When::AtOnceAndAfterLogin}); }

}  // namespace TableLoads
