import { singleton } from '#core/host/singleton';
import { report } from '#platform/log';
import { resources } from '#platform/resource/ResourceManager';
import { guarded } from '#platform/time/Ticker';
import { TBDataMgr } from './TBDataMgr';

/** Fills all tables from the configuration archive, once in each run. */
export class CfgJsonResMgr {
  static get Ins(): CfgJsonResMgr {
    return singleton(this);
  }

  private read = false;

  /** The archive must be loaded. A missing or wrong document only affects its own table. */
  InitAllCfg(group: string): void {
    if (this.read) return;
    this.read = true;
    this.fill((dataKey) => resources.get(dataKey));
    // The tables have the rows now. The archive stays loaded, but empty, so that a relogin does not fetch it again.
    for (const item of resources.group(group)) if (item.type === 'mergeJsonZip') resources.put(item, {});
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
