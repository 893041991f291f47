import type { s_skill_item } from '#game/data/tables/s_skill';
import type { SkillRule } from '../../battle/rules';
import { skillRules, typeLearnedAt } from '../../battle/skillRules';
import { godKingSkills } from './heroes';
import { LEVELS_A_RANK, learnedLater } from './heroRows';
import { type Documents, table } from './table';

type Skill = readonly [name: string, desc: string, icon: string];

/** The names and texts of skills by type. The server decides what they do, and `skills/` what they look like. */
const skills: Readonly<Record<number, Skill>> = {
  1001: ['Strike', 'Deals damage to one enemy.', 'broadsword'],
  1002: ['Life Thief', 'Deals damage to one enemy. Unless he falls, a quarter of it returns as health.', 'vampire-dracula'],
  1003: ['Mind Frost', 'Deals damage to one enemy, drains its energy and poisons it.', 'ice-bolt'],
  1004: ['Sweep', 'Deals damage to three enemies.', 'sword-slice'],
  1005: ['Starfall', 'Deals damage to all enemies.', 'falling-star'],
  1006: ['Triple Edge', 'Strikes one enemy three times.', 'triple-claws'],
  1007: ['Shackles of Ice', 'Deals damage to two enemies and freezes them for two turns.', 'frozen-block'],
  1008: ['Rain of Arrows', 'Deals damage to three enemies.', 'striking-arrows'],
  1009: ['Clear Thunder', 'Deals damage to all enemies.', 'lightning-trio'],
  1010: ['Dancing Disk', 'Deals damage to five enemies, one after another.', 'spinning-blades'],
  1011: ['Healing Song', 'Heals the two weakest allies.', 'healing'],
  1012: ['Bulwark', 'Shields three allies for three rounds.', 'checked-shield'],
  1013: ['Living Bark', 'Wraps two allies in bark that shields them for three rounds.', 'shield-reflect'],
  1014: ['Spring Rain', 'All allies regain health for three rounds.', 'raining'],
  1015: ["Hunter's Mark", 'Marks two enemies.', 'on-target'],
  1016: ['Call of the Night', 'Calls a shade that fights along for two rounds.', 'evil-moon'],
  1017: ['Maw of the Void', 'Pulls five enemies together and deals damage to them.', 'vortex'],
  1018: ['Host of Shadows', 'Deals damage to three enemies, each struck by a shadow.', 'shadow-follower'],
  1019: ['Ray of Dawn', 'Deals damage to three enemies.', 'sunbeams'],
  1021: ['Riposte', 'May strike back when struck.', 'sword-clash'],
  1022: ['Guard', 'May take blows that were meant for weaker allies.', 'guards'],
  1031: ['Thorns', 'Reflects a fifth of each blow.', 'thorned-arrow'],
  1032: ['Vigour', 'Raises maximum health by a tenth.', 'heart-plus'],
  1033: ['Phantom', 'Withstands two more blows after losing all health.', 'ghost'],
  1034: ['Rebirth', 'Comes back from death, once.', 'angel-wings'],
  1035: ['Dragon Blood', 'Turns into a dragon when he loses all health, and fights on for two turns.', 'double-dragon'],
  1041: ['Verdict of Two', 'Deals damage to three enemies, together with a companion.', 'crossed-swords'],
  1042: ['Verdict of Two', "The companion's part in the attack.", 'crossed-swords'],
  1043: ['Threefold Flame', 'Deals damage to five enemies, together with two companions.', 'flame'],
  1044: ['Threefold Flame', "A companion's part in the attack.", 'flame'],
  // Each of these belongs to one hero or boss.
  1051: ['Mother of Rivers', 'Her rivers run through all allies, who regain health for three rounds.', 'waterfall'],
  1052: ['Stolen Fire', 'Takes his fire back, and deals damage to three enemies with it.', 'fire-silhouette'],
  1053: ['Four Winds', 'Opens her bag. The winds pull five enemies together and deal damage to them.', 'wind-hole'],
  1054: ['Voice of the Storm', 'Clears his throat, and deals damage to all enemies.', 'lightning-shout'],
  1055: ['The Lost Sun', 'Lifts the sun once more, and deals damage to three enemies.', 'sun'],
  1056: ['Before the Stars', 'Puts out the light, and deals damage to three enemies, each struck by a shadow.', 'eclipse-flare'],
  1061: ["Queen's Winter", 'Lets winter come, and deals damage to all enemies.', 'snowing'],
  1062: ['Turn of the Tide', 'A wave that deals damage to three enemies.', 'wave-crest'],
  1063: ['Fresh Snow', 'Snow falls on all allies, who regain health for three rounds.', 'snowflake-2'],
  1064: ['Nine Tails', 'Strikes one enemy three times, faster than he can turn.', 'fox-tail'],
  1065: ['Burning Palace', 'Burns down another palace, and deals damage to all enemies.', 'burning-forest'],
  1066: ["Dragons' Son", 'Comes down like those who raised him, and deals damage to three enemies.', 'dragon-spiral'],
  1067: ['Shot at the Moon', 'Shoots at the moon. What falls from it deals damage to three enemies.', 'high-shot'],
  1068: ['Eye of the Gale', 'Pulls five enemies off their feet and deals damage to them.', 'whirlwind'],
  1069: ['Spring Walks Along', 'Flowers open under all allies, who regain health for three rounds.', 'flowers'],
  1071: ['Letter to the Storm', 'Writes to the storm. The answer deals damage to all enemies.', 'lightning-helix'],
  1072: ['Flash, Cut, Thunder', 'Strikes one enemy three times before the thunder is heard.', 'lightning-slashes'],
  1073: ['Anvil of Storms', 'Her hammer deals damage to two enemies and stuns them for two turns.', 'thor-hammer'],
  1074: ['Wall of Dawn', 'Shields three allies with the first light for three rounds.', 'sunrise'],
  1075: ['Arrow of Stars', 'An arrow through the sky that deals damage to three enemies.', 'star-swirl'],
  1076: ['Nightfall', 'The night comes down, and deals damage to all enemies.', 'night-sky'],
  1077: ['Borrowed Lives', 'Deals damage to three enemies, each struck by somebody whom she remembers.', 'haunting'],
  1081: ['Star Eater', 'Spits out what is left of a star, and deals damage to all enemies.', 'swallower'],
  1082: ['Last Decree', 'Summons five enemies before his throne and deals damage to them.', 'throne-king'],
  1083: ['Waking Mountain', 'Breaks the ground, and deals damage to all enemies.', 'eruption'],
  1084: ['Sun Chase', 'Two wolves catch the sun, and deal damage to five enemies.', 'sunset'],
  400001: ['Crown of Light', 'Deals damage to all enemies.', 'imperial-crown'],
  400002: ['Crown of Tides', 'Deals damage to all enemies.', 'big-wave'],
  400003: ['Crown of Flames', 'Deals damage to all enemies.', 'fire-ring'],
  400004: ['Crown of Gales', 'Deals damage to all enemies.', 'tornado'],
  400005: ['Crown of Storms', 'Deals damage to all enemies.', 'lightning-storm'],
  400006: ['Crown of Night', 'Deals damage to all enemies.', 'eclipse'],
  880001: ['Ember Breath', 'Breathes fire on three enemies.', 'dragon-breath'],
  880002: ['Howling Frost', 'Breathes frost on three enemies.', 'wolf-howl'],
  880003: ['Green Tide', 'Heals all allies.', 'vine-leaf'],
  // The names that a power skill has while an evolution is in use, whatever it does.
  888001: ['Power of the Sun', 'A power skill, evolved by the sun.', 'sun'],
  888002: ['Power of the Moon', 'A power skill, evolved by the moon.', 'moon'],
  888003: ['Power of the Star', 'A power skill, evolved by a star.', 'flat-star'],
};

