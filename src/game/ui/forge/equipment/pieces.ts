import { s_card, type s_card_item } from '#game/data/tables/s_card';
import { GodEquip0, s_equip } from '#game/data/tables/s_equip';
import { campBonus, s_equip_camp_attr } from '#game/data/tables/s_equip_camp_attr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import type { Component } from '#platform/ui/Component';

/** A piece of equipment that nobody wears, with what lists sort it by. */
export interface EquipEntry {
  readonly IInfo: ZXItemInfo;
  readonly star: number;
  readonly profession: number;
  readonly score: number;
  /** The camp that the piece belongs to; 0 for none. */
  readonly camp: number;
}

export function freePieces(position: number): EquipEntry[] {
  return [...ZXComAttrMgr.Ins.Bag.All()].flatMap((IInfo) => {
    const row = IInfo.Owner ? undefined : s_equip.Ins.Query(IInfo.TypeID);
    return row?.sk_pos === position
      ? [{ IInfo, star: row.sk_star, profession: row.sk_profession, score: row.sk_score, camp: IInfo.Camp }]
      : [];
  });
}

/** The free pieces that a hero could wear at a position, the best first. A piece of his own camp scores higher. */
export function piecesFor(idCard: number, position: number): EquipEntry[] {
  const { sk_camp = 0, sk_profession = 0 } = cardRowOf(idCard) ?? {};
  const withBonus = ({ score, star, camp }: EquipEntry) =>
    score + (camp === sk_camp ? campBonus(score, s_equip_camp_attr.Ins.QueryPrecent(star)) : 0);
  return freePieces(position)
    .filter(({ profession }) => !sk_profession || profession === sk_profession)
    .map((entry) => ({ ...entry, score: withBonus(entry) }))
    .sort((a, b) => b.star - a.star || b.profession - a.profession || b.score - a.score || b.camp - a.camp);
}

export function cardRowOf(idCard: number): s_card_item | undefined {
  return s_card.Ins.Query(ZxCardMgr.Ins.GetCInfo(idCard)?.idCardType ?? 0);
}

export function isGodEquip({ TypeID, Camp }: ZXItemInfo): boolean {
  return !!Camp && (s_equip.Ins.Query(TypeID)?.sk_star ?? 0) >= GodEquip0;
}

/** Shows a piece in a slot that opens no tip. */
export function showPiece(slot: Component, piece: ZXItemInfo): void {
  item.SetParam(slot, tmpItemParam.get().SetIInfo(piece).SetTipNone());
}
