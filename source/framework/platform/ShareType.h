/*
 * Names the ways to share that NativeWrapper hands to the phone.
 */
#pragma once

enum class ShareType { Instagram, Facebook, Twitter, Mail, Whatsapp, Message, LinkOnly };
