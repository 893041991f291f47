import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { progressIn } from '#world/features/pve/progress/progress';
import type { Actor } from '#world/game/Actor';
import { mailbox } from '#world/game/mail';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { fightOpponent, openArena } from '../arena/testing';
import { standingOf } from './rules';

const withScore = (score: number) => (actor: Actor) => {
  standingOf(actor).score = score;
};

async function openCrossArena(player: Gamer): Promise<void> {
  await openArena(player);
  await player.tap('WndPKMain2', 'btnPKCS');
  await player.sees('WndPKCSMain');
}

road('wins against other servers raise the tier', { veteran: true, prepare: withScore(15) }, async (player) => {
  await openCrossArena(player);
  await player.sees('WndPKCSMain', 'btnTarget2');
  await player.picture('three opponents');
  await player.tap('WndPKCSMain', 'btnTargetInfo0');
  expect(player.text('WndPKCSMain', 'target_name0')).toMatch(new RegExp(`^S[245] ${player.text('WndPKDef', 'Name')}$`));
  await player.close('WndPKDef');
  await player.tap('WndPKCSMain', 'btnTargetInfo2');
  expect(player.text('WndPKCSMain', 'target_name2')).toBe(player.text('WndPKDef', 'Name'));
  await player.close('WndPKDef');
  await player.tap('WndPKCSMain', 'btnRefresh');
  expect(player.tips()).toEqual(['You cannot refresh yet.']);

  await fightOpponent(player, 'WndPKCSMain');
  await player.tap('WndBattleRes', 'btnWinBack');
  await player.sees('WndPKCSRankUp', /Silver/);
  await player.close('WndPKCSRankUp');
  expect(player.gains()).toEqual({ [Item.gold]: 5000 });
  expect(['rank_point_num', 'free_fight_num'].map((part) => player.text('WndPKCSMain', part))).toEqual(['25 pts', '4/5']);

  await player.tap('WndPKCSMain', 'btnRecord');
  expect(player.rows('WndPKRecord', 'list')).toEqual([expect.stringMatching(/Attack won.*\+10 points/)]);
  await player.tap('WndPKRecord', 'list', 0, 'btnReport');
  await player.watchBattle();
});

const withOneFight = (actor: Actor) => {
  Object.assign(standingOf(actor), { score: 25, normalClaimed: 2 });
  progressIn(actor, MapType.csArena).tries = 1;
};

road('the last fight puts the dot out', { veteran: true, items: { [Item.duelTicket]: 0 }, prepare: withOneFight }, async (player) => {
  await openCrossArena(player);
  expect(player.shows('WndPKCSMain', 'flag_pkcs')).toBe(true);
  await player.sees('WndPKCSMain', 'my_pos', /Place/);
  const place = player.text('WndPKCSMain', 'my_pos');
  await player.tap('WndPKCSMain', 'btnTarget2');
  await player.tap('WndForm', 'btnSave');
  await player.skipBattle();
  await player.tap('WndBattleRes', 'btnWinBack');
  await player.sees('WndPKCSMain');
  await player.until(() => !player.shows('WndPKCSMain', 'flag_pkcs') && player.text('WndPKCSMain', 'my_pos') !== place);
});

road(
  'the gifts of the tiers are claimed in order',
  { veteran: true, items: { [Item.diamonds]: 700 }, prepare: withScore(25) },
  async (player) => {
    const tapTier = (tier: number) => player.tap('WndPKCSReward', 'list', { sk_rank: tier }, 'btnGet');
    const claim = async (tier: number) => {
      await tapTier(tier);
      await player.closeRewards();
      return player.gains();
    };
    await openCrossArena(player);
    await player.sees('WndPKCSMain', 'flag_reward');
    await player.tap('WndPKCSMain', 'btnReward');
    await tapTier(2);
    expect(player.tips()).toEqual(['Claim the earlier gifts first.']);
    expect(await claim(1)).toEqual({ [Item.gold]: 20_000 });
    await player.picture('without the privilege');

    await tapTier(1);
    expect(await player.confirm()).toMatch(/680 diamonds/);
    expect(player.gains()).toEqual({ [Item.diamonds]: -680 });
    expect(await claim(1)).toEqual({ [Item.diamonds]: 100, [Item.duelTicket]: 2 });
    await tapTier(2);
    await player.tap('WndDiyGift', 'list', 1);
    await player.tap('WndDiyGift', 'btnYes');
    expect(await claim(2)).toEqual({ [Item.diamonds]: 200, [Item.breakthroughStone]: 300 });
    await player.picture('with the privilege');
    await tapTier(2);
    expect(player.gains()).toEqual({});
    await player.close('WndPKCSReward');
    await player.until(() => !player.shows('WndPKCSMain', 'flag_reward'));
  },
);

road(
  'a season closes, pays by place and begins anew',
  { veteran: true, time: '2026-01-18 21:00', prepare: withScore(424) },
  async (player) => {
    await openCrossArena(player);
    await player.tap('WndPKCSMain', 'btnToptenz');
    expect([player.rows('WndPKCSToptenz', 'list_toptenz')[1], player.text('WndPKCSToptenz', 'my_tbl')]).toEqual([
      expect.stringMatching(/S1 ada.*424/),
      expect.stringMatching(/ada.*424/),
    ]);
    await player.picture('ranking');
    await player.tap('WndPKCSToptenz', 'btnPlayerInfo');
    await player.sees('WndPKDef', 'card0');
    await player.close('WndPKDef');
    await player.tap('WndPKCSToptenz', 'btnTab1');
    expect(player.text('WndPKCSToptenz', 'reward_pos')).toBe('2');
    await player.picture('rewards');
    await player.close('WndPKCSToptenz');

    const countdownAfter = async (hours: number) => {
      await player.pass({ hours });
      await player.wait(1100);
      return player.text('WndPKCSMain', 'end_time');
    };
    expect(await countdownAfter(0)).toMatch(/^Fights end/);
    expect([await countdownAfter(1), player.shows('WndPKCSMain', 'g_lock')]).toEqual([expect.stringMatching(/^Rewards go out/), true]);
    await player.picture('closed');
    expect(await countdownAfter(1)).toMatch(/^The season ends/);
    expect(await countdownAfter(12)).toMatch(/^Fights end/);
    expect(player.text('WndPKCSMain', 'rank_point_num')).toBe('0 pts');
    await player.sees('WndPKCSMain', 'g_target0');
    const paid = mailbox.of(player.record).mails.filter(({ title }) => /season/.test(title));
    expect(paid.map(({ goods }) => goods[0])).toEqual([{ itemType: Item.diamonds, amount: 1200 }]);
  },
);

road('a line-up that is open when the arena closes costs no fight', { veteran: true, time: 'Mon 21:59' }, async (player) => {
  const tries = () => progressIn(player.session, MapType.csArena).tries;
  await openCrossArena(player);
  await player.tap('WndPKCSMain', 'btnTarget0');
  await player.pass('Mon 22:00');
  player.tips();
  await player.tap('WndForm', 'btnSave');
  expect([player.tips(), tries(), player.gains()]).toEqual([['This is closed now. Come back when it opens.'], 5, {}]);
});
