/*
 * Opens the window `WND.WndTips_HeroInfo` through `UIMgr`. A card type is enough to call it, as
 * level and star fall back to 0.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

/** The tip of a hero. */
export class WndTips_HeroInfo {
  static get Ins(): WndTips_HeroInfo {
    return singleton(this);
  }

  OpenCardType(_cardType: number, _lev = 0, _star = 0): void {
    later('WndTips_HeroInfo.OpenCardType');
    UIMgr.Ins.OpenWindow(WND.WndTips_HeroInfo);
  }
}
