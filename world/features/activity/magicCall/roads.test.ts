import { expect } from 'vitest';
import { Act } from '#wire/Act';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';
import { expectDraw } from '../draws/testing';
import { openActivity } from '../frame/testing';

const [PAGE, WISHES] = ['WndActMagicCall', 'WndActMagicCallSelect'];

road(
  'a wish comes true with the draw that reaches its number, once a day',
  { level: 20, items: { [Item.callingStone]: 41, [Item.heroChest]: 0 } },
  async (player) => {
    await openActivity(player, Act.magicCall);
    await player.tap(PAGE, 'btnRmb10');
    await player.sees(WISHES, /From VIP 5/);
    await player.tap(WISHES, 'award_list', 0, 'btn_select');
    await player.confirm();
    await player.tap(PAGE, 'btnRmb10');
    await expectDraw(player, 10, { [Item.callingStone]: 10 });
    expect([player.text(PAGE, 'lottery_times'), player.has(Item.heroChest), player.has(Item.royalSummons) >= 2]).toEqual([
      'Draws until your wish comes true: 10',
      0,
      true,
    ]);

    await player.tap(PAGE, 'check_anime');
    await player.tap(PAGE, 'btnRmb10');
    expect(await player.confirm()).toContain('makes your wish come true');
    await expectDraw(player, 10, { [Item.callingStone]: 10 });
    expect(player.has(Item.heroChest)).toBe(1);

    await player.relogin();
    await openActivity(player, Act.magicCall);
    await player.tap(PAGE, 'btnRmb1');
    expect(await player.confirm()).toContain('already');
    await expectDraw(player, 1, { [Item.callingStone]: 1 });
    expect(player.has(Item.heroChest)).toBe(1);
    await player.pass({ days: 1 });
    await player.sees(PAGE, /comes true: 20/);

    await player.tap(PAGE, 'btnRmb10');
    await expectDraw(player, 10, { [Item.callingStone]: 10 });
  },
);
