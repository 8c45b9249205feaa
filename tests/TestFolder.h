#pragma once
#include "engine/files/Files.h"
#include "engine/files/ScratchFolder.h"

using TestFolder = ScratchFolder;
