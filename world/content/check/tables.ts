import { RoleInfoMgr } from '#game/battle/role/RoleInfoMgr';
import { IsCard, IsCardChip, IsEudemon, IsHeroCardSkin } from '#game/data/itemKinds';
import { CfgJsonResMgr } from '#game/data/reader/CfgJsonResMgr';
import { TBDataMgr } from '#game/data/reader/TBDataMgr';
import { s_card } from '#game/data/tables/s_card';
import { s_card_rank } from '#game/data/tables/s_card_rank';
import { s_card_skin } from '#game/data/tables/s_card_skin';
import { s_card_star } from '#game/data/tables/s_card_star';
import { s_eudemon } from '#game/data/tables/s_eudemon';
import { s_growth_vip } from '#game/data/tables/s_growth_vip';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { s_skill } from '#game/data/tables/s_skill';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MapType } from '#wire/MapType';
import { type Shop, shops } from '#world/features/shop/goods/Shop';
import { foundRules } from '#world/game/foundRules';
import { Ledger } from '../problems';
import { gather, sources } from '../sources';
import { type Documents, rowsOf } from '../tables/table';
import { checkCounts } from './counts';
import { homes, references } from './references';
import { checkShows } from './shows';
import { wayChecker } from './ways';

type Keys = ReadonlySet<string>;
type Part = { file?: string; documents: Documents };

/**
 * Fills the client's tables like the client, and reports every id that leads nowhere. `keys` are the keys in the manifests. `parts` are the
 * documents of each file before they were joined. With them, a problem in a row is reported with the name of its file.
 */
export function checkTables(documents: Documents, keys: Keys, parts: readonly Part[] = [{ documents }]): string[] {
  const absent = [...TBDataMgr.readers()].filter(([key]) => !(key in documents)).map(([key]) => `table ${key} has no document`);
  CfgJsonResMgr.Ins.fill((key) => JSON.parse(JSON.stringify(documents[key] ?? null)));
  const looseIds = idChecker(documents);
  const withoutWay = wayChecker(documents);
  const loose = ({ file, documents: part }: Part) =>
    [...looseIds(part), ...withoutWay(part), ...emptyPromises(part), ...looseFiles(part, keys), ...looseEffects(part, keys)].map(
      (problem) => (file ? `${problem} (${file})` : problem),
    );
  return [
    ...absent,
    ...parts.flatMap(loose),
    ...checkCounts(documents, sources()),
    ...sharedByFiles(parts),
    ...checkFighters(keys),
    ...checkMaps(keys),
    ...checkIcons(documents.icon_json as object, keys),
    ...checkShows(documents, keys),
  ];
}

/**
 * Two features with one counter would move each other's goals, of two shops of one type players would see only the first, and two items of
 * one name look like the same. Variants share their name, such as a piece of equipment at each of its stars; they are given in one file.
 */
function sharedByFiles(parts: readonly Part[]): string[] {
  const problems: string[] = [];
  const ledger = new Ledger((problem) => problems.push(problem));
  for (const { file, content } of sources())
    for (const counter of new Set(Object.values(content.goals ?? {}).map((goal) => goal.counter)))
      ledger.claim(`the counter of goals ${counter}`, file);
  for (const { file, feature } of foundRules.features)
    for (const { to, value } of feature.adds ?? []) if (to === shops) ledger.claim(`the shop ${(value as Shop).type}`, file);
  for (const { file = '', documents } of parts)
    for (const name of new Set(rowsOf(documents, 's_item_type').map((row) => row.sk_name))) ledger.claim(`the item name "${name}"`, file);
  return problems;
}

/** Privileges from this id on grow with the growth VIP level, of which there are fewer than of VIP levels. */
const FIRST_OF_GROWTH_VIP = 500;

/** Reports the growth VIP privileges that rise at a level that nobody can reach. */
function* emptyPromises(documents: Documents): Iterable<string> {
  const highest = s_growth_vip.Ins.MaxGroupVip;
  const privileges = rowsOf(documents, 's_vip2').map(({ sk_id }) => Number(sk_id));
  for (const privilege of privileges.filter((id) => id >= FIRST_OF_GROWTH_VIP)) {
    const next = s_vip2.Ins.QueryNextAdd(privilege, highest);
    if (next) yield `privilege ${privilege} rises at growth VIP ${next.vipLev}, and the highest is ${highest}`;
  }
}

const lacking = (keys: Keys, owner: string, ...wanted: string[]) =>
  wanted.filter((key) => !keys.has(key)).map((key) => `${owner}: there is no file ${key}`);

/** The cells of a row that can hold ids. The chapter counts only on the main line, because other modes number their own chapters. */
const cellsWithIds = (row: object) => {
  const isModeMap = 'sk_activity_type' in row && !!row.sk_activity_type;
  return Object.entries(row).filter(([column]) => !(isModeMap && column === 'sk_chapter'));
};

