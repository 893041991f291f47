import { expect } from 'vitest';
import { AuctionSource } from '#game/ui/family/auction/auctionRules';
import type { ListedLot } from '#game/ui/family/auction/lotRows';
import { WndGuildBattleInspireBuff } from '#game/ui/guild/battle/WndGuildBattleInspireBuff';
import { ZXGuildBattleMgr } from '#game/ui/guild/battle/ZXGuildBattleMgr';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WX_SUBSCRIBE_TYPE } from '#game/ui/social/hosts/WX_SUBSCRIBE_TYPE';
import { WxSubMgr } from '#game/ui/social/hosts/WxSubMgr';
import { Attr } from '#wire/Attr';
import { BuyType } from '#wire/BuyType';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { CreateSacrifice } from '#wire/MsgCard2';
import { CreateJoinGuildBattleReq, CreateMSGGUILD_DELMEMBER_REQ } from '#wire/MsgGuild';
import { CreatePKReq } from '#wire/Msgh5new';
import { Create_BattleReq } from '#wire/MsgVD';
import { Ranking } from '#wire/Ranking';
import { auctions } from '#world/features/family/auction/lots';
import { dark, lit } from '#world/features/hub/dots/testing';
import { takeMail } from '#world/features/social/mail/testing';
import type { Actor } from '#world/game/Actor';
import type { Gamer } from '#world/game/testing/Gamer';
import { opener, road } from '#world/game/testing/road';
import { Lot } from '../boss/content';
import { leaveResult } from '../boss/testing';
import { addMember, guildById } from '../home/guilds';
import { joinResidents } from '../home/residentGuilds';
import { openGuild, openInGuild } from '../home/testing';
import { runningBattleOf } from './battles';
import { FIRST_STAGE } from './content';
import { tellForts, vacate } from './forts';
import { register } from './rules';

const [MAP, FORT, DRAGONS, RANK] = ['WndGuildBattleMain', 'WndGuildBattleFortress', 'WndGuildBattleBossList', 'WndGuildBattleRank'];
const HOLDERS = 'WndGuildFortRank';
const TASK = 'WndMineSuppress';
const beforeTheBattle = { veteran: true, time: 'Wed 11:00' } as const;

async function seeBattleOut(player: Gamer): Promise<void> {
  await player.skipBattle();
  await leaveResult(player);
}

const lotsOfBattle = ({ server }: Gamer) =>
  auctions.of(server).lots.flatMap(({ source, idGoods }) => (source === AuctionSource.guildBattle ? idGoods : []));

