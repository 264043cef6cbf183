// What the hub asks of a dialog that its rows name as their page. The hub shows and hides a page as any
// dialog, so it sets itself up in onShow; one that serves several rows reads the hub's nSelectID there.
#pragma once

namespace zq {

// Both are asked of pages that were never loaded.
class HubPage {
 public:
  // A locked page's rows are neither listed nor counted for red points.
  virtual bool getIsLock() const { return false; }
  virtual bool getRedpoint(int row) const { return false; }

 protected:
  ~HubPage() = default;
};

}  // namespace zq
