import { ReportType } from '#game/battle/report/ReportType';
import type { s_activity_map_item } from '#game/data/tables/s_activity_map';
import type { s_server_battle_extra_skill_item } from '#game/data/tables/s_server_battle_extra_skill';
import type { s_server_battle_pos_item } from '#game/data/tables/s_server_battle_pos';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import type { s_sgmap_type_item } from '#game/data/tables/s_sgmap_type';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { type FeatureContent, type Goods, idsOf, Page, table } from '#world/content/kit';
import { PASSIVE_SKILL } from '#world/features/forge/godWeapon/content';
import { Lot } from '#world/features/guild/boss/content';
import { soldFor } from '#world/features/hero/recruit/content';
import { type Band, placeRewards } from '../rankings/placeRewards';
import { contactsOf, Kind, mirrorOf, SITES } from './layout';
import { pictures } from './pictures';
import { ALL_SKILLS, describeSkill, EXTRA_SKILLS, FIELD_SKILLS, LEADER_SKILLS } from './skills';
import { templates } from './templates';

const ids = idsOf('pvp', 20);
const NAME = 'Server War';
const FIRST_MONSTER = 100118;

export const guardMapOf = (pos: number): number => mapIdOf(MapType.serverBattle, pos);

/** The guard of each kind of position, and the goods for beating him. */
const GUARDS: Record<number, { name: string; strength: number; spoils: Goods }> = {
  [Kind.home]: { name: 'Gatekeeper', strength: 1, spoils: [[Item.warToken, 10]] },
  [Kind.outpost]: { name: 'Tower Guard', strength: 1, spoils: [[Item.warToken, 20]] },
  [Kind.eudemonPoint]: { name: 'Shrine Warden', strength: 2, spoils: [[Item.serverWarFeather, 3]] },
};

const guards = SITES.map(({ pos, kind, depth }) => ({
  sk_id: guardMapOf(pos),
  sk_activity_type: MapType.serverBattle,
  sk_chapter: 1,
  sk_name: GUARDS[kind].name,
  sk_nickname: GUARDS[kind].name,
  sk_lookface: FIRST_MONSTER + ((depth + kind) % 8),
  sk_battle_power: GUARDS[kind].strength * (4000 + 1500 * depth),
  sk_boss_gift: ids.gift(kind),
  sk_battle_bg: 'map2_jpg',
  sk_battle_field_num: 1,
}));

const positions = SITES.map(({ pos, kind }) => {
  const [sk_contact_pos1, sk_contact_pos2 = 0, sk_contact_pos3 = 0] = contactsOf(pos);
  const sk_icon = `server_battle_pos_${kind}_png`;
  return { sk_id: pos, sk_type: kind, sk_mirror_pos: mirrorOf(pos), sk_icon, sk_contact_pos1, sk_contact_pos2, sk_contact_pos3 };
});

const prizeOf = (share: number): Goods => [
  [Item.diamonds, 50 * share],
  [Item.warToken, 40 * share],
];
const lotsOf = (share: number): Goods => [
  [Lot.scrolls, share],
  [Lot.stones, share],
  [Lot.chest, Math.ceil(share / 3)],
];
const serverBands = [10, 7, 5, 3].map((share, n): Band => [n + 1, prizeOf(share), { auction: lotsOf(share) }]);
const playerBands = Object.entries({ 1: 6, 2: 5, 3: 4, 10: 2, 50: 1 }).map(([last, share]): Band => [Number(last), prizeOf(share)]);
const ofServers = placeRewards(Ranking.serverBattleServers, ids.gift(100), serverBands);
const ofPlayers = placeRewards(Ranking.serverBattlePlayers, ids.gift(200), playerBands);

export const content: FeatureContent = {
  functions: { [Func.serverBattle]: { name: NAME, desc: 'Four realms fight for a map, week after week.', icon: 'castle', level: 20 } },
  // `SERVER_BATTLE_ATTACK_CD` is in seconds.
  settings: { SERVER_BATTLE_GUESS_NUM_LIMIT: 50, SERVER_BATTLE_ATTACK_CD: 60 },
  items: {
    [Item.serverWarFeather]: {
      name: 'Valkyrie Feather',
      quality: 4,
      page: Page.things,
      icon: 'feather',
      desc: 'Revives heroes in the Server War.',
      to: Func.serverBattle,
      ...soldFor(20),
    },
    // The mode counts these chips itself. The item only gives them a name and a picture.
    [Item.warChips]: { name: 'War Chips', quality: 4, page: Page.things, icon: 'token', desc: 'Staked on a realm.', to: Func.serverBattle },
  },
  packages: {
    ...Object.fromEntries(Object.entries(GUARDS).map(([kind, { spoils }]) => [ids.gift(Number(kind)), spoils])),
    ...ofServers.packages,
    ...ofPlayers.packages,
  },
  tables: [
    ofServers.table,
    ofPlayers.table,
    table<s_server_battle_pos_item>('s_server_battle_pos', ['sk_id'], positions),
    table<s_sgmap_item>('s_sgmap', ['sk_id'], guards),
    table<s_activity_map_item & { sk_type: number }>(
      's_activity_map',
      ['sk_type'],
      [{ sk_type: MapType.serverBattle, sk_name: NAME, sk_open_date: 1_111_111, sk_end_time: 2400, sk_allow_eudemon: 1 }],
    ),
    table<s_sgmap_type_item & { sk_type: number }>(
      's_sgmap_type',
      ['sk_type'],
      [{ sk_type: MapType.serverBattle, sk_name: NAME, sk_getway: Func.serverBattle, sk_toptenz: ReportType.serverBattle }],
    ),
    table<s_server_battle_extra_skill_item & { sk_id: number }>(
      's_server_battle_extra_skill',
      ['sk_id'],
      EXTRA_SKILLS.map(({ id }, n) => ({ sk_id: LEADER_SKILLS[n].id, sk_skill_num: 2, sk_extra_skill: id })),
    ),
    table(
      's_skill',
      ['sk_id'],
      ALL_SKILLS.map((skill) => {
        const sk_common_desc = FIELD_SKILLS.includes(skill) ? 'For both sides.' : 'For all heroes of your realm.';
        const texts = { sk_name: skill.name, sk_desc: describeSkill(skill), sk_common_desc };
        return { sk_id: skill.id, sk_type: PASSIVE_SKILL, sk_png: String(skill.id), ...texts };
      }),
    ),
  ],
  pictures,
  templates,
};
