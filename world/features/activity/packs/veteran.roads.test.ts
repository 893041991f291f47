/** Checks that a long-time player finds the activities that sell something in their places, while he has all his other offers too. */
import { expect } from 'vitest';
import { knownAct } from '#game/ui/activity/frame/registry';
import { Func } from '#wire/Func';
import { SpareAct } from '#wire/SpareAct';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { openActivity, tapEntrance } from '../frame/testing';
import { welcomesOffers } from './testing';

const veteran = { veteran: true, prepare: welcomesOffers } as const;

/** Windows that open by themselves do so within this time. */
const POP_UP_MS = 3000;

async function comeBack(player: Gamer): Promise<void> {
  await player.relogin();
  await player.wait(POP_UP_MS);
  await player.closeAll();
}

const { loginOrder, soulTreeRecharge, soulTreeBuy, arcaneRecharge, talentBoxGift, magicRecharge, magicLotteryGift } = SpareAct;
const PAGES: readonly (readonly [what: string, time: 'Mon 18:00' | 'Sat 12:00', acts: readonly number[]])[] = [
  ['passes and funds', 'Mon 18:00', [loginOrder, 2703, 2643, 2653, 166, 4431, 2612, 2731, 2641, 315]],
  ['listed packs', 'Mon 18:00', [2670, 2817, 2685, 2654, SpareAct.smallDailyPack, 2562, 10222]],
  ['special packs', 'Mon 18:00', [soulTreeRecharge, soulTreeBuy, arcaneRecharge, talentBoxGift, magicRecharge, magicLotteryGift, 2730]],
  ['recharge rewards', 'Mon 18:00', [160, 163, 171, 2569, 2564, 2684, SpareAct.cyclicRecharge, SpareAct.dailyRecharge]],
  ['weekend offers', 'Sat 12:00', [2573, SpareAct.weekendPackage, 172]],
];

for (const [what, time, acts] of PAGES)
  road(`a long-time player enters the pages of ${what}`, { veteran: true, time }, async (player) => {
    for (const actId of acts) {
      await openActivity(player, actId);
      await player.sees(String(knownAct(actId).page));
      await player.relogin();
    }
  });

road("a long-time player enters the offers of the city's list", veteran, async (player) => {
  for (const [window, actId] of Object.entries({
    WndAct_PKLoopOrder: 5006,
    WndAct_Reopen_Thing: 2552,
    WndAct_Reopen_Merge: 2553,
    WndAct_OpenServerPay: 689,
    WndAct_GodKingRecharge: 686,
    WndActCompassRecharge: 12201,
    WndActEudemonRecharge: SpareAct.eudemonTiers,
    WndActEudemonDailyRecharge: 10028,
    WndActFourElements: SpareAct.firstElementTiers,
    WndLightDarkRecharge: SpareAct.firstHeroTiers,
  })) {
    await openActivity(player, actId);
    await player.close(window);
  }
  await tapEntrance(player, 'sk_get_way', Func.investPlan);
  await player.sees('WndAct_BestInvest');
});

road('a long-time player who comes back enters the offers beside the map', veteran, async (player) => {
  await comeBack(player);
  for (const [window, icon] of Object.entries({
    WndDailyCash: 'btnDailyCash',
    WndActFourRecharge: 'btnfour',
    WndActWelcomeGift: 'btnwelcome',
    WndActReturnGift: 'btn_return',
    WndActBackGift: 'btnBackGift',
    WndAct_DailyRuLeiChong: 'btnonce',
    Wnd_LevelSingleCharge: 'g_diamond',
    WndAct_OpenServiceRecharge: 'g_OpenServiceRecharge',
    WndAct_SurpriseOrder: 'btnSurpriseOrder',
    WndAct_ArtifactOrder: 'btnArtifact_order',
    WndRewardOrder: 'btnFightOrder',
  })) {
    await player.tap('WndBattleInfo', icon);
    await player.close(window);
  }
  await player.tap('WndBattleInfo', 'btnsurprisedgift');
  await player.sees('WndActSurprisedGift');
  expect(player.gains()).toEqual({});
});
