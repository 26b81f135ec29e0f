/*
 * Makes the content that the game reads out of the source folder: converted models, packaged
 * files, zipped bundles and the lists that go with them. The steps of Make depend on their order,
 * because Package links the converted models, and Bundles reads both those and the sprites that
 * Package has converted. File times decide which models and fonts are converted again.
 */
#include "Content.h"

#include <glib.h>

#include <map>
#include <memory>
#include <nlohmann/json.hpp>
#include <stdexcept>

#include "ConvertModel.h"
#include "ConvertSprites.h"
#include "ConvertTypeface.h"
#include "Files.h"
#include "FilesBelow.h"
#include "Parallel.h"
#include "engine/base/File.h"

namespace fs = std::filesystem;
using Json = nlohmann::ordered_json;

// These go into names as they are: "1" gives "db1" and "1_palette.png", "event" gives "dbevent".
static const char* const kWorlds[] = {"0", "1", "event"};
static const char* const kFirstWorld = "0";  // packaged with the game, so that the first start finds it at home

// The last two arguments make bad JSON throw and let comments in the file pass.
static Json ReadJson(const fs::path& path) { return Json::parse(ReadFile(path), nullptr, true, true); }

// The parameter `target` is already moved from when the later members are set, so their paths
// start from this->target.
Content::Content(fs::path source, fs::path target, std::string version)
    : source(std::move(source)),
      target(std::move(target)),
      packaged(this->target / "packaged"),
      models(this->target / "models"),
      online(this->target / "online/zentara/bundle/android/live" / version) {}

void Content::Make() const {
  ConvertModels();
  Package();
  Publish(Bundles());
}

void Content::Package() const {
  for (auto* same :
       {"scene", "texts", "sounds", "films", "textures", "materials.json", "settings.json", "remote_config.json"})
    Link(source / same, packaged / same);
  LinkFiles(source / "layouts", packaged / "layouts");
  Link(models / "scene", packaged / "models");
  ConvertSprites(source / "sprites", packaged / "sprites");
  PackFonts();
}

// A converted model carries the time of its source; other times or a new bundler mean that it is old.
void Content::ConvertModels() const {
  const fs::path stamp = models / "converter";
  // The time of the running program itself, which a new build changes.
  const auto made = std::to_string(fs::last_write_time("/proc/self/exe").time_since_epoch().count());
  const bool current = fs::exists(stamp) && ReadFile(stamp) == made;

  std::vector<std::pair<fs::path, fs::path>> old;
  for (auto& folder : FilesIn(source / "models")) {
    std::vector<std::string> names;
    for (auto& [name, model] : FilesBelow(folder)) {
      const fs::path mesh = models / folder.filename() / model.stem().concat(".mesh");
      // Meshes that are up to date are listed too, since KeepOnly gets the full set for the
      // folder.
      names.push_back(mesh.filename());
      // Any difference counts, not just a newer source, so a model put back with an earlier time
      // is converted as well.
      if (!current || !fs::exists(mesh) || fs::last_write_time(mesh) != fs::last_write_time(model))
        old.emplace_back(model, mesh);
    }
    KeepOnly(models / folder.filename(), names);
  }
  Parallel(old.size(), [&](size_t i) {
    auto& [model, mesh] = old[i];
    WriteFile(mesh, ConvertModel(model));
    // Has to follow the writing, which would set the time to now.
    fs::last_write_time(mesh, fs::last_write_time(model));
  });
  // Written after the conversions, so that a run that was cut short does not pass for a finished
  // one.
  WriteFile(stamp, made);
}

