import { expect } from 'vitest';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import { Act } from '#wire/Act';
import { Item } from '#wire/Item';
import { countDeed } from '#world/game/deeds';
import { road } from '#world/game/testing/road';
import { grantPackage } from '../../shop/pay/orders';
import { pay } from '../../shop/pay/testing';
import { setOff } from '../frame/server';

const [HUD, RETURN, WELCOME] = ['WndBattleInfo', 'WndActReturnGift', 'WndActWelcomeGift'];
/** The packages that cost 68 and 128. The first purchase brings five times the diamonds for the first one, and twice for the second. */
const [SACK, CASKET] = [3, 4];

road(
  'the rebate is paid once its recharge is reached',
  { level: 10, channel: true, commands: ['pay 1', `actbegin ${Act.rebate}`] },
  async (player) => {
    // With these, the sack reaches the goal exactly.
    countDeed(player.session, 'recharged', 320);
    await player.tap(HUD, 'btn_return');
    await player.sees(RETURN, 'ListLog', /diamonds back/);
    await player.wait(4200);
    expect([player.text(RETURN, 'needmoney'), (player.control(RETURN, 'ListLog') as DataGroup).scrollV]).toEqual(['68', 30]);
    await player.tap(RETURN, 'btnMoreLog');
    await player.sees('WndActReturnGiftLog', 'ListLog', /diamonds back/);
    expect(player.items('WndActReturnGiftLog', 'ListLog')).toHaveLength(8);
    await player.close('WndActReturnGiftLog');

    await player.tap(RETURN, 'btnGet');
    await player.tap('WndAddrmb', 'list_rmb', SACK - 1, 'g_main');
    await player.confirm();
    await pay(player);
    expect(player.gains()).toEqual({ [Item.diamonds]: 3400 + 300 });
    await player.relogin();
    grantPackage(player.session, CASKET);
    expect([player.gains(), player.shows(HUD, 'g_return_order')]).toEqual([{ [Item.diamonds]: 2560 }, false]);
  },
);

road('the welcome gift counts down to its goal, and closes when it is paid', { level: 10, commands: ['pay 1'] }, async (player) => {
  setOff(player.session, Act.welcomeGift);
  grantPackage(player.session, 1);
  await player.tap(HUD, 'btnwelcome');
  await player.tap(WELCOME, 'btnMoreLog');
  await player.sees('WndActWelComeGiftLog', 'ListLog', /welcome gift/);
  await player.close('WndActWelComeGiftLog');
  expect(player.text(WELCOME, 'needmoney')).toBe('62');
  player.gains();
  grantPackage(player.session, SACK);
  await player.closeRewards();
  expect(player.gains()).toEqual({
    [Item.diamonds]: 3400,
    [Item.gold]: 200_000,
    [Item.breakthroughStone]: 300,
    [Item.recruitmentScroll]: 10,
    [Item.chestOfChoice]: 1,
  });
  await player.until(() => !player.windows.includes(WELCOME) && !player.shows(HUD, 'g_welcome'));
});

road('the welcome gift is shown together with what the bought package has brought', { level: 20 }, async (player) => {
  setOff(player.session, Act.welcomeGift);
  await player.command(`actbegin ${Act.artifactOrder}`);
  await player.tap(HUD, 'btnArtifact_order');
  await player.tap('WndAct_ArtifactOrder', 'btnBuy');
  await pay(player);
  const shown = await player.closeRewards();
  for (const name of ['Hero Chest', 'Chest of Choice']) expect(shown).toContain(name);
});
