import { DclIns, singleton } from '#core/host/singleton';

/** What the loader fills from the archive. */
export interface TBDataInit {
  /** Returns false when the document is not in the expected form; what was there before stays then. */
  Init(dataKey: string, document: Record<string, unknown>): boolean;
}

/** Knows every class that reads a document of the configuration archive. */
export class TBDataMgr {
  private static readonly classes = new Map<string, new () => TBDataInit>();

  /** Gives a class its one instance, `Ins`, and has it filled from the document of this name, which for a table is the table's. */
  static DclIns(cls: new () => TBDataInit, name: string): void {
    DclIns(cls);
    this.classes.set(name, cls);
  }

  /** Every registered reader with its document's key. Settings come first: one table asks for them while it is read. */
  static *readers(): Iterable<[dataKey: string, reader: TBDataInit]> {
    const names = [...this.classes.keys()].sort((a, b) => Number(b === 's_config') - Number(a === 's_config'));
    for (const name of names) {
      const cls = this.classes.get(name);
      if (cls) yield [`${name}_json`, singleton(cls)];
    }
  }
}
