#pragma once
#include "engine/core/Callback.h"

/// Runs a handler in its place. Meanwhile it may be replaced or cleared, or its owner may end.
void RunHandler(Callback<void()>& place);
