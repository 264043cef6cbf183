/*
 * Defines the singleton's reset, load and five message handlers, each with NOT_BUILT as its whole
 * body; the handlers leave their message unnamed, as no body reads it.
 */
#include "fashion/ZQFashion.h"

#include "common/NotBuilt.h"

void ZQFashion::reset() { NOT_BUILT; }
void ZQFashion::load() { NOT_BUILT; }
void ZQFashion::onFashionDataAckG2C(const FashionDataAckG2C&) { NOT_BUILT; }
void ZQFashion::onFashionEquipAckG2C(const FashionEquipAckG2C&) { NOT_BUILT; }
void ZQFashion::onFashionColorAckG2C(const FashionColorAckG2C&) { NOT_BUILT; }
void ZQFashion::onFashionDecomposeAckG2C(const FashionDecomposeAckG2C&) { NOT_BUILT; }
void ZQFashion::onFashionDataAddNtfG2C(const FashionDataAddNtfG2C&) { NOT_BUILT; }
