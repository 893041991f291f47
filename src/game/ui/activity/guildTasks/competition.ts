import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';

export const FOUNDER_TASKS = [629, 633, 10008];
export const TASK_LISTS = [634, 635];
export const BOSS_RANKING = 632;
export const LEVEL_RANKING = 640;
export const OPEN_SERVER_GUILD_ACT = [...FOUNDER_TASKS, ...TASK_LISTS, BOSS_RANKING, LEVEL_RANKING];

const MEMBERS = 633;
const SENIOR_BUILDS_TODAY = 10008;
const SENIOR_BUILDS = 635;
const FOUNDER_ONLY = 20010118;
const BUILD_FIRST = 20010117;

/** How far the guild is, and the tip for a player whose guild has reached a line that does not count for him. */
export function GetObj(actId: number): { value: number; tip: number } {
  const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
  if (actId === MEMBERS) return { value: guild?.memberNum ?? 0, tip: FOUNDER_ONLY };
  if (actId === SENIOR_BUILDS_TODAY) return { value: guild?.u32GuildDailyHighBuildNum ?? 0, tip: FOUNDER_ONLY };
  return actId === SENIOR_BUILDS ? { value: guild?.u32GuildHighBuildNum ?? 0, tip: BUILD_FIRST } : { value: 0, tip: 0 };
}

export const hasClaim = (actId: number): boolean => ActInfoMgr.Ins.QueryIsCanGet(actId);

/** The activity to show for an id, which can stand for several: the first open one with something to claim, or else the first open one. */
export function actToShow(given: number): number | undefined {
  const candidates = given === Act.guildCompetition ? OPEN_SERVER_GUILD_ACT : TASK_LISTS.includes(given) ? TASK_LISTS : [given];
  const open = candidates.filter((actId) => ActInfoMgr.Ins.IsOpen(actId));
  return open.find(hasClaim) ?? open.at(0);
}

/** The dot of an activity's tab. */
export function hasCompetitionDot(actId: number): boolean {
  if (!hasClaim(actId)) return false;
  const ownId = ZXComAttrMgr.Ins.Query(Attr.roleId, 0);
  if (FOUNDER_TASKS.includes(actId)) return ZXGuildMgr.Ins.GetMyGuildInfo()?.idCreator === ownId;
  if (actId !== SENIOR_BUILDS) return true;
  const listed = ZXGuildMgr.Ins.GetMemberList().find(({ idMember }) => idMember === ownId);
  return (ZXComAttrMgr.Ins.Query(Attr.highGuildBuilds, 1) || (listed?.u32HighBuildNum ?? 0)) > 0;
}