road('a guild registers, clears a stage, inspires and slays a dragon', beforeTheBattle, async (player) => {
  await openInGuild(player, 'btnBattle');
  await player.picture('registration');
  expect(player.shows('WndGuildMain', 'flagBattle')).toBe(true);
  await player.tap(MAP, 'btnJoin');
  await player.sees(MAP, /entrant number 1/);
  await player.until(() => !player.shows('WndGuildMain', 'flagBattle'));
  await player.tap(MAP, 'btnJoin');
  await player.sees('WndGuildBattleJoinRank', 'list', /Dawnguard/);
  await player.close('WndGuildBattleJoinRank');

  player.gains();
  await lit(player, [MAP, 'flagSuppress']);
  await player.tap(MAP, 'btnSuppress');
  await player.tap(TASK, 'btnGet');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.diamonds]: 200, [Item.gold]: 100_000 });
  await player.close(TASK);
  await dark(player, [MAP, 'flagSuppress']);

  await player.pass('Wed 12:01');
  await player.sees(MAP, 'topNum1', /pts/);
  const scoreBefore = Number(player.text(MAP, 'score1'));
  await player.tap(MAP, 'btnFight');
  await player.picture('a stage');
  player.gains();
  await player.tap(FORT, 'btnFight');
  await seeBattleOut(player);
  expect(player.gains()).toEqual({ [Item.siegePoints]: 10, [Item.contribution]: 5, [Item.gold]: 1000 });
  await player.sees(MAP, 'myNum', /10 pts/);
  expect(Number(player.text(MAP, 'score1'))).toBe(scoreBefore + 10);
  await player.picture('the map phase');

  await player.tap(MAP, 'btnInspire');
  await player.tap('WndGuildBattleInspire', 'btnInspire');
  expect(player.gains()).toEqual({ [Item.diamonds]: -20, [Item.contribution]: 30, [Item.warHorn]: 1 });
  await player.sees('WndGuildBattleInspire', 'list', /has inspired/);
  const mate = player.meet('mate', { veteran: true });
  mate.say(CreateSacrifice, { buyType: BuyType.guildBattleInspiration, count: 1 });
  await player.sees('WndGuildBattleInspire', 'list', /mate/);
  expect(player.text('WndGuildBattleInspire', 'inspire_desc')).toContain('2%');
  await player.close('WndGuildBattleInspire');

  const battle = runningBattleOf(player.session);
  const dragon = battle.dragons[MapType.evilDragonFirst];
  await player.tap(MAP, 'btnDragon');
  for (const left of ['3/3', '2/3', '1/3']) {
    await player.sees(DRAGONS);
    expect(player.text(DRAGONS, 'freeNum')).toBe(left);
    const dealtBefore = battle.dragons[MapType.evilDragonFirst + 1].dealt[player.record.id] ?? 0;
    await player.tap(DRAGONS, 'list', /Starbane/, 'btnAtk');
    await player.sees('WndBattleLineUp', 'g_toptenz');
    expect(ZXToptenzMgr.Ins.GetMyVal(Ranking.dragon + 1)).toBe(dealtBefore);
    await seeBattleOut(player);
    expect(player.gains()).toEqual({ [Item.siegePoints]: 5, [Item.contribution]: 10 });
    await player.sees(DRAGONS, 'list', /Starbane/, 'player_name', new RegExp(player.record.name));
  }
  await player.tap(DRAGONS, 'list', /Starbane/, 'btnRank');
  await player.sees('WndGuildBattleBossRank', 'list', new RegExp(player.record.name));
  await player.close('WndGuildBattleBossRank');
  await player.tap(DRAGONS, 'list', /Starbane/, 'btnReward');
  await player.close('WndGuildBattleBossReward');
  dragon.hp = 1;
  await player.tap(DRAGONS, 'list', /Ashwing/, 'btnAtk');
  await player.confirm();
  await seeBattleOut(player);
  expect(player.gains()).toEqual({ [Item.siegePoints]: 5, [Item.contribution]: 10, [Item.warHorn]: -1 });
  await player.sees(DRAGONS, 'list', /Slain by/);
  await player.picture('a slain dragon');
  await player.pass({ minutes: 30 });
  await player.sees(DRAGONS, 'list', /Elder Ashwing/, 'player_name', /Nobody/);
  mate.say(Create_BattleReq, { mapId: battle.dragons[MapType.evilDragonFirst].mapId, field: 1 });
  await player.sees(DRAGONS, 'list', /Elder Ashwing/, 'player_name', /mate/);
  await player.sees(DRAGONS, 'freeNum', /1\/3/);
  await player.close(DRAGONS);
  await player.sees(MAP, 'myNum', /30 pts/);
  expect(lotsOfBattle(player)).toEqual([Lot.stones, Lot.scrolls]);
});

const hasClearedAll = {
  ...beforeTheBattle,
  attributes: { [Attr.vipLevel]: 3 },
  commands: [`passed ${FIRST_STAGE + 23}`],
  prepare: register,
};

road('who has once cleared all stages sweeps them on the next battle day', hasClearedAll, async (player) => {
  await player.pass('Fri 11:00');
  register(player.session);
  await player.pass('Fri 12:01');
  await openInGuild(player, 'btnBattle');
  player.gains();
  await player.tap(MAP, 'btnSweep');
  await player.sees(MAP, 'topName1', new RegExp(player.record.name));
  expect(player.gains()).toEqual({ [Item.siegePoints]: 240, [Item.contribution]: 120, [Item.gold]: 24_000 });
  expect(['btnSweep', 'btnFight', 'lblMap'].map((part) => player.shows(MAP, part))).toEqual([false, false, true]);
});

