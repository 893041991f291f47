import { expect, it, vi } from 'vitest';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '#game/ui/windows';
import { openMailbox } from '#world/features/social/mail/testing';
import { loseFiles } from './lost';

it.each([
  ['opens at the second tap', [], () => {}],
  ['fails if it holds the mask', [expect.stringContaining('behind the mask of WndMail, which is not there')], holdMask],
])('a window whose files are lost %s', async (title, problems, spoil) => {
  spoil();
  const report = await loseFiles({ title, start: { level: 10 }, steps: openMailbox }, new Map([['nothing', new Set<string>()]]));
  expect(report.problems).toEqual(problems);
});

function holdMask(): void {
  const { Refresh } = UIMgr.prototype;
  vi.spyOn(UIMgr.prototype, 'Refresh').mockImplementation(function (this: UIMgr) {
    Refresh.call(this);
    const mail = this.QuerySkin(WND.WndMail);
    if (mail && !mail.$HasSkin() && this.idBlackRelatedWnd) this.idBlackRelatedWnd = WND.WndMail;
  });
}
