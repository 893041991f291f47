import { E_GOODS_UNLOCK_TYPE } from '#game/ui/shop/goods/E_GOODS_UNLOCK_TYPE';
import { REQUESTS_A_DAY } from '#game/ui/social/seekHelp/HelpInfo';
import { MapType } from '#wire/MapType';
import { CreateQueryHelpList, CreateSeekHelpReq, OnSeekHelpRet, parseHelpList, parseUserHelpInfo } from '#wire/MsgVD';
import { Ranking } from '#wire/Ranking';
import { guildOf } from '#world/features/guild/home/guilds';
import { lockValues } from '#world/features/shop/goods/Shop';
import { meanwhile } from '#world/features/social/chat/meanwhile';
import type { Actor } from '#world/game/Actor';
import { answer, answerOk, type Feature, refuseUnless } from '#world/game/Feature';
import { fightOffstage } from '#world/game/fight';
import type { GameServer } from '#world/game/GameServer';
import { guardsOf } from '#world/game/guards';
import { lineUpOf } from '#world/game/lineUps';
import { answerAward, mapOf } from '#world/game/mapModes';
import { rankings, rankPlayers } from '#world/game/rankings';
import { reportLists } from '#world/game/replays';
import { residentsOf } from '#world/game/residents';
import type { Session } from '#world/game/Session';
import { Alarm, daily } from '#world/game/schedule';
import { checkOpen, modeOf } from '../progress/modes';
import { hasPassed, nextMapIn, progressIn, tellModes } from '../progress/progress';
import {
  answerCall,
  awardHelp,
  callsOn,
  forgetOldCalls,
  HELP_AWARD,
  helpsGiven,
  isOpen,
  openCall,
  postCall,
  recordOf,
  vipValue,
} from './calls';

const ANSWER_AFTER_S = 30;
const RESIDENTS_ASK_EVERY_S = 120;
/** The number of residents' calls that are open at the same time. */
const RESIDENT_CALLS = 3;

const residentAnswers = new Alarm<{ idCall: number }>('pve/residentHelps');

/**
 * Seek help. A guild member can call for help on the next map that he cannot pass, and every player who has passed it can fight there for
 * him.
 */
export const rules = (): Feature => ({
  resident: ({ player }, strength) => {
    helpsGiven.of(player).u32TotalCount = Math.round(80 * strength);
  },
  afterLogin(session) {
    tellCalls(session, false);
    tellCalls(session, true);
    session.send(parseUserHelpInfo, helpsGiven.of(session.player));
  },
  newDay: (actor) => beginAnew(actor, 'u32HelpCount'),
  newWeek: (actor) => beginAnew(actor, 'u32WeekCount'),
  schedule: [daily(0, 0, forgetOldCalls), meanwhile(RESIDENTS_ASK_EVERY_S, letResidentsAsk)],
  answers: [
    answerOk(CreateSeekHelpReq, OnSeekHelpRet, ask),
    answer(CreateQueryHelpList, (session, { own }) => {
      if (!own) letResidentsAsk(session.server);
      tellCalls(session, !!own);
    }),
    answerAward(HELP_AWARD, (session, { won }, seenOut) => (won && seenOut ? awardHelp(session) : [])),
  ],
  adds: [
    residentAnswers.on(letResidentAnswer),
    reportLists.add((server) => callsOn(server).flatMap(({ answer }) => answer?.idReport ?? [])),
    rankings.add(Ranking.damage, ({ server }) => rankPlayers(server, ({ player }) => helpsGiven.of(player).u32TotalCount)),
    lockValues.add(E_GOODS_UNLOCK_TYPE.GOODS_UNLOCK_TYPE_HELP_WEEKLY, ({ player }) => helpsGiven.of(player).u32WeekCount),
    lockValues.add(E_GOODS_UNLOCK_TYPE.GOODS_UNLOCK_TYPE_HELP_TOTAL, ({ player }) => helpsGiven.of(player).u32TotalCount),
  ],
  commands: {
    /** Lets residents call for help at once. */
    seekhelp: ({ server }) => letResidentsAsk(server),
  },
});

function beginAnew(actor: Actor, counter: 'u32HelpCount' | 'u32WeekCount'): void {
  const counts = helpsGiven.of(actor.player);
  counts[counter] = 0;
  actor.send(parseUserHelpInfo, counts);
}

/** Sends all calls of the player, or the open calls of all others. */
function tellCalls(session: Session, own: boolean): void {
  const { server, player } = session;
  const told = callsOn(server).filter((call) => (call.idSeeker === player.id ? own : !own && isOpen(server, call)));
  session.send(
    parseHelpList,
    told.map((call) => recordOf(server, call)),
  );
}

const isAsking = ({ server, player }: Actor, mapType: number) =>
  callsOn(server).some((call) => call.idSeeker === player.id && call.mapType === mapType && isOpen(server, call));

function ask(session: Session, { mapId }: { mapId: number }): void {
  const { server, now } = session;
  const map = mapOf(server, mapId);
  const privilege = map && REQUESTS_A_DAY[map.sk_activity_type];
  const mode = map && modeOf(server, map.sk_activity_type);
  refuseUnless(map && privilege && mode, `nobody helps on map ${mapId}`);
  refuseUnless(guildOf(session), 'only guild members may ask');
  checkOpen(session, mode, map);
  refuseUnless(map === nextMapIn(session, mode.type) || (mode.canRepeat && hasPassed(session, mapId)), `map ${mapId} is out of order`);
  const own = progressIn(session, mode.type);
  refuseUnless(own.helpsAsked < vipValue(session, privilege) && !isAsking(session, mode.type), 'no call is left, or one is open');
  own.helpsAsked++;
  tellModes(session, mode.type);
  const { id } = postCall(session, map);
  residentAnswers.set(server, id, now + ANSWER_AFTER_S, { idCall: id });
}

/** Lets the strongest resident fight for a call. If he loses as well, it stays open for players. */
function letResidentAnswer(server: GameServer, { idCall }: { idCall: number }): void {
  const call = openCall(server, idCall);
  const map = call && mapOf(server, call.mapId);
  const helper = residentsOf(server).at(-1);
  if (!call || !map || !helper) return;
  const { won, order } = fightOffstage(server, { mapId: map.sk_id }, [{ left: lineUpOf(helper), right: guardsOf(server, map), field: 1 }], {
    keep: false,
  });
  if (won) answerCall(helper, call, order);
}

/** Lets the weakest residents in guilds call for help in the trial tower. Nobody calls if no guild member is in the game. */
function letResidentsAsk(server: GameServer): void {
  if (!server.playing.some(guildOf)) return;
  for (const resident of residentsOf(server).filter(guildOf).slice(0, RESIDENT_CALLS)) {
    const map = nextMapIn(resident, MapType.trialTower);
    if (map && !isAsking(resident, MapType.trialTower)) postCall(resident, map);
  }
}
