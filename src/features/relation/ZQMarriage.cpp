#include "relation/ZQMarriage.h"

#include "common/NotBuilt.h"

void ZQMarriage::reset() { NOT_BUILT; }
void ZQMarriage::onMarriageProposeStartNtfG2C(const MarriageProposeStartNtfG2C&) { NOT_BUILT; }
void ZQMarriage::onMarriageProposeAckG2C(const MarriageProposeAckG2C&) { NOT_BUILT; }
void ZQMarriage::onMarriageRejectAckG2C(const MarriageRejectAckG2C&) { NOT_BUILT; }
void ZQMarriage::onMarriageDoneNtfG2C(const MarriageDoneNtfG2C&) { NOT_BUILT; }
void ZQMarriage::onMarriageBroadcastNtfG2C(const MarriageBroadcastNtfG2C&) { NOT_BUILT; }
void ZQMarriage::onMarriageDivorceApplyAckG2C(const MarriageDivorceApplyAckG2C&) { NOT_BUILT; }
void ZQMarriage::onMarriageDivorceReplyAckG2C(const MarriageDivorceReplyAckG2C&) { NOT_BUILT; }
void ZQMarriage::onMarriageDivorceDoneNtfG2C(const MarriageDivorceDoneNtfG2C&) { NOT_BUILT; }
void ZQMarriage::onMarriageDivorceBroadcastNtfG2C(const MarriageDivorceBroadcastNtfG2C&) { NOT_BUILT; }
