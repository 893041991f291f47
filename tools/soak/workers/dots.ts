import { FpsMgr } from '#core/base/FpsMgr';
import '#core/controls/elements';
import { HBdropMgr } from '#game/ui/social/envelopes/HBdropMgr';
import { testHost, useTestHost } from '#platform/host/testing/TestHost';
import { resetAll } from '#platform/reset';
import { Session } from '#world/game/Session';
import type { Gamer } from '#world/game/testing/Gamer';
import { type Road, walk } from '#world/game/testing/walk';
import { type DeadDot, DotTrail, type Errand, type Habits } from '../players/DotTrail';
import { examineRoads } from '../shared/examineRoads';
import { type Report, workIfAsked } from '../shared/inProcesses';
import { Diary } from '../weeks/Diary';
import { takeOffers } from '../weeks/offers';
import { tryAnything } from '../weeks/tryAnything';
import { Visitor } from '../weeks/Visitor';

/** Nobody goes on for longer than this, in seconds of a person. */
const LONGEST_S = 3600;
const MAIN_SCREENS = ['btnFight', 'btnMap'];
/** Fights, and heroes that are given up for others. */
const LEFT_ALONE =
  /^(WndPKMain2 btnTarget|WndMapEntrance btnFusion|WndActEudemonArena btnAssign|WndActEudExchange eudemon|WndBarrageTalkBattle btnForm)|"(Challenge|Enter|Fight|Search)"$/;
/** These requests only ask, although the server also notes something on the occasion. */
const ASKS = /Query|List|GetCan|CreateShopReq|OnlineTimeUpdate/;
/** Dots that may stay lit although a player can do nothing about them, by the reason for it. */
const REASONS: Readonly<Record<string, RegExp>> = {
  'who has no chip can buy one in the shop, and then plunder more of it': /WndAdventure list \d img_adv .*Choose a chip first/,
  'he has too few heroes to man a ship': /WndBarrageTalkBattle btnVoyage .*too few fitting heroes/,
  'the weapon that can take a heart shows it on its own page': /WndHeroList btnEnt4 "Weapons"(,|$)/,
  "it is for the first look at the family's shop each day, and gone at the next": /WndShopNew list_goods 0 g_shop "Family Crest /,
  'it also tells of tries that can be bought, and who has really reached its level has the power for them':
    /WndDailyBattle ListTop \d btnType /,
  'it tells of a good price, also to somebody who cannot pay now':
    /WndActMainNormal TypeList \d+ btnIcon "Stone Shop"|WndShopNew list_goods 0 g_shop "Gold /,
  "a share counts after some seconds in the host's own window": /(WndAct_InviteFriend_Share btnInvite|WndActInvite btnInvite1) "Invite"$/,
  'he draws ten heroes five times, and keeps one of the draws': /WndBattleInfo btn_carzy_lottery ""$/,
  'it is paid for, and waits until he has climbed the tower': / "", which says "Pass floor \d+ of the trial tower first\."$/,
  'he chooses what he keeps of the finds, and whether he pays to unbind it': /WndBarrageTalkBattle btnSurprise /,
  'a missed day can be bought back, and he may get the diamonds':
    /(Wnd_Login_Presents list \d+ btnGet|(Wnd_Login_Get|WndAct_(SixDays|EveryLogin)) btnBuy\d) "#"/,
};

/** What this process has seen behind red dots. */
const known = new Set<string>();

const play = (file: string): Promise<Report> =>
  examineRoads(file, async (road) => {
    const report = await followDots(road, known);
    // What he has left out, because he knew it, may have been needed for something else.
    return report.problems.length ? followDots(road) : report;
  });

/** Walks a road, and then follows the red dots of the main screens. */
export async function followDots(road: Road, seen = new Set<string>()): Promise<Report> {
  useTestHost();
  resetAll();
  const problems: string[] = [];
  const steps: Road['steps'] = async (player) => {
    await road.steps(player);
    problems.push(...(await deadDotsOf(player, seen)));
  };
  await walk({ ...road, steps }).catch(({ message }: Error) => problems.push(`the dots cannot be followed: ${message}`));
  const isExcused = (problem: string) => Object.values(REASONS).some((dots) => dots.test(problem));
  return { problems: problems.filter((problem) => !isExcused(problem)), reached: [road.title] };
}

async function deadDotsOf(player: Gamer, seen: Set<string>): Promise<string[]> {
  const { world } = player;
  world.gameLine.delay = 0;
  // Nothing tells him of the last free draw of the day.
  player.expectFault(/LotteryFlag\.mFlag was nothing and should be \[1\]/);
  // Envelopes land at once, because a falling one can cover a dot for some seconds.
  HBdropMgr.Ins.reOpenHbDropWnd = (envelope) => HBdropMgr.Ins.AddRedPackageListData(envelope);
  // The operators' console covers everything.
  if (player.shows('WndPM', 'gPM')) await player.tap('WndPM', 'btnClose');
  hurry();
  const diary = new Diary(player);
  diary.beginDay();
  const leave = noteChanges(player, diary);
  const visitor = new Visitor(player, diary, LONGEST_S);
  // Where a dot leads to something that costs diamonds, paying them is something to do.
  visitor.mayPay = true;
  const trail = new DotTrail(visitor, habits(seen));
  await visitor.home();
  // Some roads end in the login, and the way out of a maze is long.
  if (visitor.front) await player.relogin();
  try {
    for (const screen of MAIN_SCREENS) {
      await visitor.home();
      if (visitor.front) return [`no way leads back from ${visitor.front}`];
      await visitor.tap('WndBattle', screen);
      await trail.follow();
    }
  } finally {
    leave();
    diary.leave();
  }
  return [...(visitor.isTired ? ['he has not come to the end of the red dots'] : []), ...trail.dead.map(storyOf)];
}

function habits(known: Set<string>): Habits {
  const tapped = new Map<string, number>();
  // What was refused may be possible by now.
  const take: Errand = (visitor, { name }) => takeOffers(visitor, name, new Set());
  const tryAll: Errand = (visitor, dot) => tryAnything(visitor, dot, tapped);
  const lookAgain: Errand = async () => false;
  return { leaves: LEFT_ALONE, errands: [take, tryAll, tryAll, lookAgain], known };
}

const storyOf = ({ name, way, tips }: DeadDot) =>
  `a red dot leads nowhere: ${[...way, name].join(' > ')}${tips.length ? `, which says "${tips.join(' | ')}"` : ''}`;

/** From here on time passes four times as fast, with only five frames a second. */
function hurry(): void {
  const { advance } = testHost;
  testHost.advance = (ms) => {
    // The game would ask the player whether to show less.
    FpsMgr.Ins.End();
    advance.call(testHost, 4 * ms, 4 * ms);
  };
}

/** Counts the requests after which the server has something else on record. What the client only notes there does not count. */
function noteChanges(player: Gamer, diary: Diary): () => void {
  const { take } = Session.prototype;
  const look = () => JSON.stringify({ ...player.record, userData: undefined });
  Session.prototype.take = function (message, name, buf) {
    const isOwn = this.hasPlayer && this.player === player.record && !ASKS.test(name);
    const before = isOwn && look();
    take.call(this, message, name, buf);
    if (isOwn && look() !== before) diary.changes++;
  };
  return () => {
    Session.prototype.take = take;
  };
}

workIfAsked(import.meta.url, play);
