import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import { SetAttrPlain } from '#wire/Msgh5new';
import * as wire from '#wire/MsgVD';
import { UserData } from '#wire/UserData';
import type { Actor } from '#world/game/Actor';
import { countDeed } from '#world/game/deeds';
import { type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { fightMap } from '#world/game/fight';
import { tellMapGoals } from '#world/game/goals';
import { attributeOf, battlePowerOf, type Good, give, packageOf, setAttribute } from '#world/game/goods';
import { guardsOf } from '#world/game/guards';
import { answerAward, answerBattle } from '#world/game/mapModes';
import { LONG_TIME_LEVEL } from '#world/game/newPlayer';
import type { Award } from '#world/game/Player';
import { refreshFormations } from '#world/game/power';
import { holdRecord } from '#world/game/replays';
import type { Session } from '#world/game/Session';

/** The maps of the main line. The heroes run on the next one, and have to beat its boss to go on. */
export const rules = (): Feature => ({
  order: -10,
  longTimePlayer: (actor) => {
    // A team can beat guards of more power than its own. With these passed, he stands before the third map of the fourth chapter.
    passMaps(actor, 1.6);
    // After a victory, the player has to see his rewards.
    actor.player.userData[UserData.autoNextOff] = 1;
  },
  // He could have come to the end of the road. This leaves him some chapters to see. He wins them with ease, since the features that come
  // after this one make him stronger than all guards.
  upToDate: (actor) => passMaps(actor, 0.85),
  atLogin: (session) => {
    session.send(SetAttrPlain, { attributeId: Attr.offlineStart, value: attributeOf(session.player, Attr.offlineStart) });
    startRunning(session);
  },
  answers: [answerBattle(MapType.mainLine, fightBoss), answerAward(MapType.mainLine, award)],
  commands: {
    /** Sets the highest main map passed. */
    map: (session, map) => {
      setAttribute(session, Attr.highestMap, map);
      startRunning(session);
      tellMapGoals(session);
    },
  },
});

/** Marks the maps as passed whose guards have up to so many times the power of the team. */
function passMaps(actor: Actor, times: number): void {
  refreshFormations(actor);
  const power = times * battlePowerOf(actor);
  const passed = mainMaps(actor).filter((map) => map.sk_need_lev <= LONG_TIME_LEVEL && map.sk_battle_power <= power);
  actor.player.attributes[Attr.highestMap] = passed.at(-1)?.sk_id ?? 0;
}

const mainMaps = ({ server }: Actor) =>
  server.tables
    .rows('s_sgmap')
    .filter(({ sk_activity_type }) => sk_activity_type === MapType.mainLine)
    .sort((a, b) => a.sk_id - b.sk_id);

/** The map after the highest one that was passed; undefined after the last one. */
const nextMap = (session: Actor) => mainMaps(session).find(({ sk_id }) => sk_id > attributeOf(session.player, Attr.highestMap));

/** Tells the client on which map the heroes run, and the enemies there. */
export function startRunning(session: Actor): void {
  const map = nextMap(session) ?? mainMaps(session).at(-1);
  if (!map) return;
  const monsters = Object.values(guardsOf(session.server, map).fighters);
  session.send(wire.StartBattleNotify, {
    u32MapID: map.sk_id,
    u32MonsterNum: monsters.length,
    u8Round: 1,
    monsterTypeIDs: monsters.map(({ cardType }) => cardType),
    monsterStars: monsters.map(({ star }) => star),
  });
}

function fightBoss(session: Session, map: s_sgmap_item, { mapId }: RequestOf<typeof wire.Create_BattleReq>): void {
  refuseUnless(map === nextMap(session), `map ${mapId} is not the next`);
  refuseUnless(attributeOf(session.player, Attr.teamLevel) >= map.sk_need_lev, `map ${mapId} is not open`);
  const { order, won } = fightMap(session, map);
  if (won) holdRecord(session, mapId, order);
}

/** A map can be won several times before the client requests an award, but it is passed only once. */
function award(session: Session, { won, mapId }: Award, seenOut: boolean): Good[] {
  const map = nextMap(session);
  if (!won || !seenOut || map?.sk_id !== mapId) return [];
  const goods = packageOf(session.server, map.sk_boss_gift);
  setAttribute(session, Attr.highestMap, mapId);
  give(session, goods);
  startRunning(session);
  tellMapGoals(session);
  countDeed(session, 'bossBeaten');
  return goods;
}
