import { expect } from 'vitest';
import { E_KATA_PKG_TYPE } from '#game/ui/kata/cards/KataInfo';
import { Item } from '#wire/Item';
import { CreateKataStarUp, OnKataStarUpRet } from '#wire/MsgCommon';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { COBRA, DRAGON, HERON, kataCard, TIGER, TURTLE } from '../cards/kinds';
import { cardsIn } from '../cards/store';
import { openKataPage, tapInBag, withKata } from '../cards/testing';

const held = (player: Gamer) => [cardsIn(player.session, E_KATA_PKG_TYPE.inpos), cardsIn(player.session, E_KATA_PKG_TYPE.bag).slice(0, 4)];

const [dragon, lonely] = [DRAGON, HERON].map((kind) => kataCard(kind, 7, 2));

road(
  'two copies are enough for a star: the equipped one and the first one of the bag',
  { level: 30, prepare: withKata([dragon], [dragon, dragon, lonely]) },
  async (player) => {
    await openKataPage(player);
    await tapInBag(player, dragon);
    await player.sees('WndTipKata', 'flag_starup');
    expect(player.shows('WndEudemonsList', 'flagKata')).toBe(true);
    await player.tap('WndTipKata', 'btnStarUp');
    await player.settle('WndKataStarUpSuc');
    expect(player.text('WndKataStarUpSuc', 'kata_name')).toBe('Rising Dragon has gained a star');
    await player.until(() => !player.shows('WndEudemonsList', 'flagKata'));

    await player.relogin();
    await openKataPage(player);
    expect(held(player)).toEqual([[0], [dragon + 1, 0, lonely, 0]]);
    await tapInBag(player, lonely);
    await player.sees('WndTipKata', /0\/2/);
    expect(player.control('WndTipKata', 'btnStarUp').enabled).toBe(false);
  },
);

const [tiger, cobra, heron, turtle] = [TIGER, COBRA, HERON, TURTLE].map((kind) => kataCard(kind, 5, 3));

road(
  'a card advances for two others, and is returned',
  { level: 30, prepare: withKata([cobra], [tiger, cobra, heron, turtle]) },
  async (player) => {
    const choose = (kataCard: number) => player.tap('WndKataCompound', 'list', { kataCard });
    await openKataPage(player);
    await tapInBag(player, tiger);
    await player.picture('all stars');
    await player.tap('WndTipKata', 'btnStarUp');
    await player.picture('with an equipped card');
    expect([0, -1].map((row) => player.shows('WndKataCompound', 'list', row, 'g_equipped'))).toEqual([false, true]);
    await choose(cobra);
    await choose(cobra);
    await choose(cobra);
    await player.tap('WndKataCompound', 'btnCompound');
    expect(player.tips()).toEqual(['Choose more cards to spend.']);
    await choose(heron);
    await choose(turtle);
    await player.tap('WndKataCompound', 'btnCompound');
    await player.until(() => !player.windows.includes('WndKataCompound'));
    // Of two cobras the one in the bag is offered first.
    expect(held(player)).toEqual([[cobra], [kataCard(TIGER, 6), 0, heron, 0]]);

    await player.tap('WndTipKata', 'btnSell');
    await player.tap('WndRecGetKata', 'btnYes');
    await player.closeRewards();
    expect(player.gains()).toEqual({ [Item.spiritDust]: 160, [Item.gold]: 8000 });
    expect(player.windows).not.toContain('WndTipKata');
    await player.relogin();
    expect(held(player)).toEqual([[cobra], [0, 0, heron, 0]]);
  },
);

road('the server takes no card twice, nor the card itself, nor one of another star', { level: 30 }, async (player) => {
  const bob = player.meet('bob', { level: 30, prepare: withKata([], [tiger, cobra, dragon, heron]) });
  const at = (pos: number) => ({ pkgType: E_KATA_PKG_TYPE.bag, pos });
  for (const spent of [[2, 2], [1, 2], [2, 3], [2], [2, 4]]) bob.say(CreateKataStarUp, { ...at(1), materials: spent.map(at) });
  expect(bob.heard(OnKataStarUpRet).map(({ ok }) => ok)).toEqual([0, 0, 0, 0, 1]);
});
