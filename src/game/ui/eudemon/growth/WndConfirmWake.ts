/*
 * Asks one of two questions before an awakening and hands the answer to WndEudemonsAwake. Open
 * picks the question, and both buttons end in SetUseAwakeStone, which may open this window again
 * for the other one.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';

/** Why the player may not want to awaken this eudemon. */
export enum WakeDoubt {
  noPassiveSkill = 1,
  notInArena = 2,
}

/**
 * Has one text id for each WakeDoubt; a new doubt needs its entry here.
 */
const questions = { [WakeDoubt.noPassiveSkill]: 440000115, [WakeDoubt.notInArena]: 440000114 };

const parts = { Content0: Label, Btn_Yes: Button, Btn_No: Button };

/** The question before a doubtful awakening. */
export class WndConfirmWake extends UIBase<typeof parts> {
  static get Ins(): WndConfirmWake {
    return singleton(this);
  }

  private type = WakeDoubt.noPassiveSkill;

  Open(type: WakeDoubt): void {
    this.type = type;
    UIMgr.Ins.OpenWindow(WND.WndConfirmWake);
  }

  override OnCreateWindow(): void {
    // The arena question comes only after the first doubt is settled, so a yes to it confirms
    // both: (true, true). A yes to the first gives (true, false).
    this.tap(this.ui.Btn_Yes, () => this.answer(true, this.type === WakeDoubt.notInArena));
    this.tap(this.ui.Btn_No, () => this.answer(false, false));
  }

  override OnUpdateUI(): void {
    this.ui.Content0.text = strGet(questions[this.type]);
  }

  /** Closes first, since the answer may bring the second question. */
  private answer(first: boolean, second: boolean): void {
    this.SimpleClose();
    // Looking the window up by name avoids an import back to WndEudemonsAwake, which itself
    // imports this one.
    getWnd('WndEudemonsAwake').SetUseAwakeStone(first, second);
  }
}

registerWindow('WndConfirmWake', WndConfirmWake, parts, { need_black: true });
