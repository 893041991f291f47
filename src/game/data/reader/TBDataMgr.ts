import { DclIns, singleton } from '#core/host/singleton';

/** A class that the loader fills from the archive. */
export interface TBDataInit {
  /** Returns false if the document has a wrong form. The previous content stays then. */
  Init(dataKey: string, document: Record<string, unknown>): boolean;
}

/** Knows every class that reads a document of the configuration archive. */
export class TBDataMgr {
  private static readonly classes = new Map<string, new () => TBDataInit>();

  /**
   * Gives a class its single instance, `Ins`, and registers it for the document with this name. A table's document has the table's name.
   */
  static DclIns(cls: new () => TBDataInit, name: string): void {
    DclIns(cls);
    this.classes.set(name, cls);
  }

  /** Every registered reader with its document's key. The settings come first, because another table needs them while it is read. */
  static *readers(): Iterable<[dataKey: string, reader: TBDataInit]> {
    const names = [...this.classes.keys()].sort((a, b) => Number(b === 's_config') - Number(a === 's_config'));
    for (const name of names) {
      const cls = this.classes.get(name);
      if (cls) yield [`${name}_json`, singleton(cls)];
    }
  }
}
