// Runs what is typed into the debug console: "/..." goes to the server, a command of the table runs here, and
// the debug evaluator takes the rest. It stands in client/ZQCommand.cpp.
#pragma once

#include <optional>
#include <string>

#include "common/Singleton.h"
#include "common/ZQStringFile.h"

namespace zq {

class ZQCommand final : public Singleton<ZQCommand> {
 public:
  // Reads the shorter names that developers give to commands: nothing when that was tried before, false when
  // the file can't be read.
  std::optional<bool> loadCustomConfig();
  // False for a line that is refused, nothing for one that went to the server.
  std::optional<bool> process(const std::string& line);
  // A command of the table by its own name, whatever developers have made that name stand for.
  void run(std::string_view command);

  // What the evaluator said of the last line, empty for other lines, and whether it could run it.
  const std::string& getAnswer() const { return _answer; }
  bool hasFailed() const { return _failed; }

 private:
  void sendToServer(const std::string& line, const std::vector<std::string>& words);

  std::optional<ZQStringFile> _customFile;
  std::string _answer;
  bool _failed = false;
};

}  // namespace zq
