/** All modes use the same messages for battles on maps and for their awards. Each mode answers both for its map types. */
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { GainGroup } from '#wire/GainGroup';
import * as wire from '#wire/MsgVD';
import { countDeed } from './deeds';
import { type Answer, answerCase, type RequestOf, refuseUnless } from './Feature';
import type { GameServer } from './GameServer';
import { type Good, inGroup, joined, withhold } from './goods';
import { sendMail } from './mail';
import type { Award } from './Player';
import type { Session } from './Session';

/** The map type for unknown maps. */
const NO_MODE = -1;
/** The value of `endType` if the player has watched the battle to its end. */
const SEEN_OUT = 0;
/** This value is never requested. It stands for a battle that the client has lost together with its link. */
const LOST = -1;

export const mapOf = ({ tables }: GameServer, mapId: number): s_sgmap_item | undefined =>
  tables.rows('s_sgmap').find(({ sk_id }) => sk_id === mapId);

const typeOfMap = (server: GameServer, mapId: number) => mapOf(server, mapId)?.sk_activity_type ?? NO_MODE;
const typeOfAward = (server: GameServer, award?: Award) => award?.mapType ?? typeOfMap(server, award?.mapId ?? 0);

const byMap = ({ server }: Session, { mapId }: RequestOf<typeof wire.Create_BattleReq>) => typeOfMap(server, mapId);
const byAward = ({ server, player }: Session, { idAward }: RequestOf<typeof wire.CreateBattleAwardReq>) =>
  typeOfAward(server, player.awards[idAward]);

/**
 * Answers requests for battles. `begin` checks whether the player may fight there, and starts the fight. A refusal sends an empty report.
 */
export function answerBattle(
  mapTypes: number | readonly number[],
  begin: (session: Session, map: s_sgmap_item, request: RequestOf<typeof wire.Create_BattleReq>) => void,
): Answer {
  return answerCase(wire.Create_BattleReq, byMap, mapTypes, (session, request) => {
    const map = mapOf(session.server, request.mapId);
    refuseUnless(map, `no map ${request.mapId}`);
    begin(session, map, request);
  });
}

/** Gives the rewards of a battle, and returns them for the result window. `seenOut` is false if the player has left the battle. */
export type Grant = (session: Session, award: Award, seenOut: boolean) => readonly Good[];

/** Answers requests for awards. `grant` is called once for each battle, even for a lost one. */
export const answerAward = (mapTypes: number | readonly number[], grant: Grant): Answer =>
  answerCase(wire.CreateBattleAwardReq, byAward, mapTypes, (session, request) => grantAward(session, request, grant));

export function grantAward(session: Session, { idAward, endType }: RequestOf<typeof wire.CreateBattleAwardReq>, grant: Grant): void {
  const { player, server } = session;
  const award = player.awards[idAward];
  refuseUnless(award, `no award ${idAward}`);
  delete player.awards[idAward];
  const seenOut = endType === SEEN_OUT || endType === LOST;
  const goods = grant(session, award, seenOut);
  countDeed(session, 'battleFought', 1, typeOfAward(server, award));
  if (award.won && seenOut) countDeed(session, 'battleWon', 1, typeOfAward(server, award));
  if (endType === LOST) return;
  const items = goods.map(({ itemType, amount }) => ({ itemType, itemNum: amount }));
  session.send(wire.OnAwardRetEnd, { suc: 1, flag: items.length ? 1 : 0, items });
}

/**
 * Grants the awards that nobody will request any more, because a client forgets its battles when it loses the link or logs in again. Their
 * goods come by mail.
 */
export function grantLostAwards(session: Session): void {
  const { player, server } = session;
  const goods: Good[] = [];
  for (const idAward of Object.keys(player.awards).map(Number)) {
    const request = { idAward, endType: LOST };
    const answer = server.rules.answerTo(session, wire.CreateBattleAwardReq, request);
    const grant = () => inGroup(session, GainGroup.itemUse, () => answer?.run(session, request as never));
    server.guarded(`award ${idAward}`, () => session.runWhole(() => goods.push(...withhold(session, grant))));
  }
  if (goods.length)
    sendMail(session, {
      title: 'A battle without you',
      text: 'You were gone before your battle had ended. This is your reward.',
      goods: joined(goods),
    });
}
