import type { ItemBase } from '#game/data/ItemBase';
import { IsCardChip } from '#game/data/itemKinds';
import { s_card } from '#game/data/tables/s_card';
import { s_eudemon } from '#game/data/tables/s_eudemon';
import { s_gift } from '#game/data/tables/s_gift';
import { s_inscription_attr } from '#game/data/tables/s_inscription_attr';
import { s_item_type } from '#game/data/tables/s_item_type';
import { TouchEvents } from '#platform/input/TouchEvent';
import type { Component } from '#platform/ui/Component';
import { labelOf, show } from '../fill';
import { ItemParam, tmpItemParam } from '../ItemParam';
import { ItemTip } from '../ItemTip';
import { stopWaitingForSkin, wearSkin } from '../wearSkin';
import { SetRoleHead, SetRoleHeadEudemon } from './heads';
import type { ItemControl } from './ItemControl';
import { useItemRows } from './ItemTbl';
import { SetInscription, SetItemInfo, showUnknown } from './slots';
import { ShowItemTip } from './tips';

export { SetInscription, SetItemInfo, SetRoleHead, SetRoleHeadEudemon };

type Filler = (control: Component, param: ItemParam) => void;

/** The skin for this kind of item, and the function that fills it. Undefined for an item that no table knows. */
function lookFor(itemType: number): [skin: string, fill: Filler] | undefined {
  const type = s_card.GetRealType(itemType);
  const isHero = !!s_card.Ins.Query(type);
  if (!isHero && !s_item_type.Ins.Query(type)) return undefined;
  if (isHero || IsCardChip(type)) return ['roleheadSkin', SetRoleHead];
  if (s_eudemon.Ins.Query(type)) return ['roleheadSkin', SetRoleHeadEudemon];
  return s_inscription_attr.Ins.Query(type) ? ['Inscription_ItemSkin', SetInscription] : ['ItemSkin', SetItemInfo];
}

/** Shows an item in a slot. With `manageTap` a tap opens the tip that the record asks for. Without it the slot's own handlers stay. */
export function SetParam(control: ItemControl | undefined, param: ItemParam, manageTap = true): void {
  if (!control) return;
  control.touchChildren = false;
  const look = lookFor(param.itemType);
  if (!look) {
    stopWaitingForSkin(control);
    showUnknown(control, param.itemNum);
    return;
  }
  const [skin, fill] = look;
  let shown = param;
  // The skin may arrive later, when the shared record holds something else already. So a copy is kept.
  if (!wearSkin(control, skin, () => fill(control, shown))) shown = copyOf(param);
  armTap(control, param, manageTap);
}

/** Sets only what a tap opens, for a control that is drawn elsewhere. */
export function SetItemTip(control: ItemControl | undefined, param: ItemParam, manageTap = true): void {
  if (!control) return;
  control.touchChildren = false;
  if (lookFor(param.itemType)) armTap(control, param, manageTap);
}

function armTap(control: ItemControl, param: ItemParam, manageTap: boolean): void {
  if (param.tip === ItemTip.none) {
    if (manageTap) control.removeEventListener(TouchEvents.TAP, ShowItemTip);
    return;
  }
  if (manageTap) control.addEventListener(TouchEvents.TAP, ShowItemTip);
  control.item_param = (control.item_param?.get() ?? new ItemParam()).CloneFrom(param);
}

function copyOf(param: ItemParam): ItemParam {
  const copy = new ItemParam().CloneFrom(param).SetCamp(param.TmpCamp);
  return param.EUDInfo ? copy.SetEudInfo(param.EUDInfo) : copy;
}

export function SetCard(control: ItemControl | undefined, cardType: number): void {
  SetParam(control, tmpItemParam.get().SetItemType(cardType));
}

/** Shows an item that has no tip. */
export function SetType(control: ItemControl | undefined, itemType: number, amount = 0): void {
  SetParam(control, tmpItemParam.get().SetItemType(itemType).SetItemNum(amount).SetTipNone());
}

export function SetBase(control: ItemControl | undefined, entry: ItemBase): void {
  SetParam(control, tmpItemParam.get().SetItemBase(entry));
}

/** Fills numbered slots one after the other, from `first` to `count` - 1. Those for which nothing is left hide. */
export function SetArrItemBase(
  items: readonly ItemBase[],
  prefix: string,
  count: number,
  parent: Component | undefined,
  tip = true,
  first = 0,
): void {
  if (!parent) return;
  for (let i = first; i < count; i++) {
    const slot = parent.parts[prefix + i] as Component | undefined;
    const entry = items[i - first];
    if (slot && entry) SetParam(slot, tmpItemParam.get().SetItemBase(entry).SetTip(tip));
    show(parent, prefix + i, !!entry);
  }
}

/** Fills numbered slots with the contents of a gift package. */
export function SetGifts(packageId: number, prefix: string, count: number, parent: Component | undefined, tip = true, first = 0): void {
  SetArrItemBase(s_gift.Ins.Query(packageId), prefix, count, parent, tip, first);
}

export function SetLevColor(control: Component, colour: number): void {
  const label = labelOf(control, 'lev');
  if (label) label.textColor = colour;
}

useItemRows(SetBase);
