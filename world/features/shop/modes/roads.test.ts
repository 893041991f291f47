import { expect } from 'vitest';
import { ShopType } from '#game/ui/shop/goods/ShopType';
import { WndShopCamp } from '#game/ui/shop/modes/WndShopCamp';
import { WndShopContract } from '#game/ui/shop/modes/WndShopContract';
import { WndShopGuild } from '#game/ui/shop/modes/WndShopGuild';
import { WndShopHelp } from '#game/ui/shop/modes/WndShopHelp';
import { WndShopMine } from '#game/ui/shop/modes/WndShopMine';
import { WndShopPK } from '#game/ui/shop/modes/WndShopPK';
import { WndShopWeekReset } from '#game/ui/shop/modes/WndShopWeekReset';
import { appearanceOf } from '#world/game/appearance';
import { residentsOf } from '#world/game/residents';
import { opener, road } from '#world/game/testing/road';
import { Coin, pieceOf, Thing } from '../goods/things';

const place = (window: string, shelf: number, n: number) => [window, 'DataList', shelf, `item${n}`] as const;

road(
  'the arena shop opens with the main line, and gets new goods on Monday',
  { level: 20, map: 100012, time: 'Sun 23:00', items: { [Coin.arena]: 500, [Coin.diamonds]: 50 } },
  async (player) => {
    const first = place('WndShopPK', 0, 0);
    WndShopPK.Ins.Open();
    await player.tap(...first, 'btn_buy');
    await player.confirm();
    expect(player.gains()).toEqual({ [Coin.arena]: -200, [Thing.stone]: 50 });
    expect([player.text(...place('WndShopPK', 2, 0), 'uname'), player.text('WndShopPK', 'desc')]).toEqual([
      'Opens after map 25',
      'Stage 25 brings a gift and 2 more goods',
    ]);

    await player.tap('WndShopPK', 'btnNextShow');
    await player.sees('WndShopUnlockNext', /stage 40/);
    await player.tap('WndShopUnlockNext', 'btnPre');
    expect(player.items('WndShopUnlockNext', 'list')).toMatchObject([{ itemType: pieceOf(102102) }, { itemType: Thing.chestOfChoice }]);

    await player.relogin();
    WndShopPK.Ins.Open();
    await player.sees(...first, 'pkimg_sellOut');
    await player.picture('one sold');
    await player.pass('Mon 00:01');
    await player.until(() => !player.shows(...first, 'pkimg_sellOut'));

    await player.tap('WndShopPK', 'btnRefresh');
    await player.tap('WndShopPK', 'btnRefresh');
    await player.confirm();
    expect(player.gains()).toEqual({ [Coin.diamonds]: -50 });
  },
);

road(
  'the contract shop sells a goods once, whatever count its request names',
  { level: 30, items: { [Coin.contract]: 100 } },
  async (player) => {
    WndShopContract.Ins.Open();
    await player.tap(...place('WndShopContract', 0, 1), 'btn_buy');
    await player.confirm();
    expect(player.gains()).toEqual({ [Coin.contract]: -45, [Thing.scroll]: 3 });
    expect(player.text('WndShopContract', 'desc')).toMatch(/^Trial Tower floor 10 /);
  },
);

road(
  'the ore shop is bought out at once, and refreshed for free and for ore',
  { level: 30, items: { [Coin.ore]: 650 } },
  async (player) => {
    WndShopMine.Ins.Open();
    await player.tap('WndShopMine', 'btnItemAllBuy');
    expect(await player.confirm()).toMatch(/Spend 500 ore/);
    expect(player.gains()).toEqual({
      [Coin.ore]: -500,
      [Coin.gold]: 30000,
      [Thing.stone]: 20,
      [Thing.hammer]: 1,
      [Thing.ruby]: 1,
      [Thing.sapphire]: 1,
    });
    expect([player.shows('WndShopMine', 'btnItemAllBuy'), player.text('WndShopMine', 'price_num1')]).toEqual([false, '150']);

    await player.tap('WndShopMine', 'ore_refresh');
    await player.sees('WndShopMine', 'btnItemAllBuy');
    await player.tap('WndShopMine', 'ore_refresh');
    await player.confirm();
    expect(player.gains()).toEqual({ [Coin.ore]: -100 });
  },
);

road(
  'in the help shop what was bought moves back, and a seen tab loses its dot',
  { level: 30, items: { [Coin.help]: 50 } },
  async (player) => {
    WndShopHelp.Ins.Open();
    await player.tap('WndShopHelp', 'list_goods', 0);
    await player.tap('WndBuyCheck', 'btnYes');
    expect(player.gains()).toEqual({ [Coin.help]: -20, [Thing.medal]: 10 });
    expect(player.text('WndShopHelp', 'list_goods', -1, 'item_name')).toBe('Friendship Medal');
    expect(player.text('WndShopHelp', 'list_goods', 2, 'desc_num')).toBe('Help 10 times (0 so far)');

    await player.until(() => player.hasDot('WndShopHelp', 'img_flag1'));
    await player.tap('WndShopHelp', 'btnTab1');
    await player.until(() => !player.hasDot('WndShopHelp', 'img_flag1'));
  },
);

const member = { level: 30, items: { [Coin.guild]: 1000 }, commands: ['joinguild'] };

road('the guild shop shows who has bought, and sells three goods a day', member, async (player) => {
  WndShopGuild.Ins.Open();
  for (const n of [0, 1, 2]) {
    await player.tap(...place('WndShopGuild', 0, n), 'btn_buy');
    await player.confirm();
  }
  expect(player.gains()).toEqual({ [Coin.guild]: -530, [Thing.stone]: 40, [Thing.scroll]: 1, [Thing.heroExp]: 20000 });

  await player.relogin();
  WndShopGuild.Ins.Open();
  await player.sees(...place('WndShopGuild', 0, 0), /ada/);
  player.tips();
  await player.tap(...place('WndShopGuild', 1, 0), 'btn_buy');
  expect([player.tips(), player.text('WndShopGuild', 'leftNum')]).toEqual([
    ['You cannot buy more from your guild today.'],
    'Bought today: 3/3',
  ]);
  const fellow = residentsOf(player.server).find((resident) => appearanceOf(resident).guildName === 'Dawnguard');
  expect(player.text(...place('WndShopGuild', 0, 3), 'uname')).toBe(fellow?.player.name);

  await player.pass('Mon 20:01');
  await player.sees(...place('WndShopGuild', 0, 0), 'btn_buy');
});

road('the camp shop sells pieces of heroes', { level: 30, items: { [Coin.camp]: 700 } }, async (player) => {
  WndShopCamp.Ins.Open();
  await player.tap('WndShopCamp', 'list_goods', 0);
  await player.tap('WndBuyCheck', 'btnAdd10');
  await player.tap('WndBuyCheck', 'btnYes');
  expect(player.gains()).toEqual({ [Coin.camp]: -600, [pieceOf(101100)]: 20 });
});

opener('WndShopWeekReset', () => WndShopWeekReset.Ins.Open(ShopType.serverBattle));
opener('WndShopEudemon');
opener('WndShopWickedEquip');
