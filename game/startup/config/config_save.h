#pragma once
#include <string>

// A random id for an installation, with two numbers from it to split players by.
struct ConfigSave {
    std::string gameGUID;
    int iLastGUIDNum = 0, iLastGUIDNum2 = 0;  // its last byte, and the one before
    int ver = 0;

    void ver1();  // draws a new one
};
