import { expect, test } from 'vitest';
import { Tables } from '#world/game/Tables';
import { documents } from './documents';
import { heroes } from './heroes';
import { outfits } from './outfits';

test('each level of a skill names the hero level at which the heroes who learn it reach it', () => {
  const tables = new Tables(documents());
  const levels = tables.rows('s_card_lev');
  const wrong = tables.rows('s_card_skill').flatMap(({ sk_card_type, sk_rank, ...row }) => {
    const reachedAt = levels.find((level) => level.sk_rank === sk_rank)?.sk_id;
    return [row.sk_skill1, row.sk_skill2, row.sk_skill3, row.sk_skill4]
      .filter((skill) => skill && tables.row('s_skill', { sk_id: skill })?.sk_unlock_lv !== reachedAt)
      .map((skill) => `${sk_card_type} reaches ${skill} at level ${reachedAt}`);
  });
  expect(wrong).toEqual([]);
});

test('no skin teaches a hero what he learns by himself', () => {
  expect(Object.values(outfits).filter(({ hero, skill }) => heroes[hero].skills.includes(Math.floor(skill / 1000)))).toEqual([]);
});

test('all levels of a skill are introduced by the same words, since its tip shows those of the first one', () => {
  const first = new Map<number, string>();
  const rows = new Tables(documents()).rows<{ sk_id: number; sk_name: string; sk_common_desc: string }>('s_skill');
  const wrong = rows.filter(({ sk_id, sk_common_desc }) => {
    const type = Math.floor(sk_id / 1000);
    if (!first.has(type)) first.set(type, sk_common_desc);
    return first.get(type) !== sk_common_desc;
  });
  expect(wrong.map(({ sk_name }) => sk_name)).toEqual([]);
});
