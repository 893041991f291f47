import { expect } from 'vitest';
import { AchieveType } from '#wire/AchieveType';
import { Item } from '#wire/Item';
import { CreateUserComposeGodKingReq, OnUserComposeGodKingRet } from '#wire/Msgh5new';
import type { Actor } from '#world/game/Actor';
import { progressOf } from '#world/game/goals';
import { road } from '#world/game/testing/road';
import { enterBuilding, gainsAndHeroes, heroRow, leaveReveals, withHeroes } from '../recruit/testing';
import { DIVINE_SPARK } from './content';

const TEMPLE = 'WndGodKingTemple';
const CHOICE = 'WndGodKingTempleChoice';
const DRAKON = 102102;
const WIND_SPIRIT = 100953;
const RAIKO = 104101;
const PYRRHUS = 108102;
const AEOLIA = 108103;

road(
  'the temple is unlocked, and a hero and a spirit become a god king of one of their camps',
  { level: 45, commands: ['passed 2700010'], prepare: withHeroes([DRAKON, 1, 13, 10], [WIND_SPIRIT, 1, 13], [RAIKO, 2, 13]) },
  async (player) => {
    await player.relogin();
    await enterBuilding(player, 'btnGodKingTemple');
    await player.tap('WndGodKingTempleUnlock', 'btnChgRight');
    const power = player.text('WndGodKingTempleUnlock', 'power');
    await player.tap('WndGodKingTempleUnlock', 'btnInfo');
    expect(player.text('WndHeroMain', 'power')).toBe(power);
    await player.close('WndHeroMain');
    await player.tap('WndGodKingTempleUnlock', 'btnGet');
    expect(player.gains()).toEqual({ [DIVINE_SPARK]: 100 });

    for (const place of [0, 1]) {
      await player.tap(TEMPLE, 'btnCamp4');
      await player.tap(TEMPLE, 'DataList', place);
    }
    await player.tap(TEMPLE, 'btnYes');
    expect(player.tips()).toContain('Taranis is still locked. Pass floor 20 of the Trial Tower.');
    await player.tap(TEMPLE, 'btnCamp0');

    await player.tap(TEMPLE, 'DataList', heroRow(WIND_SPIRIT));
    await player.tap(TEMPLE, 'DataList', heroRow(RAIKO));
    await player.tap(TEMPLE, 'btnAdd1');
    await player.tap(CHOICE, 'DataList', 0);
    expect(player.text(CHOICE, 'DataList', 0)).toContain('floor 20');
    await player.tap(CHOICE, 'btnConfirm');
    player.tips();
    await player.tap(TEMPLE, 'btnYes');
    expect(player.tips()).toEqual(['Choose the god kings that you hope for.']);

    // The player chooses wind before fire, so the request has to swap them.
    await player.tap(TEMPLE, 'gCard1');
    await player.tap(TEMPLE, 'DataList', heroRow(DRAKON));
    await player.tap(TEMPLE, 'btnAdd1');
    await player.tap(CHOICE, 'DataList', { item: AEOLIA });
    await player.tap(CHOICE, 'btnConfirm');
    await player.picture('two hopes');
    await player.pass('Tue 00:00');
    await player.wait(2000);
    await player.tap(TEMPLE, 'btnYes');
    expect(await leaveReveals(player)).toHaveLength(1);
    expect(await player.closeRewards()).toMatch(/Gold.*Hero Experience/s);
    await player.relogin();
    const [paid, godKings] = gainsAndHeroes(player);
    expect([[PYRRHUS], [AEOLIA]]).toContainEqual(godKings);
    // Drakon's nine levels are paid back.
    expect(paid).toEqual({ [DRAKON]: -1, [WIND_SPIRIT]: -1, [DIVINE_SPARK]: -100, [Item.gold]: 4410, [Item.heroExperience]: 2940 });
  },
);

function unlock(actor: Actor): void {
  withHeroes([DRAKON, 1, 13], [DRAKON, 1, 13])(actor);
  progressOf(actor, AchieveType.godKingUnlock).claimed = 1;
}

road('the server makes no god king of a single hero', {}, async (player) => {
  const bob = player.meet('bob', { items: { [DIVINE_SPARK]: 300 }, prepare: unlock });
  const dragons = Object.values(player.recordOf('bob').heroes).flatMap(({ idCard, idCardType }) => (idCardType === DRAKON ? idCard : []));
  for (const idCard of [dragons.slice(1), [dragons[0], dragons[0]], dragons])
    bob.say(CreateUserComposeGodKingReq, { targetType: idCard.map(() => PYRRHUS), idCard });
  expect(bob.heard(OnUserComposeGodKingRet).map(({ ok }) => ok)).toEqual([0, 0, 1]);
});