/** The kinds of skills. A fighter casts an ordinary or a special one in his turn; a passive one works by itself. */
enum Kind {
  ordinary = 1,
  special = 2,
  passive = 3,
  /** Two heroes cast it together. */
  combination = 5,
}

const PASSIVE: readonly SkillRule['kind'][] = ['counter', 'protect', 'aura'];
const HELPING: readonly SkillRule['kind'][] = ['heal', 'bless', 'protect', 'aura'];
const ORDINARY = [1001, 1002, 1003];

function kindOf(type: number, rule: SkillRule | undefined): Kind {
  if (rule?.together?.length === 2) return Kind.combination;
  if (rule && PASSIVE.includes(rule.kind)) return Kind.passive;
  return ORDINARY.includes(type) ? Kind.ordinary : Kind.special;
}

/** The cooldowns of a skill. God kings attack in the second round, and in every third round after that. */
const waitOf = (type: number) => (Object.values(godKingSkills).includes(type) ? { sk_pre_cd: 1, sk_cd: 2 } : { sk_pre_cd: 0, sk_cd: 0 });

/** The target type of skills that can target anybody of a side. */
const ANYBODY = 800;
/** With this many targets, a skill's tip marks the whole side. It knows no larger number. */
const WHOLE_SIDE = 5;

