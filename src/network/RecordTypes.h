// The messages that the typed classes were made for, each with its fields in the order of their slots.
#pragma once

#include <span>

namespace zq {

struct RecordField {
  enum Kind : char { Number, Text, Nested };
  const char* name;
  Kind kind;
  bool repeated;
  int type;  // of a nested record: its index in recordTypes()
};

struct RecordType {
  const char* file;
  const char* name;
  std::span<const RecordField> fields;
};
std::span<const RecordType> recordTypes();

struct ProtocolMessage {
  int protocol;  // the type id on the wire
  int type;      // index in recordTypes()
  bool isRoutine;
  std::span<const int> answers;  // type ids; only of a request that is meant once
  int patience;                  // it waits for them so many seconds; 0: as long as any
};
// In the order of their type ids.
std::span<const ProtocolMessage> protocolMessages();

}  // namespace zq