road('a stage won as the link broke is paid later, and leaves that day alone', beforeTheBattle, async (player) => {
  const joinBattle = async (day: 'Wed' | 'Fri') => {
    await player.pass(`${day} 11:00`);
    register(player.session);
    await player.pass(`${day} 12:01`);
  };
  const { Ins: progress } = ZXActivityMapMgr;
  await joinBattle('Wed');
  await openInGuild(player, 'btnBattle');
  await player.tap(MAP, 'btnFight');
  await player.tap(FORT, 'btnFight');
  await seeBattleOut(player);
  await player.tap(MAP, 'btnFight');
  await player.tap(FORT, 'btnFight');
  player.cutLink();
  await joinBattle('Fri');
  player.gains();
  await player.relogin();
  expect(await player.decline()).toMatch(/treasure chest is full/);
  await takeMail(player, /A battle without you/);
  expect(player.gains()).toEqual({ [Item.siegePoints]: 10, [Item.contribution]: 5, [Item.gold]: 1000 });
  expect(progress.GetInfo(MapType.guildBattleMap)?.nCurMap).toBe(0);
  expect(runningBattleOf(player.session).points[player.record.id]).toBeUndefined();
});

road('forts are taken, and the battle ends with a winner and a mail', hasClearedAll, async (player) => {
  await player.pass('Wed 18:01');
  await openGuild(player);
  await lit(player, ['WndGuildMain', 'flagBattle']);
  await player.tap('WndGuildMain', 'btnBattle');
  await player.tap(MAP, 'compB1');
  await player.confirm();
  await player.sees(MAP, 'compB1', 'gPlayer');
  expect([player.text(MAP, 'fortNum1'), player.text(MAP, 'fortNum2')]).toEqual(['2', '2']);
  await player.picture('the fort phase');
  await player.pass({ minutes: 2 });

  await player.tap(MAP, 'btnReport');
  await player.tap('WndGuildBattleReport', 'DataList', 2, 'btnFight');
  await player.tap(FORT, 'btnForm');
  await player.tap('WndForm', 'btnSave');
  expect(await player.decline()).toMatch(/guild mate/);
  await player.close('WndForm');
  await player.tap('WndGuildBattleReport', 'DataList', 1, 'btnFight');
  await player.picture('a holder');
  player.gains();
  await player.tap(FORT, 'btnFight');
  await seeBattleOut(player);
  expect(player.gains()).toEqual({ [Item.siegePoints]: 20 });
  await player.sees('WndGuildBattleReport', 'DataList', 1, /Ours/);
  expect([player.text('WndGuildBattleReport', 'DataList', 0, 'pName'), player.text('WndGuildBattleReport', 'freeNum')]).toEqual([
    'Empty',
    '2/3',
  ]);
  expect(player.shows('WndGuildBattleReport', 'DataList', 0, 'g_owner')).toBe(false);
  await player.close('WndGuildBattleReport');

  await player.tap(MAP, 'btnRecord');
  await player.tap('WndGuildBattleRecord', 'btnTab1');
  await player.tap('WndGuildBattleRecord', 'DataList', /Took the River Tower/, 'btnPlay');
  await player.skipBattle();
  await player.close('WndVideoRes');
  await player.close('WndGuildBattleRecord');

  await player.pass('Wed 18:51');
  await player.sees('WndGuildFortRank', 'gMyRank', /Reward of place 4/);
  await player.picture('the holders');
  await player.tap('WndGuildFortRank', 'btnTab1');
  await player.tap('WndGuildFortRank', 'btnCamp2');
  await player.sees('WndGuildFortRank', 'gMyReward');
  await player.picture('their rewards');
  await player.close('WndGuildFortRank');
  await player.pass('Wed 18:56');
  await player.sees(RANK, 'state0');
  await player.picture('the winner');
  await player.tap(RANK, 'btnTab1');
  await player.picture('the prizes');
  await player.tap(RANK, 'btnTab2');
  await player.tap(RANK, 'btnPag1');
  expect(player.text(RANK, 'DataList2', 0)).toMatch(/^Dawnguard.*Wednesday/);
  await player.picture('the results');
  await player.tap(RANK, 'btnTab3');
  await player.picture('the weekly rewards');
  await player.closeAll();
  player.gains();
  await takeMail(player, /Guild battle won/);
  expect(player.gains()).toEqual({ [Item.diamonds]: 150, [Item.contribution]: 200, [Item.warHorn]: 2 });

  await player.closeAll();
  await openInGuild(player, 'btnAuction');
  await player.tap('WndAuctionMain', 'btnTab4');
  await player.tap('WndAuctionList', 'list', (row: ListedLot) => row.SAG?.sk_item_type === Lot.chest, 'btnAuto');
  await player.tap('WndAuctionConfirm', 'btnYes');
  expect(player.gains()).toEqual({ [Item.diamonds]: -900 });
});

