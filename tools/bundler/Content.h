#pragma once
#include <filesystem>
#include <string>
#include <vector>

#include "Bundle.h"

// Turns the content folder of the sources into the one that the game reads. `packaged` is open before the first
// picture; what needs no conversion is a link there, so that an edited file counts at once. `online` holds the bundles
// with their manifests, and the list that the start-up download reads.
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
