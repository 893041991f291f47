import type { GodKingCamps } from '#game/data/bases/GodKingCamps';
import { s_card } from '#game/data/tables/s_card';
import { s_godking, type s_godking_item } from '#game/data/tables/s_godking';
import { s_godking_compose } from '#game/data/tables/s_godking_compose';
import { s_godking_compose2 } from '#game/data/tables/s_godking_compose2';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { s_void_godking_compose } from '#game/data/tables/s_void_godking_compose';
import type { CardInfo } from '#game/model/CardInfo';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';

export const GODKING_MATERIAL_STAR = 13;
export const GODKING_MATERIAL_NUM = 2;
/** The item whose icon stands in an empty slot. */
export const GODKING_EMPTY_ITEM = Item.hurHero;

/** The tabs of the temple are the types of `s_godking`. Only on this one may the two heroes be of different camps. */
export const MIXED_TAB = 1;
const SECOND_TAB = 2;

export function composeRowOf(tab: number, camp: number, otherCamp: number): GodKingCamps | undefined {
  if (tab === MIXED_TAB) return s_godking_compose.Ins.Query(camp, otherCamp);
  return (tab === SECOND_TAB ? s_godking_compose2 : s_void_godking_compose).Ins.Query(camp);
}

/** The card types of a tab's god kings who come from a camp, the unlocked ones first. */
export function godKingsOf(tab: number, camp: number): number[] {
  const comesFromCamp = ({ sk_id }: s_godking_item) => {
    const card = s_card.Ins.Query(sk_id);
    return card?.IsGodKing && card.sk_sub_camp === camp;
  };
  return Object.values(s_godking.Ins.QueryType(tab) ?? {})
    .filter(comesFromCamp)
    .sort((a, b) => Number(b.GetOpenState()) - Number(a.GetOpenState()) || a.sk_id - b.sk_id)
    .map(({ sk_id }) => sk_id);
}

/** Whether he stands in the main formation or in the defence. */
export const fightsForPlayer = ({ idCard }: CardInfo): boolean =>
  [FormType.main, FormType.defence].some((form) => ZxFormMgr.Ins.CheckInForm(idCard, form));

/** A map of a tower as the number of its floor; 0 below the first. `ofTower` is any map of that tower. */
export const floorNumber = (map: number, ofTower = map): number => s_sgmap.Ins.numberOf(map, s_sgmap.MapID2MapType(ofTower));
