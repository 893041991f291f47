import { expect, it, vi } from 'vitest';
import { log } from '#core/host/log';
import { UIEvent } from '#core/window/UIEvent';
import { UIMgr } from '#core/window/UIMgr';
import { WND_INFO } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { GetTime } from '#platform/time/clock';
import { setTimeOut } from '#platform/time/Ticker';
import { openMailbox } from '#world/features/social/mail/testing';
import type { Gamer } from '#world/game/testing/Gamer';
import { walkSlowly } from './slow';

it.each([
  ['nothing of a road that holds', [], () => {}],
  ['of a mask that stays when its window closes', [expect.stringContaining('the mask covers the screen')], keepMask],
  ['of code that waits for a time instead of a window', [expect.stringContaining('there is no mail')], readMailTooEarly],
  ['nothing of a road that counts on a quick player', [], countOnQuickPlayer],
])('a slow device tells %s', async (title, problems, spoil) => {
  const steps = async (player: Gamer) => {
    spoil(player);
    await openMailbox(player);
    await player.close('WndMail');
    await player.wait(3000);
  };
  expect(await walkSlowly({ title, start: { level: 10 }, steps })).toEqual(problems);
});

function keepMask(): void {
  const { CloseWindow } = UIMgr.prototype;
  vi.spyOn(UIMgr.prototype, 'CloseWindow').mockImplementation(function (this: UIMgr, id) {
    return id === WND_INFO.BlackID || CloseWindow.call(this, id);
  });
}

function readMailTooEarly(player: Gamer): void {
  const read = () => player.shows('WndMail', 'DataList') || log.error('there is no mail');
  UIMgr.Ins.AddListener(UIEvent.ON_OPEN_WINDOW, ({ data }) => data === WND.WndMail && setTimeOut(read, undefined, 200));
}

function countOnQuickPlayer(player: Gamer): void {
  const start = GetTime();
  const { close } = player;
  player.close = (name) => {
    expect(GetTime() - start).toBeLessThan(2000);
    return close.call(player, name);
  };
}
