#pragma once

class AcceptedTask {
 public:
  int getTaskState() const;  // of ETaskState
};
