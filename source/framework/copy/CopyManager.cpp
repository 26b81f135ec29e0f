/*
 * Reads a table with one row per text and one tab-separated column per language, and keeps the
 * column of the current language in memory. ChangeLanguage fills copyDatas, and GetCopy looks
 * there by index or, for a name, by way of the index. Until a language is loaded, lookups answer
 * "null".
 */
#include "framework/copy/CopyManager.h"

#include <algorithm>
#include <cctype>
#include <string_view>
#include <unordered_map>

#include "engine/base/Assets.h"
#include "engine/base/File.h"
#include "engine/base/Log.h"
#include "framework/copy/CopyEnum.h"

namespace {
// Indexed by LangSupport, so the order has to be that of the enum.
constexpr const char* kLanguages[] = {"EN", "ID", "None"};
constexpr int kNoColumn = -1;
const std::string kNoText = "null";

std::vector<std::string_view> Split(std::string_view text, char at) {
  std::vector<std::string_view> pieces;
  // The <= keeps an empty last piece: "a\tb\t" gives three. Empty text gives one, so rows[0]
  // exists even without a table.
  for (size_t start = 0; start <= text.size();) {
    const size_t end = std::min(text.find(at, start), text.size());
    pieces.push_back(text.substr(start, end - start));
    start = end + 1;
  }
  return pieces;
}

// The last cell whose name is part of the language's; an empty one is part of every name.
int FindColumn(const std::vector<std::string_view>& header, std::string_view language) {
  int column = kNoColumn;
  // A header of one cell yields no column; the empty cell of a missing table would otherwise
  // match.
  for (size_t i = 0; i < header.size() && header.size() > 1; ++i) {
    std::string cell(header[i]);
    std::ranges::transform(cell, cell.begin(), [](unsigned char c) { return std::toupper(c); });
    if (language.find(cell) != language.npos) column = int(i);
  }
  return column;
}

// Cells cannot hold a line break: they write \n.
std::string WithLineBreaks(std::string_view cell) {
  std::string text;
  for (size_t i = 0; i < cell.size(); ++i) {
    const bool isBreak = cell.substr(i, 2) == "\\n";
    text += isBreak ? '\n' : cell[i];
    i += isBreak;
  }
  return text;
}
}  // namespace

CopyManager::CopyManager(const Assets& assets, std::filesystem::path looseFolder)
    : assets(assets), looseFolder(std::move(looseFolder)) {}

std::string CopyManager::ReadTable() const {
  if (auto loose = File::Read(looseFolder / "Game/Resources/Copy/copy_all.txt")) return *loose;
  return assets.Read("texts/copy_all.tsv").value_or("");
}

void CopyManager::ChangeLanguage(LangSupport language) {
  if (language == currentLanguage) return;
  currentLanguage = language;
  // Ends the references into the table that GetCopy has handed out.
  copyDatas.clear();

  // rows, header and cells are views into this string, which therefore has to outlive them.
  const std::string table = ReadTable();
  const auto rows = Split(table, '\n');
  const auto header = Split(rows[0], '\t');
  const int column = FindColumn(header, kLanguages[int(language)]);
  if (column == kNoColumn) return;
  for (size_t i = 1; i < rows.size(); ++i) {
    const auto cells = Split(rows[i], '\t');
    // Short rows, such as the empty one after a final line break, are left out and take no index.
    if (cells.size() >= header.size()) copyDatas.push_back(WithLineBreaks(cells[column]));
  }
}

const std::string& CopyManager::GetCopy(CopyEnum id) const {
  if (size_t(id) < copyDatas.size()) return copyDatas[size_t(id)];
  Log::WarnOnce("The table of texts has no row " + std::to_string(int(id)));
  return kNoText;
}

const std::string& CopyManager::GetCopy(const std::string& name) const {
#define COPY_ENTRY(text) {#text, CopyEnum::text},
  static const std::unordered_map<std::string_view, CopyEnum> kIds = {COPY_TEXTS(COPY_ENTRY)};
#undef COPY_ENTRY
  auto id = kIds.find(name);
  return id == kIds.end() ? kNoText : GetCopy(id->second);
}

std::string CopyManager::GetCurrentLanguageString() const { return kLanguages[int(currentLanguage)]; }
