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
  void Meet(Body& body, Body& other);

  struct Spot {
    int row = 0;
    float x = 0;
    Body* body = nullptr;
    bool operator<(const Spot& other) const { return row != other.row ? row < other.row : x < other.x; }
  };
  std::vector<Spot> spots;  // by rows as deep as two can touch, from left to right in each
  float widest = 0;         // radius
  struct News {
    Body *one, *other;  // none when one has left meanwhile
    bool met;
  };
  std::vector<News> news;
};
