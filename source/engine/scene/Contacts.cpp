/*
 * Finds bodies that begin or cease to touch by sorting them into rows, so that each is compared
 * only with near ones. Step takes all positions, sorts, gathers partings and meetings as news, and
 * calls the hooks last, when the lists of touching bodies are settled.
 */
#include "engine/scene/Contacts.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/scene/Body.h"
#include "engine/scene/SceneObject.h"

void Contacts::Add(Body& body) {
  // NaN equals nothing, so the next Step takes the body as moved and looks for its neighbours.
  body.at = vec2(std::numeric_limits<float>::quiet_NaN());  // wherever it stands is new
  spots.push_back({.body = &body});
}

void Contacts::Remove(Body& body) {
  std::erase_if(spots, [&](auto& spot) { return spot.body == &body; });
  for (Body* other : body.touched) std::erase(other->touched, &body);
  body.touched.clear();
  // A hook may remove a body while Step still walks through the news: entries are blanked, not
  // erased, so that its index stays right.
  for (auto& entry : news)
    if (entry.one == &body || entry.other == &body) entry = {};
}

void Contacts::Step() {
  widest = 0;
  for (auto& spot : spots) widest = std::max(widest, spot.body->radius);
  for (auto& spot : spots) {
    const vec3 place = spot.body->place->WorldPosition();
    const vec2 at(place.x, place.z);
    spot.body->hasMoved = spot.body->at != at;
    spot.body->at = at;
    // With a widest radius of 0.6 rows are 1.2 deep: z 2.5 falls in row 2, and whatever touches it
    // in rows 1 to 3.
    spot.row = int(std::floor(at.y / (2 * widest)));
    spot.x = at.x;
  }
  std::sort(spots.begin(), spots.end());
  news.clear();
  FindParted();
  FindMet();

  const auto tell = [](Body* body, Object& other, bool met) {
    auto& components = body->object->Components();
    for (size_t i = 0; i < components.size(); ++i)
      if (met)
        components[i]->OnContactBegin(other);
      else
        components[i]->OnContactEnd(other);
  };
  for (size_t i = 0; i < news.size(); ++i) {
    if (news[i].one) tell(news[i].one, *news[i].other->object, news[i].met);
    if (news[i].one) tell(news[i].other, *news[i].one->object, news[i].met);  // unless the first hook hid one of them
  }
}

// Between two that stand still nothing changes.
void Contacts::FindParted() {
  for (auto& [row, x, body] : spots) {
    if (!body->hasMoved) continue;
    std::erase_if(body->touched, [&, body = body](Body* other) {
      if (body->Touches(*other)) return false;
      // Both sides lose the pair at once, so it makes news only once even if both have moved.
      std::erase(other->touched, body);
      news.push_back({body, other, false});
      return true;
    });
  }
}

void Contacts::FindMet() {
  for (auto& [row, x, body] : spots) {
    if (!body->hasMoved) continue;
    // The other's radius is not known yet, so the widest one bounds the search.
    const float near = body->radius + widest;
    for (int beside = row - 1; beside <= row + 1; ++beside) {
      auto other = std::lower_bound(spots.begin(), spots.end(), Spot{beside, x - near});
      for (; other != spots.end() && other->row == beside && other->x < x + near; ++other) Meet(*body, *other->body);
    }
  }
}

void Contacts::Meet(Body& body, Body& other) {
  if (&body == &other || !body.Touches(other)) return;
  // When both have moved, the pair is found from either side.
  if (std::ranges::find(body.touched, &other) != body.touched.end()) return;
  body.touched.push_back(&other);
  other.touched.push_back(&body);
  news.push_back({&body, &other, true});
}
