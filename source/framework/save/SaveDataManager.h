#pragma once
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>

#include "engine/base/Log.h"
#include "engine/base/Record.h"

class KeptFile;

// What the player must never lose: texts, numbers and records by key, in one readable file of the player's folder.
// Every change outlives the game from the moment the call returns. Until a folder is opened all stays in memory only.
class SaveDataManager {
public:
  SaveDataManager();
  ~SaveDataManager();
  SaveDataManager(const SaveDataManager&) = delete;
  SaveDataManager& operator=(const SaveDataManager&) = delete;

  bool Open(const std::filesystem::path& newFolder);  // false, with an error in the log, when we may not write there

  enum class Found { Nothing, Newest, VersionBefore, OnlyDamaged };
  Found WhatWasFound() const { return found; }  // when the folder was opened
  const std::filesystem::path& Folder() const { return folder; }
  bool IsWritten() const { return isInFile || held > 0; }  // else the disk is full; the next change tries again

  void SetString(const std::string& key, const std::string& value);
  std::string GetString(const std::string& key) const;  // "" when there is none
  void SetInteger(const std::string& key, int value);
  int GetInteger(const std::string& key) const;  // 0 when there is none
  bool HasKey(const std::string& key) const { return values.contains(key); }
  bool IsDataExist(const std::string& key) const { return HasKey(key); }

  template <IsRecord T>
  void SetData(const std::string& key, const T& record) {
    Put(key, ToJson(record));
  }
  template <IsRecord T>
  std::optional<T> GetData(const std::string& key);  // an empty record "{}" counts as none

  // All that `change` sets reaches the file in one write: after a kill there is the whole of it or nothing. False when
  // the file cannot be written; what is in memory gets there with a later change.
  bool InOneWrite(const std::function<void()>& change);

  void Remove(const std::string& key);
  void RemoveAll();
  void ResetAllData() { values.clear(); }  // in the file only with the next change

  std::string AsJson() const;  // the whole store

private:
  void Put(const std::string& key, std::string json);
  void Flush();

  std::map<std::string, std::string> values;  // as JSON
  bool isInFile = true;                       // with the last change
  int held = 0;                               // changes that wait for each other
  std::filesystem::path folder;
  std::unique_ptr<KeptFile> file;
  int lock = -1;
  Found found = Found::Nothing;
};

template <IsRecord T>
std::optional<T> SaveDataManager::GetData(const std::string& key) {
  const std::string json = GetString(key);
  if (json.empty() || json == "{}") return {};
  auto record = FromJson<T>(json);
  if (record) return record;
  Log::Warning("save: \"" + key + "\" holds no record");
  SetString(key + "Unreadable", json);  // support may be able to repair it
  return {};
}
