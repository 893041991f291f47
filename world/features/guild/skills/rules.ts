import type { s_guild_skill_item } from '#game/data/tables/s_guild_skill';
import { GUILD_SKILLS } from '#game/ui/guild/home/guildRecords';
import { SKILL_TYPES, type SkillLevel } from '#game/ui/guild/skills/skillRules';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgGuild';
import type { Actor } from '#world/game/Actor';
import { answerOk, type Feature, refuseUnless } from '#world/game/Feature';
import { attributeOf, type Good, give, joined, setAttribute, take } from '#world/game/goods';
import type { Hero } from '#world/game/Player';
import { heroShares, refreshHeroes, type Share, valuesOfEffects } from '#world/game/power';
import type { Session } from '#world/game/Session';
import { guildJoined, guildLeft, guildLevelled, guildOf, ownGuild } from '../home/guilds';
import { guildRecordShares } from '../home/telling';

type Level = s_guild_skill_item & { sk_type: number };

/** A member's four skills. He keeps their levels when he leaves, but his guild's level limits those that count. */
export const rules = (): Feature => ({
  upToDate(actor) {
    const guildLevel = guildOf(actor)?.level ?? 0;
    for (const type of SKILL_TYPES)
      actor.player.attributes[GUILD_SKILLS[type - 1].attribute] =
        levelsOf(actor, type).findLast(({ sk_guild_lev }) => sk_guild_lev <= guildLevel)?.sk_lev ?? 0;
  },
  adds: [
    heroShares.add(shareOfSkills),
    guildRecordShares.add(({ player }) =>
      Object.fromEntries(GUILD_SKILLS.map(({ field, attribute }) => [field, attributeOf(player, attribute)])),
    ),
    ...[guildJoined, guildLeft, guildLevelled].map((signal) => signal.on((actor) => hasSkills(actor) && refreshHeroes(actor))),
  ],
  answers: [
    answerOk(wire.CreateMyGuildSkillUp, wire.OnMyGuildSkillUpRet, raise),
    answerOk(wire.CreateMyGuildSkillReset, wire.OnMyGuildSkillResetRet, reset),
  ],
});

export const skillLevel = ({ player }: Actor, type: number) => attributeOf(player, GUILD_SKILLS[type - 1]?.attribute ?? 0);
const hasSkills = (actor: Actor) => SKILL_TYPES.some((type) => skillLevel(actor, type));
const levelsOf = ({ server }: Actor, type: number) => server.tables.rows<Level>('s_guild_skill').filter(({ sk_type }) => sk_type === type);

export const priceOf = (level: SkillLevel): Good[] => [
  { itemType: level.sk_cost_type1, amount: level.sk_cost_num1 },
  { itemType: level.sk_cost_type2, amount: level.sk_cost_num2 },
];

/** A skill strengthens the heroes whose profession has the number of its type. */
function shareOfSkills(actor: Actor, hero: Hero): Share | undefined {
  const guild = hasSkills(actor) && guildOf(actor);
  if (!guild) return undefined;
  const type = actor.server.tables.row('s_card', { sk_id: hero.idCardType })?.sk_profession ?? 0;
  const inForce = levelsOf(actor, type).findLast((row) => row.sk_lev <= skillLevel(actor, type) && row.sk_guild_lev <= guild.level);
  return { values: valuesOfEffects(inForce) };
}

export function setLevel(actor: Actor, type: number, level: number): void {
  setAttribute(actor, GUILD_SKILLS[type - 1].attribute, level);
  refreshHeroes(actor);
}

function raise(session: Session, { skillType }: { skillType: number }): void {
  const guild = ownGuild(session);
  const next = levelsOf(session, skillType).find(({ sk_lev }) => sk_lev === skillLevel(session, skillType) + 1);
  refuseUnless(next && guild.level >= next.sk_guild_lev, `skill ${skillType} has no next level in this guild`);
  const areOthersReady = SKILL_TYPES.every((type) => type === skillType || skillLevel(session, type) >= next.sk_limit_lev);
  refuseUnless(areOthersReady, 'his other skills are too low');
  take(session, priceOf(next));
  setLevel(session, skillType, next.sk_lev);
}

/** Returns everything that the levels have cost. */
export function reset(session: Session, { skillType }: { skillType: number }, priceSetting = 'GUILD_SKILL_RESET'): void {
  ownGuild(session);
  const learnt = levelsOf(session, skillType).filter(({ sk_lev }) => sk_lev <= skillLevel(session, skillType));
  refuseUnless(learnt.length, `skill ${skillType} has no level`);
  take(session, [{ itemType: Item.diamonds, amount: session.server.tables.setting(priceSetting) }]);
  give(session, joined(learnt.flatMap(priceOf)), GainGroup.itemUse);
  setLevel(session, skillType, 0);
}
