import { errorTip_strGet } from '#core/base/tips';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Guide2Manager } from '#game/guide/Guide2Manager';
import type { CardInfo } from '#game/model/CardInfo';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { MAIN_CARD_POS_INDEX, ZxCardMgr } from '#game/model/ZxCardMgr';
import { Attr } from '#wire/Attr';

/** Players have ids from here on. Lower ids belong to robots and to senders that are no players. */
export const USER_ID_FIRST = 1_000_000;
const MAY_NOT_TALK = 20010462;
const PLACES = [1, 2, 3, 4, 5, 6, 7, 8, 9];

/** Nothing reads these two pauses. `LineSender` keeps the real one, `SEND_TIME_INTERVAL` of `s_config`. */
export const Worid_Barrage1_CdTime = 10;
export const Guild_CdTime = 5;

/** A player, not a robot. */
export function IsUserID(id: number): boolean {
  return id >= USER_ID_FIRST;
}

export function IsMe(idUser: number): boolean {
  return idUser === ZXComAttrMgr.Ins.Query(Attr.roleId, 0);
}

/** The hero who leads the formation. */
export function GetMainCard(): CardInfo | undefined {
  return ZxCardMgr.Ins.GetCInfo_FPos(MAIN_CARD_POS_INDEX);
}

/** The hero in whose shape the player is shown: his leader, or the next one while the leader's place is empty. */
export const heroOnShow = (): CardInfo | undefined =>
  GetMainCard() ?? PLACES.map((place) => ZxCardMgr.Ins.GetCInfo_FPos(place)).find(Boolean);

export function GetMainCardQua(): number {
  return ZX_GLOBAL.GetCardQua(GetMainCard()?.u32Star ?? 0);
}

export function GetLeaderQua(): number {
  return GetMainCardQua();
}

export function HasInGuide(): boolean {
  return Guide2Manager.Ins.IsGuide;
}

/** Whether the player may write something that others can read. If not, he is told so. */
export function CheckDistalk(): boolean {
  const maySpeak = ZXPlayerMgr.Ins.GetUserTipOff()?.CanSpeak ?? true;
  if (!maySpeak) errorTip_strGet(MAY_NOT_TALK);
  return maySpeak;
}
