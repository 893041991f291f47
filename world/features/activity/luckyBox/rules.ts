import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { LUCKY_BOXES, type LuckyBox } from '#game/ui/activity/luckyBox/luckyBoxes';
import { CreatePickCard } from '#wire/MsgLottery';
import type { Actor } from '#world/game/Actor';
import { countDeed } from '#world/game/deeds';
import { diceOf } from '#world/game/dice';
import { answerCase, type Feature } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { realmPart } from '#world/game/parts';
import { type RankedPlayer, rankings, rankPlayers } from '#world/game/rankings';
import { isResident } from '#world/game/residents';
import { chancesOf, type DrawRequest, deliverDraw, drawGoods, forgetDraws, needHeroPlaces, payForDraw } from '../../hero/recruit/draws';
import { payPlaces } from '../../pvp/rankings/payPlaces';
import { logRarest, SHOWN_BY_PAGE, seedLog } from '../draws/drawing';
import { actHooks, addScore, advanceAct, type Run, running, scoreOf } from '../frame/server';

/** The highest number of boxes that a resident opens in an edition. */
const RESIDENTS_BOXES = 40;

/** The number of boxes that each player opened in the last edition, by activity. */
const lastEditions = realmPart('activity/luckyBox', (): Record<number, Record<number, number>> => ({}));

/** The lucky boxes contain heroes and cost keys or diamonds. There are rewards and a ranking for the number of opened boxes. */
export const rules = (): Feature => ({
  answers: LUCKY_BOXES.map((box) => answerCase(CreatePickCard, 'kind', box.pickType, (session, request) => open(session, box, request))),
  adds: LUCKY_BOXES.flatMap((box) => [
    seedLog(box.logType, box.pickType),
    actHooks.add(box.ActID, { begins: (actor, run) => begin(actor, box, run), ends: (server) => end(server, box) }),
    rankings.add([box.topTypeNow, box.topTypeCount], ({ server }) => rankingOf(server, box)),
    rankings.add(box.topTypeBak, ({ server }) => rankPlayers(server, (actor) => boxesBefore(actor, box))),
  ]),
});

function open(actor: Actor, { ActID, pickType, logType }: LuckyBox, request: DrawRequest): void {
  running(actor, ActID);
  const times = payForDraw(actor, request);
  needHeroPlaces(actor, times);
  const chances = chancesOf(actor, pickType);
  const drawn = drawGoods(actor, chances, times);
  addScore(actor, ActID, times);
  advanceAct(actor, ActID, times);
  countDeed(actor, 'heroDrawn', times, pickType);
  deliverDraw(actor, pickType, drawn, SHOWN_BY_PAGE);
  logRarest(actor, logType, chances, drawn);
}

function begin(actor: Actor, { pickType }: LuckyBox, { state }: Run): void {
  forgetDraws(actor, pickType);
  if (isResident(actor.player)) state.score = diceOf(actor, 'lucky box').between(0, RESIDENTS_BOXES);
}

const counted = (boxes: number): number => (boxes >= ZX_GLOBAL.ACT_LUCKBOX_TOPTENZ_NEED ? boxes : 0);

const rankingOf = (server: GameServer, { ActID }: LuckyBox): RankedPlayer[] =>
  rankPlayers(server, (actor) => counted(scoreOf(actor, ActID)));

/**
 * The number of boxes that a player opened in the last edition. Before the first edition has ended, the numbers of residents are derived
 * from their ids.
 */
function boxesBefore({ server, player }: Actor, { ActID }: LuckyBox): number {
  const last = lastEditions.of(server)[ActID];
  return last ? (last[player.id] ?? 0) : isResident(player) ? counted((7 * player.id) % RESIDENTS_BOXES) : 0;
}

function end(server: GameServer, box: LuckyBox): void {
  const ranks = rankingOf(server, box);
  lastEditions.of(server)[box.ActID] = Object.fromEntries(ranks.map(({ actor, value }) => [actor.player.id, value]));
  payPlaces(ranks, box.topTypeCount, 'Lucky Box ranking');
}
