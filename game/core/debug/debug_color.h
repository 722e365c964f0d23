#pragma once
#include <string>

// Lines that stand out in the log.
class DebugColor {
public:
    static void LogYellow(const std::string& str);
    static void LogRed(const std::string& str);
    static void LogBlue(const std::string& str);
    static void LogGreen(const std::string& str);
    static void LogGray(const std::string& str);
};
