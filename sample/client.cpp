// The terminal client with the sample game's servers.
#include <clocale>
#include <iostream>

#include "headless/TerminalClient.h"
#include "sample/servers/SampleGame.h"

using namespace zq;

int main(int argc, char** argv) {
  // As engines do. What the game shows and writes is the same in every language.
  if (!std::setlocale(LC_ALL, "")) std::cerr << "client: the environment's language isn't installed\n";
  return runTerminalClient(argc, argv,
                           [](HeadlessClient& client) { SampleGame::Instance().addLines(client); });
}
