import { expect } from 'vitest';
import { LuckyRouletteMgr } from '#game/ui/activity/roulette/LuckyRouletteMgr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { balanceOf } from '../draws/testing';
import { tapEntrance } from '../frame/testing';

const [PAGE, LADDER] = ['WndLuckyRoulette', 'WndLuckyRouletteGift'];

const open = (player: Gamer) => tapEntrance(player, 'sk_get_way', Func.luckyRoulette);

/** The items that the slots drawn so far have given. */
const wonOn = (type: number) =>
  [...(LuckyRouletteMgr.Ins.GetLuckTurnRec(type)?.recArr.values() ?? [])].map((slot) => ({
    itemType: slot.ItemType,
    itemNum: slot.itemNum * slot.num,
  }));

road(
  'draws pay what their slots hold, and their points open the ladder in order',
  { level: 30, items: { [Item.luckyChip]: 10, [Item.grandChip]: 1 } },
  async (player) => {
    await open(player);
    await player.tap(PAGE, 'btnOne');
    await player.closeRewards();
    await player.tap(PAGE, 'btnAuto');
    await player.tap(PAGE, 'btnLuck2');
    expect(player.tips()).toEqual(['The draw is still under way.']);
    await player.closeRewards();
    expect(player.gains()).toEqual({ ...balanceOf(wonOn(1), { [Item.luckyChip]: 10 }), [Item.luckyPoints]: 110 });

    await player.tap(PAGE, 'giftItem');
    await player.tap(LADDER, 'DataList', 1, 'btnGet');
    expect(player.tips()).toEqual(['Claim the earlier gifts first.']);
    for (const rung of [0, 1]) {
      await player.tap(LADDER, 'DataList', rung, 'btnGet');
      await player.closeRewards();
    }
    expect(player.gains()).toEqual({ [Item.breakthroughStone]: 100, [Item.recruitmentScroll]: 2 });
    await player.close(LADDER);
    await player.wait(1000);
    expect(player.shows(PAGE, 'flag_luckTurn0')).toBe(false);

    await player.tap(PAGE, 'btnLuck2');
    await player.tap(PAGE, 'animFlag');
    await player.tap(PAGE, 'btnOne');
    await player.closeRewards();
    expect(player.gains()).toEqual({ ...balanceOf(wonOn(2), { [Item.grandChip]: 1 }), [Item.grandPoints]: 10 });
    await player.tap(PAGE, 'btnOne');
    expect(player.tips()).toEqual(['You need more chips.']);

    const before = wonOn(1);
    await player.relogin();
    await open(player);
    await player.sees(PAGE, /110\/600/);
    expect(wonOn(1)).toEqual(before);
  },
);

road(
  'the first refresh is free, and the next costs diamonds until it has cooled down',
  { level: 30, time: 'Mon 08:00', items: { [Item.diamonds]: 40 } },
  async (player) => {
    await open(player);
    await player.tap(PAGE, 'btnRefresh');
    await player.wait(1500);
    expect(player.gains()).toEqual({});
    await player.tap(PAGE, 'btnRefresh');
    await player.wait(1500);
    expect(player.gains()).toEqual({ [Item.diamonds]: -30 });
    await player.tap(PAGE, 'btnRefresh');
    expect(await player.decline()).toContain('more diamonds');
    for (let used = 1; used < 3; used++) {
      await player.pass({ hours: 3 });
      await player.sees(PAGE, /Free refresh/);
      await player.tap(PAGE, 'btnRefresh');
      await player.wait(1500);
    }
    // The day has three free refreshes.
    await player.pass({ hours: 3 });
    await player.wait(1500);
    expect(player.text(PAGE, 'btnRefresh')).toBe('30');
    await player.pass('Tue 00:01');
    await player.sees(PAGE, /Free refresh/);
    expect(player.gains()).toEqual({});

    await player.tap(PAGE, 'btnMore');
    await player.sees('WndLuckyRouletteRate', /2\.0%/);
    await player.close('WndLuckyRouletteRate');
    await player.tap(PAGE, 'btnMoreLog');
    await player.sees('WndLuckyRouletteLog', /won/);
  },
);
