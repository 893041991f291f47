import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class ZXGuildHelp {
  static get Ins(): ZXGuildHelp {
    return singleton(this);
  }

  parseHelpInfo(_buf: InBuffer): void {
    later('ZXGuildHelp.parseHelpInfo');
  }

  parseHelpInfoList(_buf: InBuffer): void {
    later('ZXGuildHelp.parseHelpInfoList');
  }

  parseHelpInfoUpdate(_buf: InBuffer): void {
    later('ZXGuildHelp.parseHelpInfoUpdate');
  }

  parseHelpLogList(_buf: InBuffer): void {
    later('ZXGuildHelp.parseHelpLogList');
  }

  parseMyHelpInfo(_buf: InBuffer): void {
    later('ZXGuildHelp.parseMyHelpInfo');
  }

  parseMyHelpInfoList(_buf: InBuffer): void {
    later('ZXGuildHelp.parseMyHelpInfoList');
  }

  parseMyHelpLogList(_buf: InBuffer): void {
    later('ZXGuildHelp.parseMyHelpLogList');
  }
}
