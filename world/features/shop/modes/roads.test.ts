import { expect } from 'vitest';
import type { S_SHOP_ITEM } from '#game/ui/shop/goods/S_SHOP_ITEM';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { pieceOf } from '#world/content/ids';
import { openInFamily, pastGuards } from '#world/features/family/league/testing';
import { openInGuild } from '#world/features/guild/home/testing';
import { openContract } from '#world/features/hero/contract/testing';
import { enterBuilding } from '#world/features/hero/recruit/testing';
import { relicOf } from '#world/features/hero/saints/content';
import { helpsGiven } from '#world/features/pve/seekHelp/calls';
import { openArena } from '#world/features/pvp/arena/testing';
import { openInVoid } from '#world/features/rune/wicked/testing';
import { recipeCase, recipeType } from '#world/features/rune/wickedMaking/things';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import { residentsOf } from '#world/game/residents';
import type { Gamer } from '#world/game/testing/Gamer';
import { opener, road } from '#world/game/testing/road';

const place = (window: string, shelf: number, n: number) => [window, 'DataList', shelf, `item${n}`] as const;

async function openArenaShop(player: Gamer): Promise<void> {
  await openArena(player);
  await player.tap('WndPKMain2', 'btnShop');
}

async function openHelpShop(player: Gamer): Promise<void> {
  await openInGuild(player, 'btnSeek');
  await player.tap('WndSeekHelp', 'btnShop');
}

road(
  'the arena shop opens with the main line, and gets new goods on Monday',
  { level: 20, map: 100012, time: 'Sun 23:00', items: { [Item.arenaLaurel]: 500, [Item.diamonds]: 100 } },
  async (player) => {
    const first = place('WndShopPK', 0, 0);
    await openArenaShop(player);
    await player.tap(...first, 'btn_buy');
    await player.confirm();
    expect(player.gains()).toEqual({ [Item.arenaLaurel]: -200, [Item.breakthroughStone]: 50 });
    expect([player.text(...place('WndShopPK', 2, 0), 'uname'), player.text('WndShopPK', 'desc')]).toEqual([
      'Opens after map 25',
      'Map 25 brings new goods and 2 more places',
    ]);

    await player.drag(['WndShopPK', 'DataList'], { dy: -200 });
    await player.picture('locked places');
    await player.tap('WndShopPK', 'btnNextShow');
    await player.sees('WndShopUnlockNext', /map 40/);
    await player.tap('WndShopUnlockNext', 'btnPre');
    expect(player.items('WndShopUnlockNext', 'list')).toMatchObject([{ itemType: pieceOf(102102) }, { itemType: Item.chestOfChoice }]);

    await player.relogin();
    await openArenaShop(player);
    await player.sees(...first, 'pkimg_sellOut');
    await player.picture('one sold');
    await player.pass('Mon 00:01');
    await player.until(() => !player.shows(...first, 'pkimg_sellOut'));

    await player.tap('WndShopPK', 'btnRefresh');
    await player.tap(...first, 'btn_buy');
    await player.confirm();
    await player.tap('WndShopPK', 'btnRefresh');
    await player.confirm();
    expect(player.gains()).toEqual({ [Item.arenaLaurel]: -200, [Item.breakthroughStone]: 50, [Item.diamonds]: -50 });
    // All goods are there, so another refresh would bring nothing.
    await player.tap('WndShopPK', 'btnRefresh');
    expect([player.gains(), player.tips().at(-1)]).toEqual([{}, 'Nothing has changed.']);
  },
);

road(
  'the contract shop sells a goods once, whatever count its request names',
  { level: 45, items: { [Item.contractSeal]: 100 }, commands: ['passed 2700012'] },
  async (player) => {
    await openContract(player);
    for (const part of ['btnOpen', 'g_card0', 'btnSelect']) {
      await player.tap('WndGodKingContract', part);
      await player.wait(1200);
    }
    await player.tap('WndGodKingContractMain', 'btnTab1');
    await player.tap(...place('WndShopContract', 0, 1), 'btn_buy');
    await player.confirm();
    expect(player.gains()).toEqual({ [Item.contractSeal]: -45, [Item.recruitmentScroll]: 3 });
    expect(player.text('WndShopContract', 'desc')).toMatch(/^Tower floor 20 /);
  },
);

