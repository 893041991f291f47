/*
 * Walks through the card book as a player does: three filters narrow the list together and one is
 * cleared again, then a cell leads either to a relation or to a preview.
 */
import { expect } from 'vitest';
import { road } from '#world/game/testing/road';
import { COBRA, EARTH, kataCard, MOON, TURTLE } from '../cards/kinds';
import { openKataPage, withKata } from '../cards/testing';

road('the book is filtered by school, spirit and quality', { level: 30, prepare: withKata([], []) }, async (player) => {
  const cards = () => player.items('WndKataBook', 'list');
  await openKataPage(player);
  await player.tap('WndKataMain', 'btnBook');
  await player.settle('WndKataBook');
  // Eight kinds in four qualities; the book lists them with three stars.
  expect(cards()).toHaveLength(32);
  for (const [filter, choice] of [{ relation: EARTH }, { relation: MOON }, { qua: 6 }].entries()) {
    await player.tap('WndKataBook', `btnFilter${filter}`);
    if (choice.qua) await player.picture('the qualities');
    await player.tap('WndKataBook', `list_filter${filter}`, choice);
  }
  expect(cards()).toEqual([kataCard(COBRA, 6, 3), kataCard(TURTLE, 6, 3)]);
  // The two taps clear the quality, while school and spirit still hold: 2 kinds in 4 qualities.
  await player.tap('WndKataBook', 'btnFilter2');
  await player.tap('WndKataBook', 'btnFilter2');
  expect(cards()).toHaveLength(8);

  await player.tap('WndKataBook', 'list', 0, 'tag0');
  await player.close('WndKataRelation');
  expect(player.windows).not.toContain('WndTipKata');
  await player.tap('WndKataBook', 'list', -1);
  await player.sees('WndTipKata', /Iron Turtle/);
  await player.picture('a preview');
  // A preview belongs to no position, so the tip shows no buttons.
  expect(player.shows('WndTipKata', 'g_btn')).toBe(false);
});
