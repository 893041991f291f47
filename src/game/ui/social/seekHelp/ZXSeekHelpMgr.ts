import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXSeekHelpMgr {
  static get Ins(): ZXSeekHelpMgr {
    return singleton(this);
  }

  DiyRet(): void {
    later('ZXSeekHelpMgr.DiyRet');
  }

  parseHelpInfo(_buf: InBuffer): void {
    later('ZXSeekHelpMgr.parseHelpInfo');
  }

  parseHelpList(_buf: InBuffer): void {
    later('ZXSeekHelpMgr.parseHelpList');
  }

  parseUserHelpInfo(_buf: InBuffer): void {
    later('ZXSeekHelpMgr.parseUserHelpInfo');
  }

  /** The player's own call for help that has led to this report. */
  GetHelpInfoByReport(_idReport: number): { readonly u32Ext: number } | undefined {
    later('ZXSeekHelpMgr.GetHelpInfoByReport');
    return undefined;
  }

  /** The help that has ended on a map. */
  GetEndHelp(_map: number): { readonly u32Ext: number } | undefined {
    later('ZXSeekHelpMgr.GetEndHelp');
    return undefined;
  }

  CheckMySeekHelpReq(_mapType: number, _map: number): void {
    later('ZXSeekHelpMgr.CheckMySeekHelpReq');
  }

  /** How often the player has helped: in all (unlock type 14), or this week (15). */
  GetShopVal(_unlockType: number): number {
    later('ZXSeekHelpMgr.GetShopVal');
    return 0;
  }

  /** Whether the player is to be asked before he helps. */
  CheckHelpOther(_mapType: number, _map: number, _idEvent: number): boolean {
    later('ZXSeekHelpMgr.CheckHelpOther');
    return false;
  }

  CheckHelpOtherReq(_mapType: number, _map: number, _idEvent: number): void {
    later('ZXSeekHelpMgr.CheckHelpOtherReq');
  }
}
