import { expect } from 'vitest';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { HELP_EVENT_STATUS } from '#game/ui/social/seekHelp/HelpInfo';
import { ZXSeekHelpMgr } from '#game/ui/social/seekHelp/ZXSeekHelpMgr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { BattleReportUnit, Create_BattleReq, CreateBattleAwardReq, parseHelpInfo } from '#wire/MsgVD';
import { UserData } from '#wire/UserData';
import { openInGuild } from '#world/features/guild/home/testing';
import { chatLines, openChat } from '#world/features/social/chat/testing';
import { amountOf } from '#world/game/goods';
import { road } from '#world/game/testing/road';
import { enterMode } from '../adventure/testing';
import { trialFloor } from '../trialTower/content';
import { climbTo } from '../trialTower/rules';

const HELP = 'WndSeekHelp';

road('a call in the trial tower stands in guild chat, a resident wins it, and its report plays', { veteran: true }, async (player) => {
  const floor = ['WndTrialTower', 'DataList', (mapId: number) => mapId === trialFloor(13)] as const;
  await enterMode(player, 'btnTrialBattle', Func.trialTower);
  await player.tap(...floor, 'btnSeek');
  await player.tap(...floor, 'btnSeek');
  expect(player.tips()).toEqual(['Your call for help is out.', 'Your last call is still open.']);
  await player.pass({ minutes: 1 });
  await player.until(() => UserDataMgr.Ins.GetData(UserData.helpNoticeFirst) === trialFloor(13));
  await player.sees('WndTrialTower', 'DataList', (mapId: number) => mapId === trialFloor(14), 'btnChallenge');
  expect(player.gains()).toEqual({ [Item.diamonds]: 20, [Item.breakthroughStone]: 36, [Item.gold]: 13_000 });
  expect(player.tips()).toEqual(expect.arrayContaining(['Diamonds x20', 'Gold x13K', 'Breakthrough Stone x36']));

  await player.relogin();
  await openChat(player, 'btnGuild');
  expect(chatLines(player).filter((line) => /Floor 13/.test(line))).toHaveLength(2);
  await player.closeAll();
  await openInGuild(player, 'btnSeek');
  await player.tap(HELP, 'btnTab1');
  await player.picture('own calls');
  await player.tap(HELP, 'listOwn', /Floor 13/, 'imgReport');
  await player.until(() => player.windows.includes('WndBattleLineUp'));
});

road('who has lost a floor calls for help from there, and finds it won after his next defeat', { veteran: true }, async (player) => {
  const floor = (n: number) => ['WndTrialTower', 'DataList', (mapId: number) => mapId === trialFloor(n)] as const;
  const fight = async () => {
    await player.tap(...floor(13), 'btnChallenge');
    await player.tap('WndForm', 'btnSave');
    await player.sees('WndBattleLineUp');
  };
  for (const hero of Object.values(player.record.heroes)) Object.assign(hero, { nHp: 1, nAtk: 1 });
  await enterMode(player, 'btnTrialBattle', Func.trialTower);
  await fight();
  await player.skipBattle();
  await player.tap('WndBattleRes', 'btnSeek');
  expect(player.tips()).toEqual(['Your call for help is out.']);
  await fight();
  await player.pass({ minutes: 1 });
  await player.skipBattle();
  await player.tap('WndBattleRes', 'btnMore');
  await player.close('WndStrongerGetWay');
  await player.sees(...floor(14), 'btnChallenge');
});

road('who helps another is rewarded and has one help fewer; the dot goes out with the last call', { veteran: true }, async (player) => {
  await player.command('seekhelp');
  await openInGuild(player, 'btnSeek');
  expect([player.rows(HELP, 'listOthers').length, player.text(HELP, 'lblTimes')]).toEqual([3, '6']);
  await player.tap(HELP, 'listOthers', 0, 'btnDo');
  await player.skipBattle();
  await player.tap('WndBattleRes', 'btnConfirm');
  expect(player.gains()).toEqual({ [Item.thankYouNote]: 10 });

  await player.relogin();
  await openInGuild(player, 'btnSeek');
  expect([player.rows(HELP, 'listOthers').length, player.text(HELP, 'lblTimes')]).toEqual([2, '5']);
  // The dot also stands for the goods of the week.
  await player.tap(HELP, 'btnShop');
  await player.tap('WndShopHelp', 'btnTab1');
  await player.close('WndShopHelp');
  for (let calls = 2; calls > 0; calls--) {
    expect(player.hasDot('WndGuildMain', 'flagSeek')).toBe(true);
    await player.tap(HELP, 'listOthers', 0, 'btnDo');
    await player.skipBattle();
    await player.tap('WndBattleRes', 'btnConfirm');
  }
  await player.until(() => !player.hasDot('WndGuildMain', 'flagSeek'));
  expect(player.gains()).toEqual({ [Item.thankYouNote]: 20 });
});

