#pragma once
#include "framework/online/InboxItem.h"

// What the player has done with a message and the service has not confirmed yet.
enum class PendingInboxAction { Delete, Claim, Read, Check };

struct PendingInbox {
  int id = 0;
  PendingInboxAction action = PendingInboxAction::Delete;

  RECORD(PendingInbox, id, action)
};

struct PendingInboxWrapper {
  std::vector<PendingInbox> items;

  RECORD(PendingInboxWrapper, items)
};

// The player's messages from the online service. What is done with them is told to the service until it has confirmed
// it, over any number of runs of the game.
class InboxManager {
public:
  void Init();
  void SyncInbox();  // tells what is pending, then fetches the messages

  // The gifts are for the caller to pay.
  InboxGift Claim(int id);
  InboxGift ClaimAll();
  void Delete(int id);
  void DeleteAll();
  void Read(int id);
  void ReadAll();
  void Check(int id);

  InboxItem* GetInboxItem(int id);
  static int GetActionAsInt(PendingInboxAction action);  // as the service counts them

  std::vector<InboxItem> inboxItems;

private:
  struct Batch {
    std::vector<int> ids, actions;
  };
  void AddPendingAction(int id, PendingInboxAction action, Batch& batch);
  void Tell(int id, PendingInboxAction action);  // at once
  void Tell(const Batch& batch);
  void Confirm(int id, int action);
  void SavePending() const;

  void FetchInbox();
  void OnSyncFinished(bool success, const std::vector<int>& ids, const std::vector<int>& actions);
  void OnInboxItemRetrieved(bool success, const std::vector<InboxItem>& items);
  void OnUpdateInboxFinished(bool success, int id, int action);
  void OnUpdateMultiInboxFinished(bool success, const std::vector<int>& ids, const std::vector<int>& actions);

  bool processing = false;
  PendingInboxWrapper pendingInbox;
};
