import { expect } from 'vitest';
import { WndActLoopConfirm } from '#game/ui/activity/pickCard/WndActLoopConfirm';
import { DAY_S } from '#platform/time/durations';
import { Item } from '#wire/Item';
import { CreatePickCard, parsePickCard } from '#wire/MsgLottery';
import { WeekCard } from '#wire/WeekCard';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import { startOfDay } from '#world/game/calendar';
import { opener, road } from '#world/game/testing/road';
import { expectDraw } from '../draws/testing';
import { openActivity, tapTab, untilDot } from '../frame/testing';
import { buyOnce } from '../shops/testing';
import { changeWeekCard } from '../weekCard/cards';
import { COMPASS, GOLDEN_EGG, RUNE_MINE, SNATCHER, TALENT_BOX } from './activities';

const [EGG, MINE, BOX] = ['WndAct_LuckyEggMain', 'WndAct_Runemine', 'WndAct_TalentBox'];
const withWeekCard = (actor: Actor) => changeWeekCard(actor, WeekCard.eudemon, { nEndTime: startOfDay(actor.now) + 3 * DAY_S });

road(
  'the golden egg is drawn free, with a mallet and for diamonds, and has a gift for a week card',
  { level: 26, items: { [Item.goldenMallet]: 1, [Item.diamonds]: 500 }, prepare: withWeekCard },
  async (player) => {
    await openActivity(player, GOLDEN_EGG);
    expect(player.text(EGG, 'free_desc')).toBe('Free today: 2/2');
    await player.tap(EGG, 'btnLottery1');
    await player.tap(EGG, 'btnLottery1');
    await expectDraw(player, 1);
    expect([player.rows(EGG, 'list_log').length, player.text(EGG, 'list_log')]).toEqual([
      1,
      expect.stringContaining(appearanceOf(player.session).name),
    ]);
    await player.tap(EGG, 'btnLottery1');
    await expectDraw(player, 1, { [Item.goldenMallet]: 1 });
    await player.tap(EGG, 'btnLottery10');
    expect(await player.confirm()).toContain('450');
    await expectDraw(player, 10, { [Item.diamonds]: 450 });

    await player.tap(EGG, 'btn_do2');
    await player.closeRewards();
    expect(player.gains()).toEqual({ [Item.goldenMallet]: 3 });
    await untilDot(player, GOLDEN_EGG, true);
    for (let mallets = 3; mallets; mallets--) {
      await player.tap(EGG, 'btnLottery1');
      await expectDraw(player, 1, { [Item.goldenMallet]: 1 });
    }
    await untilDot(player, GOLDEN_EGG, false);
    await player.tap(EGG, 'btnMoreLog');
    await player.settle('WndAct_LuckyEggLog');
    expect(player.items('WndAct_LuckyEggLog', 'list_log')).toHaveLength(18);

    await player.relogin();
    await openActivity(player, GOLDEN_EGG);
    expect([player.text(EGG, 'btn_do2'), player.text(EGG, 'btn_do1')]).toEqual(['Claimed', 'Activate']);
    expect(player.text(EGG, 'free_desc')).toMatch(/Free in 00:09/);
    await player.pass({ days: 1 });
    await player.sees(EGG, /Free today: 2\/2/);
  },
);

