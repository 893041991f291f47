import { expect } from 'vitest';
import { ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import { heroes } from '#world/content/tables/heroes';
import { give, setAttribute } from '#world/game/goods';
import { spendHeroes } from '#world/game/heroes';
import { road } from '#world/game/testing/road';
import { tapInVain } from '#world/game/testing/tapInVain';
import { openHero } from '../main/testing';
import { enterBuilding, gainsAndHeroes, heroesOfType, leaveReveals, withHeroes } from './testing';

const HALL = 'WndLotteryPreview2';
const RESULT = 'WndLotteryGet';
const ROOK = 101001;
const NERIDA = 101004;
const ARDEN = 101000;
const ISOLDE = 101100;
const MARIS = 101101;
const KAEDE = 102100;
const ALL_TYPES = Object.keys(heroes).map((type) => [Number(type), 1] as const);

road(
  'a new player takes the free draw and sits through its animation',
  { level: 5, map: 100012, items: { [Item.recruitmentScroll]: 0 } },
  async (player) => {
    await player.tap('WndBattle', 'btnMap');
    await player.until(() => player.shows('WndMapEntrance', 'lotteryFlag'));
    await player.tap('WndMapEntrance', 'btnLottery');
    await player.sees(HALL, 'btnItem1');
    expect([player.text(HALL, 'item1_txt'), player.shows(HALL, 'NormalFlag')]).toEqual(['Free(2/2)', true]);
    await player.tap(HALL, 'btnItem1');
    await player.until(() => player.windows.includes(RESULT) || player.windows.includes('WndLotteryGetSR'));
    const [rest, [hero, ...more]] = gainsAndHeroes(player);
    expect([rest, more]).toEqual([{ [Item.luckPoints]: 2 }, []]);
    expect(await leaveReveals(player)).toEqual(heroes[hero].star > 3 ? [heroes[hero].name] : []);
    if (heroes[hero].star < 7) await player.tap(RESULT, 'btnReturn');

    expect([player.text(HALL, 'item1_txt'), player.shows(HALL, 'NormalFlag')]).toEqual([expect.stringMatching(/^Free in 00:09/), false]);
    await player.tap(HALL, 'btnItem1');
    await player.closeAll();
    await player.until(() => !player.shows('WndMapEntrance', 'lotteryFlag'));
    await player.relogin();
    expect([player.gains(), player.has(hero)]).toEqual([{}, 1]);
  },
);

road(
  'the free draw that a growth-VIP level adds comes at once',
  { level: 20, attributes: { [Attr.growthVipLevel]: 2 } },
  async (player) => {
    await enterBuilding(player, 'btnLottery');
    await player.sees(HALL, 'item1_txt', /2\/2/);
    setAttribute(player.session, Attr.growthVipLevel, 3);
    await player.until(() => player.text(HALL, 'item1_txt').endsWith('/3)'));
    expect(player.text(HALL, 'item1_txt')).toBe('Free(3/3)');
  },
);

road(
  'wishes are saved; a ten-draw is skipped and drawn again, first for summons and then at half price',
  {
    level: 20,
    items: { [Item.diamonds]: 1500, [Item.royalSummons]: 10 },
    attributes: { [Attr.vipLevel]: 3 },
    prepare: withHeroes(...ALL_TYPES),
  },
  async (player) => {
    await enterBuilding(player, 'btnLottery');
    await player.tap(HALL, 'btnWish');
    await player.tap('WndLotteryWish', 'list', { item: MARIS });
    await player.picture('a wish');
    await player.tap('WndLotteryWish', 'btnCamp2');
    await player.tap('WndLotteryWish', 'list', { item: KAEDE });
    await player.tap('WndLotteryWish', 'btnSave');
    expect(player.tips()).toEqual(['Your wishes are saved.']);
    await player.close('WndLotteryWish');

    await player.tap(HALL, 'component3');
    await player.picture('royal draws');
    await player.tap(HALL, 'btnRmb10');
    await player.tap('WndLotteryShow', 'btnSkip');
    const [paid, drawn] = gainsAndHeroes(player);
    const rare = drawn.filter((type) => heroes[type].star === 7);
    expect([paid, drawn.length, rare.length > 0]).toEqual([{ [Item.royalSummons]: -10, [Item.luckPoints]: 100 }, 10, true]);
    expect(await leaveReveals(player)).toHaveLength(rare.length);
    expect(player.text(RESULT, 'cost_num')).toBe('/1000');
    await player.picture('ten heroes');

    await player.tap(RESULT, 'btnAgain');
    expect(await player.confirm()).toContain('1000 Diamonds');
    await leaveReveals(player);
    await player.tap(RESULT, 'btnReturn');
    expect(gainsAndHeroes(player)[0]).toEqual({ [Item.diamonds]: -1000, [Item.luckPoints]: 100 });
    expect([player.text(HALL, 'btnRmb10'), player.shows(HALL, 'g_definite'), player.control(HALL, 'btnRmb10').enabled]).toEqual([
      '2000',
      false,
      true,
    ]);

    const hasDot = () => player.hasDot(HALL, 'AdvanceFlag');
    expect(hasDot()).toBe(true);
    await player.tap(HALL, 'btnRmb1');
    await player.until(() => player.windows.includes(RESULT) || player.windows.includes('WndLotteryGetSR'));
    expect([gainsAndHeroes(player)[0], hasDot()]).toEqual([{ [Item.luckPoints]: 10 }, false]);

    await player.relogin();
    expect([1, 2].map((camp) => ZXLotteryMgr.Ins.GetWishList().get(camp)?.[0])).toEqual([MARIS, KAEDE]);
  },
);

road(
  'a single draw is repeated for one scroll, also after a refusal',
  { level: 5, items: { [Item.recruitmentScroll]: 2 }, prepare: withHeroes(...ALL_TYPES) },
  async (player) => {
    const again = async () => {
      await player.wait(2000);
      await player.tap(RESULT, 'btnAgain');
      await leaveReveals(player);
      return gainsAndHeroes(player)[0];
    };
    await enterBuilding(player, 'btnLottery');
    await player.tap(HALL, 'btnItem1');
    await player.sees('WndLotteryShow', 'btnSkip');
    const skip = player.control('WndLotteryShow', 'btnSkip');
    const { x, y } = skip.localToGlobal(skip.width - 20, skip.height / 2);
    // The second tap of a quick player must not close the result.
    for (let taps = 0; taps < 2; taps++) await player.tapAt(x, y);
    expect(gainsAndHeroes(player)[0]).toEqual({ [Item.luckPoints]: 2 });
    expect(await again()).toEqual({ [Item.recruitmentScroll]: -1, [Item.luckPoints]: 2 });

    await tapInVain(player, player.record, { items: {} }, RESULT, 'btnAgain');
    expect([gainsAndHeroes(player)[0], player.tips().at(-1)]).toEqual([
      {},
      'The draw has failed. You need its price, and room for what it brings.',
    ]);
    expect(await again()).toEqual({ [Item.recruitmentScroll]: -1, [Item.luckPoints]: 2 });
  },
);

road(
  'a full bag stops a ten-draw until places are bought',
  { level: 20, items: { [Item.summoningCharm]: 10, [Item.diamonds]: 1000 }, prepare: withHeroes([ROOK, 93]) },
  async (player) => {
    await enterBuilding(player, 'btnLottery');
    await player.tap(HALL, 'btnItem10');
    expect(await player.confirm()).toContain('full');
    await player.sees('WndKnapsack');
    expect([player.gains(), player.windows.includes(HALL)]).toEqual([{}, false]);
    await player.tap('WndKnapsack', 'Btn_Yes1');
    expect([player.gains(), player.text('WndHeroList', 'bagNum')]).toEqual([{ [Item.diamonds]: -50 }, '95/110']);

    await player.relogin();
    await enterBuilding(player, 'btnLottery');
    await player.tap(HALL, 'btnItem10');
    await player.tap('WndLotteryShow', 'btnSkip');
    const [paid, drawn] = gainsAndHeroes(player);
    expect([paid, drawn.length]).toEqual([{ [Item.summoningCharm]: -10, [Item.luckPoints]: 20 }, 10]);
  },
);

road('luck points open a box, whose hero is revealed once', { level: 20, items: { [Item.luckPoints]: 650 } }, async (player) => {
  await enterBuilding(player, 'btnLottery');
  await player.tap(HALL, 'g_luck');
  await player.tap('WndOpenLuckBox', 'btnCamp5');
  expect(player.text('WndOpenLuckBox', 'vip_tip')).toContain('VIP 5');
  await player.tap('WndOpenLuckBox', 'btnCamp3');
  expect([player.hasDot('WndOpenLuckBox', 'GetFlag'), player.shows(HALL, 'g_luck_num')]).toEqual([true, true]);
  await player.tap('WndOpenLuckBox', 'btn_yes');
  const [rest, [hero]] = gainsAndHeroes(player);
  expect([rest, heroes[hero].camp, heroes[hero].star]).toEqual([{ [Item.luckPoints]: -600 }, 3, 7]);
  expect(await leaveReveals(player)).toEqual([heroes[hero].name]);
  expect([player.text(HALL, 'luck_point'), player.shows(HALL, 'g_luck_num')]).toEqual(['50/800', false]);
});

road('two new heroes are revealed, the newer first, before the popup of all that came; copies are not', { level: 20 }, async (player) => {
  const receive = (...types: number[]) =>
    give(
      player.session,
      [...types, Item.gold].map((itemType) => ({ itemType, amount: 1 })),
      GainGroup.popup,
    );
  receive(NERIDA, ISOLDE);
  expect(await leaveReveals(player)).toEqual(['Isolde', 'Nerida']);
  expect(await player.closeRewards()).toMatch(/(?=.*Isolde)(?=.*Nerida)(?=.*Gold)/s);

  // A hero below four stars is not revealed, and must not keep later rewards from being shown.
  receive(ISOLDE, ROOK);
  expect(await leaveReveals(player)).toEqual([]);
  expect(await player.closeRewards()).toContain('Rook');

  spendHeroes(
    player.session,
    Object.values(player.record.heroes).flatMap(({ idCard, idCardType }) => (idCardType === NERIDA ? [idCard] : [])),
  );
  await player.relogin();
  receive(NERIDA);
  expect(await leaveReveals(player)).toEqual([]);
  await player.closeRewards();
});

road(
  "the main hero's sixth star takes diamonds and time, and nothing else",
  { level: 20, items: { [Item.diamonds]: 100_000 } },
  async (player) => {
    const [TEMPLE, ORBS_A_DAY] = ['WndCampTemple', 5];
    while (heroesOfType(player, ARDEN).length < 3) {
      await player.pass({ days: 1 });
      await enterBuilding(player, 'btnShop');
      await player.tap('WndShopNew', 'btnTab2');
      await player.tap('WndShopNew', 'list_goods', /Twilight Orb/);
      await player.tap('WndBuyCheck', 'btnAdd10');
      await player.tap('WndBuyCheck', 'btnYes');
      expect(player.gains()).toEqual({ [Item.diamonds]: -900 * ORBS_A_DAY, [Item.twilightOrb]: ORBS_A_DAY });
      await player.closeAll();

      await enterBuilding(player, 'btnCampTemple');
      for (const _ of ['to the dark shrine', 'to the light shrine']) await player.tap(TEMPLE, 'btnLotteryPre');
      for (let i = 0; i < ORBS_A_DAY; i++) {
        await player.tap(TEMPLE, 'btnLottery1');
        await leaveReveals(player);
        await player.closeRewards();
      }
      await player.closeAll();
      player.gains();
    }

    await enterBuilding(player, 'btnShop2');
    for (let stones = 0; stones < 60; stones += 20) {
      if (stones) await player.tap('WndShop', 'btnRefresh');
      await player.tap('WndShop', 'goods0', 'btn');
      await player.confirm();
    }
    expect(player.gains()).toEqual({ [Item.diamonds]: -90, [Item.breakthroughStone]: 60 });
    await player.closeAll();

    await openHero(player, ARDEN);
    await player.tap('WndHeroMain', 'tab2');
    await player.picture('the sixth star');
    await player.tap('WndHeroMain', 'btnStarUp_tab');
    await player.settle('WndStarUpSucce');
    expect([player.gains(), heroesOfType(player, ARDEN)]).toEqual([
      { [Item.breakthroughStone]: -60, [ARDEN]: -2 },
      expect.arrayContaining([[6, 1]]),
    ]);
  },
);
