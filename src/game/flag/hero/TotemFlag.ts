import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { IsTotem } from '#game/data/itemKinds';
import { s_totem_lev } from '#game/data/tables/s_totem_lev';
import type { Heard } from '#game/msg/EventData';
import { canPayTotemLevel, TOTEM_CAMPS, totemStateOf } from '#game/ui/hero/totems/totemRules';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { FuncOpen, FuncPreShow } from '../check';
import { ZXFlagBase } from '../ZXFlagBase';

/** The red dot of the totem tab: the player can pay for a level. */
export class TotemFlag extends ZXFlagBase {
  static get Ins(): TotemFlag {
    return singleton(this);
  }

  private mFlagCache = false;

  override Init(): boolean {
    Observer.addEventListener(Evt.bagRecordChanged, this.NotifyItem, this);
    Observer.addEventListener(Evt.totemsArrived, this.Notify, this);
    this.DoUpdate();
    return super.Init();
  }

  /** If the player has begun any totem, only those that he has begun count. */
  override DoUpdate(): void {
    const begun = TOTEM_CAMPS.map(totemStateOf).filter(({ level }) => level);
    const levels = begun.length ? begun.map(({ levelUp }) => levelUp) : [s_totem_lev.Ins.Query(1)];
    this.mFlagCache = FuncPreShow(Func.totems) && FuncOpen(Func.totems) && levels.some((row) => canPayTotemLevel(row));
  }

  GetFlag(): boolean {
    return this.mFlagCache;
  }

  private NotifyItem({ data: itemType }: Heard<'bagRecordChanged'>): void {
    if (IsTotem(itemType)) this.Notify();
  }
}
