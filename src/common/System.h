// All that differs from one operating system to the next.
#pragma once

#include <cstdio>
#include <ctime>
#include <string>
#include <vector>

namespace zq {
namespace sys {

// Paths are UTF-8, contents are bytes. Null when the file can't be opened; only plain files are read.
std::FILE* openForReading(const std::string& path);
std::FILE* openForWriting(const std::string& path);
// Returns when what was written is on the disk.
bool sync(std::FILE* file);
// Takes the place of a file that is there, in one step.
bool rename(const std::string& from, const std::string& to);
void remove(const std::string& path);

// In the device's time zone.
std::tm localDate(std::time_t time);

// The calls that led here, the innermost first; none where the system doesn't tell.
std::vector<std::string> stackFrames();

// 0 where the system doesn't tell.
double usedKilobytes();
// Gives freed memory back to the system.
void releaseMemory();

}  // namespace sys
}  // namespace zq
