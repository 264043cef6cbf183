// The terminal client with the sample game's servers.
#include "headless/TerminalClient.h"
#include "sample/servers/SampleGame.h"

int main(int argc, char** argv) {
  return runTerminalClient(argc, argv,
                           [](HeadlessClient& client) { SampleGame::Instance().addLines(client); });
}
