/** The cheers that fly across the cup of the servers. Whoever comes late reads the last ones. */
import { ROUNDS } from '#game/ui/pvp/serverPK/records';
import { Attr } from '#wire/Attr';
import { parseServerPKPushInfo, parseServerPKPushInfoList } from '#wire/MsgVD';
import { atWeekMarks } from '#world/features/pvp/guessing/weekMarks';
import { marksOf } from '#world/features/pvp/serverPK/cup';
import type { Actor } from '#world/game/Actor';
import { pickSome, realmDice } from '#world/game/dice';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf } from '#world/game/goods';
import { realmPart } from '#world/game/parts';
import { isOnline, residentsOf } from '#world/game/residents';
import { daily } from '#world/game/schedule';
import texts from './texts.json' with { type: 'json' };

type Cheer = { idPlayer: number; vip: number; text: string };

const KEPT_CHEERS = 20;
const RESIDENTS_A_FIGHT = 4;
/** The client offers the texts from this id on as quick phrases. */
const FIRST_PHRASE = 31_000_000_001;
const PHRASES = Object.entries(texts).flatMap(([id, text]) => (Number(id) >= FIRST_PHRASE ? text : []));

/** The newest comes first, as in the client. */
const cheers = realmPart('social/cup cheers', () => ({ latest: [] as Cheer[] }));

/** Some residents cheer at the fight of each round. The cup takes one day, and its cheers are then forgotten. */
export const cupEvening = [
  atWeekMarks(
    ROUNDS.map((round) => marksOf(round).guessEnd),
    letResidentsCheer,
  ),
  daily(0, 0, (server) => void (cheers.of(server).latest = [])),
];

export function cheerAtCup({ server, player }: Actor, text: string): void {
  const cheer = { idPlayer: player.id, vip: attributeOf(player, Attr.vipLevel), text };
  const { latest } = cheers.of(server);
  latest.unshift(cheer);
  latest.splice(KEPT_CHEERS);
  for (const reader of server.playing) reader.send(parseServerPKPushInfo, asReadBy(reader, cheer));
}

export function tellLatestCheers(reader: Actor): void {
  const { latest } = cheers.of(reader.server);
  reader.send(
    parseServerPKPushInfoList,
    latest.map((cheer) => asReadBy(reader, cheer)),
  );
}

const asReadBy = ({ player }: Actor, { idPlayer, ...line }: Cheer) => ({ own: Number(idPlayer === player.id), ...line });

function letResidentsCheer(server: GameServer): void {
  // A server where nobody has played yet needs no residents.
  if (!server.players.length) return;
  const dice = realmDice(server, 'cheers');
  const phrases = pickSome(dice, PHRASES, RESIDENTS_A_FIGHT);
  const fans = pickSome(dice, residentsOf(server).filter(isOnline), RESIDENTS_A_FIGHT);
  for (const [n, fan] of fans.entries()) cheerAtCup(fan, phrases[n]);
}
