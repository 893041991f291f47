import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { leadGuild, openInGuild } from '#world/features/guild/home/testing';
import { COLOURFUL, RED, specialTalent, talentType } from '#world/features/hero/talents/kinds';
import { addTalent, changeTalent, talentsOf, wearTalent } from '#world/features/hero/talents/talents';
import type { Actor } from '#world/game/Actor';
import { addHero } from '#world/game/goods';
import { road } from '#world/game/testing/road';

const [MELTING, PICKER] = ['WndGuildMelting', 'WndGuildMeltingSelect'];
const GROUPS = [11, 12, 21, 32, 41];
const LEARNED = { u8Star: 1, u16Lev: 2, u64CurExp: 130 };

/** Gives the player five red talents, one of which a hero wears. */
function prepare(actor: Actor): void {
  leadGuild(actor);
  const talents = GROUPS.map((group) => addTalent(actor, specialTalent(group, RED)));
  for (const talent of talents) changeTalent(actor, talent, LEARNED);
  const [first] = talents;
  wearTalent(actor, first, addHero(actor, 101100, 50).idCard);
}

road('five talents melt into one', { level: 50, prepare, items: { [Item.talentEssence]: 25, [Item.meltingFlame]: 4 } }, async (player) => {
  await openInGuild(player, 'btnShowWishes');
  await player.tap('WndGuildMain', 'btnNewMelting');
  await player.tap(MELTING, 'plus1');
  for (const row of [0, 1, 2, 3]) await player.tap(PICKER, 'DataList', row);
  await player.picture('four chosen, one worn');
  await player.tap(PICKER, 'btnConfirm');
  await player.close(PICKER);
  await player.tap(MELTING, 'pray');
  expect([player.tips(), player.shows(MELTING, 'icon4')]).toEqual([['Choose five talents.', 'The furnace takes five talents.'], true]);

  await player.tap(MELTING, 'plus5');
  await player.tap(PICKER, 'DataList', -1);
  await player.confirm();
  await player.tap(PICKER, 'DataList', 0);
  await player.tap(PICKER, 'btnConfirm');
  await player.wait(3000);
  await player.picture('ready');
  player.gains();
  player.world.gameLine.delay = 1500;
  for (const part of ['pray', 'icon1', 'pray']) await player.tap(MELTING, part);
  expect(player.windows).not.toContain(PICKER);
  await player.closeRewards();
  expect(player.gains()).toMatchObject({ [Item.talentEssence]: -20, [Item.meltingFlame]: -3 });
  const left = Object.values(talentsOf.of(player.record));
  expect([left, player.shows(MELTING, 'icon1')]).toMatchObject([[{ u8Quality: COLOURFUL, ...LEARNED }], false]);
  expect(GROUPS.map((group) => talentType(group))).toContain(left[0].nType);
});
