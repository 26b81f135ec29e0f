#include "framework/save/SaveDataManager.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include "engine/app/Options.h"
#include "engine/base/File.h"
#include "engine/base/Json.h"
#include "engine/base/KeptFile.h"

namespace fs = std::filesystem;

namespace {
constexpr const char* kFile = "save.json";
constexpr const char* kBefore = "save.before.json";
constexpr const char* kDamaged = "save.damaged.json";
constexpr const char* kLock = "save.lock";

auto Read(const fs::path& path) { return Json::Members(File::Read(path).value_or("")); }

// The save is no business of the machine's other users. A folder that the player has chosen keeps its rights.
void MakeFolder(const fs::path& folder) {
  std::error_code none;
  const bool isNew = fs::create_directories(folder, none);
  if (isNew || folder == Options::UsualData()) fs::permissions(folder, fs::perms::owner_all, none);
}

// Keeps other copies of the game out of the folder until it is closed; -1, and an error in the log, when it cannot.
int Lock(const fs::path& folder) {
  const fs::path file = folder / kLock;
  std::error_code none;
  if (fs::is_symlink(file, none)) fs::remove(file, none);
  const int lock = open(file.c_str(), O_RDWR | O_CREAT | O_NOFOLLOW | O_CLOEXEC, 0600);
  if (lock >= 0) fchmod(lock, 0600);                                              // whoever reads it could hold it
  const bool isWritable = lock >= 0 && access(folder.c_str(), W_OK | X_OK) == 0;  // the lock may be older than that
  if (isWritable && flock(lock, LOCK_EX | LOCK_NB) == 0) return lock;
  Log::Error(isWritable ? "The game is already running with the folder " + folder.string() + "."
                        : "The folder " + folder.string() + " cannot be written.");
  if (lock >= 0) close(lock);
  return -1;
}
}  // namespace

SaveDataManager::SaveDataManager() = default;

SaveDataManager::~SaveDataManager() {
  file.reset();  // all is written before another copy may begin
  if (lock >= 0) close(lock);
}

bool SaveDataManager::Open(const fs::path& newFolder) {
  folder = newFolder;
  MakeFolder(folder);
  lock = Lock(folder);
  if (lock < 0) return false;

  const fs::path newestFile = folder / kFile, before = folder / kBefore;
  file = std::make_unique<KeptFile>(newestFile, before);
  if (auto newest = Read(newestFile)) {
    values = std::move(*newest);
    found = Found::Newest;
    return true;
  }
  // The damaged file is put aside, so that no later write takes it for the version before.
  const bool damaged = fs::exists(newestFile);
  std::error_code error;
  if (damaged) fs::rename(newestFile, folder / kDamaged, error);
  if (auto older = Read(before)) {
    values = std::move(*older);
    found = damaged ? Found::VersionBefore : Found::Newest;  // a write was cut off between its two renames
  } else if (damaged || fs::exists(before)) {
    found = Found::OnlyDamaged;
  }
  if (found == Found::VersionBefore) Log::Warning("The save was damaged. The version before it is used.");
  if (found == Found::OnlyDamaged)
    Log::Warning("The save is damaged, and so is the version before. A new game begins.");
  return true;
}

void SaveDataManager::SetString(const std::string& key, const std::string& value) { Put(key, Json::Quote(value)); }

std::string SaveDataManager::GetString(const std::string& key) const {
  auto value = values.find(key);
  return value == values.end() ? "" : Json::Unquote(value->second);
}

void SaveDataManager::SetInteger(const std::string& key, int value) { Put(key, std::to_string(value)); }

int SaveDataManager::GetInteger(const std::string& key) const {
  auto value = values.find(key);
  return value == values.end() ? 0 : std::atoi(value->second.c_str());
}

void SaveDataManager::Remove(const std::string& key) {
  if (values.erase(key)) Flush();
}

void SaveDataManager::RemoveAll() {
  values.clear();
  Flush();
}

void SaveDataManager::Put(const std::string& key, std::string json) {
  auto& value = values[key];
  if (value == json && isInFile) return;
  value = std::move(json);
  Flush();
}

std::string SaveDataManager::AsJson() const {
  std::string json = "{";
  for (auto& [key, value] : values) {
    if (json.size() > 1) json += ",";
    json += "\n" + Json::Quote(key) + ": " + value;
  }
  return json + "\n}\n";
}

bool SaveDataManager::InOneWrite(const std::function<void()>& change) {
  {
    struct Hold {
      explicit Hold(int& held) : held(held) { ++held; }
      ~Hold() { --held; }
      int& held;
    } hold(held);
    change();
  }
  if (!isInFile) Flush();
  return IsWritten();
}

void SaveDataManager::Flush() {
  if (held > 0) {
    isInFile = false;
    return;
  }
  isInFile = !file || file->Write(AsJson());
  if (!isInFile) Log::WarnOnce("The save cannot be written to " + folder.string() + ". Is the disk full?");
}
