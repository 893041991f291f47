import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { linesOf } from '#game/ui/activity/frame/page/lines';
import { showRewards } from '#game/ui/common/showRewards';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { OVER_INVITE_WINDOW } from './layers';
import { DAILY_SHARES } from './shareRules';

const parts = { gift: each(Component, 0, 3), btnNext: Button };

/** Shows the rewards for the next daily share. */
export class WndInviteGift extends UIBase<typeof parts> {
  static get Ins(): WndInviteGift {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndInviteGift);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnNext, () => this.SimpleClose());
  }

  override OnUpdateUI(): void {
    const current = linesOf(DAILY_SHARES).find(({ ActID, AItem }) => {
      const progress = ActInfoMgr.Ins.QueryActItemPrg(ActID, AItem.id);
      return progress && (progress.canGet || (!progress.hasGet && progress.curPrg <= AItem.maxPrg));
    });
    if (current) showRewards(this.ui.gift, current.AItem.ArrItem);
  }
}

registerWindow('WndInviteGift', WndInviteGift, parts, OVER_INVITE_WINDOW);
