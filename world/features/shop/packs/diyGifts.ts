/** Gifts in which one item is replaced by what the player has chosen. */

import type { s_diy_package_item } from '#game/data/tables/s_diy_package';
import { Attr } from '#wire/Attr';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgCommon';
import { hasPassed } from '#world/features/pve/progress/progress';
import type { Actor } from '#world/game/Actor';
import { refuseUnless } from '#world/game/Feature';
import { attributeOf, give, packageOf } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import type { Session } from '#world/game/Session';
import { DiyCondition } from './content';

type Choices = RecordOf<typeof wire.diyGift>;

/** The player's choices, by gift. */
const chosen = playerPart('shop/diyGifts', (): Record<number, Choices> => ({}));

const setsOf = ({ diyItem0, diyItem1, group0, group1 }: Choices) =>
  [
    { diyItem: diyItem0, group: group0 },
    { diyItem: diyItem1, group: group1 },
  ].filter(({ diyItem }) => diyItem);

export const tellDiyGifts = (actor: Actor): void => actor.send(wire.parseDiyGiftInfoList, Object.values(chosen.of(actor.player)));

export function chooseDiyGift(session: Session, choices: Choices): void {
  const gift = packageOf(session.server, choices.giftID);
  for (const { diyItem, group } of setsOf(choices)) {
    const row = rowOf(session, diyItem, group);
    refuseUnless(row && gift.some(({ itemType }) => itemType === diyItem), `gift ${choices.giftID} has no such choice`);
    const isAllowed =
      meets(session, row.sk_condition_type1, row.sk_condition_val1) && meets(session, row.sk_condition_type2, row.sk_condition_val2);
    refuseUnless(isAllowed, `group ${group} is locked`);
  }
  chosen.of(session.player)[choices.giftID] = choices;
  session.send(wire.parseDiyGiftInfo, choices);
}

/** Gives what the player has chosen for this item. Without a choice it gives the first group. */
export function giveDiyItem(actor: Actor, diyItem: number): void {
  const sets = Object.values(chosen.of(actor.player)).flatMap(setsOf);
  const row = rowOf(actor, diyItem, sets.find((set) => set.diyItem === diyItem)?.group ?? 1);
  if (row) give(actor, [{ itemType: row.sk_item_type, amount: row.sk_item_num }]);
}

const rowOf = ({ server }: Actor, sk_diy_package: number, sk_group: number) =>
  server.tables.row<s_diy_package_item>('s_diy_package', { sk_diy_package, sk_group });

function meets(actor: Actor, condition: number, needed: number): boolean {
  if (condition === DiyCondition.vip) return attributeOf(actor.player, Attr.vipLevel) >= needed;
  if (condition === DiyCondition.growthVip) return attributeOf(actor.player, Attr.growthVipLevel) >= needed;
  return !condition || hasPassed(actor, needed);
}
