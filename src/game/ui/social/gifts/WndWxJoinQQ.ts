import { gGameCfg } from '#core/host/GameCfg';
import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Attr } from '#wire/Attr';
import { CarouselWindow, carouselParts } from '../hosts/CarouselWindow';

const PICTURES = ['qqq002_1_png', 'qqq002_2_png', 'qqq002_3_png'];
/** This platform has a QQ group of its own, so its pictures are different. */
const [PARTNER, PARTNER_PICTURES] = [25, ['qqq002_1_1_png', 'qqq002_2_png', 'qqq002_3_1_png']] as const;

const parts = { ...carouselParts, btnGet: Button };

/** Shows the player how to join the QQ group of the game. */
export class WndWxJoinQQ extends CarouselWindow<typeof parts> {
  static get Ins(): WndWxJoinQQ {
    return singleton(this);
  }

  protected readonly windowId = WND.WndWxJoinQQ;

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnGet, () => page.zx_allsdk?.ExtendAPI('QQGroup', { vip: ZXComAttrMgr.Ins.Query(Attr.vipLevel, 0) }));
  }

  protected pictures(): readonly string[] {
    return gGameCfg.platform === PARTNER ? PARTNER_PICTURES : PICTURES;
  }
}

registerWindow('WndWxJoinQQ', WndWxJoinQQ, parts, DIALOG);
