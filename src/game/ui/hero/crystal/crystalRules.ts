import { s_card } from '#game/data/tables/s_card';
import { s_crystal_lev } from '#game/data/tables/s_crystal_lev';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { CardInfo } from '#game/model/CardInfo';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { passesCampFilter } from '../common/CampBar';
import { ZxCrystalSlotMgr } from './ZxCrystalSlotMgr';

/** The camps of the buttons; light and dark share one. */
export const CRYSTAL_CAMPS = [0, 1, 2, 3, 4, 7, 8];
/** The order of camps among heroes of the same star. Camps that are not listed come first. */
const CAMP_ORDER = [7, 5, 6, 1, 2, 3, 4];

const outsideSlots = (): CardInfo[] =>
  [...ZxCardMgr.Ins.GetCInfoAll().values()].filter(({ idCard }) => !ZxCrystalSlotMgr.Ins.IsIntSlot(idCard));

/** The ids of the guardians, whose levels set that of the crystal, the weakest last. Missing ones are zeros in front. */
export function findGuardians(): number[] {
  const { CRYSTAL_GUARDIAN_NUM: places } = ZX_GLOBAL;
  const ids = outsideSlots()
    .filter(({ u8Lev }) => u8Lev >= ZxCrystalSlotMgr.Ins.CrystalLev)
    .sort((a, b) => b.u8Lev - a.u8Lev || b.u32Star - a.u32Star || b.nBattlePower - a.nBattlePower)
    .slice(0, places)
    .map(({ idCard }) => idCard);
  return [...new Array<number>(places - ids.length).fill(0), ...ids];
}

/** The heroes that can be put into a slot, under a camp filter. */
export function slotCandidates(guardians: readonly number[], filter: number): CardInfo[] {
  const sortOf = ({ idCardType }: CardInfo) => s_card.Ins.Query(idCardType)?.sk_sort ?? 0;
  const byCamp = (a: CardInfo, b: CardInfo) => CAMP_ORDER.indexOf(a.camp) - CAMP_ORDER.indexOf(b.camp);
  return outsideSlots()
    .filter((card) => !guardians.includes(card.idCard) && s_card.Ins.Query(card.idCardType) && passesCampFilter(filter, card.camp))
    .sort((a, b) => (filter && byCamp(a, b)) || b.u32Star - a.u32Star || byCamp(a, b) || sortOf(b) - sortOf(a) || b.u8Lev - a.u8Lev);
}

/** The highest level that the crystal can reach with the stars of the heroes in its slots. */
export function reachableLevel(): number {
  const { MaxData, MinLev } = s_crystal_lev.Ins;
  let allowed = MinLev;
  for (const [star, byCount] of Object.entries(MaxData))
    for (const [count, level] of Object.entries(byCount)) {
      if (ZxCrystalSlotMgr.Ins.GetPrayerByStar(Number(star)) < Number(count)) return allowed + 1;
      allowed = Math.max(allowed, level);
    }
  return allowed + 1;
}