road(
  'the ore shop is bought out at once, and refreshed for free and for ore',
  { veteran: true, items: { [Item.ore]: 690 } },
  async (player) => {
    await enterBuilding(player, 'btnMine');
    await player.tap('WndMineMain', 'bth_shop');
    const buyGold = async () => {
      await player.tap('WndShopMine', 'list_goods', 0);
      await player.tap('WndBuyCheck', 'btnYes');
      expect(player.gains()).toEqual({ [Item.ore]: -40, [Item.gold]: 10000 });
    };
    await buyGold();
    // While new goods are on their way, he is not asked for the price of the old ones.
    player.world.gameLine.delay = 1000;
    await player.tap('WndShopMine', 'ore_refresh');
    await player.tap('WndShopMine', 'btnItemAllBuy');
    player.world.gameLine.delay = 5;
    await player.sees('WndShopMine', 'btnItemAllBuy', /500/);
    expect(player.popups).not.toContain('WndConfirm2');
    await buyGold();
    // At midnight the shop has new goods, and he has not agreed to their price.
    await player.tap('WndShopMine', 'btnItemAllBuy');
    await player.pass('Tue 00:00');
    await player.sees('WndShopMine', 'btnItemAllBuy', /500/);
    expect(await player.confirm()).toMatch(/Something has changed/);
    await player.tap('WndShopMine', 'btnItemAllBuy');
    expect(await player.confirm()).toMatch(/Spend 500 ore/);
    expect(player.gains()).toEqual({
      [Item.ore]: -500,
      [Item.gold]: 30000,
      [Item.breakthroughStone]: 20,
      [Item.smithsHammer]: 1,
      [Item.cutRuby]: 1,
      [Item.cutSapphire]: 1,
    });
    expect([player.shows('WndShopMine', 'btnItemAllBuy'), player.text('WndShopMine', 'price_num1')]).toEqual([false, '110']);

    await player.tap('WndShopMine', 'ore_refresh');
    await player.sees('WndShopMine', 'btnItemAllBuy');
    await player.tap('WndShopMine', 'list_goods', 5);
    await player.tap('WndBuyCheck', 'btnYes');
    await player.tap('WndShopMine', 'ore_refresh');
    await player.confirm();
    expect(player.gains()).toEqual({ [Item.diamonds]: -90, [Item.cutEmerald]: 2, [Item.ore]: -100 });

    // The ore that is left is not enough for another refresh, but the button names no other price than the one that is asked for.
    expect(player.text('WndShopMine', 'ore_refresh')).toBe('100 Refresh');
    await player.tap('WndShopMine', 'ore_refresh');
    await player.sees('WndTipItemGetway', 'DataList', /Mine/);
  },
);

road(
  'in the help shop what was bought moves back, and a seen tab loses its dot',
  { level: 30, items: { [Item.thankYouNote]: 50 }, commands: ['joinguild'] },
  async (player) => {
    await openHelpShop(player);
    await player.tap('WndShopHelp', 'list_goods', 0);
    await player.tap('WndBuyCheck', 'btnYes');
    expect(player.gains()).toEqual({ [Item.thankYouNote]: -20, [Item.friendshipMedal]: 10 });
    expect(player.text('WndShopHelp', 'list_goods', -1, 'item_name')).toBe('Friendship Medal');
    expect(player.text('WndShopHelp', 'list_goods', 2, 'desc_num')).toBe('Helped 0/10 times');

    await player.until(() => player.hasDot('WndShopHelp', 'img_flag1'));
    await player.tap('WndShopHelp', 'btnTab1');
    await player.until(() => !player.hasDot('WndShopHelp', 'img_flag1'));

    await player.tap('WndShopHelp', 'btnTab0');
    await player.pass('Mon 00:01');
    await player.until(() => player.text('WndShopHelp', 'list_goods', 0, 'item_name') === 'Friendship Medal');
  },
);

const helper = {
  level: 30,
  items: { [Item.thankYouNote]: 300 },
  commands: ['joinguild'],
  prepare({ player }: Actor) {
    helpsGiven.of(player).u32TotalCount = 10;
  },
};

road('ten helps open the first locked goods of the help shop, and not the next', helper, async (player) => {
  await openHelpShop(player);
  await player.tap('WndShopHelp', 'list_goods', 3);
  await player.tap('WndBuyCheck', 'btnYes');
  expect(player.gains()).toEqual({ [Item.thankYouNote]: -80, [Item.smithsCrate]: 1 });
  expect(player.text('WndShopHelp', 'list_goods', 3, 'desc_num')).toBe('Helped 10/30 times');
});

const member = { level: 30, items: { [Item.contribution]: 1000 }, commands: ['joinguild'] };

road('the guild shop shows who has bought, and sells three goods a day', member, async (player) => {
  await openInGuild(player, 'btnShop');
  await player.sees(...place('WndShopGuild', 0, 0));
  await player.close('WndShopGuild');
  await player.wait(2000);
  expect(player.hasDot('WndGuildMain', 'btnShop')).toBe(false);
  await player.tap('WndGuildMain', 'btnShop');
  for (const n of [0, 1, 2]) {
    await player.tap(...place('WndShopGuild', 0, n), 'btn_buy');
    await player.confirm();
  }
  expect(player.gains()).toEqual({
    [Item.contribution]: -530,
    [Item.breakthroughStone]: 40,
    [Item.recruitmentScroll]: 1,
    [Item.heroExperience]: 20000,
  });

  await player.relogin();
  await openInGuild(player, 'btnShop');
  await player.sees(...place('WndShopGuild', 0, 0), /ada/);
  player.tips();
  await player.tap(...place('WndShopGuild', 1, 0), 'btn_buy');
  expect([player.tips(), player.text('WndShopGuild', 'leftNum')]).toEqual([
    ['You cannot buy more from your guild today.'],
    'Bought today: 3/3',
  ]);
  const fellow = residentsOf(player.server).find((resident) => appearanceOf(resident).guildName === 'Dawnguard');
  expect(player.text(...place('WndShopGuild', 0, 3), 'uname')).toBe(fellow?.player.name);
  await player.drag(['WndShopGuild', 'DataList'], { dy: -200 });
  await player.picture('locked places');

  expect(player.text('WndShopGuild', 'desc')).toMatch(/level \d/i);

  await player.pass('Mon 20:01');
  await player.sees(...place('WndShopGuild', 0, 0), 'btn_buy');
});

