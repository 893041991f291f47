import { expect } from 'vitest';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { takeMail } from '../../social/mail/testing';
import { tapEntrance } from '../frame/testing';
import { comeBackAfter } from '../loginDays/testing';
import { raffles } from './rounds';

const PAGE = 'WndAct_Looting';

const open = (player: Gamer) => tapEntrance(player, 'sk_get_way', Func.nationalTreasure);

road(
  'a player joins twice, takes the milestones in order, and watches both draws',
  { level: 30, time: 'Mon 06:00', items: { [Item.raffleTicket]: 3 } },
  async (player) => {
    await open(player);
    await player.tap(PAGE, 'btnJoin');
    await player.tap(PAGE, 'btnJoin');
    expect([player.gains(), player.text(PAGE, 'btnJoin'), player.text(PAGE, 'lbl_num')]).toEqual([
      { [Item.raffleTicket]: -2 },
      'Joined',
      'Places left: 7',
    ]);
    await player.tap(PAGE, 'reward_item2');
    expect(player.tips()).toEqual(['Claim the earlier milestone first.']);
    await player.tap(PAGE, 'reward_item1');
    await player.closeRewards();

    await player.relogin();
    await open(player);
    await player.tap(PAGE, 'reward_item2');
    await player.closeRewards();
    await player.picture('two milestones taken');
    expect(player.gains()).toEqual({ [Item.gold]: 20000, [Item.breakthroughStone]: 100 });

    await player.pass('Mon 12:00');
    await player.sees(PAGE, /being drawn/);
    expect(player.text(PAGE, 'lbl_round')).toBe('Round 1/2');
    await player.picture('the draw');
    await player.pass({ minutes: 1 });
    await player.sees(PAGE, /Places left: 16/);
    expect([player.text(PAGE, 'lbl_round'), player.text(PAGE, 'btnJoin'), player.text(PAGE, 'lbl_lastName')]).toEqual([
      'Round 2/2',
      'Join',
      raffles.of(player.server).last.winner?.name,
    ]);
    await player.pass('Mon 22:01');
    await player.sees(PAGE, /rounds are over/);
    await player.pass('Tue 00:01');
    await player.sees(PAGE, /Round 1\/2/);

    // The third milestone was reached, but not taken before the draw.
    player.gains();
    await comeBackAfter(player, 0);
    await takeMail(player, /Treasure Raffle/);
    expect(player.gains()).toEqual({ [Item.recruitmentScroll]: 1 });
  },
);
