import { expect } from 'vitest';
import { GUILD_SKILLS } from '#game/ui/guild/home/guildRecords';
import { Item } from '#wire/Item';
import { leadGuild, openInGuild } from '#world/features/guild/home/testing';
import type { Actor } from '#world/game/Actor';
import { setAttribute } from '#world/game/goods';
import { road } from '#world/game/testing/road';
import { openInFamily } from '../league/testing';

const SKILLS = 'WndLeagueSkill';
const start = { level: 30, items: { [Item.contribution]: 100, [Item.gold]: 5000, [Item.diamonds]: 100 }, prepare: leadGuild };

road("a skill that the family raises is the guild's too, and a reset returns its cost", start, async (player) => {
  await openInFamily(player, 'btnSkill');
  await player.tap(SKILLS, 'btnUp');
  // This is checked while the slot still flashes, because a second tap would pay the price that is shown.
  expect(['cur_attr_lev', 'add_num1'].map((part) => player.text(SKILLS, part))).toEqual(['Lv.1', '+150']);
  expect(player.gains()).toEqual({ [Item.contribution]: -20, [Item.gold]: -1000 });

  await player.relogin();
  await openInGuild(player, 'btnGuildSkill');
  await player.sees('WndGuildSkill', /^Lv\.1$/);
  await player.relogin();
  await openInFamily(player, 'btnSkill');
  await player.tap(SKILLS, 'btnReset');
  await player.confirm();
  expect([player.gains(), player.text(SKILLS, 'cur_attr_lev')]).toEqual([
    { [Item.contribution]: 20, [Item.gold]: 1000, [Item.diamonds]: -100 },
    'Lv.0',
  ]);
});

/** A member who has raised his first skill in the guild beyond the last level that the family knows. */
function masterOfGuild(actor: Actor): void {
  leadGuild(actor);
  setAttribute(actor, GUILD_SKILLS[0].attribute, 20);
}

road('a skill beyond the last level of the family counts as that level', { level: 30, prepare: masterOfGuild }, async (player) => {
  await openInFamily(player, 'btnSkill');
  expect(['cur_attr_lev', 'add_num1'].map((part) => player.text(SKILLS, part))).toEqual(['Lv.18', '+450']);
  expect([player.shows(SKILLS, 'no_next'), player.control(SKILLS, 'btnUp').enabled]).toEqual([true, false]);
});
