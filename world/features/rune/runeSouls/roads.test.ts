import { expect } from 'vitest';
import type { s_soul_item } from '#game/data/tables/s_soul';
import { Item } from '#wire/Item';
import { addSoul } from '#world/features/hero/souls/souls';
import type { Actor } from '#world/game/Actor';
import { road } from '#world/game/testing/road';
import { addWornRune, tapRuneSlot, wornRune } from '../runes/testing';
import { ANCIENT_RUNE, COLOURFUL_RUNE } from '../runes/things';

function prepare(actor: Actor): void {
  addWornRune(actor, COLOURFUL_RUNE, 1);
  addWornRune(actor, ANCIENT_RUNE, 2, { starLev: 10 });
  for (const { sk_type } of actor.server.tables
    .rows<s_soul_item>('s_soul')
    .filter(({ sk_star }) => sk_star === 1)
    .slice(0, 2))
    addSoul(actor, sk_type);
}

const TIP = 'WndRuneAncientTip';

road(
  'an awakened rune takes a soul, which moves to another rune and is unloaded',
  { level: 50, items: { [Item.ancientEmber]: 31, [Item.ancientTablet]: 1 }, prepare },
  async (player) => {
    const filled = () => [1, 2].map((pos) => wornRune(player, pos)?.idSoul.map(Boolean));
    await tapRuneSlot(player, 1);
    expect([player.shows('WndTipsRuneUp', 'flagawake'), player.hasDot('WndHeroMain', 'g_rune1')]).toEqual([true, true]);
    await player.tap('WndTipsRuneUp', 'btnAwake');
    await player.tap('WndRuneAncientAwake', 'btnUpQua');
    expect(await player.closeRewards()).toContain('Ancient Rune');
    expect([player.gains(), player.hasDot('WndHeroMain', 'g_rune1')]).toEqual([
      { [Item.ancientEmber]: -30, [Item.ancientTablet]: -1 },
      false,
    ]);

    await tapRuneSlot(player, 1);
    await player.tap(TIP, 'btnLoad2');
    expect(player.tips()).toContain('This slot opens when the rune has 10 stars.');
    await player.tap(TIP, 'btnLoad1');
    await player.tap('WndSoulSelect', 'list', 0, 'btnLoad');
    await player.sees(TIP, 'Loaded1');
    await player.close(TIP);

    await tapRuneSlot(player, 2);
    await player.tap(TIP, 'btnLoad2');
    await player.tap('WndSoulSelect', 'list', 0, 'btnLoad');
    expect(await player.confirm()).toContain('Move it here?');
    await player.sees(TIP, 'Loaded2');
    expect(filled()).toEqual([
      [false, false],
      [false, true],
    ]);

    await player.relogin();
    await tapRuneSlot(player, 2);
    expect([player.shows(TIP, 'Loaded1'), player.shows(TIP, 'Loaded2')]).toEqual([false, true]);
    await player.picture('with a soul');
    await player.tap(TIP, 'btnUnload2');
    expect([player.shows(TIP, 'Loaded2'), filled().flat()]).toEqual([false, [false, false, false, false]]);
  },
);

road('a player without souls is led to them', { level: 80, prepare: (actor) => addWornRune(actor, ANCIENT_RUNE, 1) }, async (player) => {
  await tapRuneSlot(player, 1);
  await player.tap(TIP, 'btnLoad1');
  await player.tap('WndSoulSelect', 'btnGo');
  await player.sees('WndHeroSoulOpen');
});
