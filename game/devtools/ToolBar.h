#pragma once
#include "engine/interface/Widgets.h"
#include "game/core/Singleton.h"

/// Small buttons at the left edge, below the bars: within a thumb's reach, whatever is open.
class ToolBar : public Singleton<ToolBar> {
public:
    static constexpr int Order = 40;               // above all menus
    static constexpr int AboveTheBar = Order + 1;  // for what opens from here

    /// Empty, and switched off.
    static ToolBar& Build();
    /// One more; whoever adds it draws what stands on it.
    Button& Add(const std::string& name);

private:
    Ref<Object> column;
};
