import '#core/controls/elements';
import type { Road } from '#world/game/testing/walk';
import { type Moment, StaleWalk, type StaleWindow } from '../players/StaleWalk';
import { examineRoads } from '../shared/examineRoads';
import { type Report, workIfAsked } from '../shared/inProcesses';
import { inOneLine } from '../shared/looks';
import { mayBeRedrawn } from '../shared/mayBeRedrawn';

/**
 * What may differ in a window that is opened anew, by the reason for it. Each pattern meets what has happened since the window was opened, its
 * name and the difference: "MsgPackage.CreateTakeItem: WndMail MailTitle shows "Guild salary" instead of "Travel money"".
 */
const REASONS: Readonly<Record<string, RegExp>> = {
  'its lines stay where they are while he reads': /TakeItem.*: WndMail (imgMail|MailTitle|MailTime|imgItem) /,
  'an offer that was paid for waits until he asks for it again': /ItemSwap.*: WndCampTemple (g_[lr]card|rcard_unknown|btnSwap)/,
  'what he has chosen, or left out, stays so':
    /: (WndHeroSoul it|WndFusionTemple2 g_material\d materialNum\d) shows "\d\/\d" instead of "\d\/\d"$/,
  'it lists what was there when it opened': /UPLEV_REQ.*: WndTalentLearn (it shows .*1 rows instead|quaFrame|master|g_mytbl )/,
  'it stays at the boss that he has chosen':
    /^the end: WndLeagueBoss (it shows "Boss 3: .* instead of "Boss 1: |num shows "15K", "180" instead of "5K", "20"$)/,
  'it has its order until it is opened again':
    /: WndGuildBattleBossList (dragon_name shows "Elder Ashwing"|dragon_hp shows "[\d.]+%"|player_name shows "mate") instead of "[^"]*"$/,
  'after a login the chat begins with the lines that the servers have kept':
    /: WndBarrageTalk2 (it|(g_show )?(head|UserName|flag).*|Name|namecard|Content|Time|tip|btnDel) shows /,
  'laurels are given every minute, and at each login':
    /: WndEudemonsMain (it shows ui_round_png instead of "Ranking"|(label|icon)Display shows ("Ranking"|sign_podium_png) instead of nothing)$/,
  'the finger points only on the way on which a task has led him': / reach hand shows sign_pointing_png instead of nothing$/,
  'what he has typed stays': / (textDisplay shows "|promptDisplay shows nothing)/,
  'the player whom he has chosen stands further down':
    /: WndToptenzAll (it shows (decoration_\d+_png, )?"\w+", "\d+" instead |(selFlag|img_head|img_decorate|g_lev|sVipG) )/,
  'it shows off one thing after the other': /: WndOpenServiceCarnival (it shows "[\w ]+" instead of "[\w ]+"$|ImgItem )/,
  'what was new at its opening stays marked': /: WndPKRecord flagNew shows ui_new_png(, ui_new_png)* instead of nothing$/,
  'each opening suggests other players': /: WndFriend (hasApplied|btnAddFriend.*) shows ("Asked"|nothing)/,
  'a battle leads back to the hall of its mode':
    /CreateBattleAwardReq.*: WndAdventure (it|img_adv|lab_name|lab_des|flagNew|rewards.*) shows /,
  'he has swiped to another difficulty':
    /: WndDailyBattle (num|dif|g_open|iconDisplay|it shows nothing instead of ui_(glow|btn_gold_png)|labelDisplay shows (nothing|"(.*)Sweep" instead of "\4Fight"))/,
  'its price falls every minute': /: WndVoyageList (btnSpeed labelDisplay|it shows a red dot instead of nothing$)/,
  'his choice was for the report that he has sent': /CreateUserTipOff: WndTipOff it shows ui_check_png instead of ui_check_on_png$/,
  'after the last gift it goes one level on': /CreateGet.*: WndRmbSvip /,
  'a login brings the offer anew': /^(the end|Mon 00:00): WndAct_AddRmb /,
  'the pass that he reads has ended, and the next one has begun': /^Mon 00:00: WndRewardOrder /,
  'the round, step or day that he reads stays, and another has begun by then':
    /\d\d:00: (WndMSBlessingHistory |WndServerBattleBase |WndOpenServiceCarnival |WndLeagueBoxDetail it shows "Stage \d, box \d")/,
  'what has expired goes with the next login': /00:00: WndGuildRedPackage /,
  'it tells how long ago something was when it opened': /\d\d:00: (WndMSExpeditionRecord time\d|WndPKRecord itemVal) /,
  'others play on while he reads a ranking': /\d\d:00: (WndMineRankReward|WndToptenzHurt) /,
  'a newer mail lies on top by then': /00:00: WndMailRead /,
  'an attack in the arena is fought when he next logs in':
    /\d\d:00: (WndPKMain2 it shows "\d+", "\d+", |WndAdventure flagAdventure shows nothing|(WndPKReward|WndPlayerInfo|WndGuildAffair) it shows "\d+" instead of "\d+"$)/,
  'a timer removes calls that have timed out, and the clock has jumped over it':
    /\d\d:00: WndSeekHelp .* instead of (nothing|\d+ rows|"[^"]*")$/,
  'its button waits for some seconds after each opening':
    /: WndCtystalUnload (labelDisplay shows "OK" instead of "#"|it shows ui_btn_gold_png instead of disabled, ui_btn_gray_png)$/,
  'who logs in finds new envelopes': /00:00: WndHBKList /,
  'each opening finds other opponents': /: (WndPKDef |WndPKMain2 it shows "\w+", "\d+", "\d+" instead)/,
};

