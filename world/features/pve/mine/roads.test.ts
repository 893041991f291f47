import { expect } from 'vitest';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { MineFlag } from '#game/flag/pve/MineFlag';
import { AuctionSource } from '#game/ui/family/auction/auctionRules';
import { KuangBattleMgr } from '#game/ui/pve/mine/KuangBattleMgr';
import { MineFight } from '#game/ui/pve/mine/veins';
import { WndMineSuppress } from '#game/ui/pve/mine/WndMineSuppress';
import { codedText } from '#game/ui/social/chat/coded/codedLines';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgT7VQ2';
import { auctions } from '#world/features/family/auction/lots';
import { leaveResult } from '#world/features/guild/boss/testing';
import { guildOf, removeMember } from '#world/features/guild/home/guilds';
import { speak } from '#world/features/social/chat/lines';
import { CHAT, chatLines, openChat } from '#world/features/social/chat/testing';
import { openMailbox, takeMail } from '#world/features/social/mail/testing';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import { attributeOf } from '#world/game/goods';
import { lineUpOf } from '#world/game/lineUps';
import { residentsOf } from '#world/game/residents';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { enterMode } from '../adventure/testing';
import { veinIdOf } from './content';
import { credit, holderOf, holdingAt, holdingOf, miners, occupy } from './holdings';

const [MAIN, VEIN, RECORD, RANKS, TASK] = ['WndMineMain', 'WndMineBattleFortress', 'WndMineRecord', 'WndMineRankReward', 'WndMineSuppress'];

async function enterMine(player: Gamer): Promise<void> {
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnMine');
  await player.sees(MAIN);
}

async function lineUpAndGo(player: Gamer): Promise<void> {
  await player.tap(VEIN, 'btnForm');
  await player.tap('WndForm', 'btnSave');
}

async function seeOut(player: Gamer, picture?: string): Promise<void> {
  await player.skipBattle();
  if (picture) await player.picture(picture);
  await leaveResult(player);
  await player.sees(MAIN);
}

async function take(player: Gamer, place: string, picture?: string): Promise<void> {
  await player.tap(MAIN, place);
  await lineUpAndGo(player);
  await seeOut(player, picture);
}

