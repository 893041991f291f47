/*
 * Opens one window by two routes, with the card types of a line-up or with the camp alone. Both
 * request the same `WND` entry after passing their name to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

export class WndTipsGaySkill {
  static get Ins(): WndTipsGaySkill {
    return singleton(this);
  }

  Open(_subCamp: number, _cardTypes: Readonly<Record<number, number>>): void {
    later('WndTipsGaySkill.Open');
    UIMgr.Ins.OpenWindow(WND.WndTipsGaySkill);
  }

  /** The skills without a line-up. */
  OpenPre(_subCamp: number): void {
    later('WndTipsGaySkill.OpenPre');
    UIMgr.Ins.OpenWindow(WND.WndTipsGaySkill);
  }
}
