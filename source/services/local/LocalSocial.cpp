/*
 * Plays a social network out of two files: profile.json holds this device's last name and login,
 * profiles.json in the cloud folder the names that devices share. Login opens a sheet, OnProfile
 * stores what was chosen there, and replies reach the caller through the home's Answer. The id and
 * the picture are worked out from the name alone, so the same name gives the same player
 * elsewhere.
 */
#include "services/local/LocalSocial.h"

#include <algorithm>

#include "engine/app/Picture.h"
#include "engine/base/File.h"
#include "engine/base/Record.h"
#include "services/local/LocalHome.h"
#include "services/local/SheetProfile.h"
#include "services/local/SheetShare.h"

static constexpr char kProfile[] = "profile.json", kProfiles[] = "profiles.json";

namespace {
struct LocalProfile {  // of this device
  std::string name;
  bool isLoggedIn = false;
  RECORD(LocalProfile, name, isLoggedIn)
};
// Each name stands here once, because OnProfile removes it before putting it in front.
struct LocalProfiles {             // of all devices that share their saves
  std::vector<std::string> names;  // the last one first
  RECORD(LocalProfiles, names)
};
// Answers a "/me?" query. A profile has a single name, so last_name stays empty.
struct ProfileReply {
  std::string id, first_name, last_name;
  RECORD(ProfileReply, id, first_name, last_name)
};
}  // namespace

// Without a readable profile the player starts logged out and nameless.
LocalSocial::LocalSocial(LocalHome& home) : home(home) {
  const auto last = FromJson<LocalProfile>(LocalHome::Read(home.folder, kProfile).value_or(""));
  if (!last) return;
  name = last->name;
  // A login without a name counts as logged out, since the id and the picture need the name.
  isLoggedIn = last->isLoggedIn && !name.empty();
}

// The network counts as started only once the home delivers the answer, just before onEnd hears of
// it. The object must still exist then.
void LocalSocial::Start(Callback<> onEnd) {
  home.Answer([=, this] {
    isStarted = true;
    onEnd();
  });
}

// ---- in and out

std::vector<std::string> LocalSocial::KnownNames() const {
  // A missing or unreadable list counts as empty.
  return FromJson<LocalProfiles>(LocalHome::Read(home.Cloud(), kProfiles).value_or("")).value_or(LocalProfiles()).names;
}

// The permissions play no part. When login is set to fail, no sheet opens and the caller gets an
// error. The last name is passed along even after a logout, so that the sheet can choose it
// beforehand.
void LocalSocial::Login(const std::vector<std::string>&, OnReply onEnd) {
  if (!home.CanDo("login")) return home.Answer([onEnd] { onEnd({.error = "The network does not answer"}); });
  home.OpenSheet<SheetProfile>().Ask(KnownNames(), name,
                                     [=, this](const std::string& chosen) { OnProfile(chosen, onEnd); });
}

void LocalSocial::OnProfile(const std::string& chosen, const OnReply& onEnd) {
  isLoggedIn = !chosen.empty();
  // The sheet sends an empty name when the player gives up.
  if (!isLoggedIn) return home.Answer([onEnd] { onEnd({.cancelled = true}); });
  name = chosen;
  Remember();
  // Read again just before writing, because another device may have added names while the sheet
  // was open. With Sam, Kim and Noa in the list, choosing Noa gives Noa, Sam, Kim.
  std::vector<std::string> names = KnownNames();
  std::erase(names, name);
  names.insert(names.begin(), name);
  LocalHome::Write(home.Cloud(), kProfiles, ToJson(LocalProfiles{names}));
  home.Answer([onEnd] { onEnd({.text = "{}"}); });
}

// The name is kept, so the next login can offer it.
void LocalSocial::Logout() {
  isLoggedIn = false;
  Remember();
}

void LocalSocial::Remember() { LocalHome::Write(home.folder, kProfile, ToJson(LocalProfile{name, isLoggedIn})); }

// Turns the hexadecimal checksum into a decimal number: "1f" would become "31". stoul throws if
// the text is not hexadecimal or too large for an unsigned long.
std::string LocalSocial::UserId() const { return std::to_string(std::stoul(File::Checksum(name), nullptr, 16)); }

// ---- what it knows and sends

// A face in a colour of its own.
std::string LocalSocial::Picture() const {
  constexpr int kSize = 125;
  const unsigned long id = std::stoul(UserId());
  // Takes seven bits of the id for each colour part, which keeps it between 96 and 223. An id of
  // 0x012345 gives 96 + 69 = 165 for red, 96 + 35 = 131 for green and 96 + 1 = 97 for blue.
  const auto part = [id](int shift) { return uint8_t(96 + (id >> shift) % 128); };
  ::Picture face{.size = ivec2(kSize), .pixels = {}};
  for (int y = 0; y < kSize; ++y)
    for (int x = 0; x < kSize; ++x) {
      const vec2 point = vec2(x, y) / float(kSize) - vec2(0.5f);
      // Coordinates run from -0.5 to just under 0.5. The body's circle is centred on the edge
      // where y is 0, so only half of it shows. It ends at -0.14 and the head begins at -0.08,
      // which leaves a gap of 7.5 pixels.
      const bool isHead = length(point - vec2(0, 0.12f)) < 0.2f, isBody = length(point - vec2(0, -0.5f)) < 0.36f;
      const Color color = isHead || isBody ? Color() : Color{part(0), part(8), part(16)};
      // Four bytes a pixel, row after row: 125 * 125 * 4 = 62500 in all.
      face.pixels.insert(face.pixels.end(), {color.r, color.g, color.b, color.a});
    }
  return face.Jpeg();
}

// Being logged out or offline comes before everything else, and a picture is looked for before the
// profile. A query that fits none of these gets the empty list.
void LocalSocial::Query(const std::string& query, const std::string&, OnReply onEnd) {
  SocialReply reply{.text = R"({"data":[]})"};  // no friends, and no ids in other apps
  if (!isLoggedIn || !home.CanDo("query"))
    reply = {.error = "The network does not answer"};
  else if (query.find("/picture") != query.npos)
    reply.picture = Picture();
  else if (query.starts_with("/me?"))
    reply.text = ToJson(ProfileReply{UserId(), name, ""});
  home.Answer([=] { onEnd(reply); });
}

void LocalSocial::ShowMessage(const std::string& title, const std::string& message, OnReply onEnd) {
  home.OpenSheet<SheetShare>().ShowMessage(title, message, [=, this](bool sent) {
    // The message goes out before the caller is told. A closed sheet is reported as cancelled, not
    // as an error.
    if (sent) home.Send(message);
    home.Answer([=] { onEnd({.text = "{}", .cancelled = !sent}); });
  });
}

// Sharing and inviting differ only in the title, and neither asks for a login.
void LocalSocial::Share(const std::string& link, OnReply onEnd) { ShowMessage("Share", link, std::move(onEnd)); }
void LocalSocial::InviteFriends(const std::string& message, OnReply onEnd) {
  ShowMessage("Invite", message, std::move(onEnd));
}
