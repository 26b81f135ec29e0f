/*
 * Compares callbacks by object, operation and bound value, and changes a list of callbacks while
 * it is running.
 */
#include "engine/base/Callback.h"

#include <gtest/gtest.h>

namespace {
struct Wallet {
  virtual ~Wallet() = default;
  void Show(int money) { shown.push_back(money); }
  void ShowAt(int place, int money) { shown.push_back(place * 100 + money); }
  std::vector<int> shown;
};
struct Purse : Wallet {};
}  // namespace

TEST(Callback, IsEqualWhenItNamesTheSameOperationOnTheSameObject) {
  Purse purse;
  Wallet other, *base = &purse;
  using Call = Callback<int>;
  // Both name Wallet's operation on one object, though one pointer is of the derived class.
  EXPECT_EQ(Call(&purse, &Purse::Show), Call(base, &Wallet::Show));
  EXPECT_NE(Call(&purse, &Wallet::Show), Call(&other, &Wallet::Show));
  EXPECT_EQ(Call(base, &Wallet::ShowAt, 2), Call(base, &Wallet::ShowAt, 2));
  EXPECT_NE(Call(base, &Wallet::ShowAt, 2), Call(base, &Wallet::ShowAt, 3));
  Call closure = [](int) {}, copy = closure;
  EXPECT_EQ(closure, copy);
  // Two closures written alike are still different; only a copy is equal.
  EXPECT_NE(closure, Call([](int) {}));
  Call()(1);  // empty: nothing happens
}

TEST(Callbacks, SurviveChangesWhileTheyRun) {
  Callbacks<int> list;
  Wallet first, last, late;
  list.Add({&first, &Wallet::Show});
  list.Add([&](int) {
    list.Remove({&last, &Wallet::Show});
    list.Add({&late, &Wallet::Show});
  });
  list.Add({&last, &Wallet::Show});
  // Last is removed before its turn and hears nothing, late has to wait for the next run.
  list(1);
  EXPECT_EQ(first.shown.size(), 1u);
  EXPECT_TRUE(last.shown.empty());
  EXPECT_TRUE(late.shown.empty());
  list(2);
  EXPECT_EQ(late.shown, std::vector<int>{2});
}
