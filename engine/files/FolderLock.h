#pragma once
#include <string>

/// Keeps a folder to this program until it ends, however it ends: two that write the same saves would wipe each
/// other's.
class FolderLock {
public:
    explicit FolderLock(const std::string& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;

    /// False while another program has the folder.
    bool IsMine() const { return isMine; }

private:
    int file = -1;
    bool isMine = true;
};
