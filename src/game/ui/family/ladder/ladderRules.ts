/** The ladder: guard maps in five chapters for the medals 2 to 6, and above them 27 rungs that members hold. */

import { errorTip_strGet } from '#core/base/tips';
import { s_card } from '#game/data/tables/s_card';
import { s_league_job, type s_league_job_item } from '#game/data/tables/s_league_job';
import { s_pk_daypos_award } from '#game/data/tables/s_pk_daypos_award';
import { s_sgmap, type s_sgmap_item } from '#game/data/tables/s_sgmap';
import type { Message } from '#game/msg/Message';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { IsMe } from '#game/ui/common/main/players';
import { ownMedalLev } from '#game/ui/formation/lineUp/leagueBadges';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import type { ToptenzUserInfo } from '#game/ui/pvp/rankings/ToptenzUserInfo';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { buyAttemptsOrTellVip, FamilyAttempts } from '../attempts/attempts';
import { FIRST_RANKED_MEDAL, RUNGS } from '../league/leagueRecords';
import { ZXLeagueMgr } from '../league/ZXLeagueMgr';

export const FIRST_GUARDED_MEDAL = 2;
const NO_TRIES = 320000132;
const NOBODY_THERE = 320000133;
const THAT_IS_YOU = 320000134;
const HE_IS_BELOW = 320000135;
const TOO_FAR_UP = 320000136;

/** An entry of the strip: a guard, or a rung. With neither, it is the player's own figure in front of them. */
export interface RungEntry {
  readonly SGMAP?: s_sgmap_item;
  readonly SJOB?: s_league_job_item;
  isMe: boolean;
}

export const lastGuardBeaten = (): number => ZXActivityMapMgr.Ins.GetPassMapbyAType(MapType.familyKingLadder);
export const triesLeft = (): number => ZXActivityMapMgr.Ins.triesLeft(MapType.familyKingLadder);
export const holderOf = (rung: number): ToptenzUserInfo | undefined => ZXToptenzMgr.Ins.GetTUInfo(Ranking.familyKing, rung);
/** The rung that the player holds in the ranking; 0 for none. */
export const heldRung = (): number => ZXToptenzMgr.Ins.GetMyPos(Ranking.familyKing);
/** His rung by his own record, which arrives before the ranking. Without one he stands below the last rung. */
export const recordedRung = (): number => ZXLeagueMgr.Ins.GetLeagueUserInfo()?.leaguePkPos || RUNGS + 1;
export const chapterOf = (medalLev: number): number => medalLev - FIRST_GUARDED_MEDAL + 1;

/** A player who has beaten all guards and holds no rung stands just below the last one. */
export const ownPosition = (): number =>
  heldRung() || (lastGuardBeaten() >= s_sgmap.Ins.GetEndMapId(MapType.familyKingLadder) ? RUNGS + 1 : 0);

/** The medal that the player fights for next. */
export function goalLevel(): number {
  if (ownMedalLev() < FIRST_RANKED_MEDAL) return Math.max(FIRST_GUARDED_MEDAL, ownMedalLev() + 1);
  return s_league_job.Ins.Query(heldRung() === 1 ? 1 : heldRung() - 1)?.sk_medal_lev ?? FIRST_RANKED_MEDAL;
}

/** The medal of the lowest rung that somebody holds. */
export function lowestHeldLevel(): number {
  for (let rung = RUNGS; rung > 0; rung--) {
    const level = holderOf(rung) && s_league_job.Ins.Query(rung)?.sk_medal_lev;
    if (level) return level;
  }
  return FIRST_RANKED_MEDAL;
}

/** The entries from left to right, the lowest place first. */
export const entriesOf = (medalLev: number): RungEntry[] =>
  medalLev < FIRST_RANKED_MEDAL ? guardsOf(chapterOf(medalLev)) : rungsOf(medalLev);

function guardsOf(chapter: number): RungEntry[] {
  const [beaten, last] = [lastGuardBeaten(), s_sgmap.Ins.GetEndMapId(MapType.familyKingLadder)];
  const maps = Object.values(s_sgmap.Ins.QueryMapGroup(MapType.familyKingLadder, chapter) ?? {});
  const entries = maps.map((SGMAP) => ({ SGMAP, isMe: SGMAP.sk_id === beaten && beaten !== last }));
  return maps.at(0)?.sk_id === beaten + 1 ? [{ isMe: true }, ...entries] : entries;
}

function rungsOf(medalLev: number): RungEntry[] {
  const own = ownPosition();
  const rungs = Object.values(s_league_job.Ins.QueryAll()).filter(({ sk_medal_lev }) => sk_medal_lev === medalLev);
  const entries = rungs.sort((a, b) => b.sk_id - a.sk_id).map((SJOB) => ({ SJOB, isMe: SJOB.sk_id === own }));
  return rungs.at(0)?.sk_id === own - 1 ? [{ isMe: true }, ...entries] : entries;
}

/** The entry just above the player. If he is not on the strip, the first rung that somebody holds. */
export function focusOf(entries: readonly RungEntry[]): number {
  const aboveHim = Math.min(entries.findLastIndex(({ isMe }) => isMe) + 1, entries.length - 1);
  const firstHeld = entries.findIndex(({ SJOB }) => SJOB && holderOf(SJOB.sk_id));
  return Math.max(0, aboveHim || firstHeld);
}

/** Whether the player has come this far, even if the strip does not show it yet. */
export const isReached = ({ SGMAP, SJOB }: RungEntry): boolean =>
  SGMAP ? lastGuardBeaten() >= SGMAP.sk_id : !!SJOB && recordedRung() <= SJOB.sk_id;

export const isPassed = (entry: RungEntry): boolean => !entry.isMe && !!entry.SGMAP && isReached(entry);

export function isFightable(entry: RungEntry): boolean {
  if (entry.SGMAP) return !entry.isMe && !isPassed(entry) && lastGuardBeaten() >= entry.SGMAP.sk_need_pass_map;
  return !entry.isMe && !refusalOf(entry);
}

/** The text that says why the holder of a rung cannot be challenged. Undefined if he can be. */
export function refusalOf({ SJOB }: RungEntry): number | undefined {
  if (!SJOB) return THAT_IS_YOU;
  const holder = holderOf(SJOB.sk_id);
  if (!holder) return NOBODY_THERE;
  if (IsMe(holder.idRole)) return THAT_IS_YOU;
  if (ownPosition() <= holder.pos) return HE_IS_BELOW;
  return ownPosition() > holder.pos + 1 ? TOO_FAR_UP : undefined;
}

/** Whether a try is left. If not, the player is offered more of them. */
export function hasTry(): boolean {
  if (triesLeft() > 0) return true;
  if (buyAttemptsOrTellVip(FamilyAttempts.ladder)) errorTip_strGet(NO_TRIES);
  return false;
}

/**
 * Asks who holds the rungs. Others fight for them, too, so the newest ranking is needed before a rival is chosen, and again before he is
 * fought.
 */
export const askForHolders = (): Message => MsgCard2.CreateToptenzQuery(Ranking.familyKing, 0, RUNGS - 1);

/** The package that a position brings each day; 0 for none. */
export const dailyGiftOf = (position: number): number => s_pk_daypos_award.Ins.FilterAward(Ranking.familyKing, position)?.sk_gift ?? 0;

export const campPictureOf = (cardType: number): string => `ywbg091_${s_card.Ins.QueryCamp(cardType)}_png`;
