// The rectangle of a map in which a task is taken or fulfilled. Its top is the smaller y.
#pragma once

#include "common/ZQVector2.h"

namespace zq {

class ZQStreamFile;

class TaskArea {
 public:
  bool getArea() const { return _bArea; }
  int getAreaMapID() const { return _nAreaMapId; }
  int getAreaLeft() const { return _nAreaLeft; }
  int getAreaBottom() const { return _nAreaBottom; }
  int getAreaRight() const { return _nAreaRight; }
  int getAreaTop() const { return _nAreaTop; }
  ZQVector2 getAreaCenter() const;
  // Further than the margin from every edge.
  bool isInArea(int map, const ZQVector2& pos, double margin) const;

 protected:
  void loadArea(ZQStreamFile& stream);

 private:
  bool _bArea = false;
  int _nAreaMapId = 0, _nAreaLeft = 0, _nAreaBottom = 0, _nAreaRight = 0, _nAreaTop = 0;
};

}  // namespace zq
