import { expect, it, vi } from 'vitest';
import { WndMail } from '#game/ui/social/mail/WndMail';
import { openMailbox } from '#world/features/social/mail/testing';
import { redraw } from './redrawn';

const LOST = [expect.stringContaining('WndMail, after WndMapEntrance btnMail')];

it.each([
  ['keep what the player sees', () => {}, []],
  ['are a fault if a redraw loses something', () => emptyListAtNext('OnUpdateUI'), LOST],
  ['are a fault if news lose something', () => emptyListAtNext('AskServer'), LOST],
])('redraws and news %s', async (title, spoil, problems) => {
  spoil();
  expect(await redraw({ title, start: { level: 10 }, steps: openMailbox })).toEqual(problems);
});

function emptyListAtNext(hookName: 'OnUpdateUI' | 'AskServer'): void {
  const hook = WndMail.prototype[hookName];
  let hasRun = false;
  vi.spyOn(WndMail.prototype, hookName).mockImplementation(function (this: WndMail) {
    hook.call(this);
    if (hasRun) this.ui.DataList.visible = false;
    hasRun = true;
  });
}
