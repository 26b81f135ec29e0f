#pragma once

// Where the cloud keeps a copy of the save: with the account of the social network, or with that of the phone.
enum class CloudSaveDataSource { FB, GooglePlay };
