import { expect } from 'vitest';
import { Act } from '#wire/Act';
import { Item } from '#wire/Item';
import { addPlainEudemon } from '#world/game/eudemons';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { leaveResult } from '../../guild/boss/testing';
import { leadGuild } from '../../guild/home/testing';
import { pay } from '../../shop/pay/testing';
import { takeMail } from '../../social/mail/testing';
import { running } from '../frame/server';
import { leaveOnly, openActivity, tapTab, untilDot } from '../frame/testing';
import { EMBERWING } from './activities';

const [ARENA, RANKING, ORDER] = ['WndActEudemonArena', 'WndActEudemonRank', 'WndActEudemonESReward'];
const [SPECIAL, PACKS] = ['WndActEudemonArenaBuy', 'Wnd_Activity_EudemonArena_Recharge'];
const [DETAIL, PICKER] = ['WndEudemonsMain', 'WndEudemonsChoice'];
const turnTo = (player: Gamer, actId: number) => tapTab(player, 'WndActMainNormal', actId);

async function buySpecial(player: Gamer, isAsked: boolean): Promise<Record<number, number>> {
  await player.tap(SPECIAL, 'btnbuy');
  if (isAsked) await player.confirm();
  await player.close('WndEudemonsAward');
  await player.closeRewards();
  return player.gains();
}

road(
  'a eudemon is bought, entered, and raised for the fight order',
  { level: 50, map: 100060, items: { [Item.diamonds]: 300, [Item.spiritDust]: 100 } },
  async (player) => {
    await openActivity(player, 2566);
    player.tips();
    await player.tap(ORDER, 'btnBuy');
    expect(player.tips()).toEqual(['Enter a eudemon in the arena first.']);
    await turnTo(player, 2555);
    await player.tap(ARENA, 'btnAssign');
    await player.sees('WndActEudemonChoice', 'g_none');
    await player.close('WndActEudemonChoice');
    await turnTo(player, 10459);
    for (const price of [90, 150])
      expect(await buySpecial(player, price === 90)).toEqual({ [Item.diamonds]: -price, [EMBERWING]: 1, [Item.smithsHammer]: 2 });

    await turnTo(player, 2555);
    await player.sees(ARENA, 'flag');
    await untilDot(player, 2555, true);
    await player.tap(ARENA, 'btnAssign');
    await player.tap('WndActEudemonChoice', 'DataList', 0, 'btnSel');
    await player.picture('a choice');
    await player.tap('WndActEudemonChoice', 'btnYes');
    await player.confirm();
    await player.tap(RANKING, 'btnInfo');
    await player.close('WndTipEudemonInfo');
    expect(player.windows).not.toContain(ARENA);
    await untilDot(player, 2555, false);

    await turnTo(player, 2566);
    const tapTask = (part: string) => player.tap(ORDER, 'list', { sk_id: 1 }, part);
    await tapTask('btnGet');
    await player.tap(DETAIL, 'tab1');
    await player.tap(DETAIL, 'g_skill', 'add');
    await player.tap(PICKER, 'DataList', 0, 'btnSel');
    await player.tap(PICKER, 'btnConfirm');
    await player.tap(DETAIL, 'g_skill', 'btnSkillUp');
    await player.relogin();
    await openActivity(player, 2566);
    player.gains();
    await tapTask('btnGet');
    await player.closeRewards();
    expect(player.gains()).toEqual({ [Item.smithsHammer]: 2 });
    await tapTask('btnGet');
    await pay(player);
    player.tips();
    await tapTask('btnGet');
    expect(player.tips()).toEqual(['Choose your reward first.']);
    await player.picture('bought');
    await tapTask('gDiy0');
    await player.tap('WndCustom_GiftChoose', 'DataList', 1);
    await player.tap('WndCustom_GiftChoose', 'btn1');
    player.gains();
    await tapTask('btnGet');
    await player.closeRewards();
    expect(player.gains()).toEqual({ [Item.diamonds]: 200, [Item.frostEgg]: 3 });

    await player.relogin();
    await openActivity(player, 2555);
    await player.sees(RANKING, 'my_tbl', 'pos');

    await player.pass('Sun 23:30');
    await player.until(() => player.text(RANKING, 'left_time') === 'Over');
    expect(player.shows(RANKING, 'left_desc')).toBe(false);

    // The next arena begins while the ranking is open. He has not entered it yet.
    await player.pass('Mon 00:01');
    await player.sees(ARENA, 'btnAssign');
    await player.until(() => !player.windows.includes(RANKING));
  },
);

road('nobody is asked for the old price while a purchase is on its way', { level: 50, items: { [Item.diamonds]: 300 } }, async (player) => {
  await openActivity(player, 10459);
  await player.tap(SPECIAL, 'btnbuy');
  await player.tap('WndConfirm2', 'check');
  player.world.gameLine.delay = 1000;
  await player.confirm();
  await player.tap(SPECIAL, 'btnbuy');
  expect(player.popups).not.toContain('WndConfirm2');
  await player.sees('WndEudemonsAward');
});

road("the day's pack is bought and claimed, and the notice leads to the guild boss", { level: 40, prepare: leadGuild }, async (player) => {
  await player.relogin({ days: 2 });
  await player.decline();
  await openActivity(player, 2561);
  await player.tap(PACKS, 'btnBuy');
  await pay(player);
  player.gains();
  await player.tap(PACKS, 'btnBuy', /Claim/);
  await player.closeRewards();
  expect([player.gains(), player.shows(PACKS, 'btnBuy'), player.shows(PACKS, 'img_done')]).toEqual([
    { [Item.emberEgg]: 4, [Item.smithsHammer]: 4 },
    false,
    true,
  ]);
  await turnTo(player, 2558);
  await player.tap('WndActEudemonFightWelfare', 'btnGo');
  await player.sees('WndGuildBossFight');

  const { session } = player;
  const { idEudemon } = addPlainEudemon(session, EMBERWING, 1);
  running(session, Act.eudemonArena).state.extras[0] = idEudemon;
  await player.tap('WndGuildBossFight', 'btnFight');
  await player.tap('WndForm', 'btnSave');
  await player.skipBattle();
  await leaveResult(player);
  // Notices of gains do not cover the result.
  await player.wait(1000);
  expect([player.gains()[Item.emberEgg], player.tips()]).toEqual([1, expect.arrayContaining(['Ember Egg x1'])]);
});

road('a pack of the last day that nobody has claimed comes by mail', { level: 40 }, async (player) => {
  await player.relogin({ days: 6 });
  await player.decline();
  await openActivity(player, 2561);
  await player.tap(PACKS, 'btnBuy');
  await pay(player);
  player.gains();
  leaveOnly(player, 2561);
  await player.relogin({ days: 1 });
  await player.decline();
  await takeMail(player, /Arena Packs/);
  expect(player.gains()).toEqual({ [Item.emberEgg]: 8, [Item.smithsHammer]: 8 });
});
