// Edit objects without a picture, and the player's hand on them.
#pragma once

#include <map>
#include <string>

#include "common/Singleton.h"

namespace zq {

class HeadlessEditObjects final : public Singleton<HeadlessEditObjects> {
 public:
  struct Object {
    std::string chunk, model;
    double x = 0, y = 0;
    int dir = 0;
  };
  struct Area {
    int x = 0, y = 0, width = 0, length = 0;
  };

  // The player's touches; false outside edit mode, or without such an object or a selection.
  bool select(int id);
  bool dragTo(int x, int y);

  int add(Object object, bool select);

  std::map<int, Object> objects;
  Area area;
  double groundOffset = 0;  // added to the heights of the floor, which are all whole
  bool editing = false;
  int selected = 0;

 private:
  void report(int id);
  int _last = 0;
};

}  // namespace zq
