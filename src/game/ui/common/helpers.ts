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
/** How many floors of the guild's map belong together. */
const FLOOR_GROUP = 4;
/** The privilege of the growth VIP that gives more places for heroes. */
const MORE_HERO_PLACES = 501;
const SERVER_ERROR = 500002060;

/** How many pieces of equipment the bag holds, with the places that the player has bought. */
export function GetEquipBagMaxNum(): number {
  const { BAG_EQUIP_DEF_NUM: usual, BAG_EQUIP_ADD_NUM: more, BAG_EQUIP_MAX_NUM: most } = ZX_GLOBAL;
  return Math.min(most, usual + more * ZXComAttrMgr.Ins.Query(Attr.equipBagExpansions, 0));
}

/** How many heroes the player may have by his purchases and his VIP level. Callers also keep to `ZX_GLOBAL.BAG_HERO_MAX_NUM`. */
export function GetCurCardMaxNum(): number {
  const { BAG_HERO_DEF_NUM: usual, BAG_HERO_ADD_NUM: more } = ZX_GLOBAL;
  return usual + more * ZXComAttrMgr.Ins.Query(Attr.heroBagExpansions, 0) + s_vip2.Ins.QueryGrowthVipVal(MORE_HERO_PLACES);
}

/** How many more pieces of equipment fit into the bag. Below 0 if the server has put in more than fits. */
export function GetEquipBagFreeNum(): number {
  const stored = ZXComAttrMgr.Ins.GetIInfoList(
    ({ Owner, TypeID }) => !Owner && s_item_type.Ins.Query(TypeID)?.sk_package_type === EQUIPMENT,
  );
  return GetEquipBagMaxNum() - stored.length;
}

/** Whether the item unlocks a skin of a hero. */
export function IsSkinActive(itemType: number): boolean {
  return !!s_card_skin.Ins.Query(itemType);
}

/** Floors of the guild's map come in groups. Returns the first floor of this floor's group, or of the group that lies `groups` further. */
export function GetGuildMapFloor(floor: number, groups = 0): number {
  return floor - (floor % FLOOR_GROUP) + FLOOR_GROUP * groups;
}

/** Whether `interval` milliseconds have passed since the last tap on a control. The caller keeps the time of that tap. */
export function CheckClickDT(control: unknown, interval: number, lastTime = 0): boolean {
  return !control || !interval || !lastTime || GetTime() - lastTime >= interval;
}

/** The colours behind a name on paper: the paper's own, and that of a name frame. */
const [PAPER, RIBBON] = [0xf6e7c8, 0x4a2a80];

/** Shows a player's name frame. For a name on paper, pass its label too: its letters become light when a frame lies behind them. */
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

/** Tells the player why the server has refused something. */
export function ShowMoudelError(code: number): void {
  errorTip_strFormat(SERVER_ERROR, ErrorCode2Str(code));
}
