import { expect } from 'vitest';
import { kindOfOffer, Offers } from '#game/ui/activity/offers/offerKinds';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { pieceOf } from '#world/content/ids';
import { FIRST_MAP } from '#world/content/tables/maps';
import type { Actor } from '#world/game/Actor';
import { countDeed } from '#world/game/deeds';
import { setAttribute } from '#world/game/goods';
import { changeHero } from '#world/game/power';
import type { Gamer } from '#world/game/testing/Gamer';
import { opener, road } from '#world/game/testing/road';
import { openHero } from '../../hero/main/testing';
import { climbTo } from '../../pve/trialTower/rules';
import { pay } from '../../shop/pay/testing';
import { tapEntrance, tapTab } from '../frame/testing';

const ARDEN = 101000;
const [POPUP, PAGE, HUB] = ['WndPassMapGift', 'WndActTimeLimitedMain', 'WndActMainNormal'];

const arden = ({ player }: Actor) => Object.values(player.heroes).find(({ idCardType }) => idCardType === ARDEN)?.idCard ?? 0;

async function buyOn(player: Gamer, window: string): Promise<void> {
  player.gains();
  await player.tap(window, 'btnBuy');
  await pay(player);
  await player.closeRewards();
}

async function openPacks(player: Gamer, actId: number): Promise<void> {
  await player.tap('WndBattleInfo', 'btnTimeLimit');
  await tapTab(player, HUB, actId);
}

/** The settings for a player who sees offers pop up. The artifact order is marked as seen, since it comes at a fixed time. */
const withArdenAt = (level: number) => ({
  seesOffers: true,
  prepare(actor: Actor) {
    changeHero(actor, arden(actor), { u8Lev: level });
    actor.player.userData[kindOfOffer(Offers.artifactOrder[0])?.flag ?? 0] = 1;
  },
});

road(
  'a map that is passed brings an offer, which pops up once and is bought on its page',
  { level: 20, map: FIRST_MAP + 15, ...withArdenAt(120) },
  async (player) => {
    await player.wait(6000);
    await player.tap('WndBarrageTalkBattle', 'btnTask');
    await player.skipBattle();
    await player.tap('WndBattleRes', 'btnConfirm');
    await player.sees(POPUP, 'leftTime', /11:59/);
    expect(player.text(POPUP, 'title')).toBe("Pathfinder's Pack");
    await player.settle(POPUP);
    await player.picture('after the victory');

    await player.relogin();
    await player.tap('WndBattle', 'btnFight');
    expect(player.windows).not.toContain(POPUP);
    expect(player.text('WndBattleInfo', 'lbl_timeLimit')).toMatch(/^11:5/);
    await openPacks(player, 700);
    await player.picture('on sale');
    await buyOn(player, PAGE);
    expect(player.gains()).toEqual({ [Item.diamonds]: 180, [Item.recruitmentScroll]: 3, [Item.gold]: 100_000 });
    expect(['btnBuy', 'img_done', 'g_leftTime'].map((part) => player.shows(PAGE, part))).toEqual([false, true, false]);

    await player.relogin();
    expect(player.shows('WndBattleInfo', 'g_timeLimit')).toBe(false);
  },
);

road('an offer is bought from its popup, and another runs out on its page', { level: 31, ...withArdenAt(1) }, async (player) => {
  setAttribute(player.session, Attr.teamLevel, 32);
  await player.sees(POPUP);
  await player.wait(1000);
  if (player.windows.includes('WndTeamLevUp')) await player.close('WndTeamLevUp');
  await buyOn(player, POPUP);
  expect(player.gains()).toEqual({
    [Item.diamonds]: 300,
    [Item.recruitmentScroll]: 10,
    [Item.sixHoursOfLearning]: 3,
    [Item.sixHoursOfGold]: 3,
  });
  expect(player.windows).not.toContain(POPUP);

  countDeed(player.session, 'heroStarredUp', 1, 8);
  await player.close(POPUP);
  await openPacks(player, 3500);
  await player.pass({ hours: 12 });
  await player.until(() => !player.windows.includes(PAGE) && !player.windows.includes(HUB));
});

road(
  "a hero's breakthrough brings an offer that comes back after a look at him",
  { level: 40, items: { [Item.gold]: 500_000, [Item.heroExperience]: 500_000, [Item.breakthroughStone]: 2000 }, ...withArdenAt(41) },
  async (player) => {
    const [BREACH, BREACH_PAGE] = ['WndLimitedTimeBreach', 'WndAct_LimitedTimeBreach'];
    await openHero(player, ARDEN);
    await player.tap('WndHeroMain', 'btnUp');
    await player.sees(BREACH, /Arden/);
    await player.settle(BREACH);
    await player.tap(BREACH, 'btnDtl');
    await player.close('WndHeroMain');
    await player.close(BREACH);

    await player.relogin();
    await openHero(player, ARDEN);
    await player.tap('WndHeroMain', 'btnUp');
    await player.wait(1000);
    expect(player.windows).not.toContain(BREACH);
    await player.close('WndHeroMain');
    await player.tap('WndBattle', 'btnMap');
    await player.tap('WndMapEntrance', 'act_btn_list', ({ id }: { id: number }) => id === Func.breachOffers, 'icon0');
    await player.picture('on sale');
    await buyOn(player, BREACH_PAGE);
    expect(player.gains()).toEqual({
      [Item.diamonds]: 300,
      [pieceOf(ARDEN)]: 30,
      [Item.breakthroughStone]: 300,
      [Item.heroExperience]: 60_000,
    });
  },
);

road('the packs of the element towers share a page, with a tab for each that is on offer', { veteran: true }, async (player) => {
  const TOWERS = 'WndActElementTowerMain';
  await player.pass({ hours: 1 });
  climbTo(player.session, MapType.elementTower4, 6);
  countDeed(player.session, 'battleWon', 1, MapType.elementTower4);
  await tapEntrance(player, 'sk_get_way', Func.timeLimitedPacks);
  await tapTab(player, HUB, 3001);
  await player.tap(TOWERS, 'btnTab3');
  expect([1, 2, 3, 4].map((camp) => player.control(TOWERS, `btnTab${camp}`).enabled)).toEqual([false, true, true, true]);
  await player.picture('on sale');
  // The offer of the fourth tower is the last to end.
  await player.pass({ hours: 11 });
  await buyOn(player, TOWERS);
  expect(player.gains()).toEqual({ [Item.diamonds]: 300, [pieceOf(104201)]: 30, [Item.breakthroughStone]: 200 });
});

opener('WndActTimeLimitBoss', (player) => openPacks(player, 3700));
opener('WndActHeroicBiographyMain', (player) => openPacks(player, 3400));
