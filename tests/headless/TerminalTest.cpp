#include "support/SampleGameTest.h"
TEST_F(SampleGameTest, LogsIn) {
  logIn({.level = 30});
  play("level 31");
}
