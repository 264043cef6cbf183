// The host's file services. The logic reads and writes its own files itself.
#pragma once

#include <string>

namespace zq {

bool CS_IsFileExist(const std::string& path);
bool CS_IsDirExist(const std::string& path);
void CS_CreateDir(const std::string& path);
// With everything in it.
void CS_DeleteDir(const std::string& path);

}  // namespace zq
