import type { BtlExtInfo } from '#game/battle/report/sides';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { Component } from '#platform/ui/Component';
import type { Label } from '#platform/ui/Label';
import { Attr } from '#wire/Attr';
import { type HeadParam, tmpHeadParam } from '../common/HeadParam';
import { head } from '../common/head';
import { MainCommon } from '../common/MainCommon';

/** The controls that show somebody who has fought. */
export interface Portrait {
  readonly head: Component;
  readonly name: Label;
}

interface Player {
  readonly name: string;
  readonly growthVip: number;
  readonly lookface: number;
  readonly lev: number;
  readonly vip: number;
  readonly nHeadFrame: number;
}

export function showPerson(portrait: Portrait, face: HeadParam, name: string, growthVip = 0): void {
  portrait.head.visible = true;
  head.SetHead(portrait.head, face.SetTip(false));
  MainCommon.SetUserNameWithGrowthVip(portrait.name, name, growthVip);
}

export function showMe(portrait: Portrait): void {
  const attributes = ZXComAttrMgr.Ins;
  portrait.head.visible = true;
  head.SetMyHead(portrait.head);
  MainCommon.SetUserNameWithGrowthVip(portrait.name, attributes.Query(Attr.roleName, ''), attributes.Query(Attr.growthVipLevel, 0));
}

export function showPlayer(portrait: Portrait, player: Player | undefined): void {
  if (!player) {
    showNobody(portrait);
    return;
  }
  const { name, growthVip, lookface, lev, vip, nHeadFrame } = player;
  showPerson(portrait, tmpHeadParam.get().SetCardType(lookface).SetLev(lev).SetSvip(vip).SetDecorate(nHeadFrame), name, growthVip);
}

/** Shows a side of a battle as its report names it. */
export function showFighter(portrait: Portrait, fighter: BtlExtInfo | undefined): void {
  if (!fighter) {
    showNobody(portrait);
    return;
  }
  const { strName, growthVip, lookFace, vip, nLookFaceFrame } = fighter;
  showPerson(portrait, tmpHeadParam.get().SetCardType(lookFace).SetSvip(vip).SetDecorate(nLookFaceFrame), strName, growthVip);
}

/** Empties the portrait, so that an unknown fighter does not wear the face of the last one. */
export function showNobody(portrait: Portrait): void {
  portrait.head.visible = false;
  portrait.name.text = '';
}
