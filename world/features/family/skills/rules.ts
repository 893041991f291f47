/*
 * Works on the skill levels that the guild's rules keep, so a level raised here is the guild's too
 * and no second count exists. The rows of `s_league_skill` serve twice: the row above the present
 * level sets the price of a raise, and the row at that level gives the values that a hero gains
 * through `heroShares`. Raises and resets both ask for the membership first.
 */
import type { s_league_skill_item } from '#game/data/tables/s_league_skill';
import * as wire from '#wire/MsgVD';
import { guildOf, ownGuild } from '#world/features/guild/home/guilds';
import { priceOf, reset, setLevel, skillLevel } from '#world/features/guild/skills/rules';
import type { Actor } from '#world/game/Actor';
import { answerOk, type Feature, refuseUnless } from '#world/game/Feature';
import { take } from '#world/game/goods';
import type { Hero } from '#world/game/Player';
import { heroShares, type Share, valuesOfEffects } from '#world/game/power';
import type { Session } from '#world/game/Session';
import { isMember, ownMembership } from '../league/league';

/** The family can also raise the levels of the guild's four skills, and its skills add further values. */
export const rules = (): Feature => ({
  adds: [heroShares.add(shareOfSkills)],
  answers: [
    answerOk(wire.CreateLeagueSkillUp, wire.OnLeagueSkillUpRet, raise),
    answerOk(wire.CreateLeagueSkillReset, wire.OnLeagueSkillResetRet, (session, { line }) => {
      ownMembership(session);
      reset(session, { skillType: line }, 'LEAGUE_SKILL_RESET');
    }),
  ],
});

const levelsOf = ({ server }: Actor, line: number) =>
  server.tables.rows<s_league_skill_item & { sk_type: number }>('s_league_skill').filter(({ sk_type }) => sk_type === line);

/** A line affects the heroes whose profession has the same number. */
function shareOfSkills(actor: Actor, hero: Hero): Share | undefined {
  if (!isMember(actor)) return undefined;
  const line = actor.server.tables.row('s_card', { sk_id: hero.idCardType })?.sk_profession ?? 0;
  const level = skillLevel(actor, line);
  // This relies on rows in rising order: `findLast` then gives the highest row that is not above
  // the level, so with 18 rows a guild level of 20 counts as 18. Level 0 gives no share.
  return level && guildOf(actor) ? { values: valuesOfEffects(levelsOf(actor, line).findLast(({ sk_lev }) => sk_lev <= level)) } : undefined;
}

function raise(session: Session, { line }: { line: number }): void {
  ownMembership(session);
  ownGuild(session);
  // At level 18 this looks for 19, which has no row, so the request is refused before anything is
  // paid.
  const next = levelsOf(session, line).find(({ sk_lev }) => sk_lev === skillLevel(session, line) + 1);
  refuseUnless(next, `line ${line} has no next level`);
  take(session, priceOf(next));
  setLevel(session, line, next.sk_lev);
}
