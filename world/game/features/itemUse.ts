/*
 * Turns used items into goods. `use` checks the count, `contentOf` works out from the tables what
 * comes out, and only when that is not empty are the items taken, the deed counted and the goods
 * given. Packages come first; an item with no matching package row falls back to `incomeIn`, which
 * pays hours of income. Both outcomes end in the same reply, with `suc` 1 or 0.
 */
import { IsRandomGift } from '#game/data/itemKinds';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgCard2';
import { Dice } from '#world/battle/Dice';
import { Counter } from '#world/content/tables/goals';
import { answer, type Feature } from '../Feature';
import { countDeed } from '../goals';
import { amountOf, type Good, give, take } from '../goods';
import { HERO_EXP, incomeOf } from '../income';
import type { Session } from '../Session';

/** Opens boxes and gifts, and hands out the income of so many hours. */
export const itemUse: Feature = { answers: [answer(wire.CreateUSEITEM_REQ, use)] };

const MOST_AT_ONCE = 1000;

/** Always answered: the client counts the uses that are on their way. */
function use(session: Session, { itemType, count, choice }: RecordOf<(typeof wire.CreateUSEITEM_REQ)['body']>): void {
  // Zero, negative and oversized counts fail here, before anything is drawn or multiplied. With 3
  // in the bag, a count of 3 passes and 4 does not.
  const suc = count > 0 && count <= MOST_AT_ONCE && count <= amountOf(session.player, itemType);
  const goods = suc ? contentOf(session, itemType, count, choice) : [];
  if (goods.length) {
    take(session, [{ itemType, amount: count }]);
    countDeed(session, Counter.thingsUsed, count);
    // Only one at a time is drawn before the player's eyes.
    give(session, goods, IsRandomGift(itemType) && count === 1 ? GainGroup.randomGift : GainGroup.itemUse);
  }
  session.send(wire.OnUSEITEMRet, { itemType, count, suc: goods.length ? 1 : 0 });
}

function contentOf(session: Session, itemType: number, count: number, choice: number): Good[] {
  const { server, player } = session;
  const item = server.tables.rows('s_item_type').find(({ sk_id }) => sk_id === itemType);
  if (!item) return [];
  // Id 0 stands for no package and must skip the filter, where it would match rows whose own id is
  // 0.
  const packageOf = (id: number) => (id ? server.tables.rows('s_gift').filter(({ sk_package_id }) => sk_package_id === id) : []);
  const content = packageOf(item.sk_package_id);
  const chosen = packageOf(item.sk_multi_choice_package_id).filter(({ sk_item_group }) => sk_item_group === choice);
  if (IsRandomGift(itemType) && content.length) {
    // The player's counter moves on with each request that draws, so the next one starts from
    // another seed. One Dice serves all `count` picks.
    const dice = new Dice(++player.lastObject);
    const drawn = Array.from({ length: count }, () => dice.pick(content));
    return drawn.map(({ sk_itemtype, sk_item_data }) => ({ itemType: sk_itemtype, amount: sk_item_data }));
  }
  const inside = [...content, ...chosen].map(({ sk_itemtype, sk_item_data }) => ({ itemType: sk_itemtype, amount: sk_item_data * count }));
  return inside.length ? inside : incomeIn(session, itemType, count);
}

/** What hours of running bring, by the tens of their items: gold, what heroes learn, or everything. */
const INCOME: Readonly<Record<number, readonly number[]>> = {
  50: [Attr.gold],
  51: [HERO_EXP],
  54: [Attr.gold, HERO_EXP],
};

/**
 * Item 512 gives 51 and so HERO_EXP alone. Tens that INCOME does not list pass an empty list.
 */
const incomeIn = (session: Session, itemType: number, count: number): Good[] =>
  incomeOf(session, ZX_GLOBAL.GetOffineItem2Time(itemType) * count, INCOME[Math.floor(itemType / 10)] ?? []);
