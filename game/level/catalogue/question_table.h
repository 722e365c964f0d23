#pragma once
#include <string>
#include <vector>

#include "game/core/tools/json.h"

// The riddles of one question level.
struct QusetionItem {
    int step = 0;                              // how many there are
    std::vector<int> stepNum;                  // the things that answer each
    std::vector<std::string> stepDiscription;  // their words
};

namespace MyDataSourceMgr {

inline Json game1QuestionDic = Json::object();  // level name -> its records; null when the table is no object

void LoadQuestionData(const std::string& json);
std::vector<QusetionItem> ConvertQuestionData(const Json& src);  // a record that lacks a key is left out

}  // namespace MyDataSourceMgr
