/*
 * Finds the pairs of bodies that touch without comparing each with all others. Step places the
 * bodies in rows, sorts them, collects partings and then meetings as news, and only then calls the
 * hooks. Both bodies of a pair keep each other in `touched`, which is how the next step knows what
 * is new.
 */
#include "engine/Contacts.h"

#include <algorithm>
#include <cmath>

#include "engine/Body.h"
#include "engine/SceneObject.h"

void Contacts::Add(Body& body) { bodies.push_back(&body); }

void Contacts::Remove(Body& body) {
  std::erase(bodies, &body);
  for (Body* other : body.touched) std::erase(other->touched, &body);
  body.touched.clear();
  // Entries are emptied, not erased, because a hook can remove a body while Step still counts
  // through the news.
  for (auto& entry : news)
    if (entry.one == &body || entry.other == &body) entry = {};
}

bool Contacts::StandsBefore(const Body* a, const Body* b) {
  return std::pair(a->row, a->at.x) < std::pair(b->row, b->at.x);
}

void Contacts::Step() {
  widest = 0;
  for (Body* body : bodies) widest = std::max(widest, body->radius);
  for (Body* body : bodies) {
    const vec3 place = body->place->WorldPosition();
    body->at = {place.x, place.z};
    // Rows are two of the widest radii deep, so touching bodies lie in the same row or in
    // neighbouring ones. With a widest radius of 0.5, z 2.3 falls into row 2.
    body->row = int(std::floor(place.z / (2 * widest)));
  }
  std::ranges::sort(bodies, StandsBefore);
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

void Contacts::FindParted() {
  for (Body* body : bodies)
    std::erase_if(body->touched, [&](Body* other) {
      if (body->Touches(*other)) return false;
      // Each side drops the other in its own turn, but only the one with the lower id reports it,
      // so a parting is told once.
      if (body->object->id < other->object->id) news.push_back({body, other, false});
      return true;
    });
}

void Contacts::FindMet() {
  auto next = bodies.begin();  // the first in the row behind who is not too far to the left
  for (auto left = bodies.begin(); left != bodies.end(); ++left) {
    Body& body = **left;
    const float near = body.radius + widest;
    LookFrom(body, left + 1, body.row, near);
    // Whoever is skipped here is out of reach for the later bodies of this row too, since they
    // stand further right. So `next` never has to go back.
    const auto isTooFar = [&](Body* other) {
      return other->row <= body.row || (other->row == body.row + 1 && other->at.x < body.at.x - 2 * widest);
    };
    while (next != bodies.end() && isTooFar(*next)) ++next;
    LookFrom(body, next, body.row + 1, near);
  }
}

void Contacts::LookFrom(Body& body, std::vector<Body*>::iterator other, int row, float near) {
  for (; other != bodies.end() && (*other)->row == row && (*other)->at.x - body.at.x < near; ++other) {
    Body& its = **other;
    // A pair that is already in `touched` gives no news, so a lasting contact is told only when it
    // begins.
    if (!body.Touches(its) || std::ranges::find(body.touched, &its) != body.touched.end()) continue;
    body.touched.push_back(&its);
    its.touched.push_back(&body);
    news.push_back({&body, &its, true});
  }
}
