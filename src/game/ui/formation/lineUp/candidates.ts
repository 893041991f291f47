/** Which heroes and eudemons are offered for a formation, and in which order. */
import { s_card } from '#game/data/tables/s_card';
import { s_eudemon } from '#game/data/tables/s_eudemon';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { type CardSource, cardSourceOf, type FormCard } from './modes';

export const ALL_CAMPS = 0;
export const ALL_TYPES = 0;

/** Whether the hero is alive and not used elsewhere on the map. */
export function isFit(source: CardSource, idCard: number): boolean {
  const health = source.health(idCard);
  return !!health && health.hp > 0 && !health.isPosted;
}

/** The heroes of a formation kind that pass a camp limit: by star, then by power, then by camp, the highest first. */
export function cardCandidates(form: number, campLimit?: readonly number[]): FormCard[] {
  const source = cardSourceOf(form);
  const cards: readonly FormCard[] = source?.cards() ?? [...ZxCardMgr.Ins.GetCInfoAll().values()];
  const sortLast = (card: FormCard) => Number(!!source?.unfitLast && !isFit(source, card.idCard));
  const camp = (card: FormCard) => s_card.Ins.QueryCamp(card.idCardType);
  return cards
    .filter((card) => s_card.Ins.Query(card.idCardType)?.CheckLimit(campLimit))
    .sort((a, b) => sortLast(a) - sortLast(b) || b.u32Star - a.u32Star || b.nBattlePower - a.nBattlePower || camp(b) - camp(a));
}

export function idsOfCamp(cards: readonly FormCard[], camp: number): number[] {
  return cards.filter((card) => s_card.Ins.Query(card.idCardType)?.CheckCamp(camp)).map((card) => card.idCard);
}

/** The ids of the player's eudemons of a type: by score, then by quality, then by weight, the highest first. */
export function eudemonCandidates(type: number): number[] {
  const known = [...ZxEudemonMgr.Ins.GetEudemonObj().values()].flatMap((eudemon) => {
    const row = s_eudemon.Ins.Query(eudemon.nType);
    if (!row || (type !== ALL_TYPES && row.sk_type !== type)) return [];
    return { id: eudemon.idEudemon, score: eudemon.GetScore(), weight: eudemon.TotalWeight, row };
  });
  known.sort((a, b) => b.score - a.score || b.row.sk_quality - a.row.sk_quality || b.weight - a.weight || a.row.sk_id - b.row.sk_id);
  return known.map(({ id }) => id);
}
