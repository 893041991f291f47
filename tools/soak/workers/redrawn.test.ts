import { expect, it, vi } from 'vitest';
import { WndMail } from '#game/ui/social/mail/WndMail';
import { openMailbox } from '#world/features/social/mail/testing';
import { redraw } from './redrawn';

it.each([
  ['keeps what the player sees', () => {}, []],
  ['is a fault if it loses something', emptyListAtRedraw, [expect.stringContaining('WndMail, after WndMapEntrance btnMail')]],
])('a redraw %s', async (title, spoil, problems) => {
  spoil();
  expect(await redraw({ title, start: { level: 10 }, steps: openMailbox })).toEqual(problems);
});

function emptyListAtRedraw(): void {
  const { OnUpdateUI } = WndMail.prototype;
  let isDrawn = false;
  vi.spyOn(WndMail.prototype, 'OnUpdateUI').mockImplementation(function (this: WndMail) {
    OnUpdateUI.call(this);
    if (isDrawn) this.ui.DataList.visible = false;
    isDrawn = true;
  });
}
