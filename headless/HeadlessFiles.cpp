/*
 * Answers the logic's file calls from the real disk. The error_code overloads keep failures from
 * throwing: a failed query reads as false, and a failed change goes unreported.
 */
#include <filesystem>

#include "host/Files.h"

namespace zq {
namespace fs = std::filesystem;

bool CS_IsFileExist(const std::string& path) {
  std::error_code error;
  return fs::is_regular_file(path, error);
}
bool CS_IsDirExist(const std::string& path) {
  std::error_code error;
  return fs::is_directory(path, error);
}
void CS_CreateDir(const std::string& path) {
  std::error_code error;
  fs::create_directories(path, error);
}
void CS_DeleteDir(const std::string& path) {
  std::error_code error;
  fs::remove_all(path, error);
}

}  // namespace zq
