import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { DAY_S } from '#platform/time/durations';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgGuild';
import type { Actor } from '#world/game/Actor';
import { dayOf } from '#world/game/calendar';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { give, take } from '#world/game/goods';
import { realmPart } from '#world/game/parts';
import type { Session } from '#world/game/Session';
import { guildOf, ownGuild } from '../home/guilds';
import { listenersOf } from '../home/telling';
import { STORED } from './content';

const TAKEN_OUT = 2;
const LOG_LINES = 50;

interface Exchange {
  readonly idGuild: number;
  readonly idUser: number;
  readonly name: string;
  readonly itemType: number;
  readonly time: number;
}

/** The stock of a day is what is left after its exchanges. */
const ledger = realmPart('guild/storage', () => ({ exchanges: [] as Exchange[] }));

/** The guild's storage. Members exchange contribution for its items, one at a time. */
export const rules = (): Feature => ({
  afterLogin: (session) => guildOf(session) && tellExchanged(session),
  newWeek({ server, now }) {
    ledger.of(server).exchanges = ledger.of(server).exchanges.filter(({ time }) => now - time < 7 * DAY_S);
  },
  answers: [
    answer(wire.CreateMSGMSGGUILD2_DEPOT_QUERY_REQ, (session) => session.send(wire.parseStorageItem, stockFor(session))),
    answer(wire.CreateMSGMSGGUILD2_DEPOT_QUERY_LOG_REQ, (session) => {
      const own = ledger.of(session.server).exchanges.filter(({ idGuild }) => idGuild === guildOf(session)?.id);
      const lines = own.slice(-LOG_LINES).map((line) => ({ ...line, operation_type: TAKEN_OUT, itemNum: 1 }));
      session.send(wire.parseStorageLogList, lines);
    }),
    answer(wire.CreateMSGMSGGUILD2_DEPOT_EXCHANGE_REQ, exchange, tellExchanged),
  ],
});

const exchangesToday = ({ server, now }: Actor) => ledger.of(server).exchanges.filter(({ time }) => dayOf(time) === dayOf(now));
const exchangedBy = (actor: Actor) => exchangesToday(actor).flatMap(({ idUser, itemType }) => (idUser === actor.player.id ? itemType : []));

function tellExchanged(actor: Actor): void {
  actor.send(wire.parseExchange, { exchanges: ZX_GLOBAL.GUILD_DEPOT_EXCHANGE, itemTypes: exchangedBy(actor) });
}

function stockFor(actor: Actor): { itemType: number; itemNum: number }[] {
  const guild = guildOf(actor);
  if (!guild) return [];
  const gone = (type: number) => exchangesToday(actor).filter(({ idGuild, itemType }) => idGuild === guild.id && itemType === type).length;
  return STORED.map(({ itemType, amount }) => ({ itemType, itemNum: amount - gone(itemType) })).filter(({ itemNum }) => itemNum > 0);
}

function exchange(session: Session, { itemType, num }: RequestOf<typeof wire.CreateMSGMSGGUILD2_DEPOT_EXCHANGE_REQ>): void {
  const { server, player, now } = session;
  const guild = ownGuild(session);
  const offer = STORED.find((one) => one.itemType === itemType);
  refuseUnless(offer && num === 1 && stockFor(session).some((one) => one.itemType === itemType), `${num} of ${itemType} are not to be had`);
  refuseUnless(exchangedBy(session).length < ZX_GLOBAL.GUILD_DEPOT_EXCHANGE, 'he has made the exchanges of the day');
  take(session, [{ itemType: Item.contribution, amount: offer.price }]);
  give(session, [{ itemType, amount: 1 }], GainGroup.itemUse);
  ledger.of(server).exchanges.push({ idGuild: guild.id, idUser: player.id, name: player.name, itemType, time: now });
  tellExchanged(session);
  for (const mate of listenersOf(server, guild)) if (mate !== session) mate.send(wire.parseStorageItem, stockFor(mate));
}
