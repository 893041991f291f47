import { expect } from 'vitest';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import { UserRecord } from '#wire/UserRecord';
import { setUserRecord } from '#world/features/activity/frame/server';
import { dark, lit } from '#world/features/hub/dots/testing';
import { inscriptions } from '#world/features/rune/inscriptions/things';
import { offerPiece } from '#world/features/rune/market/offers';
import { addPiece, dropPiece, piecesOwnedBy } from '#world/features/rune/wicked/pieces';
import { pieceType, RED } from '#world/features/rune/wicked/things';
import type { Actor } from '#world/game/Actor';
import { addHero } from '#world/game/goods';
import { road } from '#world/game/testing/road';
import { DIVINE_SPARK } from '../godKing/content';
import { leaveReveals, withHeroes } from '../recruit/testing';
import { openContract } from './testing';

const CONTRACT = 'WndGodKingContract';
const SUBMIT = 'WndGodKingContractSubmit';
const NERIDA = 101004;
const THALASSA = 108101;
const TASK_GIFT = { [Item.contractSeal]: 50, [DIVINE_SPARK]: 20, [Item.templeOrb]: 2 };

/** Of two heroes, the one with fewer stars stands in a line-up. */
function withFighter(actor: Actor): void {
  withHeroes([NERIDA, 1, 6])(actor);
  const { formations } = actor.player;
  const posObj = [addHero(actor, NERIDA).idCard, 0, 0, 0, 0, 0, 0, 0, 0];
  formations[FormType.elementTower1] = { ...formations[FormType.main], eForm: FormType.elementTower1, posObj };
}

road(
  'the contract is opened from the hero bag, and its tasks bring the chosen god king',
  { level: 45, items: { [Item.breakthroughStone]: 250 }, commands: ['passed 2700012'], prepare: withFighter },
  async (player) => {
    const tap = async (...path: string[]) => {
      await player.tap(CONTRACT, ...path);
      await player.wait(1200);
    };
    await openContract(player);
    await player.sees(CONTRACT, 'btnOpen');
    await player.picture('sealed');
    await tap('btnOpen');
    await tap('g_card0');
    await player.picture('the choice');
    await tap('btnSelect');
    const power = player.text(CONTRACT, 'power');
    await tap('btnCardInfo');
    expect(player.text('WndTips_HeroInfo', 'power')).toBe(power);
    await player.close('WndTips_HeroInfo');

    await tap('btnSubmit');
    expect(player.gains()).toEqual(TASK_GIFT);
    await tap('btnSubmit');
    expect(player.gains()).toEqual({ ...TASK_GIFT, [Item.breakthroughStone]: -200 });
    await player.picture('a task');
    await tap('achieve_gift');
    await player.closeRewards();
    expect(player.gains()).toEqual({ [Item.diamonds]: 300, [Item.twilightOrb]: 1 });

    await tap('btnSubmit');
    await player.tap(SUBMIT, 'list', 0);
    expect(await player.confirm()).toContain('all line-ups');
    await player.tap(SUBMIT, 'list', 1);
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

const PIECE = pieceType(200, 1, 1, RED);

/** The second contract has its first task done. Of the player's pieces, one needs its inscription for the score, one is bound, one expires. */
function atEquipmentTasks(actor: Actor): void {
  setUserRecord(actor, UserRecord.godKingContract, { 0: 2, 1: 108100, 2: 1 });
  const [{ type: vigour }] = inscriptions;
  addPiece(actor, PIECE, { realScore: 10, arrInscriptio: [vigour, 0, 0, 0, 0] });
  for (const bind of [0, 0, 0, 1]) addPiece(actor, PIECE, { realScore: 900, bind });
  dropPiece(actor, PIECE);
}

road(
  'the second contract takes wicked equipment that can be given away, with the score of its inscriptions',
  { level: 45, commands: ['passed 2700025'], prepare: atEquipmentTasks },
  async (player) => {
    const [, { idEquip }] = piecesOwnedBy(player.session);
    offerPiece(player.session, { idEquip, goodsType: 1, price: 90 });
    await openContract(player);
    for (const [offered, asked] of [
      [3, 1],
      [2, 2],
    ]) {
      await player.tap(CONTRACT, 'btnSubmit');
      await player.sees(SUBMIT, 'list', 0);
      expect(player.items(SUBMIT, 'list')).toHaveLength(offered);
      for (let row = 0; row < asked; row++) await player.tap(SUBMIT, 'list', row);
      await player.picture(`${asked} to hand in`);
      await player.tap(SUBMIT, 'btnSubmit');
      await player.wait(1200);
      expect(player.gains()).toEqual(TASK_GIFT);
    }
    expect(piecesOwnedBy(player.session)).toMatchObject([{ onSale: true }, { bind: 1 }, { expireTime: expect.any(Number) }]);
  },
);

road('the contract has its dot until a task cannot be reported', { level: 45, commands: ['passed 2700012'] }, async (player) => {
  const dot = ['WndMapEntrance', 'flagContract'] as const;
  await player.tap('WndBattle', 'btnMap');
  await lit(player, dot);
  await player.tap('WndMapEntrance', 'btnContract');
  for (const step of ['btnOpen', 'g_card0', 'btnSelect', 'btnSubmit']) {
    await player.tap(CONTRACT, step);
    await player.wait(1200);
  }
  expect(player.gains()).toEqual(TASK_GIFT);
  await dark(player, dot);
  await player.command(`additem ${Item.breakthroughStone} 200`);
  await lit(player, dot);
});
