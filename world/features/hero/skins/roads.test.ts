import { expect } from 'vitest';
import { Item } from '#wire/Item';
import type { Actor } from '#world/game/Actor';
import { changeHero } from '#world/game/power';
import { road } from '#world/game/testing/road';
import { openHero } from '../main/testing';
import { withHeroes } from '../recruit/testing';

const ARDEN = 101000;

road('a skin is activated with vouchers and worn, and strengthens its wearer', { items: { [Item.skinVoucher]: 120 } }, async (player) => {
  await openHero(player, ARDEN);
  const health = Number(player.text('WndHeroMain', 'card_hp'));
  await player.tap('WndHeroMain', 'btnSkin');
  await player.tap('WndHeroCard', 'DataList', /Dawn/);
  await player.picture('before its activation');
  const hasDot = () => player.hasDot('WndHeroCard', 'DataList', /Dawn/, 'flag');
  expect(hasDot()).toBe(true);
  await player.tap('WndHeroCard', 'btnActive0');
  await player.close('WndTipItemGetway');
  await player.tap('WndHeroCard', 'btnActive1');
  expect(hasDot()).toBe(false);
  await player.tap('WndHeroCard', 'btnWear');
  expect([player.gains(), player.control('WndHeroCard', 'btnWear').enabled]).toEqual([{ [Item.skinVoucher]: -100 }, false]);

  await player.relogin();
  await openHero(player, ARDEN);
  expect(Number(player.text('WndHeroMain', 'card_hp'))).toBe(health + 1200);
  await player.tap('WndHeroMain', 'btnSkin');
  await player.tap('WndHeroCard', 'DataList', 0);
  await player.tap('WndHeroCard', 'btnWear');
  expect(Object.values(player.record.heroes).filter(({ nSkinId }) => nSkinId === Item.knightOfTheDawn)).toEqual([]);
});

function dressArden(actor: Actor): void {
  withHeroes([ARDEN, 2])(actor);
  const [arden] = Object.values(actor.player.heroes).filter(({ idCardType }) => idCardType === ARDEN);
  changeHero(actor, arden.idCard, { nSkinId: Item.knightOfTheDawn, u8Lev: 10 });
}

road(
  'a hero gets his new star in the skin that he wears',
  { level: 30, items: { [Item.breakthroughStone]: 60 }, prepare: dressArden },
  async (player) => {
    await openHero(player, ARDEN);
    await player.tap('WndHeroMain', 'tab2');
    await player.tap('WndHeroMain', 'btnStarUp_tab');
    await player.settle('WndStarUpSucce');
    await player.picture('in his skin');
    const heads = ['preCardHead', 'nowCardHead'].map((head) => player.control('WndStarUpSucce', head, 'ImgItem'));
    expect(heads).toMatchObject([{ source: 'card_18001_png' }, { source: 'card_18001_png' }]);
    expect(player.gains()).toEqual({ [ARDEN]: -2, [Item.breakthroughStone]: -60 });
  },
);
