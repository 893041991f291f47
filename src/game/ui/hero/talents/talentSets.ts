import { s_card_talent_quality } from '#game/data/tables/s_card_talent_quality';
import { s_talent_fetter } from '#game/data/tables/s_talent_fetter';
import type { s_talent_fetter_attr_item } from '#game/data/tables/s_talent_fetter_attr';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import type { Component } from '#platform/ui/Component';
import type { Label } from '#platform/ui/Label';
import { TALENT_QUALITY_TYPE, TALENT_SLOTS, type UserTalentInfo } from './UserTalentInfo';
import { ZxTalentMgr } from './ZxTalentMgr';

const MET = 0xfff195;
const MISSING = 0xc2aa57;

/** The talent that a hero wears in a slot of a set. Undefined if its quality is too low to count. */
function metBy(idCard: number, fetter: number, slot: number): UserTalentInfo | undefined {
  const worn = ZxTalentMgr.Ins.talentOfSet(idCard, fetter, slot);
  return worn?.isRedOrBetter ? worn : undefined;
}

const typeFor = (fetter: number, slot: number): number => s_talent_fetter.Ins.Query(fetter)?.GetTalentType(slot) ?? 0;

/** Shows the talent that the hero wears in the slot. If it does not count for the set, a grey red-quality one is shown. */
export function showNeededTalent(icon: Component, name: Label, idCard: number, fetter: number, slot: number): void {
  const worn = metBy(idCard, fetter, slot);
  const [type, quality] = [typeFor(fetter, slot), worn?.u8Quality ?? TALENT_QUALITY_TYPE.eTQT_RED];
  item.SetTalent(icon, type, quality, worn?.u8Star, worn?.u16Lev);
  MainCommon.setComponentGray(icon, !worn);
  name.text = s_card_talent_quality.Ins.QueryItem(type, quality)?.sk_name ?? '';
  name.textColor = worn ? MET : MISSING;
}

export function tipNeededTalent(idCard: number, fetter: number, slot: number): void {
  const worn = metBy(idCard, fetter, slot);
  const tip = getWnd('WndTipTalent');
  if (worn) tip.Open(worn.idTalent, false);
  else tip.OpenFromMasterTip(typeFor(fetter, slot));
}

/** Whether all four talents are of a better quality than the tier asks for, or of that quality with its star. */
export const reachesTier = (idCard: number, { sk_type, sk_min_quality, sk_min_star }: s_talent_fetter_attr_item): boolean =>
  TALENT_SLOTS.every((slot) => {
    const worn = ZxTalentMgr.Ins.talentOfSet(idCard, sk_type, slot);
    return !!worn && (worn.u8Quality > sk_min_quality || (worn.u8Quality === sk_min_quality && worn.u8Star >= sk_min_star));
  });
