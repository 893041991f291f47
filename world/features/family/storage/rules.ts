/*
 * Runs a stock that the whole family shares, without keeping a count of it. What is left is worked
 * out from `STOCK` and the `taken` lists of all members, so a take only has to add to one list.
 * After each take the playing members get the new stock, and the one who took also gets his own
 * list.
 */
import { LogType } from '#game/model/ZXEMoneyBox';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgVD';
import { logSeeds, writeLog } from '#world/features/activity/frame/publicLogs';
import type { Actor } from '#world/game/Actor';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { give, take } from '#world/game/goods';
import type { Session } from '#world/game/Session';
import { memberArrived, membership, membersOf, ownMembership } from '../league/league';
import { playingMembers, tellMember } from '../league/telling';
import { STOCK } from './content';

const LONG_TIME_VOUCHERS = 120;

/** The family's warehouse. Each day a member can take one item of each type. The first one is free. */
export const rules = (): Feature => ({
  longTimePlayer: (actor) => give(actor, [{ itemType: Item.voucher, amount: LONG_TIME_VOUCHERS }]),
  adds: [memberArrived.on(tellWarehouse), logSeeds.add(LogType.warehouse1, () => STOCK.map(({ itemType, amount }) => [itemType, amount]))],
  answers: [answer(wire.CreateQueryLeagueDepotReceive, takeOne, tellWarehouse)],
});

/** The items that are left today. */
function stockOn(server: GameServer) {
  // Each entry in a member's list stands for one piece. With 2 greater seals in stock and two
  // members who have taken one, 0 are left and the row is dropped.
  const gone = membersOf(server).flatMap(({ player }) => membership.of(player).taken);
  const left = STOCK.map(({ itemType, amount }) => ({ itemType, itemNum: amount - gone.filter((taken) => taken === itemType).length }));
  return left.filter(({ itemNum }) => itemNum > 0);
}

const tellStock = (actor: Actor) => actor.send(wire.LeagueDepotList, stockOn(actor.server));

function tellWarehouse(actor: Actor): void {
  tellStock(actor);
  actor.send(wire.LeagueDepotRechange, { itemTypes: membership.of(actor.player).taken });
}

function takeOne(session: Session, { itemType, num }: RequestOf<typeof wire.CreateQueryLeagueDepotReceive>): void {
  const { server } = session;
  const { taken } = ownMembership(session);
  const offer = STOCK.find((one) => one.itemType === itemType);
  // A type that is not in stock, a number other than 1 and a type that is used up are all refused
  // here, before anything changes.
  refuseUnless(offer && num === 1 && stockOn(server).some((one) => one.itemType === itemType), `${num} of ${itemType} are not to be had`);
  refuseUnless(!taken.includes(itemType), `he has taken ${itemType} today`);
  const price = [
    { itemType: Item.voucher, amount: offer.vouchers },
    { itemType: Item.gold, amount: offer.gold },
  ];
  // This must be asked before the push below, or the list would never be empty and the first take
  // would not be free.
  if (taken.length) take(session, price);
  // The list is changed in place, and the messages below count from it, so they have to follow
  // this line.
  taken.push(itemType);
  give(session, [{ itemType, amount: 1 }], GainGroup.itemUse);
  writeLog(session, LogType.warehouse2, itemType, 1);
  tellMember(session);
  // The others need only the stock, because the list of taken types is personal.
  playingMembers(server).forEach(tellStock);
  tellWarehouse(session);
}
