/*
 * Proves that `checkTables` notices damage, by spoiling one thing at a time in the real content
 * and looking for the matching message. Each case pairs a piece of the expected message with a
 * function that changes a copy of the documents or of the file keys. The content is built once and
 * copied for each case. The last test leaves it whole and adds made-up sources instead.
 */
import { expect, test } from 'vitest';
import { Func } from '#wire/Func';
import { Page } from '../FeatureContent';
import { documents } from '../tables/documents';
import { type Documents, table } from '../tables/table';
import { keysOfContent } from './keysOfContent';
import { checkTables } from './tables';

type Damage = (archive: Documents, keys: Set<string>) => void;

/**
 * Kept as text, so that parsing it gives each case a deep copy and no damage reaches the next one.
 */
const whole = JSON.stringify(documents());
const allKeys = keysOfContent();

/**
 * Returns the document itself and not a copy, so changes to it change the archive.
 */
const inside = (archive: Documents, name: string) => archive[`${name}_json`] as Record<string, unknown[][]>;

/** Changes a column in the first rows of a table. */
const cell =
  (table: string, column: string, value: unknown, rows = 1): Damage =>
  (archive) => {
    const document = inside(archive, table);
    const place = (document[`${table}_field`] as unknown[]).indexOf(column);
    // A row is a plain array, so the column's place comes from the table's `_field` list. `slice`
    // copies only the outer array; the assignment still reaches the rows of the archive. With
    // infinite `rows` it takes them all.
    for (const row of document[table].slice(0, rows)) row[place] = value;
  };
/** Removes the rows with this value. */
const withoutRows =
  (table: string, column: string, value: unknown): Damage =>
  (archive) => {
    const document = inside(archive, table);
    const place = (document[`${table}_field`] as unknown[]).indexOf(column);
    // The comparison is strict, so the value must have the type that the table holds: 101000 and
    // not "101000".
    document[table] = document[table].filter((row) => row[place] !== value);
  };
const without =
  (name: string, member: string | number): Damage =>
  (archive) =>
    delete inside(archive, name)[member];
/**
 * Leaves the documents as they are, so they go on referring to a file that is no longer among the
 * keys.
 */
const withoutFile =
  (key: string): Damage =>
  (_archive, keys) =>
    keys.delete(key);

// An effect needs both its picture and its JSON file, so `sk_slash` loses the one and `sk_poison`
// the other, and either is enough for a message. Skill 25 is among the shows that `checkShows`
// demands for every battle. In `s_offline` the first row moves from map 100001 to 100002, which
// leaves 100001 without a row and makes the table begin late.
test.each<[string, Damage]>([
  ['s_gift.sk_itemtype: there is no item 77777', cell('s_gift', 'sk_itemtype', 77777)],
  ['s_card_lev.sk_cost_item2: there is no item 77777', cell('s_card_lev', 'sk_cost_item2', 77777)],
  ['s_achieve.sk_achieveItem: there is no gift 7', cell('s_achieve', 'sk_achieveItem', 7)],
  ['s_card_skill.sk_skill2: there is no skill 1001999', cell('s_card_skill', 'sk_skill2', 1001999)],
  ['s_eudemon.sk_power_skill: there is no skill type 889999', cell('s_eudemon', 'sk_power_skill', 889999)],
  ['s_item_getway.sk_getway: there is no function 7', cell('s_item_getway', 'sk_getway', [7])],
  ['s_card_lev.sk_cost_item2: no way leads to item 21201, Steel Blade', cell('s_card_lev', 'sk_cost_item2', 21201)],
  ['s_card_star.sk_need_card_type1: nothing brings item 101000, Arden', withoutRows('s_lottery_probability', 'itemType', 101000)],
  ['recruitment does not bring item 3, Team Experience', cell('s_item_getway', 'sk_getway', [Func.recruitment])],
  ['privilege 504 rises at growth VIP 5, and the highest is 4', withoutRows('s_growth_vip', 'sk_id', 5)],
  ['"Use" leads nowhere for item', cell('s_item_type', 'sk_package_type', Page.things)],
  ['"Use" leads nowhere for item 104, Breakthrough Stone', cell('s_item_getway', 'sk_go_getway', Func.bag, Number.POSITIVE_INFINITY)],
  ['s_sgmap.sk_chapter: there is no chapter 77', cell('s_sgmap', 'sk_chapter', 77)],
  ['s_offline.sk_id begins late: there is no row for map 100001 (world/content/tables/maps.ts)', cell('s_offline', 'sk_id', 100002)],
  ['s_effect_json: there is no file gone_png', cell('s_effect', 'sk_icon', 'gone_png')],
  ['skill 1001: there is no file skillimg_gone_png', cell('s_skill', 'sk_png', 'gone')],
  ['table s_offline_json has no document', (archive) => delete archive.s_offline_json],
  ['item 101: there is no file item_101_png', without('icon', 'item_101')],
  ['skill 1005 has no show', without('skillInfo', 1005)],
  ['skill 25 has no show', without('skillShow', 25)],
  ['there is no event 1', without('skillEvent', 1)],
  ['there is no effect sk_slash', withoutFile('sk_slash_png')],
  ['buffEffect_json: there is no effect sk_poison', withoutFile('sk_poison_json')],
  ['s_hero_trial.sk_npc: there is no effect gone', cell('s_hero_trial', 'sk_npc', 'gone')],
  ['eudemon 800001: there is no file eud_ember_tex_png', withoutFile('eud_ember_tex_png')],
  ['map 100001: there is no file mainmap1_2_png', withoutFile('mainmap1_2_png')],
])('finds "%s"', (problem, damage) => {
  const [archive, keys] = [JSON.parse(whole), new Set(allKeys)];
  damage(archive, keys);
  // One change can cause several problems, so the test asks only that the expected text is among
  // them. That also lets a case give just the start of a message.
  expect(checkTables(archive, keys).join('\n')).toContain(problem);
});

test('finds items of one name in two files, but lets one file repeat it', () => {
  const feathers = (file: string, ...ids: number[]) => {
    const rows = ids.map((sk_id) => ({ sk_id, sk_name: 'Phoenix Feather' }));
    return { file, documents: table('s_item_type', ['sk_id'], rows) };
  };
  // `a.ts` gives the name to ids 1 and 2, which is allowed, and `b.ts` gives it to id 3, so
  // exactly one message is due. The filter drops problems that have nothing to do with the name.
  const problems = checkTables(JSON.parse(whole), allKeys, [feathers('a.ts', 1, 2), feathers('b.ts', 3)]);
  expect(problems.filter((problem) => /Phoenix/.test(problem))).toEqual([
    'the item name "Phoenix Feather" is given twice: in a.ts and in b.ts',
  ]);
});
