#pragma once
#include <filesystem>
#include <string>
#include <vector>

#include "Bundle.h"

// Turns the content folder of the sources into the one that the game reads:
//   packaged/   open before the first picture. Folders that need no conversion are links: an edited file counts at
//   once. online/     the bundles with their manifests and the list that the start-up download reads
class Content {
public:
  Content(std::filesystem::path source, std::filesystem::path target, std::string version);
  void Make() const;

private:
  void Package() const;
  void ConvertModels() const;
  void PackFonts() const;
  std::vector<Bundle> Bundles() const;
  void Publish(const std::vector<Bundle>& bundles) const;

  std::filesystem::path source, target, packaged, models, online;
};