road('a vein beside guild-mates is taken, dug, sped up and shared', { veteran: true }, async (player) => {
  await enterMine(player);
  await player.sees(MAIN, 'peo1');
  expect([player.text(MAIN, 'area_name'), player.shows(MAIN, 'line1'), player.shows(MAIN, 'line2')]).toEqual([
    'Source Vein Lv 2',
    true,
    false,
  ]);
  await player.tap(MAIN, 'btn_right');
  await player.tap(MAIN, 'btnReach');
  expect(player.tips()).toEqual(['This area needs a guild of level 6.', 'No ore waits for you.']);

  await player.tap(MAIN, 'k_3');
  await player.picture('a guard');
  expect(player.text(VEIN, 'atkNum')).toBe('Free attacks 5/5');
  await lineUpAndGo(player);
  await player.tap('WndBattleLineUp', 'btnSkip');
  await player.sees('WndBattleRes');
  expect(player.tips().join()).not.toMatch(/Skipping opens/);
  await player.picture('a guard is beaten');
  await leaveResult(player);
  await player.sees(MAIN, 'peo3', /Digging/);
  expect([player.shows(MAIN, 'line2'), player.text(MAIN, 'bpgw_num'), player.text(MAIN, 'connect_people')]).toEqual([
    true,
    '15%',
    '(3 linked)',
  ]);
  expect(attributeOf(player.record, Attr.mineAttacks)).toBe(4);
  await player.picture('a chain of three');

  // The vein brings 20 points and 3 ore each minute. Entering from the city collects them.
  await player.relogin({ hours: 1 });
  player.gains();
  await enterMine(player);
  await player.sees('WndTipMineAddItem', /180/);
  await player.close('WndTipMineAddItem');
  expect([player.gains(), player.text(MAIN, 'integral_num')]).toEqual([{ [Item.ore]: 180 }, 'Points from this vein: 1380']);
  expect(attributeOf(player.record, Attr.mineAttacks)).toBe(5);

  await player.tap(MAIN, 'peo3');
  expect(player.text(VEIN, 'point_num')).toBe('23 (20 x1.15)');
  await player.picture('my vein');
  await player.tap(VEIN, 'btnRap');
  await player.tap('WndMineRapidExploitation', 'btnOk');
  await player.sees('WndOfflineIncome');
  expect(player.gains()).toEqual({ [Item.diamonds]: -20, [Item.ore]: 180 });
  await player.close('WndOfflineIncome');
  await player.sees('WndMineRapidExploitation', /40 diamonds/);
  await player.close('WndMineRapidExploitation');
  await player.close(VEIN);

  await player.tap(MAIN, 'btnShare');
  await player.confirm();
  await player.tap(MAIN, 'btnShare');
  expect(player.tips().slice(-2)).toEqual(['Shared with your guild.', 'You have just shared this. Wait a minute.']);

  await player.tap(MAIN, 'bth_record');
  await player.sees(RECORD, 'list', /Copper Seam/);
  expect(player.rows(RECORD, 'list')).toHaveLength(3);
  await player.tap(RECORD, 'btnTab3');
  await player.sees(RECORD, 'list', /180/);
  await player.close(RECORD);
  await player.tap(MAIN, 'bth_shop');
  await player.close('WndShopMine');
  await player.tap(MAIN, 'btn_left');
  await player.sees(MAIN, 'peo9', /OldFriends/);
  await player.picture('a whole area');

  await player.tap('WndBattle', 'btnFight');
  await openChat(player, 'btnGuild');
  expect(chatLines(player).at(-1)).toMatch(/Source Vein Lv 2/);
});

road('an open vein shows when its area begins and ends to bring double points', { veteran: true, time: '19:59' }, async (player) => {
  await enterMine(player);
  await player.tap(MAIN, 'k_3');
  const rates = () => [player.text(VEIN, 'point_num'), player.shows(MAIN, 'g_rate')];
  await player.pass('20:00');
  await player.wait(1000);
  expect(rates()).toEqual(['40 (20 x2)', true]);
  await player.picture('double points');
  await player.pass('22:00');
  await player.wait(1000);
  expect(rates()).toEqual(['20', false]);
});

road('the area that a guild-mate has shared opens from the chat', { veteran: true }, async (player) => {
  const mate = residentsOf(player.server).find((resident) => guildOf(resident) === guildOf(player.session));
  if (mate) speak(mate, E_CHAT_TYPE.eCT_GUILD, codedText('mineShare', 'Source Vein Lv 1', 1), guildOf(mate)?.id);
  await openChat(player, 'btnGuild');
  await player.tap(CHAT, 'DataList', -1, 'Content');
  await player.sees(MAIN, 'peo9', /OldFriends/);
  expect([player.text(MAIN, 'area_name'), player.windows.includes(CHAT)]).toEqual(['Source Vein Lv 1', false]);
});

