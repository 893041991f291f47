import { IsBoxTalent, IsOfflineBox, IsRandomGift } from '#game/data/itemKinds';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCard2';
import { countDeed } from '#world/game/deeds';
import { diceOf } from '#world/game/dice';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { type Good, give, take } from '#world/game/goods';
import { incomeOf } from '#world/game/income';
import type { Session } from '#world/game/Session';

/** Opens boxes and gifts, and gives the income of the hours in an item. Features answer for items with other effects. */
export const rules = (): Feature => ({ answers: [answer(wire.CreateUSEITEM_REQ, use)] });

function use(session: Session, { itemType, count, choice }: RequestOf<typeof wire.CreateUSEITEM_REQ>): void {
  refuseUnless(count > 0, 'nothing to use');
  take(session, [{ itemType, amount: count }]);
  const goods = contentOf(session, itemType, count, choice);
  refuseUnless(goods.length, `nothing comes of item ${itemType}`);
  countDeed(session, 'thingUsed', count, itemType);
  give(session, goods, groupFor(itemType, count));
  session.send(wire.OnUSEITEMRet, { itemType, count, suc: 1 });
}

function groupFor(itemType: number, count: number): number {
  if (IsOfflineBox(itemType)) return GainGroup.offlineBox;
  // The client shows the draw only for a single gift.
  return IsRandomGift(itemType) && count === 1 ? GainGroup.randomGift : GainGroup.itemUse;
}

function contentOf(session: Session, itemType: number, count: number, choice: number): Good[] {
  const { server } = session;
  const item = server.tables.rows('s_item_type').find(({ sk_id }) => sk_id === itemType);
  if (!item) return [];
  const packageOf = (id: number) => (id ? server.tables.rows('s_gift').filter(({ sk_package_id }) => sk_package_id === id) : []);
  // The package of a talent box is only a preview.
  const content = IsBoxTalent(itemType) ? [] : packageOf(item.sk_package_id);
  const chosen = packageOf(item.sk_multi_choice_package_id).filter(({ sk_item_group }) => sk_item_group === choice);
  if (IsRandomGift(itemType) && content.length) {
    const dice = diceOf(session, 'gifts');
    const drawn = Array.from({ length: count }, () => dice.pick(content));
    return drawn.map(({ sk_itemtype, sk_item_data }) => ({ itemType: sk_itemtype, amount: sk_item_data }));
  }
  const inside = [...content, ...chosen].map(({ sk_itemtype, sk_item_data }) => ({ itemType: sk_itemtype, amount: sk_item_data * count }));
  return inside.length ? inside : incomeIn(session, itemType, count);
}

/** What items with hours of income bring, by the first two digits of the item type: gold, hero experience, or both and information. */
const INCOME: Readonly<Record<number, readonly number[]>> = {
  50: [Item.gold],
  51: [Item.heroExperience],
  54: [Item.gold, Item.heroExperience, Item.information],
};

const incomeIn = (session: Session, itemType: number, count: number): Good[] =>
  incomeOf(session, ZX_GLOBAL.GetOffineItem2Time(itemType) * count, INCOME[Math.floor(itemType / 10)] ?? []);
