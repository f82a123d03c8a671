#include "desktop/Session.h"

#include <iostream>

int main(int count, char** arguments)
{
    if (count > 1 && std::string(arguments[1]) == "--help") {
        std::cout << "./play [OPTION VALUE]...\n" << desktop::Session::help();
        return 0;
    }
    return 0;
}
