import { singleton } from '#core/host/singleton';
import { FuncOpen } from '#game/flag/check';
import { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { freeRows, missionRows } from '#game/ui/pve/voyage/voyageRules';
import { ZxVoyageMgr } from '#game/ui/pve/voyage/ZxVoyageMgr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { UserData } from '#wire/UserData';

const MAXLEV = 10;

/** The red dots of the voyages: a mission has ended, an event can be paid, a privilege can be bought, or the player has a new level. */
export class VoyageFlag extends ZXFlagBase {
  static get Ins(): VoyageFlag {
    return singleton(this);
  }

  private mFlag = false;
  private canGet = false;
  /** The voyage level that the player has last seen. */
  private mOrgLev = 0;
  private isUpLev = false;
  /** Whether the next update stores the level as seen. */
  private need = false;

  GetFlag(): boolean {
    return this.mFlag || ZxVoyageMgr.Ins.isLastThreeCanBuy || this.isUpLev;
  }

  CanGetFlag(): boolean {
    return this.canGet;
  }

  GetIsUpLev(): boolean {
    return this.isUpLev;
  }

  GetLev(): number {
    return this.mOrgLev;
  }

  SetNeed(): void {
    this.need = true;
  }

  OnInitMOrgLev(): void {
    this.mOrgLev = UserDataMgr.Ins.GetData(UserData.voyageLevelSeen);
    this.Notify();
  }

  OnInitTen(): void {
    if (UserDataMgr.Ins.GetData(UserData.voyageLevel10Seen) === 1 || ZxVoyageMgr.Ins.mVoyageLev !== MAXLEV) return;
    this.mOrgLev = 0;
    this.Notify();
  }

  override Init(): boolean {
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    this.mFlag = this.canGet = false;
    if (!FuncOpen(Func.voyages)) return;
    const { mVoyageLev: level } = ZxVoyageMgr.Ins;
    if (this.need) this.markSeen(level);
    this.isUpLev = level !== this.mOrgLev;
    this.canGet = missionRows().some(({ complete }) => complete);
    this.mFlag = this.canGet || freeRows().some(({ SNEED }) => CheckItemNum(Item.information, SNEED.sk_info_value));
  }

  ReloginClearData(): void {
    this.mFlag = this.canGet = this.isUpLev = this.need = false;
    this.mOrgLev = 0;
  }

  private markSeen(level: number): void {
    this.need = false;
    this.mOrgLev = level;
    UserDataMgr.Ins.SetData(UserData.voyageLevelSeen, level);
    UserDataMgr.Ins.SetData(UserData.voyageLevel10Seen, 1);
  }
}
