import { strGet } from '#core/base/strings';
import type { Ui } from '#core/ui/parts';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { SetNameFrame } from '#game/ui/common/helpers';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { describe, type RedPackageInfo } from './RedPackageInfo';

const BEST_WISHES = 22000315;

export const senderParts = { player_head: Component, namecard: Image, Name: Label, desc: Label };

/** Shows the player who has caused the envelope, and the reason for it. A tap on his head shows his details. */
export function showSender(ui: Ui<typeof senderParts>, envelope: RedPackageInfo): void {
  const { idUser, lookface, lev, sVipLev, lookFaceFrame } = envelope;
  const face = tmpHeadParam.get().SetPlayerID(idUser).SetCardType(lookface);
  head.SetHead(ui.player_head, face.SetLev(lev).SetSvip(sVipLev).SetDecorate(lookFaceFrame));
  SetNameFrame(ui.namecard, envelope.nNameFrame);
  SetUserNameWithGrowthVip(ui.Name, envelope.username, envelope.growthVip);
  ui.desc.text = describe(envelope) || strGet(BEST_WISHES);
}