road('the camp shop sells pieces of heroes', { level: 30, items: { [Item.templeOffering]: 700 } }, async (player) => {
  await enterBuilding(player, 'btnCampTemple');
  await player.tap('WndCampTemple', 'btnShopCamp');
  await player.tap('WndShopCamp', 'list_goods', 0);
  await player.tap('WndBuyCheck', 'btnAdd10');
  await player.tap('WndBuyCheck', 'btnYes');
  expect(player.gains()).toEqual({ [Item.templeOffering]: -600, [pieceOf(101100)]: 20 });
});

for (const [building, home, coin, hero] of [
  ['btnServerPK', 'WndServerPKMain', Item.championsCoin, 105100],
  ['btnServerBattle', 'WndServerBattleBase', Item.warToken, 106100],
] as const)
  road(`the weekly shop of ${home} sells for its own coin`, { veteran: true, items: { [coin]: 1500 } }, async (player) => {
    await enterBuilding(player, building);
    await player.tap(home, 'btnShop');
    await player.tap('WndShopWeekReset', 'list_goods', 0);
    await player.tap('WndBuyCheck', 'btnYes');
    expect([player.gains(), player.text('WndShopWeekReset', 'price_num0')]).toEqual([{ [coin]: -1200, [pieceOf(hero)]: 10 }, '300']);
  });

const decorated = { level: 40, items: { [Item.familyCrest]: 200 }, prepare: pastGuards() };

road("a medal of the family's ladder opens a goods of its shop", decorated, async (player) => {
  await openInFamily(player, 'FamilyKing');
  await player.tap('WndFamilyKingMain', 'btnShop');
  await player.tap('WndShopNew', 'list_goods', /Greater Seal/);
  await player.tap('WndBuyCheck', 'btnYes');
  expect(player.gains()).toEqual({ [Item.familyCrest]: -200, [Item.greaterSeal]: 2 });
});

const NO_USE = 'You have no use for another one.';
const believer = { level: 60, attributes: { [Attr.saintsOpen]: 1 }, items: { [Item.diamonds]: 1000 } };

road('the supply shop sells the relic of a saint only while it is of use', believer, async (player) => {
  const tapRelic = () => player.tap('WndShopNew', 'list_goods', ({ idItemType }: S_SHOP_ITEM) => idItemType === relicOf(1));
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnShop');
  await player.tap('WndShopNew', 'btnTab2');
  await tapRelic();
  await player.tap('WndBuyCheck', 'btnYes');
  expect(player.gains()).toEqual({ [Item.diamonds]: -500, [relicOf(1)]: 1 });
  await player.tap('WndShopNew', 'btnRefresh');
  player.tips();
  await tapRelic();
  expect(player.tips()).toEqual([NO_USE]);

  await player.close('WndShopNew');
  await player.tap('WndBattle', 'btnCard');
  await player.tap('WndHeroList', 'btnEnt3');
  await player.tap('WndHeroSaintList', 'btnact1');
  expect(player.gains()).toEqual({ [relicOf(1)]: -1 });
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnShop');
  await player.tap('WndShopNew', 'btnTab2');
  player.tips();
  await tapRelic();
  expect([player.tips(), player.gains()]).toEqual([[NO_USE], {}]);
});

const lacksRecipe = { veteran: true, items: { [Item.voidShard]: 1300, [recipeCase(250)]: 0, [recipeType(250, 1, 2)]: 0 } };

road('the void shop sells recipes only to somebody who lacks one of them', lacksRecipe, async (player) => {
  const tapRecipes = (level: number) =>
    player.tap('WndShopWickedEquip', 'list_goods', ({ idItemType }: S_SHOP_ITEM) => idItemType === recipeCase(level));
  await openInVoid(player, 'btnEquip');
  await player.tap('WndWickedEquipMake', 'btnShop');
  await tapRecipes(200);
  expect(player.tips()).toContain(NO_USE);
  await tapRecipes(250);
  await player.tap('WndBuyCheck', 'btnYes');
  expect(player.gains()).toEqual({ [Item.voidShard]: -600, [recipeCase(250)]: 1 });
});

opener('WndShopEudemon');
opener('WndShopWickedEquip');