road("another's call is answered from guild chat, and only once", { veteran: true }, async (player) => {
  await player.command('seekhelp');
  const [{ nEventId }] = ZXSeekHelpMgr.Ins.GetSeekList();
  const call = ['WndBarrageTalk2', 'DataList', { coded: 'seekHelp', pEventID: nEventId }, 'Content'] as const;
  await openChat(player, 'btnGuild');
  await player.tap(...call);
  await player.confirm();
  await player.until(() => !player.windows.includes('WndBarrageTalk2'));
  await player.watchBattle();
  await player.tap('WndBattleRes', 'btnConfirm');
  expect([player.gains(), ZXSeekHelpMgr.Ins.GetMyHelpInfo().u32HelpCount]).toEqual([{ [Item.thankYouNote]: 10 }, 1]);

  await player.closeAll();
  await openChat(player, 'btnGuild');
  player.tips();
  await player.tap(...call);
  expect([player.tips(), player.gains()]).toEqual([['This call is over.'], {}]);
});

road('whoever comes second to a call is told why his victory brings nothing', { veteran: true }, async (player) => {
  await player.command('seekhelp');
  const [{ nEventId: idEvent, u32MapId: mapId }] = ZXSeekHelpMgr.Ins.GetSeekList();
  const bob = player.meet('bob', { veteran: true, prepare: (actor) => climbTo(actor, MapType.trialTower, 13) });
  await openInGuild(player, 'btnSeek');
  await player.tap(HELP, 'listOthers', { nEventId: idEvent }, 'btnDo');
  const [{ idAward }] = bob.say(Create_BattleReq, { mapId, idEvent }).heard(BattleReportUnit);
  bob.say(CreateBattleAwardReq, { idAward });
  await player.skipBattle();
  expect([player.tips().at(-1), player.gains()]).toEqual(['Somebody has helped already.', {}]);
});

road('help counts even if the hour of the call runs out during the battle', { veteran: true }, async (player) => {
  await player.command('seekhelp');
  await openInGuild(player, 'btnSeek');
  await player.tap(HELP, 'listOthers', 0, 'btnDo');
  await player.pass({ hours: 1 });
  await player.watchBattle();
  await player.tap('WndBattleRes', 'btnConfirm');
  expect([player.gains(), ZXSeekHelpMgr.Ins.GetMyHelpInfo().u32HelpCount]).toEqual([{ [Item.thankYouNote]: 10 }, 1]);
});

road(
  'who wins the floor himself withdraws his call and can call again; whoever is fighting for him still gets his gift',
  { veteran: true },
  async (player) => {
    const floor = (n: number) => ['WndTrialTower', 'DataList', (mapId: number) => mapId === trialFloor(n)] as const;
    const bob = player.meet('bob', { veteran: true, prepare: (actor) => climbTo(actor, MapType.trialTower, 13) });
    const notes = () => amountOf(player.recordOf('bob'), Item.thankYouNote);
    await enterMode(player, 'btnTrialBattle', Func.trialTower);
    await player.tap(...floor(13), 'btnSeek');
    const [{ nEventId: idEvent }] = bob.heard(parseHelpInfo);
    const [{ idAward }] = bob.say(Create_BattleReq, { mapId: trialFloor(13), idEvent }).heard(BattleReportUnit);

    await player.tap(...floor(13), 'btnChallenge');
    await player.tap('WndForm', 'btnSave');
    await player.skipBattle();
    await player.tap('WndBattleRes', 'btnConfirm');
    expect(bob.heard(parseHelpInfo)).toMatchObject([{ nEventId: idEvent, u32Status: HELP_EVENT_STATUS.eHES_DEL }]);
    const before = notes();
    bob.say(CreateBattleAwardReq, { idAward });
    expect(notes() - before).toBe(10);

    player.tips();
    await player.tap(...floor(14), 'btnSeek');
    expect(player.tips()).toEqual(['Your call for help is out.']);
  },
);