road('a player without a guild digs in his private mine until it runs dry', { veteran: true, prepare: leaveGuild }, async (player) => {
  await enterMode(player, 'btnAdventure', Func.mine);
  await player.tap(MAIN, 'peo1');
  expect(player.tips()).toEqual(['This area needs a guild of level 1.']);
  await take(player, 'k_10');
  await player.sees(MAIN, 'peo10', /Digging/);
  await player.picture('the private mine');
  player.gains();

  await player.tap(MAIN, 'bth_shop');
  await player.tap('WndShopMine', 'ore_refresh');
  await player.close('WndShopMine');
  await player.tap('WndBattle', 'btnMap');
  await player.until(() => !player.hasDot('WndMapEntrance', 'flagSeek'));
  await player.pass({ hours: 9 });
  await player.until(() => player.hasDot('WndMapEntrance', 'flagSeek'));
  await player.tap('WndMapEntrance', 'btnMine');
  await player.close('WndTipMineAddItem');
  expect([player.gains()[Item.ore], player.text(MAIN, 'occupy_time'), player.shows(MAIN, 'peo10')]).toEqual([
    480,
    'You hold no vein.',
    false,
  ]);

  await player.pass('Sat 22:00');
  await player.tap(MAIN, 'k_10');
  expect(player.tips()).toContain('The mine is closed from Saturday, 22:00, until Monday.');
  await player.until(() => !MineFlag.Ins.GetFlag());
  await player.pass('Mon 00:00');
  await player.until(() => MineFlag.Ins.GetFlag());
});

const withoutFreeAttacks = { veteran: true, attributes: { [Attr.mineAttacks]: 0 }, items: { [Item.miningWarrant]: 2 } };

road('the middle holder defends his chain, is worn down, and the vein is lost again', withoutFreeAttacks, async (player) => {
  await enterMine(player);
  await player.tap(MAIN, 'peo4');
  const middle = holdingAt(player.server, veinIdOf(2, 5));
  const [backer, holder] = [middle, holdingAt(player.server, veinIdOf(2, 4))].map((holding) => holderOf(player.server, holding));
  if (!middle || !backer || !holder) throw new Error('the residents are not at work');
  const nameOf = ({ player: { id } }: Actor) => appearanceOf(player.server.actorOf(id) ?? backer).name;
  expect(player.text(VEIN, 'Name')).toBe(nameOf(backer));
  await player.picture('backed from the middle');
  await player.tap(VEIN, 'btnSwitch');
  expect(player.text(VEIN, 'Name')).toBe(nameOf(holder));

  player.gains();
  await lineUpAndGo(player);
  await seeOut(player, 'repelled');
  expect(player.gains()).toEqual({ [Item.miningWarrant]: -1, [Item.ore]: 20 });
  expect(KuangBattleMgr.Ins.getBattleInfo(2, 5)?.u8HpPercent).toBeLessThan(100);

  middle.health = Object.fromEntries(Object.values(lineUpOf(backer).fighters).map(({ id }, n) => [id, n ? 0 : 1]));
  await player.tap(MAIN, 'peo4');
  await lineUpAndGo(player);
  expect(await player.confirm()).toMatch(/for 10 diamonds/);
  await seeOut(player, 'a holder is beaten');
  // The holder has not collected two hours of 4 ore a minute, and loses three tenths of that.
  expect([player.gains(), holdingOf(player.session)?.idVein]).toEqual([
    { [Item.diamonds]: -10, [Item.miningWarrant]: -1, [Item.ore]: 20 + 144 },
    24,
  ]);
  await player.tap(MAIN, 'k_3');
  await player.tap(VEIN, 'btnForm');
  await player.close('WndTipItemGetway');
  await player.close(VEIN);

  await player.command('mineraid');
  await player.sees(MAIN, 'record_flag');
  await player.tap(MAIN, 'bth_record');
  await player.tap(RECORD, 'btnTab1');
  expect(player.rows(RECORD, 'list').join()).toMatch(/144 ore taken/);
  await player.picture('attacks');
  await player.tap(RECORD, 'btnTab0');
  await player.sees(RECORD, 'list', /Vein lost/);
  await player.picture('defences');
  await player.tap(RECORD, 'list', 0, 'btnFight');
  await player.wait(1500);
  expect([player.popups.includes(RECORD), player.shows(MAIN, 'record_flag'), player.text(MAIN, 'occupy_time')]).toEqual([
    false,
    false,
    'You hold no vein.',
  ]);
  await player.tap(MAIN, 'bth_record');
  await player.tap(RECORD, 'btnTab0');
  await player.tap(RECORD, 'list', 0, 'btnReport');
  await player.until(() => BtlTypeMgr.Ins.HasBtl());
});

