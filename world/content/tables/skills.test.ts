import { expect, test } from 'vitest';
import { Tables } from '#world/game/Tables';
import { documents } from './documents';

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
