import { singleton } from '#core/host/singleton';
import { report } from '#platform/log';
import { resources } from '#platform/resource/ResourceManager';
import { guarded } from '#platform/time/Ticker';
import { TBDataMgr } from './TBDataMgr';

/** Fills all tables from the configuration archive, once a run. */
export class CfgJsonResMgr {
  static get Ins(): CfgJsonResMgr {
    return singleton(this);
  }

  private read = false;
  /** Answers a document of the loaded archive. */
  source: (dataKey: string) => unknown = (dataKey) => resources.get(dataKey);

  /** The archive must be loaded. A document that is missing or wrong costs its own table only. */
  InitAllCfg(_group: string): void {
    if (this.read) return;
    this.read = true;
    this.fill(this.source);
  }

  fill(document: (dataKey: string) => unknown): void {
    const missing: string[] = [];
    for (const [dataKey, reader] of TBDataMgr.readers()) {
      const content = document(dataKey);
      if (content === undefined || content === null) missing.push(dataKey);
      else guarded(`configuration ${dataKey}`, () => reader.Init(dataKey, content as Record<string, unknown>));
    }
    if (missing.length) report('warn', `configuration: no documents for ${missing.join(', ')}`);
  }
}
