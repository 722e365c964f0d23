/*
 * Parses the riddle table into game1QuestionDic and turns the records of a level, handed in by the
 * caller, into QusetionItem values.
 */
#include "game/level/catalogue/question_table.h"

#include "game/core/tools/conversions.h"
#include "game/core/tools/joined.h"

namespace MyDataSourceMgr {

void LoadQuestionData(const std::string& json) {
    game1QuestionDic = ParseJson(json);
    if (!game1QuestionDic.is_object()) game1QuestionDic = nullptr;
}

std::vector<QusetionItem> ConvertQuestionData(const Json& src) {
    std::vector<QusetionItem> records;
    for (const Json& record : src) {
        if (!record.contains("step_index") || !record.contains("step_num") || !record.contains("step_info"))
            continue;
        QusetionItem& item = records.emplace_back();
        item.step = IntIn(record, "step_index");
        // A step_num of "3|2" becomes the counts 3 and 2. The words below are cut at commas
        // instead, so "a,b" gives a and b.
        for (const std::string& count : Joined::Split(TextIn(record, "step_num"), '|'))
            item.stepNum.push_back(CFunc::ObjToInt32(count));
        item.stepDiscription = Joined::Split(TextIn(record, "step_info"), ',');
    }
    return records;
}

}  // namespace MyDataSourceMgr
