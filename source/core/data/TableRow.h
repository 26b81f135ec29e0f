#pragma once
#include <span>

#include "core/util/TextUtility.h"
#include "core/util/Util.h"

// Makes a record from a table's row: its listed fields take the cells in their order. Cells that cannot be read are 0.
// A record with an OnRead is told when it is complete.
class TableRow {
public:
  explicit TableRow(std::span<const std::string> cells) : cells(cells) {}

  template <class Record>
  Record As() {
    Record record;
    record.Fields(*this);
    if constexpr (requires { record.OnRead(); }) record.OnRead();
    return record;
  }

  void Member(const char*, auto& field) { Read(field); }

private:
  void Read(std::string& text) { text = Next(); }
  void Read(int& number) { number = TextUtility::ParseInt(Next()); }
  void Read(int64_t& number) { number = TextUtility::ParseInt(Next()); }
  void Read(float& number) { number = TextUtility::ParseFloat(Next()); }
  void Read(double& number) { number = TextUtility::ParseDouble(Next()); }
  template <class Kind>
  requires std::is_enum_v<Kind>
  void Read(Kind& kind) { kind = Util::ToEnum<Kind>(Next()); }
  template <class T, size_t N>
  void Read(T (&list)[N]) {
    for (T& item : list) Read(item);
  }

  std::string Next() {
    if (cells.empty()) return "";
    const std::string& cell = cells.front();
    cells = cells.subspan(1);
    return cell;
  }

  std::span<const std::string> cells;
};
