import { expect } from 'vitest';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import type { Actor } from '#world/game/Actor';
import { addHero } from '#world/game/goods';
import { road } from '#world/game/testing/road';
import { openHero } from '../main/testing';

const ISOLDE = 101100;

/** Adds Isolde at level 40 and a copy of her, both in the main formation. */
function prepare(actor: Actor): void {
  const { posObj } = actor.player.formations[FormType.main];
  const free = ZX_GLOBAL.GET_FORM_STYLE_DATA(0)?.pos.filter((place) => !posObj[place - 1]) ?? [];
  for (const [i, level] of [40, 1].entries()) posObj[free[i] - 1] = addHero(actor, ISOLDE, level).idCard;
}

road(
  'a hero takes two titles, the second with a copy who has to leave the formation',
  { level: 40, prepare, items: { [Item.incense]: 70, [Item.holySeal]: 1 } },
  async (player) => {
    const isoldes = () => Object.values(player.record.heroes).filter(({ idCardType }) => idCardType === ISOLDE);
    const health = isoldes()[0].nHp ?? 0;
    await openHero(player, ISOLDE);
    await player.tap('WndHeroMain', 'tab3');
    await player.picture('the first title');
    const hasDot = () => player.hasDot('WndHeroMain', 'flagTab3');
    expect(hasDot()).toBe(true);
    await player.tap('WndHeroMain', 'btnClergyUp0');
    await player.tap('WndClergyUpSuc', 'g_all');
    expect([player.gains(), isoldes()[0].nHp]).toEqual([{ [Item.incense]: -20 }, health + 600]);

    await player.tap('WndHeroMain', 'btnClergyUp1');
    expect(player.tips()).toContain('Choose the heroes that this title takes.');
    await player.tap('WndHeroMain', 'gClergyCard1');
    await player.confirm();
    await player.until(() => player.text('WndChoiceCard', 'ratio') === '1/1');
    await player.tap('WndChoiceCard', 'btnConfirm');
    await player.picture('the second title');
    await player.pass('Tue 00:00');
    await player.wait(2000);
    await player.tap('WndHeroMain', 'btnClergyUp1');
    await player.tap('WndClergyUpSuc', 'g_all');
    expect(player.gains()).toEqual({ [Item.incense]: -40, [Item.holySeal]: -1, [ISOLDE]: -1 });
    expect(hasDot()).toBe(false);

    await player.relogin();
    await openHero(player, ISOLDE);
    await player.tap('WndHeroMain', 'tab3');
    expect([player.text('WndHeroMain', 'card_name'), player.shows('WndHeroMain', 'gClergyStar')]).toEqual([
      expect.stringMatching(/^Deacon.*Isolde/),
      true,
    ]);
    await player.picture('a title that needs a star');
    await player.tap('WndHeroMain', 'btnClergy');
    await player.settle('WndClergyPreview');
    expect(player.rows('WndClergyPreview', 'DataList1')[0]).toEqual(expect.stringContaining('Health+1800'));
  },
);
