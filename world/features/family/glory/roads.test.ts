import { expect } from 'vitest';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { attributeOf } from '#world/game/goods';
import { road } from '#world/game/testing/road';
import { HOME, openInFamily } from '../league/testing';

const GLORY = 'WndFamilyHonor';

road(
  'points raise glory, which strengthens the heroes and brings a reward',
  { level: 30, items: { [Item.diamonds]: 50 } },
  async (player) => {
    await openInFamily(player, 'btnGlory');
    await player.settle(GLORY);
    expect([player.text(GLORY, 'activePoint'), player.control(GLORY, 'btnUpgrade').enabled]).toEqual(['0/30', false]);
    await player.close(GLORY);
    await player.tap(HOME, 'btnHall');
    await player.tap('WndFamilyHall2', 'btnBuild2');
    await player.close('WndFamilyHall2');
    player.gains();

    const power = attributeOf(player.record, Attr.battlePower);
    await player.tap(HOME, 'btnGlory');
    await player.picture('ready');
    await player.tap(GLORY, 'btnUpgrade');
    expect([player.text(GLORY, 'gloryLev'), player.text(GLORY, 'activePoint'), player.gains()]).toEqual(['Lv2', '30/100', {}]);
    expect(attributeOf(player.record, Attr.battlePower)).toBeGreaterThan(power);
    expect(player.shows(GLORY, 'flagUpgradeAward')).toBe(true);
    await player.tap(GLORY, 'btnUpgradeAward');
    expect(player.gains()).toEqual({ [Item.diamonds]: 20, [Item.familyCrest]: 30 });
    expect(player.shows(GLORY, 'flagUpgradeAward')).toBe(false);
    await player.tap(GLORY, 'btnAchieve1');
    expect([player.gains(), player.text(GLORY, 'taskDesc1')]).toEqual([
      { [Item.merit]: 20, [Item.familyCrest]: 30 },
      'Builds in the hall (1/10)',
    ]);

    await player.relogin();
    await openInFamily(player, 'btnGlory');
    await player.sees(GLORY, /^Lv2$/);
    await player.tap(GLORY, 'btnAchieve2');
    await player.sees('WndFamilyKingMain');
  },
);
