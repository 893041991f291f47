import { singleton } from '#core/host/singleton';
import { each, rows } from '#core/ui/parts';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { showRewards } from '#game/ui/common/showRewards';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Act } from '#wire/Act';
import type { PageSpec } from '../frame/page/ActPage';
import { LoggedOffer, offerParts } from './LoggedOffer';
import { GiftLog, WndAct_WelcomeGiftLogTbl } from './logRows';
import { WndActWelComeGiftLog } from './logWindows';

const parts = { ...offerParts, ListLog: rows(WndAct_WelcomeGiftLogTbl), item: each(Component, 0, 3) };

/** The items of the activity's first line, for recharging its goal. */
export class WndActWelcomeGift extends LoggedOffer<typeof parts> {
  static get Ins(): WndActWelcomeGift {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndActWelcomeGift, act: Act.welcomeGift, countdown: 'end' };
  protected readonly logType = GiftLog.welcome;

  override OnUpdateUI(): void {
    const { info } = this;
    if (!info) return;
    const line = info.ArrActItem.at(0);
    showRewards(this.ui.item, line?.ArrItem ?? []);
    this.showMissing(line && line.maxPrg - info.curPrg);
  }

  protected OnBtnMoreLog(): void {
    WndActWelComeGiftLog.Ins.Open();
  }
}

registerWindow('WndActWelcomeGift', WndActWelcomeGift, parts, DIALOG);
