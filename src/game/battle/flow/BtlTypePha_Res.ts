import { Observer } from '#core/host/Observer';
import { UIMgr } from '#core/window/UIMgr';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { getWnd } from '#game/ui/getWnd';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { BattleMgr } from './BattleMgr';
import { BtlKind } from './BtlKind';
import { BtlTaskMgr } from './BtlTaskMgr';
import { Quit, Slot } from './BtlTypeData';
import { BtlTypeMgr } from './BtlTypeMgr';
import { BtlTypePha } from './BtlTypePha';
import { BtlTypeResMgr } from './BtlTypeResMgr';
import { EndType, ResPha } from './phases';

/** What comes after the fight: the award and its window, or nothing of the kind. */
export class BtlTypePha_Res extends BtlTypePha {
  private pha = ResPha.none;
  private endType = EndType.normal;

  GetEPha(): ResPha {
    return this.pha;
  }

  SetEPha(pha: ResPha): void {
    this.pha = pha;
  }

  GetEEndType(): EndType {
    return this.endType;
  }

  SetEEndType(type: EndType): void {
    this.endType = type;
  }

  /** Whether there is no result to be shown. */
  NoRes(): boolean {
    return this.endType === EndType.left || this.endType === EndType.noAward;
  }

  ReqRes(): void {
    this.pha = ResPha.requested;
    BtlTypeResMgr.Ins.ReqRes(this.BtlType);
  }

  /** Called when the award is here. */
  Decide2Res(): void {
    this.pha = ResPha.deciding;
    if (getWnd('WndBattleRes').Open(this.BtlType)) this.pha = ResPha.shown;
  }

  /** Ends a replay, which brings no award. */
  Quit(): void {
    const { BtlType: battle } = this;
    const reason = battle.Data.GetData(Slot.quit);
    if (reason === Quit.left) this.returnToField();
    if (battle.Type === BtlKind.localReport && reason !== Quit.tabSwitched) getWnd('WndFirstPay').Open();
    if (battle.IsReport() && reason !== Quit.left) Observer.dispatchEvent(Evt.replayEnded, battle);
    else BtlTypeMgr.Ins.DelType(battle);
    this.pha = ResPha.quit;
    // A replay that ends in the background leaves the screen as it is.
    if (BattleMgr.Ins.GetBtlType() === battle) BtlTaskMgr.Ins.EndBtl2Run();
  }

  /** Opens the list from which a replay was started, if its map has several fields. */
  private returnToField(): void {
    const map = this.BtlType.Data.GetData(Slot.map) ?? 0;
    const type = s_sgmap.Ins.Query(map)?.sk_activity_type;
    if (type !== MapType.ancientTemple && type !== MapType.voidTower) return;
    UIMgr.Ins.CloseBackUpWnds();
    if (type === MapType.ancientTemple) {
      ZXGoFuncMgr.Ins.OnGoFunc(Func.ancientTemple);
      getWnd('WndAncientTempleChose').Open();
      getWnd('WndAncientTempleBattle').Open();
      getWnd('WndWarReportField').Open(map);
    } else {
      ZXGoFuncMgr.Ins.OnGoFunc(Func.voidTower);
      getWnd('WndVoidTower').OpenWindow();
      getWnd('WndWarReportField2').Open(map);
    }
  }
}
