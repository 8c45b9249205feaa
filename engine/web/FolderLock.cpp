#include "engine/files/FolderLock.h"

// A phone runs one copy of an app at a time.
FolderLock::FolderLock(const std::string&) {}
FolderLock::~FolderLock() = default;
