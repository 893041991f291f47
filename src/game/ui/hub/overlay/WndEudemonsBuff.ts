import { strHtmlFormateParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import type { BtlExtEudemon } from '#game/battle/report/sides';
import { RoleMgr } from '#game/battle/role/RoleMgr';
import { RoleEvt, RoleObser } from '#game/msg/RoleObser';
import { bonusOf } from '#game/ui/eudemon/store/traits';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { WND } from '../../windows';

const parts = { eName: Label, desc: each(Label, 1, 5) };

const FIRST_TEXT = 410000560;

/** Shows what the eudemon of one side does for its heroes during a battle. */
export class WndEudemonsBuff extends UIBase<typeof parts> {
  static get Ins(): WndEudemonsBuff {
    return singleton(this);
  }

  private mCamp = 0;
  private mExtInfo?: BtlExtEudemon;

  /** Does nothing if that side has no eudemon. */
  Open(camp: number): void {
    this.mCamp = camp;
    this.mExtInfo = this.GetInfo();
    if (this.mExtInfo) UIMgr.Ins.OpenWindow(WND.WndEudemonsBuff);
  }

  GetInfo(): BtlExtEudemon | undefined {
    const eudemon = RoleMgr.Ins.GetEudemon(this.mCamp);
    return eudemon && BattleMgr.Ins.GetBtlType()?.Data.Info.GetEudemonExtInfo(this.mCamp, eudemon.CampPos);
  }

  override OnInit(): void {
    RoleObser.addEventListener(RoleEvt.died, this.UpdInfo, this);
    this.AddObserver(Evt.battleShowCleanedUp, this.SimpleClose);
  }

  override OnHideWindow(): void {
    RoleObser.removeEventListener(RoleEvt.died, this.UpdInfo, this);
  }

  UpdInfo(): void {
    this.mExtInfo = this.GetInfo();
    if (this.mExtInfo) this.OnUpdateUI();
    else this.SimpleClose();
  }

  override OnUpdateUI(): void {
    const { ui, mExtInfo: info } = this;
    if (!info) return;
    ui.eName.text = info.GetName();
    for (const [kind, label] of ui.desc.entries())
      label.textFlow = strHtmlFormateParse(FIRST_TEXT + kind, bonusOf(kind, info.GetVal(kind)));
  }
}

registerWindow('WndEudemonsBuff', WndEudemonsBuff, parts, DIALOG);
