#include "engine/files/Folders.h"

std::string Folders::Project() {
    return PROJECT_FOLDER;
}

std::string Folders::Baked() {
    return BAKED_FOLDER;
}