road(
  'the rune mine and the talent box are drawn, and their shops sell',
  { level: 26, items: { [Item.runePick]: 10, [Item.talentKey]: 1, [Item.mineScrip]: 20, [Item.scholarCoin]: 20 } },
  async (player) => {
    await openActivity(player, RUNE_MINE);
    await untilDot(player, RUNE_MINE, true);
    await player.tap(MINE, 'btnLottery1');
    await expectDraw(player, 1);
    await player.tap(MINE, 'btnLottery10');
    await expectDraw(player, 10, { [Item.runePick]: 10 });
    await untilDot(player, RUNE_MINE, false);
    expect([player.text(MINE, 'my_num'), player.text(MINE, 'free_time')]).toEqual(['0', '']);
    await player.tap(MINE, 'btnMoreLog');
    await player.settle('WndAct_RunemineLog');
    await player.close('WndAct_RunemineLog');
    await player.tap(MINE, 'btnShop');
    await player.tap('WndShopSingleActivity', 'list', 3, 'g_shop');
    await buyOnce(player);
    expect(player.gains()).toEqual({ [Item.mineScrip]: -20, [Item.runeDust]: 300 });
    await player.close('WndShopSingleActivity');

    await tapTab(player, 'WndActMainNormal', TALENT_BOX);
    await player.tap(BOX, 'btnLottery1');
    await expectDraw(player, 1);
    await player.tap(BOX, 'btnLottery1');
    await expectDraw(player, 1, { [Item.talentKey]: 1 });
    await player.tap(BOX, 'btnMoreLog');
    await player.settle('WndAct_TalentBoxLog');
    await player.close('WndAct_TalentBoxLog');
    await player.tap(BOX, 'btnShop');
    await player.tap('WndShopSingleActivity', 'list', 3, 'g_shop');
    await buyOnce(player);
    expect(player.gains()).toEqual({ [Item.scholarCoin]: -20, [Item.talentDust]: 100 });
  },
);

road('in its last hour the rune mine asks before a draw', { level: 26 }, async (player) => {
  await player.pass('Sun 23:10');
  await openActivity(player, RUNE_MINE);
  await player.tap(MINE, 'btnLottery1');
  expect([await player.decline(), player.gains()]).toEqual([expect.stringContaining('within the hour'), {}]);
  await player.tap(MINE, 'btnLottery1');
  await player.confirm();
  await expectDraw(player, 1);
});

road(
  'the results of the compass fly before they are shown; the snatcher skips that until the player asks',
  { level: 26, items: { [Item.compassNeedle]: 20, [Item.luckyClaw]: 20 } },
  async (player) => {
    const drawTen = async (page: string, token: number) => {
      await player.tap(page, 'btnLottery10');
      await player.wait(500);
      const isShownAtOnce = player.windows.includes('WndFlyGetItem2');
      await expectDraw(player, 10, { [token]: 10 });
      return isShownAtOnce;
    };
    for (const [act, page, token, skipsAtFirst] of [
      [COMPASS, 'WndAct_LuckyCompass', Item.compassNeedle, false],
      [SNATCHER, 'WndAct_TreasureSnatcher', Item.luckyClaw, true],
    ] as const) {
      await (act === COMPASS ? openActivity(player, act) : tapTab(player, 'WndActMainNormal', act));
      expect(await drawTen(page, token)).toBe(skipsAtFirst);
      await player.tap(page, 'check_anime');
      expect(await drawTen(page, token)).toBe(!skipsAtFirst);
      await player.wait(3000);
      expect(player.windows).not.toContain('WndFlyGetItem2');
    }
  },
);

road('a player without claws is led to the stall that sells them', { level: 26 }, async (player) => {
  await openActivity(player, SNATCHER);
  await player.tap('WndAct_TreasureSnatcher', 'btnLottery10');
  await player.tap('WndTipItemGetway', 'DataList', /Fortune Stall/, /^Go/);
  await player.sees('WndActEudemonShop', /Needles and Claws/);
});

road('the server refuses draws that are not free, not paid or not open', {}, async (player) => {
  const bob = player.meet('bob', { level: 26 });
  const requests = [
    { kind: 10, free: 1 },
    { kind: 10, free: 1 },
    { kind: 14, free: 1, ten: 1 },
    { kind: 13 },
    { kind: 16, replace: 1 },
    { kind: 12 },
  ];
  expect(requests.map((request) => bob.say(CreatePickCard, request).heard(parsePickCard).at(-1)?.show)).toEqual([1, 0, 0, 0, 0, 0]);
});

opener('WndActLoopConfirm', () => WndActLoopConfirm.Ins.Open(10, false, true, false));
