/*
 * Turns a model into bytes and back. Writer and Reader both run through the same Transfer
 * functions, so the order of fields there is the format: changing it, or the layout of Range or
 * Corner, makes existing files unreadable. Trivially copyable values go as raw memory, other types
 * field by field, and lists item by item or as one block. The model's name is not stored.
 */
#pragma once
#include <cstring>
#include <type_traits>

#include "engine/scene/Model.h"

// The game's own form of a model, quick to read: plain numbers in the order of Transfer, lists with their length first.
namespace ModelFile {

template <class File>
void Transfer(File& file, Model& m) {
  file(m.placing), file(m.parts), file(m.slots), file(m.meshes), file(m.corners), file(m.order);
}
template <class File>
void Transfer(File& file, Model::Part& p) {
  file(p.name), file(p.pivot), file(p.above), file(p.hidden);
}
template <class File>
void Transfer(File& file, Model::Mesh& m) {
  file(m.part), file(m.slot), file(m.sways), file(m.low), file(m.high), file(m.ranges);
}

class Writer {
public:
  std::string text;

  template <class T>
  void operator()(T& value) {
    if constexpr (std::is_trivially_copyable_v<T>)
      text.append(reinterpret_cast<const char*>(&value), sizeof(T));
    else
      Transfer(*this, value);
  }
  void operator()(std::string& value) { List(value); }
  template <class T>
  void operator()(std::vector<T>& value) {
    List(value);
  }

private:
  template <class T>
  void List(T& list) {
    uint32_t count = list.size();
    (*this)(count);
    for (auto& item : list) (*this)(item);
  }
};

// Keeps only a view, so the text must outlive it. Once `failed` is set, nothing more is copied and
// the model is left half filled: look at the flag before using it.
class Reader {
public:
  explicit Reader(std::string_view text) : text(text) {}
  bool failed = false;  // the file ends too early

  template <class T>
  void operator()(T& value) {
    if constexpr (std::is_trivially_copyable_v<T>)
      Copy(&value, sizeof(T));
    else
      Transfer(*this, value);
  }
  void operator()(bool& value) {
    // Goes through a byte, since a bool holding anything but 0 or 1 would be undefined.
    uint8_t byte = 0;
    Copy(&byte, 1);
    value = byte;
  }
  void operator()(std::string& value) { List(value); }
  template <class T>
  void operator()(std::vector<T>& value) {
    List(value);
  }

private:
  template <class T>
  void List(T& list) {
    using Item = typename T::value_type;
    uint32_t count = 0;
    (*this)(count);
    // The fewest bytes an item can take; parts and meshes hold at least one list length of 4. With
    // 100 bytes left, a count of 1000 parts exceeds 25 and fails before resize asks for the
    // memory. Dividing also avoids an overflow.
    constexpr size_t kLeast = std::is_trivially_copyable_v<Item> ? sizeof(Item) : 4;
    if (count > text.size() / kLeast) failed = true;
    if (failed) return;
    list.resize(count);
    if constexpr (std::is_trivially_copyable_v<Item>)
      Copy(list.data(), count * sizeof(Item));
    else
      for (auto& item : list) (*this)(item);
  }
  void Copy(void* to, size_t size) {
    if (size > text.size()) failed = true;
    if (failed || !size) return;
    std::memcpy(to, text.data(), size);
    text.remove_prefix(size);
  }
  std::string_view text;
};

}  // namespace ModelFile
