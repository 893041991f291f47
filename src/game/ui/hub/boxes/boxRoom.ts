import { IsBoxCard, IsBoxEquip, IsBoxWickedEquip, IsOfflineBox } from '#game/data/itemKinds';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { WickedEquipMgr } from '#game/ui/rune/wicked/WickedEquipMgr';
import { GetCurCardMaxNum, GetEquipBagFreeNum } from '../../common/helpers';

/** Free places for heroes. Negative if the server has added more heroes than fit. */
export const heroPlaces = (): number => Math.min(ZX_GLOBAL.BAG_HERO_MAX_NUM, GetCurCardMaxNum()) - ZxCardMgr.Ins.AllCardNum;

/** Free places for what comes out of a box. */
export function GetLeftNum(box: number): number {
  if (IsBoxCard(box)) return heroPlaces();
  if (IsBoxEquip(box) || IsOfflineBox(box)) return GetEquipBagFreeNum();
  return IsBoxWickedEquip(box) ? WickedEquipMgr.Ins.GetBagFreeNum() : Number.POSITIVE_INFINITY;
}

/** Nobody knows how much equipment an offline box contains, so one free place is enough. */
export const fits = (box: number, count: number, room: number): boolean => (IsOfflineBox(box) ? room > 0 : count <= room);
