// A record of the protocol: a message, or a part of one. Copies of a handle mean the same record, and any of
// them keeps the whole message alive. Reading an empty handle gives empty values. The typed classes of the
// messages (protocol/<file>.h) add the fields; nothing else reads them.
#pragma once

#include <cstdint>
#include <iterator>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "common/ZQInt64.h"

namespace zq {

// For a member that starts without a record: PlayerAvatar _avatar = noRecord;
inline constexpr struct NoRecord {
} noRecord;

class Record {
 public:
  // Not in line: each of the many message classes would carry its own.
  Record();
  Record(const Record& other);
  Record(Record&& other) noexcept;
  Record& operator=(const Record& other);
  Record& operator=(Record&& other) noexcept;
  ~Record();

  explicit operator bool() const { return _node != nullptr; }
  friend bool operator==(const Record& a, const Record& b) { return a._node == b._node; }

  std::string_view name() const;
  // Replaces the content by that of a record of the same type.
  void copy(const Record& other);
  // Nothing when a required field is unset.
  std::optional<std::string> serialize() const;
  bool parse(std::string_view bytes);
  // The record as text, for logs and tests.
  std::string debugText() const;

  // A new, empty record by its index in recordTypes(); empty when its schema can't be read.
  explicit Record(int type);

  int count(int slot) const;
  template <class T>
  T valueAt(int slot, int index) const;

 protected:
  bool has(int slot) const;
  // Handles to the records that were in the field stay valid, apart from the message.
  void clear(int slot);
  int getInt(int slot) const { return static_cast<int>(readWhole(slot)); }
  std::uint32_t getUint(int slot) const { return static_cast<std::uint32_t>(readWhole(slot)); }
  Int64 getWide(int slot) const { return Int64(readWhole(slot)); }
  double getReal(int slot) const;
  bool getFlag(int slot) const { return readWhole(slot) != 0; }
  std::string getText(int slot) const;

  void setInt(int slot, int value) { writeWhole(slot, value, false); }
  void setUint(int slot, std::uint32_t value) { writeWhole(slot, value, false); }
  void setWide(int slot, const ZQInt64& value) {
    writeWhole(slot, static_cast<std::int64_t>(value.bits()), false);
  }
  void setReal(int slot, double value) { writeReal(slot, value, false); }
  void setFlag(int slot, bool value) { writeWhole(slot, value, false); }
  void setText(int slot, std::string_view value) { writeText(slot, value, false); }
  void addInt(int slot, int value) { writeWhole(slot, value, true); }
  void addUint(int slot, std::uint32_t value) { writeWhole(slot, value, true); }
  void addWide(int slot, const ZQInt64& value) {
    writeWhole(slot, static_cast<std::int64_t>(value.bits()), true);
  }
  void addReal(int slot, double value) { writeReal(slot, value, true); }
  void addFlag(int slot, bool value) { writeWhole(slot, value, true); }
  void addText(int slot, std::string_view value) { writeText(slot, value, true); }

  template <class T>
  T getRecord(int slot) const {
    return T(child(slot, Child::Read));
  }
  template <class T>
  T makeRecord(int slot) {
    return T(child(slot, Child::Make));
  }
  template <class T>
  T addRecord(int slot) {
    return T(child(slot, Child::Add));
  }

 private:
  template <class T>
  friend class RecordList;
  enum class Child { Read, Make, Add };
  Record child(int slot, Child how) const;
  Record item(int slot, int index) const;
  void copyField(const Record& other, int slot);
  std::int64_t readWhole(int slot) const;
  void writeWhole(int slot, std::int64_t value, bool add);
  void writeReal(int slot, double value, bool add);
  void writeText(int slot, std::string_view value, bool add);

  std::shared_ptr<void> _root;
  void* _node = nullptr;
  const struct RecordBinding* _binding = nullptr;
};

template <class List, class T>
class RecordIterator {
 public:
  using value_type = T;
  using difference_type = std::ptrdiff_t;
  using pointer = void;
  using reference = T;
  using iterator_category = std::input_iterator_tag;
  RecordIterator(const List* list, int index) : _list(list), _index(index) {}
  T operator*() const { return (*_list)[_index]; }
  RecordIterator& operator++() {
    ++_index;
    return *this;
  }
  void operator++(int) { ++_index; }
  friend bool operator==(const RecordIterator& a, const RecordIterator& b) { return a._index == b._index; }

 private:
  const List* _list;
  int _index;
};

// A list field. It reads the record itself, so it stays valid and current for as long as it is held.
template <class List, class T>
class RecordRange {
 public:
  RecordRange(Record record, int slot) : _record(std::move(record)), _slot(slot) {}
  int size() const { return _record.count(_slot); }
  bool empty() const { return size() == 0; }
  auto begin() const { return RecordIterator<List, T>(static_cast<const List*>(this), 0); }
  auto end() const { return RecordIterator<List, T>(static_cast<const List*>(this), size()); }

 protected:
  Record _record;
  int _slot;
};

template <class T>
class RecordValues : public RecordRange<RecordValues<T>, T> {
 public:
  using RecordRange<RecordValues<T>, T>::RecordRange;
  T operator[](int index) const { return this->_record.template valueAt<T>(this->_slot, index); }
};

template <class T>
class RecordList : public RecordRange<RecordList<T>, T> {
 public:
  using RecordRange<RecordList<T>, T>::RecordRange;
  T operator[](int index) const { return T(this->_record.item(this->_slot, index)); }
};

}  // namespace zq