road('who lines up against a guard does not attack whoever takes the vein meanwhile', { veteran: true }, async (player) => {
  const bob = player.meet('bob', { veteran: true });
  await enterMine(player);
  await player.tap(MAIN, 'k_3');
  await player.tap(VEIN, 'btnForm');
  await player.sees('WndForm');
  bob.say(wire.CreateUserMineOp, { idOreVein: veinIdOf(2, 3), opType: MineFight.guard });
  await player.wait(1000);
  await player.tap('WndForm', 'btnSave');
  await player.sees(VEIN, /bob/);
  expect([player.tips(), attributeOf(player.record, Attr.mineAttacks)]).toEqual([
    ['The battle did not begin. Things may have changed: please look again.'],
    5,
  ]);

  // He has seen bob now.
  await lineUpAndGo(player);
  await seeOut(player);
  expect(attributeOf(player.record, Attr.mineAttacks)).toBe(4);
});

road('ranks are shown and paid, and the task of the server is claimed once', { veteran: true }, async (player) => {
  await enterMine(player);
  await take(player, 'k_3');
  await player.pass('Mon 21:00');
  await player.tap(MAIN, 'btn_left');
  await player.tap(MAIN, 'btn_right');
  await player.tap(MAIN, 'bth_rank');
  await player.sees(RANKS, 'list', 0);
  expect(player.shows(RANKS, 'btnTab2')).toBe(false);
  await player.picture('players');
  await player.tap(RANKS, 'btnTab1');
  await player.sees(RANKS, 'list_reward', /From 500 points/);
  await player.picture('rewards of players');
  await player.close(RANKS);
  await player.tap(MAIN, 'btnGuildRank');
  await player.sees(RANKS, 'my_tbl', /Dawnguard/);
  await player.tap(RANKS, 'btnTab1');
  await player.picture('lots of guilds');
  await player.tap(RANKS, 'btnTab2');
  await player.sees(RANKS, 'list', /IronPact/);
  await player.picture('the week of guilds');
  await player.close(RANKS);

  player.gains();
  await player.tap(MAIN, 'btnSuppress');
  await player.picture('a task to claim');
  await player.tap(TASK, 'btnGet');
  await player.closeRewards();
  expect([player.gains(), player.shows(TASK, 'btnGet'), player.shows(TASK, 'desc13')]).toEqual([
    { [Item.diamonds]: 100, [Item.gold]: 50_000 },
    false,
    true,
  ]);

  await player.close(TASK);
  await player.pass('Tue 00:01');
  player.gains();
  await takeMail(player, /Mine: daily reward/);
  expect(player.gains()).toEqual({ [Item.diamonds]: 20, [Item.ore]: 150, [Item.miningWarrant]: 1 });
});

road('on Sunday nobody digs, so nobody is ranked', { veteran: true, time: 'Sun 12:00' }, async (player) => {
  await enterMine(player);
  await player.tap(MAIN, 'bth_rank');
  await player.sees(RANKS, 'noRank');
  await player.picture('Sunday');
});

road('the points of the last minute belong to the day that is paid', { veteran: true, time: '23:59' }, async (player) => {
  credit(player.session, 1000);
  await player.pass('00:00');
  player.gains();
  await takeMail(player, /Mine: daily reward/);
  expect(player.gains()).toEqual({ [Item.diamonds]: 100, [Item.ore]: 750, [Item.miningWarrant]: 3 });
});

