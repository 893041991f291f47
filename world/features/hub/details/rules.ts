import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import { CreateQueryCardInfo, OnCardInfo, OnCardRefused } from '#wire/MsgCard2';
import { parseSGMapMonsterInfo, QueryMonsterReq } from '#wire/Msgh5new';
import { CreateQueryMsUserInfo } from '#wire/MsgPWAE';
import * as wire from '#wire/MsgT7VQ2';
import { type Details, detailsOf, detailsOfLineUp } from '#world/game/details';
import { eudemonsOf } from '#world/game/eudemons';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { guardsOf } from '#world/game/guards';
import { mapOf } from '#world/game/mapModes';
import { levelOf } from '#world/game/power';
import { robotOf } from '#world/game/robots';
import type { Session } from '#world/game/Session';

const MOST_MAPS = 200;

/** Details of others, on any server: players with their formations, heroes and eudemons, robots, and the guards of maps. */
export const rules = (): Feature => ({
  answers: [
    answer(wire.CreateUserDetailInfoReq, tellDetails, tellOfNobody),
    answer(
      CreateQueryMsUserInfo,
      (session, { idUser, formation }) => tell(session, ofPlayer(session.server, idUser, formation)),
      tellOfNobody,
    ),
    answer(CreateQueryCardInfo, tellHero, (session) => session.send(OnCardRefused)),
    answer(wire.CreateQueryEudemonsInfo, tellEudemon),
    answer(QueryMonsterReq, tellMonsters),
  ],
});

function tellDetails(session: Session, { id, formType, queryType, param }: RequestOf<typeof wire.CreateUserDetailInfoReq>): void {
  const { server } = session;
  tell(session, queryType === E_QUERY_INFO_TYPE.eQIT_MAP ? ofMap(server, id, param || 1) : ofPlayer(server, id, formType));
}

function tell(session: Session, details: Details | undefined): void {
  refuseUnless(details, 'there is nobody of that id');
  session.send(wire.parsePlayerInfoAdd, details);
}

const tellOfNobody = (session: Session) => session.send(wire.parsePlayerInfoRet);

function ofMap(server: GameServer, id: number, field: number): Details | undefined {
  const map = mapOf(server, id);
  return map && detailsOfLineUp(id, guardsOf(server, map, field));
}

function ofPlayer({ tables, world }: GameServer, id: number, form: number): Details | undefined {
  const robot = robotOf(tables, id);
  if (robot) return detailsOfLineUp(id, robot);
  const actor = world.actorOf(id);
  return actor && detailsOf(actor, form);
}

function tellHero(session: Session, { idUser, idCard }: RequestOf<typeof CreateQueryCardInfo>): void {
  const owner = session.server.world.actorOf(idUser);
  const hero = owner?.player.heroes[idCard];
  refuseUnless(hero, `${idUser} has no hero ${idCard}`);
  session.send(OnCardInfo, { ...hero, u8Lev: levelOf(owner, hero) });
}

function tellEudemon(session: Session, { idUser, idEudemon }: RequestOf<typeof wire.CreateQueryEudemonsInfo>): void {
  const owner = session.server.world.actorOf(idUser);
  const eudemon = owner && eudemonsOf.of(owner.player)[idEudemon];
  if (eudemon) session.send(wire.parseOtherEudemonInfo, eudemon);
  else session.send(wire.OnQueryEudemonsInfoRet, { idEudemon });
}

/** The leader of each map comes first. */
function tellMonsters(session: Session, { firstMap, lastMap }: RequestOf<typeof QueryMonsterReq>): void {
  const { server } = session;
  const maps = server.tables.rows('s_sgmap').filter(({ sk_id }) => sk_id >= firstMap && sk_id <= lastMap);
  const records = maps.slice(0, MOST_MAPS).map((map) => {
    const { fighters, power } = guardsOf(server, map);
    const guards = Object.values(fighters).sort((a, b) => Number(!!b.boss) - Number(!!a.boss));
    return {
      mapId: map.sk_id,
      arrMonsterType: guards.map(({ cardType }) => cardType),
      arrMonsterLev: guards.map(({ lev }) => lev),
      arrMonsterStar: guards.map(({ star }) => star),
      arrMonsterPower: guards.map(() => Math.round(power / guards.length)),
    };
  });
  session.send(parseSGMapMonsterInfo, records);
}
