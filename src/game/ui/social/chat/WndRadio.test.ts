import { expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { UIMgr } from '#core/window/UIMgr';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { readSkins } from '#world/content/skins/skins';
import { WndBattle } from '../../hub/tabs/WndBattle';
import { WND } from '../../windows';
import { WndRadio } from './WndRadio';

it('scrolls between the goals of the map, below the names of a battle, and over the title of a dialog', () => {
  const wnd = openTestWindow(WndRadio, readSkins('social/chat'));
  vi.spyOn(BattleMgr.Ins, 'IsEnteredGame').mockReturnValue(true);
  vi.spyOn(WndBattle.Ins, 'IsFight', 'get').mockReturnValue(true);
  const topWith = ({ battle, dialog }: { battle: boolean; dialog: boolean }) => {
    vi.spyOn(UIMgr.Ins, 'IsWndVisible').mockImplementation((id) => battle && id === WND.WndBattleLineUp);
    vi.spyOn(UIMgr.Ins, 'IsOccupied', 'get').mockReturnValue(dialog);
    wnd.OnHideWindow();
    wnd.SetDesc('Ada has found a dragon', 0);
    return wnd.ui.g_Radio.top;
  };
  expect([
    topWith({ battle: false, dialog: false }),
    topWith({ battle: true, dialog: false }),
    topWith({ battle: true, dialog: true }),
  ]).toEqual([318, 271, 28]);
});
