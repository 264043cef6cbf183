/*
 * Gives read-only access to a task's id and, by reference, to its fulfil data.
 */
#pragma once

class ZQTaskData {
 public:
  int getID() const;
  const ZQTaskDataFulfil& getFulfil() const;
};
