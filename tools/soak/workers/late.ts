import { strGet } from '#core/base/strings';
import '#core/controls/elements';
import { pathText } from '#world/game/testing/paths';
import type { Road } from '#world/game/testing/walk';
import { BadLinkWalk, missing } from '../players/BadLinkWalk';
import { LateAnswerWalk } from '../players/LateAnswerWalk';
import { PlainWalk, type Tap } from '../players/PlainWalk';
import { examineRoads } from '../shared/examineRoads';
import { type Report, workIfAsked } from '../shared/inProcesses';

/** A road is walked again at most so many times, each time without the tap after which it could not go on. */
const MOST_WALKS = 8;
/** A lost link ends a battle on purpose. */
const BATTLES = /Battle|CreatePKReq|Fight|Report/;
const BATTLE_BEGINS = 'WndBattleBegin';
/** What the player reads if the road itself lets the server refuse a request. */
const DID_NOT_WORK = 20010429;
/**
 * Requests that cannot be repeated as they were: the main quest sends the first by itself, the second shares as well as it claims, and what
 * the third asks for when its window closes is otherwise given at the next level.
 */
const UNREPEATABLE = /GetMainRewardReq of WndBattle |of WndAct_InviteFriend_Ach |GetAll of WndTeamLevUp /;
/** The operators' console, which no player has. */
const CONSOLE = 'WndPM';

async function play(file: string): Promise<Report> {
  // Each file tries all kinds anew: on another road, the same tap can lead elsewhere.
  const known = new Set<string>();
  return examineRoads(file, (road) => disturb(road, known));
}

/**
 * Walks a road and disturbs each kind of request that is not in `tried` yet. What the player then sees and gets must be the same as on an
 * undisturbed walk.
 */
export async function disturb(road: Road, tried = new Set<string>()): Promise<Report> {
  const plain = await new PlainWalk(road).run();
  const targets = targetsOf(plain.taps, tried);
  const problems = new Set<string>();
  const tell = (n: number, problem: string) => problems.add(`${targets.get(n)}: ${problem}`);

  const left = new Set(targets.keys());
  for (let walks = 0; left.size && walks < MOST_WALKS; walks++) {
    const { found, afterLoss, failure } = await new BadLinkWalk(road, plain.taps, left).run();
    if (!found.size) break;
    for (const [n, faults] of found) {
      left.delete(n);
      for (const fault of faults) tell(n, fault);
    }
    const odd = [...afterLoss].filter(([n, { outcome }]) => missing(plain.taps[n], outcome).length);
    if (!odd.length && !failure) continue;
    // Time alone brings changes, too. So the player is also compared with one who has taken as long, undisturbed.
    const patient = await new PlainWalk(road, new Map([...afterLoss].map(([n, { tookMs }]) => [n, tookMs]))).run();
    for (const [n, { outcome }] of odd)
      for (const fault of patient.taps[n] ? missing(patient.taps[n], outcome) : [])
        tell(n, `if the link is lost before the answer, ${fault}`);
    const [last = 0] = [...found.keys()].slice(-1);
    if (failure && !patient.failure) tell(last, `after a refusal and a lost link the road cannot go on: ${firstLine(failure)}`);
  }
  for (const n of targets.keys())
    if (plain.taps[n].canReopen) for (const fault of (await new LateAnswerWalk(road, n).run()).found) tell(n, fault);
  return { problems: [...problems], reached: [...targets.values()] };
}

/** The taps whose requests are new, by their numbers, with a description of each. */
function targetsOf(taps: readonly Tap[], tried: Set<string>): Map<number, string> {
  const targets = new Map<number, string>();
  for (const [n, { path, requests, opened, tips }] of taps.entries()) {
    const isFight = BATTLES.test(requests[0]) || opened.includes(BATTLE_BEGINS);
    if (!requests.length || isFight || path[0] === CONSOLE) continue;
    // Of a question, the tap tells that has led to it.
    const asked = /^WndConfirm/.test(pathText(path)) ? taps[n - 1].path : path;
    const target = `${requests[0]} of ${pathText(asked)}`;
    if (UNREPEATABLE.test(target)) continue;
    const kind = target.replace(/\d+|\{.*?\}/g, '#');
    // After such a refusal nobody could tell whether another one is told.
    if (!tried.has(kind) && !tips.includes(strGet(DID_NOT_WORK))) targets.set(n, target);
    tried.add(kind);
  }
  return targets;
}

const firstLine = ({ message }: Error) => message.split('\n')[0];

workIfAsked(import.meta.url, play);
