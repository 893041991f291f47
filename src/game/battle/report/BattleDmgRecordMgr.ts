import { singleton } from '#core/host/singleton';

/** How much damage each camp has taken in the battle that is shown. Healing does not reduce it. */
export class BattleDmgRecordMgr {
  static get Ins(): BattleDmgRecordMgr {
    return singleton(this);
  }

  /** The battle's serial number. */
  private battle = 0;
  private total: Record<number, number> = {};

  /** Called when a battle is shown from its start, for the first time or again. */
  Begin(battle: number): void {
    this.battle = battle;
    this.total = {};
  }

  AddNewDmg({ nDmg, camp }: { nDmg: number; camp: number }): void {
    if (nDmg > 0) this.total[camp] = (this.total[camp] ?? 0) + nDmg;
  }

  /** A whole number, though the parts of a divided hit are none. */
  GetCurBltTotalDmg(battle: number, camp: number): number {
    return battle === this.battle ? Math.round(this.total[camp] ?? 0) : 0;
  }
}
