import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { CreateMSGT7VQ_BUYTowerTokenReq, CreateMSGT7VQ_QUERY_ELITE_MAP_REQ, OnBUYTowerTokenRet } from '#wire/Msgh5new';
import { CreateCancelMultiFieldMapReq, CreateSweepMap } from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import type { Feature, RequestOf } from '#world/game/Feature';
import { answer, refuseUnless } from '#world/game/Feature';
import { attributeOf, take } from '#world/game/goods';
import { mapOf } from '#world/game/mapModes';
import type { Session } from '#world/game/Session';
import { mapModes, modeOf, placeOn, refuseSweep } from './modes';
import { dailyTriesOf, mapProgress, progressIn, progressOn, tellMaps, tellModes } from './progress';

/** The VIP privilege that limits how often the fights on a map can be bought back on a day. */
const MAP_RESETS = 15;

/** What all map modes share in addition to their fights: the records at the login, and the new day. */
export const rules = (): Feature => ({
  atLogin: tellAll,
  newDay,
  answers: [
    answer(CreateSweepMap, refuseSweep),
    answer(CreateMSGT7VQ_QUERY_ELITE_MAP_REQ, tellAllMaps),
    answer(CreateCancelMultiFieldMapReq, giveUpFields),
    answer(CreateMSGT7VQ_BUYTowerTokenReq, buyFightsBack, (session) => session.send(OnBUYTowerTokenRet, { ok: 0 })),
  ],
  commands: {
    /** Makes a map the last one that was passed. It works for all modes except the main line. */
    passed: (actor, mapId) => {
      const map = mapOf(actor.server, mapId);
      refuseUnless(map && modeOf(actor.server, map.sk_activity_type), `${mapId} is no map of a mode`);
      progressIn(actor, map.sk_activity_type).highest = 0;
      placeOn(actor, map);
      tellModes(actor, map.sk_activity_type);
    },
  },
});

function tellAll(actor: Actor): void {
  tellModes(actor, ...mapModes.all(actor.server).map(({ type }) => type));
  tellAllMaps(actor);
}

const tellAllMaps = (actor: Actor) => tellMaps(actor, ...Object.keys(mapProgress.of(actor.player).maps).map(Number));

function newDay(actor: Actor): void {
  for (const { type, keepsTries } of mapModes.all(actor.server)) {
    const own = progressIn(actor, type);
    if (!keepsTries) {
      // Free tries are used first and lapse at midnight. Bought ones stay.
      own.keptTries = Math.min(own.tries, own.boughtToday + (own.keptTries ?? 0));
      own.tries = dailyTriesOf(actor, type) + own.keptTries;
    }
    Object.assign(own, { boughtToday: 0, fightsToday: 0, helpsAsked: 0 });
  }
  for (const map of Object.values(mapProgress.of(actor.player).maps)) Object.assign(map, { fightsToday: 0, resetsToday: 0 });
  tellAll(actor);
}

function giveUpFields(session: Session, { mapType }: RequestOf<typeof CreateCancelMultiFieldMapReq>): void {
  refuseUnless(modeOf(session.server, mapType), `no mode ${mapType}`);
  progressIn(session, mapType).wonFields = {};
  tellModes(session, mapType);
}

function buyFightsBack(session: Session, { mapId }: RequestOf<typeof CreateMSGT7VQ_BUYTowerTokenReq>): void {
  const { server, player } = session;
  const map = mapOf(server, mapId);
  refuseUnless(map?.sk_atk_num, `map ${mapId} has no limit of fights`);
  const own = progressOn(session, mapId);
  refuseUnless(own.fightsToday, 'no fight to buy back');
  refuseUnless(own.resetsToday < server.tables.privilege(MAP_RESETS, attributeOf(player, Attr.vipLevel)), 'no reset left');
  take(session, [{ itemType: Item.boundDiamonds, amount: ZX_GLOBAL.BuyEliteMapPrice(map.sk_activity_type, own.resetsToday) }]);
  own.resetsToday++;
  own.fightsToday = 0;
  tellMaps(session, mapId);
  session.send(OnBUYTowerTokenRet, { ok: 1 });
}
