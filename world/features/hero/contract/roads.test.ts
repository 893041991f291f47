import { expect } from 'vitest';
import type { HeroInfo } from '#game/ui/hero/list/HeroInfo';
import { Attr } from '#wire/Attr';
import { Coin } from '#world/features/shop/goods/things';
import { road } from '#world/game/testing/road';
import { ORB, TWILIGHT_ORB } from '../campTemple/content';
import { DIVINE_SPARK } from '../godKing/content';
import { leaveReveals, withHeroes } from '../recruit/testing';

const CONTRACT = 'WndGodKingContract';
const SUBMIT = 'WndGodKingContractSubmit';
const [STONE, NERIDA, THALASSA] = [104, 101004, 108101];
const TASK_GIFT = { [Coin.contract]: 50, [DIVINE_SPARK]: 20, [ORB]: 2 };

road(
  'the contract is opened from the hero bag, and its tasks bring the chosen god king',
  { level: 45, items: { [STONE]: 250 }, commands: ['passed 2700012'], prepare: withHeroes([NERIDA, 1], [NERIDA, 1, 6]) },
  async (player) => {
    const tap = async (...path: string[]) => {
      await player.tap(CONTRACT, ...path);
      await player.wait(1200);
    };
    await player.tap('WndBattle', 'btnCard');
    await player.sees('WndHeroList', 'list', 0);
    const at = (player.items('WndHeroList', 'list') as HeroInfo[][]).flat().findIndex(({ godkingContract }) => godkingContract);
    await player.tap('WndHeroList', 'list', Math.floor(at / 4), `g${at % 4}`);
    await player.sees(CONTRACT, 'btnOpen');
    await player.picture('sealed');
    await tap('btnOpen');
    await tap('g_card0');
    await player.picture('the choice');
    await tap('btnSelect');

    await tap('btnSubmit');
    expect(player.gains()).toEqual(TASK_GIFT);
    await tap('btnSubmit');
    expect(player.gains()).toEqual({ ...TASK_GIFT, [STONE]: -200 });
    await player.picture('a task');
    await tap('achieve_gift');
    await player.closeRewards();
    expect(player.gains()).toEqual({ [Attr.diamonds]: 300, [TWILIGHT_ORB]: 1 });

    await tap('btnSubmit');
    for (const row of [0, 1]) await player.tap(SUBMIT, 'list', row);
    await player.tap(SUBMIT, 'btnSubmit');
    expect(await player.confirm()).toContain('more stars');
    await tap('btnTaskDone');
    expect(await leaveReveals(player)).toEqual(['Thalassa']);
    await player.closeRewards();
    expect(player.text(CONTRACT, 'select_name')).toBe('Contract of Sun and Void');

    await player.tap('WndGodKingContractMain', 'btnTab1');
    await player.sees('WndShopContract');
    await player.picture('the shop');
    await player.relogin();
    expect(player.gains()).toEqual({ ...TASK_GIFT, [NERIDA]: -2, [THALASSA]: 1 });
  },
);