road('who is removed from his guild leaves his fort, but not its points', hasClearedAll, async (player) => {
  const bob = player.meet('bob', { level: 40, commands: hasClearedAll.commands, prepare: (actor) => void joinResidents(actor) });
  await player.pass('Wed 18:01');
  await openInGuild(player, 'btnBattle');
  bob.say(CreatePKReq, { pos: 2, type: Ranking.guildFort });
  await player.sees(MAP, 'compB1', /bob/);
  await player.pass({ minutes: 15 });
  const { sides } = runningBattleOf(player.session);
  const scores = () => sides.map(({ score }) => score);
  const gained = (before: number[]) => scores().map((score, n) => score - before[n]);
  const whileHeld = scores();
  await player.close(MAP);
  await player.tap('WndGuildMain', 'btnGuildMember');
  await player.tap('WndGuildMember', 'list', /bob/, 'btnAffair');
  await player.tap('WndGuildAffair', /Remove/);
  await player.confirm();
  expect(gained(whileHeld)).toEqual([90, 0]);
  await player.close('WndGuildMember');
  await player.tap('WndGuildMain', 'btnBattle');
  expect(player.text(MAP, 'compB1')).toMatch(/Empty/);

  const { server } = player;
  const enemy = guildById(server, sides[1].id);
  if (enemy) addMember(enemy, server.actor(player.recordOf('bob')));
  await player.pass('Wed 18:52');
  const whenClosed = scores();
  await player.pass('Wed 18:56');
  expect(gained(whenClosed)).toEqual([300, 100]);
});

road('who comes too late is told so: at a fort, and with an inspiration', hasClearedAll, async (player) => {
  await player.pass('Wed 18:01');
  await openInGuild(player, 'btnBattle');
  const { forts } = runningBattleOf(player.session);
  forts[1] = { ...forts[2] };
  await player.tap(MAP, 'compB1');
  await player.confirm();
  await player.tap(MAP, 'btnInspire');
  await player.pass('Wed 18:57');
  await player.tap('WndGuildBattleInspire', 'btnInspire');
  expect(player.tips()).toEqual(['Somebody has taken this fort meanwhile.', 'You cannot inspire any more in this battle.']);
  await player.sees(MAP, /has not registered/);
});

road('an empty ranking says so, but not while its answer is on the way', hasClearedAll, async (player) => {
  await openInGuild(player, 'btnBattle');
  player.world.gameLine.delay = 1000;
  await player.tap(MAP, 'btnTop');
  await player.sees(RANK, 'noPlayer');
  await player.picture('a day without a battle');
  await player.tap(RANK, 'btnTab2');
  await player.sees(RANK, 'noGuild');
  await player.picture('a week without battles');
  await player.close(RANK);
  await player.tap(MAP, 'btnToptenz');
  await player.sees(HOLDERS, 'noRank');
  await player.picture('no holders');
  await player.pass('Wed 18:10');
  await player.tap(HOLDERS, 'btnCamp2');
  expect(player.shows(HOLDERS, 'noRank')).toBe(false);
  await player.sees(HOLDERS, 'DataList', 0);
});

road('open windows follow a mate who registers, and the end of the battle', beforeTheBattle, async (player) => {
  const mate = player.meet('mate', { veteran: true });
  await openInGuild(player, 'btnBattle');
  mate.say(CreateJoinGuildBattleReq, {});
  await player.sees(MAP, /entrant number 1/);
  await player.pass('Wed 18:54');
  await player.tap(MAP, 'btnTop');
  await player.tap(RANK, 'btnTab2');
  await player.tap(RANK, 'btnPag1');
  await player.pass('Wed 18:56');
  await player.sees(RANK, 'DataList2', 0);
});

