import { expect } from 'vitest';
import { clockOn } from '#game/model/testing/serverClock';
import { battleText, bossRewardText } from '#game/ui/guild/home/homeTimes';
import { GuildCode } from '#wire/GuildCode';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgGuild';
import { amountOf } from '#world/game/goods';
import { residentsOf } from '#world/game/residents';
import { road } from '#world/game/testing/road';
import { leadGuild, openInGuild } from './testing';

road('the first rename is free, the next is paid, and no name is taken twice', {}, async (player) => {
  const bob = player.meet('bob', { items: { [Item.diamonds]: 700 }, prepare: leadGuild });
  const rename = (name: string, paid: number) =>
    bob.say(wire.CreateMSGGUILD2_SETGUILD2NAME_REQ, { name, paid }).heard(wire.OnSETGUILD2NAMERet).at(-1)?.code;
  const codes = [
    rename('dawnguard', 0),
    rename('<b>', 0),
    rename('First', 0),
    rename('Second', 0),
    rename('Second', 1),
    rename('Third', 1),
  ];
  const { nameTaken, badName, done, cannotPay } = GuildCode;
  expect(codes).toEqual([nameTaken, badName, done, cannotPay, done, cannotPay]);
  expect(amountOf(player.recordOf('bob'), Item.diamonds)).toBe(200);
});

road('the storage gives one piece a day for contribution', {}, async (player) => {
  const bob = player.meet('bob', { items: { [Item.contribution]: 400, [Item.recruitmentScroll]: 0 }, prepare: leadGuild });
  for (let i = 0; i < 2; i++) bob.say(wire.CreateMSGMSGGUILD2_DEPOT_EXCHANGE_REQ, { itemType: Item.recruitmentScroll, num: 1 });
  expect([Item.contribution, Item.recruitmentScroll].map((itemType) => amountOf(player.recordOf('bob'), itemType))).toEqual([250, 1]);
});

road("the home counts down to what is next, and a member's name is no markup", { veteran: true }, async (player) => {
  const [wednesdays, mondayEvening] = [{ sk_open_date: 100, sk_begin_time: 1200, sk_end_time: 1800 }, clockOn(2026, 1, 5, 19, 0, 30)];
  expect(battleText(3, wednesdays, mondayEvening)).toMatch(/40:59:30/);
  expect(battleText(3, { ...wednesdays, sk_open_date: 1 }, mondayEvening)).toMatch(/160:59:30/);
  expect([2050, 1900].map((time) => bossRewardText(time, mondayEvening))).toEqual(['Reward in 01:49:30', 'Rewards are out']);

  for (const { player: resident } of residentsOf(player.server)) resident.name = '<b>Eve</b>';
  await openInGuild(player, 'btnGuildMember');
  await player.tap('WndGuildMember', 'list', -1, 'btnAffair');
  await player.tap('WndGuildAffair', /Remove/);
  expect(await player.decline()).toContain('Remove <b>Eve</b> from');
});
