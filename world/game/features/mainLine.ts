import { Attr } from '#wire/Attr';
import type { RecordOf } from '#wire/layout';
import { MapType } from '#wire/MapType';
import { SetAttrPlain } from '#wire/Msgh5new';
import * as wire from '#wire/MsgVD';
import type { BattleOrder } from '#world/battle/battleReport';
import { Counter } from '#world/content/tables/goals';
import { answer, type Feature } from '../Feature';
import { fight, refuseFight } from '../fight';
import { countDeed, tellMapGoals } from '../goals';
import { attributeOf, type Good, give, setAttribute } from '../goods';
import { guardsOf } from '../lineUps';
import type { Session } from '../Session';
import { trainHeroes } from '../training';

/** How an award request ends: the player saw the fight out, or left it. */
const SEEN_OUT = 0;
const SUCCESS = 1;

/** The main maps, one after the other: the heroes run on the next one, and a boss fight opens the way. */
export const mainLine: Feature = {
  atLogin: (session) => {
    session.send(SetAttrPlain, { attributeId: Attr.offlineStart, value: attributeOf(session.player, Attr.offlineStart) });
    startRunning(session);
  },
  answers: [answer(wire.Create_BattleReq, fightBoss), answer(wire.CreateBattleAwardReq, award)],
};

const mainMaps = ({ server }: Session) =>
  server.tables
    .rows('s_sgmap')
    .filter(({ sk_activity_type }) => sk_activity_type === MapType.mainLine)
    .sort((a, b) => a.sk_id - b.sk_id);

/** The map after the highest that was passed; after the last one there is none. */
const nextMap = (session: Session) => mainMaps(session).find(({ sk_id }) => sk_id > attributeOf(session.player, Attr.highestMap));

/** Tells on which map the heroes run, and against whom. */
export function startRunning(session: Session): void {
  const map = nextMap(session) ?? mainMaps(session).at(-1);
  if (!map) return;
  const monsters = Object.values(guardsOf(session.server.tables, map).fighters);
  session.send(wire.StartBattleNotify, {
    u32MapID: map.sk_id,
    u32MonsterNum: monsters.length,
    u8Round: 1,
    monsterTypeIDs: monsters.map(({ cardType }) => cardType),
    monsterStars: monsters.map(({ star }) => star),
  });
}

function fightBoss(session: Session, { mapId, field }: RecordOf<(typeof wire.Create_BattleReq)['body']>): void {
  const map = nextMap(session);
  if (map?.sk_id !== mapId || attributeOf(session.player, Attr.teamLevel) < map.sk_need_lev) {
    refuseFight(session);
    return;
  }
  const { order, won } = fight(session, { mapId, field }, [guardsOf(session.server.tables, map)], mapId);
  if (won) holdRecord(session, mapId, order);
}

/** The record of a map belongs to whoever has passed it with the least power. */
function holdRecord({ player, server, now }: Session, mapId: number, order: BattleOrder): void {
  const { power } = order.fights[0].left;
  if (power >= (server.reports.records.get(mapId)?.battlePower ?? Number.POSITIVE_INFINITY)) return;
  const { id, name, lookFace } = player;
  const of = (attribute: number) => attributeOf(player, attribute);
  const who = {
    idUser: id,
    szName: name,
    lookFace,
    lev: of(Attr.teamLevel),
    vipLev: of(Attr.vipLevel),
    growthVip: of(Attr.growthVipLevel),
  };
  server.reports.setRecord(mapId, order, { ...who, battlePower: power, time: now });
}

/** Grants what a battle of any kind brings, once. It is always answered: until then the client stays on the battleground. */
function award(session: Session, { idAward, endType }: RecordOf<(typeof wire.CreateBattleAwardReq)['body']>): void {
  const { player } = session;
  const battle = player.awards[idAward];
  delete player.awards[idAward];
  // A map can be won several times before anybody asks for an award. It is passed once.
  const isPassed = battle?.won && endType === SEEN_OUT && battle.mapId === nextMap(session)?.sk_id;
  const goods = isPassed ? prizesOf(session, battle.mapId) : [];
  if (isPassed) {
    setAttribute(session, Attr.highestMap, battle.mapId);
    give(session, goods);
    trainHeroes(session);
    startRunning(session);
    tellMapGoals(session);
    countDeed(session, Counter.bossesBeaten);
  }
  session.send(wire.OnAwardRetEnd, {
    suc: battle ? SUCCESS : 0,
    flag: goods.length ? 1 : 0,
    items: goods.map(({ itemType, amount }) => ({ itemType, itemNum: amount })),
  });
}

/** What the first victory on a map brings. */
function prizesOf({ server }: Session, mapId: number): Good[] {
  const gift = server.tables.rows('s_sgmap').find(({ sk_id }) => sk_id === mapId)?.sk_boss_gift;
  return server.tables
    .rows('s_gift')
    .filter(({ sk_package_id }) => sk_package_id === gift)
    .map(({ sk_itemtype, sk_item_data }) => ({ itemType: sk_itemtype, amount: sk_item_data }));
}