road('nobody is called to a battle for which his guild has not registered', { ...beforeTheBattle, prepare: register }, async (player) => {
  await player.pass('Fri 12:01');
  await openGuild(player);
  await dark(player, ['WndGuildMain', 'flagBattle']);
});

road('nobody leaves his fort unasked for one that has just become empty', hasClearedAll, async (player) => {
  await player.pass('Wed 18:01');
  await openInGuild(player, 'btnBattle');
  await player.tap(MAP, 'compB1');
  await player.confirm();
  await player.tap(MAP, 'btnReport');
  await player.tap('WndGuildBattleReport', 'DataList', 1, 'btnFight');
  const battle = runningBattleOf(player.session);
  vacate(player.server, battle, 2);
  tellForts(player.session);
  await player.until(() => ZXGuildBattleMgr.Ins.CheckFortNone(2));
  await player.tap(FORT, 'btnFight');
  const holders = () => [1, 2].map((id) => battle.forts[id].idHolder);
  expect([await player.decline(), holders()]).toEqual([expect.stringMatching(/leave the fort/), [player.record.id, 0]]);
});

road('who attacks a holder that has just left his fort is told that things have changed', hasClearedAll, async (player) => {
  await player.pass('Wed 18:01');
  const joinEnemy = (actor: Actor) => {
    const enemy = guildById(actor.server, runningBattleOf(player.session).sides[1].id);
    if (enemy) addMember(enemy, actor);
  };
  const bob = player.meet('bob', { level: 40, commands: hasClearedAll.commands, prepare: joinEnemy });
  bob.say(CreatePKReq, { pos: 2, type: Ranking.guildFort });
  await openInGuild(player, 'btnBattle');
  await player.tap(MAP, 'compB1');
  await player.confirm();
  await player.sees(FORT, /bob/);
  player.world.gameLine.delay = 1000;
  bob.say(CreateMSGGUILD_DELMEMBER_REQ, { idMember: player.recordOf('bob').id });
  await player.tap(FORT, 'btnFight');
  await player.wait(2000);
  expect(player.tips().at(-1)).toBe('The battle did not begin. Things may have changed: please look again.');
  expect(player.gains()).toEqual({});
});

road('who lines up for a fort that another enemy takes over does not fight him unasked', hasClearedAll, async (player) => {
  await player.pass('Wed 18:01');
  const { forts } = runningBattleOf(player.session);
  const enemies = [forts[2].idHolder, forts[4].idHolder];
  await openInGuild(player, 'btnBattle');
  await player.tap(MAP, 'btnReport');
  await player.tap('WndGuildBattleReport', 'DataList', 1, 'btnFight');
  await player.tap(FORT, 'btnForm');
  await player.sees('WndForm');
  [forts[2].idHolder, forts[4].idHolder] = enemies.toReversed();
  tellForts(player.session);
  await player.wait(1000);
  player.tips();
  await player.tap('WndForm', 'btnSave');
  await player.wait(1000);
  expect(player.tips()).toEqual(['The battle did not begin. Things may have changed: please look again.']);
  expect(player.gains()).toEqual({});
});

road("a host is asked once a day for reminders of the day's two phases", { ...beforeTheBattle, host: 'wechat' }, async (player) => {
  await openInGuild(player, 'btnBattle');
  expect(await player.confirm()).toMatch(/guild battle begins/);
  await player.close(MAP);
  await player.tap('WndGuildMain', 'btnBattle');
  await player.settle(MAP);
  expect([player.popups[0], player.channel.host?.subscriptions.length]).toEqual([MAP, 1]);
  await player.relogin();
  const { eWST_GUILD_BATTLE_WEEK3_MAP: map, eWST_GUILD_BATTLE_WEEK3_PK: forts } = WX_SUBSCRIBE_TYPE;
  expect(WxSubMgr.Ins.WxSubscribeList?.types).toEqual([map, forts]);
});

road('a war horn sends a player without a guild to find one', { level: 25, items: { [Item.warHorn]: 1 } }, async (player) => {
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', 'list', { TypeID: Item.warHorn });
  await player.tap(/^(Use|Go)/);
  expect([player.tips(), player.popups]).toEqual([['Join a guild first.'], []]);
});

opener('WndGuildBattleInspireBuff', () => WndGuildBattleInspireBuff.Ins.Open(5));
