import { strFormat } from '#core/base/strings';
import { visible } from '#core/ui/visible';
import type { NeedCost } from '#game/data/bases/NeedCost';
import { s_card } from '#game/data/tables/s_card';
import { s_card_frame } from '#game/data/tables/s_card_frame';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { partOf } from '#game/ui/common/fill';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import type { Component } from '#platform/ui/Component';
import type { Label } from '#platform/ui/Label';
import type { UIComponent } from '#platform/ui/UIComponent';
import { ANY_HERO, canBeFilled, type HeroSelection, ITEM_SLOTS, SAME_CAMP } from './heroCosts';

const ANY_OF_QUALITY = 21999971;
/** A longer count, such as "20000000/10000", is drawn smaller, so that it does not run into the next slot. */
const MOST_WIDTH = 116;

/** The controls of one cost; a skin gets them from `t:CostSlot`. */
export interface CostSlot {
  readonly head: Component;
  readonly count?: Label;
  readonly name?: Label;
  readonly dot?: UIComponent;
}

/** `chosen`: how many heroes have been chosen for a cost. `camp`: that of the hero or totem that is being raised. */
export interface CostState {
  readonly chosen: number;
  readonly camp?: number;
  readonly hasDot?: boolean;
}

/** A cost in heroes: its head, grey while some are missing, "1/2", its name and its red dot. */
export function showHeroCost(slot: CostSlot, cost: NeedCost, { chosen, camp = 0, hasDot = false }: CostState): void {
  const { type, star } = cost;
  const quality = s_card_frame.Ins.QueryQua(star);
  const isAny = type === SAME_CAMP || type === ANY_HERO;
  if (isAny) MainCommon.SetCardHead(slot.head, star, type === SAME_CAMP ? camp : 0);
  else item.SetParam(slot.head, tmpItemParam.get().SetItemType(type).SetStarLev(star).SetTipNone());
  if (slot.name) slot.name.text = isAny ? strFormat(ANY_OF_QUALITY, quality) : `${s_card.Ins.Query(type)?.sk_name ?? ''}\n${quality}`;
  showCount(slot, chosen, cost.num);
  visible(slot.dot, hasDot);
}

/** A cost in items, in the same form. */
export function showItemCost(slot: CostSlot, { type, num }: NeedCost): void {
  item.SetParam(slot.head, tmpItemParam.get().SetItemType(type).SetTipNone());
  if (slot.name) slot.name.text = item.GetName(type);
  showCount(slot, amountHeld(type), num);
}

/** The controls of all costs of a star-up, by slot. */
interface MaterialParts {
  readonly g_material: Readonly<Record<number, UIComponent>>;
  readonly material: Readonly<Record<number, Component>>;
  readonly materialNum: Readonly<Record<number, Label>>;
  readonly materialName: Readonly<Record<number, Label>>;
  readonly materialFlag: Readonly<Record<number, UIComponent>>;
}

/** One cost of a star-up, in heroes or items. A slot without a cost is hidden. */
export function showMaterial(
  ui: MaterialParts,
  slot: number,
  cost: NeedCost | undefined,
  selection: Readonly<HeroSelection>,
  camp: number,
): void {
  visible(ui.g_material[slot], !!cost?.num);
  if (!cost?.num) return;
  const controls = { head: ui.material[slot], count: ui.materialNum[slot], name: ui.materialName[slot], dot: ui.materialFlag[slot] };
  if (ITEM_SLOTS.includes(slot)) showItemCost(controls, cost);
  else showHeroCost(controls, cost, { chosen: selection[slot]?.length ?? 0, camp, hasDot: canBeFilled(cost, slot, selection, camp) });
}

function showCount({ head, count }: CostSlot, have: number, needed: number): void {
  if (count) {
    count.text = `${have}/${needed}`;
    count.scaleX = count.scaleY = Math.min(1, MOST_WIDTH / count.textWidth);
  }
  MainCommon.setComponentGray(partOf(head, 'ImgItem'), have < needed);
}