road("each day brings the guild lots, and only Saturday its week's reward", { veteran: true, time: 'Fri 18:00' }, async (player) => {
  const WEEK = /your guild's week/;
  const weeksPaid = async () => {
    await openMailbox(player);
    const count = player.rows('WndMail', 'DataList').filter((mail) => WEEK.test(mail)).length;
    await player.close('WndMail');
    return count;
  };
  await enterMine(player);
  await player.sees(MAIN, 'peo1');
  await player.pass('Sat 12:00');
  const lots = auctions.of(player.server).lots.filter(({ source }) => source === AuctionSource.mine);
  // With its two residents, the guild is the third best one.
  expect([lots.map(({ idGuild }) => idGuild), await weeksPaid()]).toEqual([Array(5).fill(guildOf(player.session)?.id), 0]);

  await player.relogin('Mon 06:00');
  expect(await player.decline()).toMatch(/chest is full/);
  expect(await weeksPaid()).toBe(1);
  player.gains();
  await takeMail(player, WEEK);
  expect(player.gains()).toEqual({ [Item.diamonds]: 120, [Item.ore]: 900, [Item.miningWarrant]: 3 });
});

road('tasks that are not over pay nothing, and show who leads', { level: 45, serverAge: 1 }, async (player) => {
  WndMineSuppress.Ins.Open(2);
  await player.tap(TASK, 'btnGet');
  expect([player.tips(), player.gains()]).toEqual([['The server has not done this task yet.'], {}]);
  await player.picture('not over');
  await player.tap(TASK, 'btnDtl1');
  await player.close('WndGuildBattleBossRank');
  await player.close(TASK);
  WndMineSuppress.Ins.Open(3);
  await player.sees(TASK, 'desc20');
  expect(player.shows(TASK, 'gReward1')).toBe(false);
  await player.picture('the third task');
});

road('who lines up when the mine closes does not pay for his cooldown', { veteran: true, time: 'Sat 21:58' }, async (player) => {
  miners.of(player.record).restsUntil = player.session.now + 300;
  await enterMine(player);
  await player.tap(MAIN, 'k_3');
  await player.tap(VEIN, 'btnForm');
  await player.tap('WndForm', 'btnSave');
  await player.pass('Sat 22:00');
  player.gains();
  expect(await player.confirm()).toMatch(/Wake them/);
  expect([player.gains(), player.tips()]).toEqual([{}, ['The mine is closed from Saturday, 22:00, until Monday.']]);
});

/** For `prepare`: he holds a vein, and has sped it up as often as VIP 5 and VIP 6 allow. */
function hasSpedUp(actor: Actor): void {
  occupy(actor, veinIdOf(2, 3));
  miners.of(actor.player).boughtToday = 3;
}

road('who cannot speed up his vein again today hears which VIP level can', { veteran: true, prepare: hasSpedUp }, async (player) => {
  await enterMine(player);
  await player.tap(MAIN, 'peo3');
  await player.tap(VEIN, 'btnRap');
  await player.tap('WndMineRapidExploitation', 'btnOk');
  await player.sees('WndTipVipup', /Next: VIP 7/);
});

road('the server refuses areas above the guild, stale targets and the weekend', { veteran: true }, async (player) => {
  const bob = player.meet('bob', { veteran: true });
  const attacksAfter = (idOreVein: number, opType: MineFight) => {
    bob.say(wire.CreateUserMineOp, { idOreVein, opType });
    return attributeOf(player.recordOf('bob'), Attr.mineAttacks);
  };
  expect([attacksAfter(veinIdOf(3, 1), MineFight.guard), attacksAfter(veinIdOf(2, 3), MineFight.holder), attacksAfter(999, 1)]).toEqual([
    5, 5, 5,
  ]);
  expect([attacksAfter(veinIdOf(2, 3), MineFight.guard), attacksAfter(veinIdOf(2, 3), MineFight.holder)]).toEqual([4, 4]);
  await player.pass('Sat 22:01');
  expect(attacksAfter(veinIdOf(2, 7), MineFight.guard)).toBe(5);
});

function leaveGuild(actor: Actor): void {
  const guild = guildOf(actor);
  if (guild) removeMember(guild, actor);
}
