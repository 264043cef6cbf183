/*
 * Supplies an out-of-line body for the accepted task's state getter.
 */
#include "task/AcceptedTask.h"

#include "common/NotBuilt.h"

int AcceptedTask::getTaskState() const { NOT_BUILT; }