// The weights of the typeface that the screens' lettering asks for.
void Content::PackFonts() const {
  static const std::map<int, std::string> kNames = {{200, "ExtraLight"}, {300, "Light"},    {400, "Book"},
                                                    {500, "Medium"},     {600, "SemiBold"}, {700, "Bold"},
                                                    {800, "ExtraBold"}};
  const Json styles = ReadJson(source / "layouts/styles.json");
  for (auto& style : styles["texts"]) {
    const int weight = style["weight"];
    const auto name = kNames.find(weight);
    if (name == kNames.end()) throw std::runtime_error("styles.json: Dosis has no weight " + std::to_string(weight));
    const fs::path font = "/usr/share/fonts/opentype/dosis/Dosis-" + name->second + ".otf";
    const fs::path letters = packaged / "fonts" / ("Dosis-" + std::to_string(weight));
    if (!fs::exists(letters) || fs::last_write_time(letters) < fs::last_write_time("/proc/self/exe"))
      WriteFile(letters, ConvertTypeface(font)), fs::last_write_time(letters, fs::file_time_type::clock::now());
  }
}

std::vector<Bundle> Content::Bundles() const {
  const Json materials = ReadJson(source / "materials.json");
  std::vector<Bundle> bundles;
  // `front` goes before each file name, as in "PopupVIP1/" for the sprites of an atlas.
  auto add = [&](const std::string& name, const fs::path& folder, const std::string& front = "") {
    auto& bundle = bundles.emplace_back(Bundle{name});
    for (auto& file : FilesIn(folder)) bundle.files[front + file.filename().string()] = ReadFile(file);
  };
  add("db", source / "tables/db");
  for (std::string world : kWorlds) {
    add("db" + world, source / "tables" / ("db" + world));

    const std::string palette = world + "_palette.png";
    bundles.push_back({"texture" + world, {{palette, ReadFile(source / "textures" / palette)}}});

    // This reference holds only until the next bundle is added, when the vector may move its
    // elements.
    auto& material = bundles.emplace_back(Bundle{"material" + world});
    for (auto& [name, kind] : materials.items()) material.files[world + name] = kind;

    add("model" + world, models / ("model" + world));

    const std::string atlas = "PopupVIP" + world;
    add("atlas" + world, packaged / "sprites" / atlas, atlas + "/");

    bundles.push_back({"prefab" + world});  // the game asks for it, but has nothing to put in
  }
  return bundles;
}

void Content::Publish(const std::vector<Bundle>& bundles) const {
  // One place for each bundle, made beforehand, so that the parallel jobs never touch the same
  // string. The zips are kept for the checksums and sizes below.
  std::vector<std::string> zips(bundles.size());
  Parallel(bundles.size(), [&](size_t i) {
    zips[i] = bundles[i].Zip();
    WriteFile(online / bundles[i].name, zips[i]);
    WriteFile(online / (bundles[i].name + ".manifest"), bundles[i].Manifest());
  });

  Json list = {{"assets", Json::array()}, {"forceUpdate", false}};
  Json first = {{"files", Json::array()}};
  // Runs after the jobs and one by one, so the lists keep the order of the bundles whichever was
  // finished first.
  for (size_t i = 0; i < bundles.size(); ++i) {
    auto& name = bundles[i].name;
    const auto checksum = File::Checksum(zips[i]);
    list["assets"].push_back({{"assetName", name},
                              {"manifestName", name + ".manifest"},
                              {"assetCRC", checksum},
                              {"assetSize", zips[i].size()},
                              {"manifestSize", bundles[i].Manifest().size()}});
    // Takes "db" and the bundles of the first world, such as "db0" or "model0"; "db1" and
    // "dbevent" are only online.
    if (name == "db" || name.ends_with(kFirstWorld)) {
      first["files"].push_back({{"fileName", name}, {"crc", checksum}});
      Link(online / name, packaged / "Bundle" / name);
    }
  }
  // Joining with "" ends the path in a slash, so that a name can follow directly. GLib needs an
  // absolute path here, and its string has to go back through g_free.
  std::unique_ptr<char, decltype(&g_free)> address(g_filename_to_uri((online / "").c_str(), nullptr, nullptr), g_free);
  list["url"] = address.get();
  WriteFile(online / "onlineAssets.txt", list.dump(2) + "\n");
  WriteFile(packaged / "toCopy", first.dump(2) + "\n");
}
