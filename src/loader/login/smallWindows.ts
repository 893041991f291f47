import { gGameCfg } from '#core/host/GameCfg';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { WND_BASEID } from '#core/window/WND_BASEID';
import { registerWindow } from '#core/window/WND_INFO';
import { GetTime } from '#platform/time/clock';
import { Image } from '#platform/ui/Image';

/** The top bar above windows that need it. All of its content is in its skin. */
export class WndTop extends UIBase {
  static get Ins(): WndTop {
    return singleton(this);
  }
}

/** The second tap of a double tap comes within this time. */
const DOUBLE_TAP_MS = 250;

/** The dark mask below a window. A tap on it closes the window, if this is allowed. */
export class WndBlack extends UIBase {
  static get Ins(): WndBlack {
    return singleton(this);
  }

  override OnCreateWindow(): void {
    this.tap(this.curSkin, () => this.OnTap());
  }

  /** Whoever taps a button twice would otherwise close the window that he has just opened. */
  private OnTap(): void {
    if (GetTime() - UIMgr.Ins.blackMovedAt >= DOUBLE_TAP_MS) UIMgr.Ins.CloseBlackRelateWnd();
  }
}

/** Blocks touches while the client waits for an answer. */
export class WndWaitting extends UIBase {
  static get Ins(): WndWaitting {
    return singleton(this);
  }

  /** Opens the window, except over the login of builds without a channel. */
  OpenWindow(): void {
    const { WND_NONE_LOGIN, WND_WAITING } = WND_BASEID;
    if (!UIMgr.Ins.IsWndVisible(WND_NONE_LOGIN) && !UIMgr.Ins.IsWndVisible(WND_WAITING)) UIMgr.Ins.OpenWindow(WND_WAITING);
  }

  CloseWindow(): void {
    UIMgr.Ins.CloseWindow(WND_BASEID.WND_WAITING);
  }

  override OnInit(): void {}
  override OnHideWindow(): void {}
}

const attentionParts = { bg: Image };

/** Shows the rewards for following the official account. */
export class WndAttention extends UIBase<typeof attentionParts> {
  static get Ins(): WndAttention {
    return singleton(this);
  }

  override OnUpdateUI(): void {
    const { attention_img } = gGameCfg.cfgExt;
    if (attention_img) this.ui.bg.source = attention_img;
  }
}

/** Shows the age rating of the game. */
export class WndAgeTips extends UIBase {
  static get Ins(): WndAgeTips {
    return singleton(this);
  }
}

registerWindow('WndTop', WndTop, {});
registerWindow('WndBlack', WndBlack, {});
registerWindow('WndWaitting', WndWaitting, {});
registerWindow('WndAttention', WndAttention, attentionParts);
registerWindow('WndAgeTips', WndAgeTips, {});