/** The kinds of change that this process has already examined. */
const known = new Set<string>();

const play = (file: string): Promise<Report> => examineRoads(file, (road) => openAnew(road, known));

/** Walks a road once for each kind of change that is not in `examined` yet, and opens the windows anew after it. */
export async function openAnew(road: Road, examined = new Set<string>()): Promise<Report> {
  const [problems, reached] = [new Set<string>(), new Set<string>()];
  const scout = await new StaleWalk(road).run();
  if (scout.failure) problems.add(scout.failure.message);
  for (const moment of inOrder(scout.moments)) {
    const { cause, change, windows } = moment;
    // What time does can only be seen in windows that were right before.
    if (cause === 'time' && problems.size) break;
    // If a window has kept the road from going on, it may have looked right on the road that was examined.
    if (kindsOf(moment).every((kind) => examined.has(kind)) && !scout.failure) continue;
    const { stale, reopened, failure } = await new StaleWalk(road, moment).run();
    // Some roads go differently with a second player. Another road may get there.
    if (failure && cause === 'mate') continue;
    if (failure) problems.add(`after ${change} (${windows}): ${failure.message}`);
    for (const kind of kindsOf(moment)) examined.add(kind);
    for (const name of reopened) reached.add(name);
    for (const window of stale) {
      const faults = faultsOf(window);
      if (faults.length) problems.add(`${window.name}, opened before ${window.since}, after ${change}: ${inOneLine(faults)}`);
    }
  }
  return { problems: [...problems], reached: [...reached] };
}

/** The changes, then the moments for time to pass, those with the most windows first: the fewer are needed. */
function inOrder(moments: readonly Moment[]): Moment[] {
  const isOfTime = ({ cause }: Moment) => cause === 'time';
  const calm = moments.filter(isOfTime).sort((one, other) => other.windows.length - one.windows.length);
  return [...moments.filter((moment) => !isOfTime(moment)), ...calm];
}

/** What is examined at a moment: a change in windows that were open together. Time passes only once for each of them, as that is dear. */
const kindsOf = ({ cause, change, windows }: Moment): string[] =>
  (cause === 'time' ? windows : [windows.join()]).map((names) => `${change} (${names})`);

/** The differences for which there is no reason. */
function faultsOf({ name, since, differences }: StaleWindow): string[] {
  const mayDiffer = (text: string) => Object.values(REASONS).some((parts) => parts.test(`${since}: ${name} ${text}`));
  return [...differences].flatMap(([place, text]) => (mayBeRedrawn(`${name} ${place || text}`) || mayDiffer(text) ? [] : text));
}

workIfAsked(import.meta.url, play);
