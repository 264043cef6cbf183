#pragma once

class ZQTaskDataFulfil {
 public:
  int getPackItemID() const;
  int getPackItemCount() const;
  int getCurPackItemCount() const;
};
