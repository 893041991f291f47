import type { RecordOf, ValueOf } from '#wire/layout';
import type { sharedReport } from '#wire/Msgh5new';
import type { parseMapRecordInfo } from '#wire/MsgT7VQ2';
import { type BattleOrder, fightBattle } from '#world/battle/battleReport';

export type MapRecord = Partial<ValueOf<(typeof parseMapRecordInfo)['body']>[number]>;
export type SharedReport = Partial<RecordOf<typeof sharedReport>>;

/**
 * Battles that can be seen again, and what the realm tells of them. It keeps how a battle was begun, not how it went: the same order
 * gives the same report.
 */
export class Reports {
  private readonly orders = new Map<number, BattleOrder>();
  private last = 0;
  /** Who has passed a map with the least power. */
  readonly records = new Map<number, MapRecord>();
  /** Fights that players show to everybody. */
  readonly shared = new Map<number, SharedReport>();

  /** Answers the report's id. */
  keep(order: BattleOrder): number {
    const idReport = ++this.last;
    this.orders.set(idReport, { ...order, idAward: 0, idReport });
    return idReport;
  }

  /** A record takes the place of the one before it. */
  setRecord(mapId: number, order: BattleOrder, holder: MapRecord): void {
    this.orders.delete(this.records.get(mapId)?.battleReport ?? 0);
    this.records.set(mapId, { ...holder, mapId, battleReport: this.keep(order) });
  }

  /** The messages in which a client gets it. */
  framesOf(idReport: number): readonly Uint8Array[] | undefined {
    const order = this.orders.get(idReport);
    return order && fightBattle(order).frames;
  }
}
