import type { s_reuse_item_item } from '#game/data/tables/s_reuse_item';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCommon';
import type { Actor } from '#world/game/Actor';
import { startOfDay } from '#world/game/calendar';
import { answerCase, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { give, objectKinds, packageOf } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import type { Session } from '#world/game/Session';
import { BOX_DAYS } from './content';

/**
 * The player's sign-in box: the number of days that have counted, the number of open packages, and the last day that has counted. With
 * `days` 0 he has none. Further boxes wait until this one is empty.
 */
const box = playerPart('forge/signInBox', () => ({ days: 0, opened: 0, lastDay: 0, waiting: 0 }));

/** The sign-in box gets a package on each day on which the player logs in. It disappears with the last package. */
export const rules = (): Feature => ({
  longTimePlayer: addBox,
  atLogin: signIn,
  newDay: (actor) => actor.server.sessionOf(actor.player) && signIn(actor),
  answers: [answerCase(wire.ReusItemOpenPackageReq, 'itemType', Item.threeDayGift, openPackage, tell)],
  adds: [objectKinds.add(Item.threeDayGift, { add: addBox })],
});

function addBox(actor: Actor): void {
  box.of(actor.player).waiting++;
  beginNext(actor);
  tell(actor);
}

function beginNext({ player, now }: Actor): void {
  const own = box.of(player);
  if (own.days || !own.waiting) return;
  Object.assign(own, { days: 1, opened: 0, lastDay: startOfDay(now), waiting: own.waiting - 1 });
}

function signIn(actor: Actor): void {
  const own = box.of(actor.player);
  if (!own.days) return;
  if (own.lastDay < startOfDay(actor.now)) own.days = Math.min(BOX_DAYS.length, own.days + 1);
  own.lastDay = startOfDay(actor.now);
  tell(actor);
}

function openPackage(session: Session, { day }: RequestOf<typeof wire.ReusItemOpenPackageReq>): void {
  const own = box.of(session.player);
  const row = session.server.tables.row<s_reuse_item_item>('s_reuse_item', { sk_item_type: Item.threeDayGift, sk_value: day });
  refuseUnless(row && day === own.opened + 1 && day <= own.days, `the package of day ${day} is not due`);
  own.opened = day;
  if (day === BOX_DAYS.length) own.days = 0;
  beginNext(session);
  give(session, packageOf(session.server, row.sk_package), GainGroup.itemUse);
  tell(session);
}

function tell(actor: Actor): void {
  const { days, opened } = box.of(actor.player);
  if (days) actor.send(wire.ParseReuseInfo, { mItemType: Item.threeDayGift, mCurValue: opened, mTotalValue: days, mGotData: 0 });
  else actor.send(wire.ParseReuseInfoDel, { mItemType: Item.threeDayGift });
}