export const HIGHEST_LEVEL = 10;

/** God kings together and eudemons have the skills from here on. Their levels do not depend on a hero's, so their tips name none. */
const FIRST_OF_OTHERS = 400001;

/** The levels of a skill for heroes who learn it at this rank. Each further rank adds one. */
function levelsOf(type: number, rank = 1) {
  const [sk_name, desc] = skills[type];
  const rule = skillRules.find((one) => one.type === type);
  const isOfHeroes = type < FIRST_OF_OTHERS;
  // The damage and healing of heroes grow by a tenth with each level.
  const isMeasured = isOfHeroes && !!rule && ['strike', 'heal', 'counter'].includes(rule.kind);
  const [sk_comb_card1, sk_comb_card2] = rule?.together ?? [];
  return Array.from({ length: HIGHEST_LEVEL + 1 - rank }, (_, i) => ({
    sk_id: typeLearnedAt(type, rank) * 1000 + i + 1,
    sk_type: kindOf(type, rule),
    sk_name,
    sk_png: String(type),
    sk_desc: isMeasured ? `${desc} Strength: ${110 + 10 * i}% of attack.` : desc,
    sk_lev_desc1: isMeasured ? `Strength ${110 + 10 * i}%` : '',
    sk_common_desc: desc,
    sk_buff_desc: 0,
    sk_buff_desc_id1: rule?.buff?.type ?? 0,
    sk_buff_desc_id2: 0,
    sk_buff_desc_id3: 0,
    ...waitOf(type),
    ...(sk_comb_card1 && { sk_comb_card1, sk_comb_card2 }),
    sk_unlock_lv: isOfHeroes ? 1 + LEVELS_A_RANK * (i + rank - 1) : 0,
    sk_target_camp: rule && HELPING.includes(rule.kind) ? 1 : 2,
    sk_target_type: ANYBODY,
    sk_target_num: Math.min(rule?.targets ?? WHOLE_SIDE, WHOLE_SIDE),
  }));
}

/** The skills that heroes learn at a later rank, by the types that they have there. */
export const laterSkills = Object.fromEntries(learnedLater.map((one) => [typeLearnedAt(one.type, one.rank), one]));

const rows = [
  ...Object.keys(skills).map((type) => levelsOf(Number(type))),
  ...Object.values(laterSkills).map(({ type, rank }) => levelsOf(type, rank)),
];

/** The sign on each skill's picture, by skill type. */
export const skillIcons: Readonly<Record<string, string>> = Object.fromEntries(
  Object.entries(skills).map(([id, [, , icon]]) => [id, icon]),
);

export const skillTables: Documents = table<s_skill_item & { sk_lev_desc1: string }>('s_skill', ['sk_id'], rows.flat());
