import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ZxEquipMgr } from '#game/model/ZxEquipMgr';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { canCompound } from '#game/ui/forge/compound/materials';
import { EQUIP_POSITIONS } from '#game/ui/forge/equipment/equipNumbers';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { FuncOpen } from '../check';
import { HeroFlag } from '../hero/HeroFlag';
import { ZXFlagBase } from '../ZXFlagBase';

/** The red dots of equipment: a better piece for a hero, and pieces that can be compounded. */
export class EquipFlag extends ZXFlagBase {
  static get Ins(): EquipFlag {
    return singleton(this);
  }

  /** Heroes of the main line-up → position → the best free piece for it. */
  private readonly mCardSet = new Map<number, Map<number, number>>();
  /** The positions at which something can be compounded. */
  private mCompose: number[] = [];
  /** Whether the forge has not been opened since the last new piece. */
  private mOpenFlag = true;

  override Init(): boolean {
    this.Notify();
    Observer.addEventListenerGroup([Evt.equipmentChanged, Evt.runeCountChanged], this.RestOpenFlag, this);
    return super.Init();
  }

  /** Called when the main line-up has changed. */
  NotifyMain(): void {
    this.updateCards();
    this.NotifyAllListneners();
  }

  override DoUpdate(): void {
    this.updateCards();
    this.mCompose = EQUIP_POSITIONS.filter(canCompound);
  }

  /** Position 0 stands for any. */
  GetFlag(idCard: number, pos = 0): boolean {
    const known = this.mCardSet.get(idCard);
    if (pos ? known?.has(pos) : known?.size) return true;
    const worn = ZxEquipMgr.Ins.GetEquipObj(idCard);
    return [...ZxEquipMgr.Ins.GetBestEquipObj(idCard)].some(([at, best]) => (!pos || at === pos) && worn.get(at)?.TypeID !== best.TypeID);
  }

  GetAllFlag(): boolean {
    return this.GetObjFlag(this.mCardSet);
  }

  GetComposeFlag(pos = 0): boolean {
    return pos ? this.mCompose.includes(pos) : this.mCompose.length > 0;
  }

  OpenFlag(): boolean {
    return FuncOpen(Func.equipCompound) && this.mOpenFlag;
  }

  SetOpenFlag(): void {
    this.mOpenFlag = false;
    this.Notify();
  }

  RestOpenFlag(): void {
    this.mOpenFlag = true;
    this.Notify();
  }

  ReloginClearData(): void {
    this.mCardSet.clear();
    this.mCompose = [];
    this.RestOpenFlag();
  }

  private updateCards(): void {
    this.mCardSet.clear();
    for (const idCard of ZxFormMgr.Ins.GetFInfo(FormType.main)?.posObj.filter(Boolean) ?? []) {
      const free = [...ZxEquipMgr.Ins.GetBestEquipObj(idCard)].filter(([, piece]) => !piece.Owner);
      this.mCardSet.set(idCard, new Map(free.map(([position, { ID }]) => [position, ID])));
    }
    HeroFlag.Ins.NotifyMain();
  }
}
