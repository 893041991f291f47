import { expect } from 'vitest';
import { ZXMSBlessMgr } from '#game/ui/activity/blessing/ZXMSBlessMgr';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { appearanceOf } from '#world/game/appearance';
import { countDeed } from '#world/game/deeds';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { takeMail } from '../../social/mail/testing';
import { tapEntrance } from '../frame/testing';

const [PAGE, TASKS, HISTORY] = ['WndMSBlessing', 'WndMSBlessingTask', 'WndMSBlessingHistory'];

const open = (player: Gamer) => tapEntrance(player, 'sk_get_way', Func.blessingRaffle);

road(
  'a task brings the ticket for a round, which then stands in the history',
  { level: 30, time: 'Mon 18:10', attributes: { [Attr.vipLevel]: 1 }, prepare: (actor) => countDeed(actor, 'heroDrawn') },
  async (player) => {
    await open(player);
    await player.tap(PAGE, 'btnJoin');
    expect(await player.confirm()).toContain('no Blessing Ticket');
    await player.tap(TASKS, 'task1', 'btnFinish');
    await player.closeRewards();
    expect(player.gains()).toEqual({ [Item.blessingTicket]: 1, [Item.breakthroughStone]: 20 });
    await player.tap(TASKS, 'btnBack');
    await player.tap(PAGE, 'btnJoin');
    await player.tap(PAGE, 'btnJoin');
    expect([player.gains(), player.tips()]).toEqual([{ [Item.blessingTicket]: -1 }, ['You have joined this round.']]);

    await player.relogin();
    await open(player);
    await player.tap(PAGE, 'btnLog');
    const { name } = appearanceOf(player.session);
    await player.sees('WndMSBlessingLog', 'DataList', new RegExp(name));
    await player.close('WndMSBlessingLog');

    await player.pass('Mon 19:00');
    await player.wait(30_000);
    await player.sees(PAGE, /Round 178/);
    await player.tap(PAGE, 'btnHistory');
    await player.sees(HISTORY, /Winner of round 177/);
    await player.drag([HISTORY, 'scr'], { dy: -400 });
    await player.until(() => player.items(HISTORY, 'DataList').length === 25);
    expect(ZXMSBlessMgr.Ins.GetJoinerObj(177).map(({ pName }) => pName)).toContain(name);
    await player.tap(HISTORY, 'btnAdd');
    await player.sees(HISTORY, /Winner of round 176/);

    await player.pass('Mon 22:00');
    await player.until(() => ![PAGE, HISTORY].some((window) => player.windows.includes(window)));
    await takeMail(player, /Blessing Raffle/);
    expect([20000, 200000]).toContain(player.gains()[Item.gold]);
  },
);

road(
  'a full round takes nobody, and the next one does',
  { level: 30, time: 'Mon 18:55', attributes: { [Attr.vipLevel]: 1 }, items: { [Item.blessingTicket]: 2 } },
  async (player) => {
    const untilDot = (isLit: boolean) =>
      player.until(() => player.hasDot('WndMapEntrance', 'act_btn_list', { id: Func.blessingRaffle }) === isLit);
    await open(player);
    await player.tap(PAGE, 'btnJoin');
    expect([player.tips(), player.gains()]).toEqual([['This round is full. Join the next one.'], {}]);
    await player.close(PAGE);
    await untilDot(false);
    for (const hour of ['19:00', '20:00'] as const) {
      await player.pass(hour);
      await untilDot(true);
      await open(player);
      await player.tap(PAGE, 'btnJoin');
      expect(player.gains()).toEqual({ [Item.blessingTicket]: -1 });
      await player.close(PAGE);
      await untilDot(false);
    }
  },
);
