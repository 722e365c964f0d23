#pragma once
#include <functional>
#include <string>
#include <vector>

// A feature's configuration table: where its text lies, and who reads it. `app/` lists them in their order.
struct TableLoad {
    enum class When { AtOnce, AtOnceAndAfterLogin, NextFrame };

    std::string entry;  // as in GlobalData
    std::function<void(const std::string& json)> load;
    When when = When::AtOnce;
};

namespace TableLoads {

void Set(std::vector<TableLoad> all);
// An empty text is passed on too: the loader knows what it means. An error in one is logged, the next is
// read.
void LoadAll();  // but for those that wait a frame
void LoadLateOnes();
void LoadAfterLogin();

}  // namespace TableLoads
