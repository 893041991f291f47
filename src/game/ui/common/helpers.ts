import { errorTip_str, errorTip_strFormat } from '#core/base/tips';
import { s_card_skin } from '#game/data/tables/s_card_skin';
import { s_decorate } from '#game/data/tables/s_decorate';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { ErrorCode2Str } from '#game/data/text/ErrorCode2Str';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { TextRun } from '#platform/text/TextRun';
import { GetTime } from '#platform/time/clock';
import type { Image } from '#platform/ui/Image';
import type { Label } from '#platform/ui/Label';
import { Attr } from '#wire/Attr';

/** The page of the bag that equipment lies on. */
const EQUIPMENT = 3;
/** Floors of a guild map that belong together. */
const FLOOR_GROUP = 4;
/** A privilege of the growth VIP. */
const HERO_PLACES = 501;
const SERVER_ERROR = 500002060;

/** Places for equipment: the player can buy more. */
export function GetEquipBagMaxNum(): number {
  const { BAG_EQUIP_DEF_NUM: usual, BAG_EQUIP_ADD_NUM: more, BAG_EQUIP_MAX_NUM: most } = ZX_GLOBAL;
  return Math.min(most, usual + more * ZXComAttrMgr.Ins.Query(Attr.equipBagExpansions, 0));
}

/** Places for heroes that the player has by now. `ZX_GLOBAL.BAG_HERO_MAX_NUM` limits them too. */
export function GetCurCardMaxNum(): number {
  const { BAG_HERO_DEF_NUM: usual, BAG_HERO_ADD_NUM: more } = ZX_GLOBAL;
  return usual + more * ZXComAttrMgr.Ins.Query(Attr.heroBagExpansions, 0) + s_vip2.Ins.QueryGrowthVipVal(HERO_PLACES);
}

/** Less than none when the server has put in more than fits. */
export function GetEquipBagFreeNum(): number {
  const stored = ZXComAttrMgr.Ins.GetIInfoList(
    ({ Owner, TypeID }) => !Owner && s_item_type.Ins.Query(TypeID)?.sk_package_type === EQUIPMENT,
  );
  return GetEquipBagMaxNum() - stored.length;
}

/** Whether the item wakes a skin of a hero. */
export function IsSkinActive(itemType: number): boolean {
  return !!s_card_skin.Ins.Query(itemType);
}

/** The first floor of the group that a floor of the guild's map is in, or of one so many groups further. */
export function GetGuildMapFloor(floor: number, groups = 0): number {
  return floor - (floor % FLOOR_GROUP) + FLOOR_GROUP * groups;
}

/** Whether a control may be tapped again; its user remembers when it was. */
export function CheckClickDT(control: unknown, interval: number, lastTime = 0): boolean {
  return !control || !interval || !lastTime || GetTime() - lastTime >= interval;
}

/** What lies behind a name on paper: the paper, or a ribbon of a strong colour. */
const [PAPER, RIBBON] = [0xf6e7c8, 0x4a2a80];

/** Give the name's label if it stands on paper: on a ribbon it is written in light letters. */
export function SetNameFrame(image: Image, decoration: number, nameOnPaper?: Label): void {
  image.source = s_decorate.Ins.Query(decoration)?.sk_decorate_img;
  if (nameOnPaper) nameOnPaper.groundColor = image.source ? RIBBON : PAPER;
}

export function SetChatBubble(image: Image, decoration: number): void {
  image.source = s_decorate.Ins.Query(decoration)?.sk_decorate_img ?? 'chatbg_0_png';
}

export function errorTip_strHtmlFormat(runs: readonly TextRun[]): void {
  errorTip_str(runs.map(({ text }) => text).join(''));
}

/** Why the server has refused something. */
export function ShowMoudelError(code: number): void {
  errorTip_strFormat(SERVER_ERROR, ErrorCode2Str(code));
}
