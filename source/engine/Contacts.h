#pragma once
#include <vector>

class Body;

// Knows which bodies touch, seen from above, and tells both sides once a frame.
class Contacts {
public:
  void Add(Body& body);
  void Remove(Body& body);
  void Step();

private:
  void FindParted();
  void FindMet();

  std::vector<Body*> bodies;  // from left to right
  struct News {
    Body *one, *other;  // none when one has left meanwhile
    bool met;
  };
  std::vector<News> news;
};
