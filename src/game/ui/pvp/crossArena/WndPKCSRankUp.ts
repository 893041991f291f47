/*
 * Draws the player's current tier in a window of its own, reading it from ZXPKCSMgr at each
 * update, so whoever opens the window passes no tier and the window stores none.
 */
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { showTier, tierParts } from './showTier';
import { ZXPKCSMgr } from './ZXPKCSMgr';

/** Shows the tier that the player has just reached. */
export class WndPKCSRankUp extends UIBase<typeof tierParts> {
  static get Ins(): WndPKCSRankUp {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndPKCSRankUp);
  }

  override OnUpdateUI(): void {
    showTier(this.ui, ZXPKCSMgr.Ins.GetUserInfo().nRank);
  }
}

registerWindow('WndPKCSRankUp', WndPKCSRankUp, tierParts, { need_black: true, ani: true, opensByItself: true });
