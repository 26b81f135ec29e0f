#pragma once
#include <filesystem>
#include <string>
#include <vector>

class Assets;
enum class CopyEnum;

enum class LangSupport { EN, ID, None };

// Every word that the player reads, in one language at a time.
class CopyManager {
public:
  // A table in `looseFolder` takes the place of the packaged one, so that texts can be tried without a build.
  CopyManager(const Assets& assets, std::filesystem::path looseFolder);

  void Init() { ChangeLanguage(LangSupport::EN); }
  void ChangeLanguage(LangSupport language);

  const std::string& GetCopy(CopyEnum id) const;
  const std::string& GetCopy(const std::string& name) const;  // "null" for a name that no text has
  std::string GetCurrentLanguageString() const;               // "EN" or "ID"

private:
  std::string ReadTable() const;

  const Assets& assets;
  const std::filesystem::path looseFolder;
  LangSupport currentLanguage = LangSupport::None;
  std::vector<std::string> copyDatas;  // by CopyEnum
};