/** Returns a function that reports the ids in a part of the documents that `whole` does not define. */
function idChecker(whole: Documents): (part: Documents) => Iterable<string> {
  const allHomes = { ...gather('home of', (content) => content.homes), ...homes };
  // Two features may describe the same column.
  const columns: Record<string, string | undefined> = Object.assign({}, references, ...sources().map(({ content }) => content.references));
  const known = new Map(Object.entries(allHomes).map(([kind, [table, id]]) => [kind, new Set(rowsOf(whole, table).map((row) => row[id]))]));
  const exists = (kind: string, id: number) => known.get(kind)?.has(kind === 'skill type' ? s_skill.getSkillFirstId(id) : id);
  return function* (part) {
    for (const table of Object.keys(part).map((key) => key.replace(/_json$/, '')))
      for (const [column, cell] of rowsOf(part, table).flatMap(cellsWithIds)) {
        const stem = column.replace(/\d+$/, '');
        const kind = columns[`${table}.${stem}`] ?? columns[stem];
        if (kind) for (const id of [cell].flat()) if (id && !exists(kind, id)) yield `${table}.${column}: there is no ${kind} ${id}`;
      }
  };
}

/** The pictures, sounds and fonts that documents refer to and that don't exist. */
function looseFiles(documents: Documents, keys: Keys): string[] {
  const filesIn = (value: unknown): string[] => {
    if (typeof value === 'string') return /^\w+_(?:png|jpg|mp3|fnt)$/.test(value) ? [value] : [];
    if (!value || typeof value !== 'object') return [];
    return Object.entries(value).flatMap(([name, inner]) => (name.endsWith('_field') ? [] : filesIn(inner)));
  };
  return Object.entries(documents).flatMap(([name, document]) => lacking(keys, name, ...filesIn(document)));
}

/** The columns that hold the names of effects. An empty cell stands for none. */
const EFFECT_COLUMNS = [
  ['s_card_star', 'sk_role_eft'],
  ['s_card_star', 'sk_role_backeft'],
  ['s_card_superskillshow', 'sk_back_effect'],
  ['s_card_superskillshow', 'sk_front_effect'],
  ['s_hero_npc_gift', 'sk_npc'],
  ['s_hero_trial', 'sk_npc'],
  ['s_saint_skin', 'sk_effect'],
] as const;

const looseEffects = (documents: Documents, keys: Keys): string[] =>
  EFFECT_COLUMNS.flatMap(([table, column]) =>
    rowsOf(documents, table)
      .map((row) => row[column])
      .filter((name) => name && !keys.has(`${name}_json`))
      .map((name) => `${table}.${column}: there is no effect ${name}`),
  );

function* checkFighters(keys: Keys): Iterable<string> {
  const figure = (id: number, owner: string) => {
    const look = RoleInfoMgr.Ins.Query(id)?.look;
    return look ? lacking(keys, owner, `${look}_ske_dbbin`, `${look}_tex_json`, `${look}_tex_png`) : [`${owner} has no look`];
  };
  for (const { sk_id, sk_star } of Object.values(s_card.Ins.QueryAll())) {
    const card = `card ${sk_id}`;
    if (!s_card_star.Ins.Query(sk_id, sk_star)) yield `${card} has no row for its star ${sk_star}`;
    if (!s_card_rank.Ins.Query(sk_id, 1)) yield `${card} has no first rank`;
    yield* lacking(keys, card, `card_${sk_id}_png`, `cardpic_${sk_id}_png`, `cardimg_${sk_id}_png`);
    for (const star of Object.values(s_card_star.Ins.QueryAll()[sk_id] ?? {})) yield* figure(star.sk_card_model || sk_id, card);
  }
  for (const { sk_id } of Object.values(s_eudemon.Ins.QueryAll())) yield* figure(sk_id, `eudemon ${sk_id}`);
  for (const { sk_id } of Object.values(s_card_skin.Ins.QueryAll())) yield* figure(sk_id, `skin ${sk_id}`);
}

/** Checks that each map of the main line has the pictures of the road on which the heroes run. */
function* checkMaps(keys: Keys): Iterable<string> {
  for (const { sk_id, sk_activity_type, sk_battle_bg } of Object.values(s_sgmap.Ins.QueryAll())) {
    if (sk_activity_type !== MapType.mainLine) continue;
    const strips = ZX_GLOBAL.RUNMAP_LAYERCOMPONENT_RCS.map((strip) => `main${sk_battle_bg.replace('_jpg', '')}_${strip}_png`);
    yield* lacking(keys, `map ${sk_id}`, ...strips);
  }
}

/** Checks that items and skills have the pictures that the client finds by their ids. */
function* checkIcons(listed: object, keys: Keys): Iterable<string> {
  const showsFighter = (id: number) => [IsCard, IsCardChip, IsEudemon, IsHeroCardSkin].some((is) => is(id));
  for (const { sk_id } of Object.values(s_item_type.Ins.QueryAll()))
    if (!showsFighter(sk_id) && !(`item_${sk_id}` in listed)) yield* lacking(keys, `item ${sk_id}`, `item_${sk_id}_png`);
  for (const { sk_id, sk_png } of Object.values(s_skill.Ins.QueryAll()))
    yield* lacking(keys, `skill ${s_skill.getSkillType(sk_id)}`, `skillimg_${sk_png}_png`);
}
