/*
 * Checks that showModel changes only the parts of the pose it is given.
 */
#include "support/ClientTest.h"
#include "ui/ModelPreview.h"

namespace zq {

using ModelPreviewTest = ClientTest;

TEST_F(ModelPreviewTest, WhatThePoseLeavesOutStays) {
  using Triple = std::array<double, 3>;
  const auto control = std::make_shared<HeadlessControl>("uiactor");
  const HeadlessModel& model = control->model;
  // The backslash in the name becomes a slash.
  showModel(control, "pets\\fox", {.scale = 0.5, .offset = Triple{1, 2, 3}, .rotation = Triple{4, 5, 6}});
  EXPECT_EQ(std::pair(model.file, model.animation),
            std::pair(std::string("pets/fox"), std::string("u_idle")));
  // Only the scale is given, so it changes to 2 while offset and rotation keep the first call's
  // values.
  showModel(control, "bear", {.scale = 2});
  EXPECT_EQ(std::tuple(model.scale, model.offset, model.rotation),
            std::tuple(2, Triple{1, 2, 3}, Triple{4, 5, 6}));
}

}  // namespace zq
