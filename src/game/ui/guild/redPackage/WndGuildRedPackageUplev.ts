/*
 * Shows one of the player's packages in a dialog and sends the request that puts it into the
 * guild. `Open` stores the id and then opens the window; drawing and the button both look the
 * package up again by that id, so no copy of its record is held here. The answer to the request
 * decides whether the dialog closes or stays open with an error.
 */
import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { NumValFormate } from '#game/data/text/numberTexts';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { closeWithGuild } from '../home/guildWindows';
import { ZXGuildMgr } from '../home/ZXGuildMgr';
import { PackageLook } from './packageLooks';
import { hasExpired, kindOf } from './redPackages';

const PUT = 320000196;
const NOT_PUT = 320000194;
const EXPIRED = 320000185;
const TITLE = 'ywwd260_1_png';

const parts = { img_title: Image, icon: Image, g_baseitem0: Group, base_icon0: Image, base_num0: Label, btnPut: Button };

/** Puts one of the player's own packages into the guild. */
export class WndGuildRedPackageUplev extends UIBase<typeof parts> {
  static get Ins(): WndGuildRedPackageUplev {
    return singleton(this);
  }

  private readonly putting = new RequestGuard(Evt.guildRedPackagePutAnswered);
  private idShown = 0;

  Open(id: number): void {
    // Set before the window opens, because `OnUpdateUI` finds the package through it.
    this.idShown = id;
    UIMgr.Ins.OpenWindow(WND.WndGuildRedPackageUplev);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnPut, () => this.OnBtnPut());
  }

  override OnInit(): void {
    closeWithGuild(this);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const info = ZXGuildMgr.Ins.GetRPInfo(this.idShown);
    const kind = info && kindOf(info);
    // The first item of the row stands for what the lucky share brings. With no record or no row
    // the chain ends in undefined, and the item group is hidden.
    const luck = kind?.GetArrItem()[0];
    ui.img_title.source = TITLE;
    ui.icon.source = kind?.GetIconSource(PackageLook.sealed);
    ui.btnPut.label = strGet(PUT);
    visible(ui.g_baseitem0, !!luck);
    if (!luck) return;
    ui.base_icon0.source = IconInfoMgr.Ins.QueryItem(luck.itemType);
    ui.base_num0.text = NumValFormate(luck.itemNum);
  }

  ReloginClearData(): void {
    this.idShown = 0;
  }

  private OnBtnPut(): void {
    const info = ZXGuildMgr.Ins.GetRPInfo(this.idShown);
    // The expiry second itself already counts as expired: a package with `expriedTime` 5000 is
    // refused here once `NowSec` is 5000, and no request goes out.
    if (info && hasExpired(info)) {
      errorTip_strGet(EXPIRED);
      this.SimpleClose();
      return;
    }
    const close = this.thenClose();
    // A refusal leaves the dialog open, so the player can press the button again.
    this.putting.send(MsgT7VQ2.CreateGuildRedPackagePut(this.idShown), (ok) => (ok ? close() : errorTip_strGet(NOT_PUT)));
  }
}

registerWindow('WndGuildRedPackageUplev', WndGuildRedPackageUplev, parts, DIALOG);
