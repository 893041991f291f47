import { ComStrBase } from '#core/base/ComStrBase';
import { formatText } from '#core/base/formatText';
import { RandGet } from '#core/base/random';
import { ZXComStrPre } from '#core/base/ZXComStrPre';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { UIFlyWndMgr } from '#core/tips/UIFlyWndMgr';
import { ReplaceIOSPayText } from '#game/ui/shop/pay/payWords';
import { TBDataMgr } from '../reader/TBDataMgr';

/** All texts of the game. Once the game module has started, `strGet` and the like read them from here. */
export class ZXComStr extends ComStrBase {
  static get Ins(): ZXComStr {
    return singleton(this);
  }

  /** A text by its id. If the game has none, the launcher may have it. On hosts that hide payment, words about paying are replaced. */
  override Get(id: number): string {
    const text = this.dicData.get(id) ?? ZXComStrPre.Ins.Get(id);
    const host = gGameAdp.GetData();
    return host.CFG_ASIosPay() || host.IsPFClosePay() ? ReplaceIOSPayText(text) : text;
  }

  /** Puts values into a text that comes from a table. */
  StrFormatReplace(text: string, ...values: unknown[]): string {
    return formatText(text, values);
  }

  /** Any one of the texts from `first` to `last`. */
  GetRand(first: number, last: number): string {
    const ids: number[] = [];
    for (let id = first; id <= last; id++) if (this.dicData.get(id)) ids.push(id);
    return ids.length ? this.Get(ids[RandGet(ids.length)]) : '';
  }
}
TBDataMgr.DclIns(ZXComStr, 'guistr');

/** Shows an error tip even if the same one is already on the screen. */
export function errorTipRepeat(text: string): void {
  UIFlyWndMgr.Ins.openErrorTipWindow(text, true);
}
