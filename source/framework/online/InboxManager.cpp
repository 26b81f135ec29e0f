/*
 * Applies the player's actions to the local messages at once and notes each as pending, saved to
 * disk, until the service confirms it. A sync sends what is pending and, when that succeeds,
 * replaces the local messages with the service's. Failed calls change nothing in the pending list,
 * so the next sync repeats them. Init must run first, because it replaces that list with the saved
 * one.
 */
#include "framework/online/InboxManager.h"

#include <algorithm>

#include "framework/boot/KVX.h"
#include "framework/copy/CopyManager.h"
#include "framework/online/OnlineManager.h"
#include "framework/save/SaveDataManager.h"

static constexpr char kPendingInboxKey[] = "PendingInboxKey";

// Claim takes the default branch and is 0. The answers carry the same numbers, and Confirm
// compares them.
int InboxManager::GetActionAsInt(PendingInboxAction action) {
  switch (action) {
    case PendingInboxAction::Delete:
      return 1;
    case PendingInboxAction::Read:
      return 2;
    case PendingInboxAction::Check:
      return 3;
    default:
      return 0;
  }
}

void InboxManager::Init() {
  pendingInbox = KVX.Save->GetData<PendingInboxWrapper>(kPendingInboxKey).value_or(PendingInboxWrapper());
}

void InboxManager::SavePending() const { KVX.Save->SetData(kPendingInboxKey, pendingInbox); }

// The pointer goes into the vector, so it is valid only until messages are deleted or fetched
// again.
InboxItem* InboxManager::GetInboxItem(int id) {
  const auto found = std::ranges::find(inboxItems, id, &InboxItem::info_id);
  return found == inboxItems.end() ? nullptr : &*found;
}

// ---- what the player does

void InboxManager::AddPendingAction(int id, PendingInboxAction action, Batch& batch) {
  batch.ids.push_back(id);
  batch.actions.push_back(GetActionAsInt(action));
  pendingInbox.items.push_back({id, action});
  // Saved before anything is sent, so the action survives if the game ends before the answer
  // comes.
  SavePending();
}

void InboxManager::Tell(int id, PendingInboxAction action) {
  Batch one;
  AddPendingAction(id, action, one);
  KVX.Online->ServerUpdateInbox(id, GetActionAsInt(action), {this, &InboxManager::OnUpdateInboxFinished});
}

void InboxManager::Tell(const Batch& batch) {
  if (!batch.ids.empty())
    KVX.Online->ServerUpdateMultiInbox(batch.ids, batch.actions, {this, &InboxManager::OnUpdateMultiInboxFinished});
}

// An unknown id gives an empty gift and tells the service nothing, whereas Delete, Read and Check
// report their id in either case.
InboxGift InboxManager::Claim(int id) {
  InboxGift claimed;
  InboxItem* item = GetInboxItem(id);
  if (!item) return claimed;
  item->is_claimed = true;
  claimed.AddGiftFrom(item->gift);
  Tell(id, PendingInboxAction::Claim);
  return claimed;
}

InboxGift InboxManager::ClaimAll() {
  InboxGift claimed;
  Batch batch;
  for (InboxItem& item : inboxItems) {
    if (!item.gift.hasGift) continue;
    item.is_claimed = true;
    claimed.AddGiftFrom(item.gift);
    AddPendingAction(item.info_id, PendingInboxAction::Claim, batch);
  }
  Tell(batch);
  return claimed;
}

void InboxManager::Delete(int id) {
  // The pointer's distance from the start gives the index: the third message is at begin() + 2.
  if (const InboxItem* item = GetInboxItem(id)) inboxItems.erase(inboxItems.begin() + (item - inboxItems.data()));
  Tell(id, PendingInboxAction::Delete);
}

void InboxManager::DeleteAll() {
  Batch batch;
  for (const InboxItem& item : inboxItems) AddPendingAction(item.info_id, PendingInboxAction::Delete, batch);
  Tell(batch);
  // Cleared last, since the loop above still needs the ids.
  inboxItems.clear();
}

void InboxManager::Read(int id) {
  if (InboxItem* item = GetInboxItem(id)) item->is_read = true;
  Tell(id, PendingInboxAction::Read);
}

void InboxManager::ReadAll() {
  Batch batch;
  for (InboxItem& item : inboxItems) {
    item.is_read = true;
    AddPendingAction(item.info_id, PendingInboxAction::Read, batch);
  }
  Tell(batch);
}

void InboxManager::Check(int id) {
  if (InboxItem* item = GetInboxItem(id)) item->is_checked = true;
  Tell(id, PendingInboxAction::Check);
}

// ---- what the service says

void InboxManager::SyncInbox() {
  // One sync at a time. The flag falls when sending the pending actions fails or when the fetch is
  // answered, well or badly.
  if (processing) return;
  processing = true;
  // Pending actions go first: the fetched list replaces the local one and would otherwise show
  // messages as they were before them.
  if (pendingInbox.items.empty()) return FetchInbox();
  Batch batch;
  for (auto& [id, action] : pendingInbox.items) {
    batch.ids.push_back(id);
    batch.actions.push_back(GetActionAsInt(action));
  }
  KVX.Online->ServerUpdateMultiInbox(batch.ids, batch.actions, {this, &InboxManager::OnSyncFinished});
}

// After a failure nothing is fetched, so the local list keeps the player's changes.
void InboxManager::OnSyncFinished(bool success, const std::vector<int>& ids, const std::vector<int>& actions) {
  OnUpdateMultiInboxFinished(success, ids, actions);
  if (success)
    FetchInbox();
  else
    processing = false;
}

void InboxManager::FetchInbox() {
  constexpr int kLimit = 100;
  KVX.Online->ServerGetInbox(kLimit, KVX.Copy->GetCurrentLanguageString(), {this, &InboxManager::OnInboxItemRetrieved});
}

void InboxManager::OnInboxItemRetrieved(bool success, const std::vector<InboxItem>& items) {
  processing = false;
  if (!success) return;
  inboxItems = items;
  // The gift is not among the recorded fields, so it has to be built again from the reward texts
  // after each fetch.
  for (InboxItem& item : inboxItems)
    for (const std::string* reward : {&item.reward_1, &item.reward_2, &item.reward_3}) item.ParseGift(*reward);
}

// Removes one matching entry at most. If message 7 was read twice, two entries wait, and one
// confirmation leaves the other.
void InboxManager::Confirm(int id, int action) {
  const auto done = std::ranges::find_if(pendingInbox.items, [&](const PendingInbox& pending) {
    return pending.id == id && GetActionAsInt(pending.action) == action;
  });
  if (done != pendingInbox.items.end()) pendingInbox.items.erase(done);
}

void InboxManager::OnUpdateInboxFinished(bool success, int id, int action) {
  if (!success) return;
  Confirm(id, action);
  SavePending();
}

void InboxManager::OnUpdateMultiInboxFinished(bool success, const std::vector<int>& ids,
                                              const std::vector<int>& actions) {
  if (!success) return;
  // With three ids but two actions, only the first two pairs are confirmed.
  for (size_t i = 0; i < std::min(ids.size(), actions.size()); ++i) Confirm(ids[i], actions[i]);
  SavePending();
}
