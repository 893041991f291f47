import { log } from '#core/host/log';
import { singleton } from '#core/host/singleton';
import { host } from '#platform/host/Host';
import { resources } from '#platform/resource/ResourceManager';
import { guarded } from '#platform/time/Ticker';
import { BattleMgr } from './flow/BattleMgr';
import { BtlKind } from './flow/BtlKind';
import { Quit, Slot } from './flow/BtlTypeData';
import { BtlTypeMgr } from './flow/BtlTypeMgr';
import { BtlLocalReportReqParam } from './flow/params';

const FIRST_FILE = 1_000_000;

/**
 * Plays reports that need no server: the sample fight of the first purchase, and those that an operator has recorded.
 *
 * ```ts
 * LocalReportMgr.Ins.Record();                        // saves the battle on screen as 1000000.json
 * LocalReportMgr.Ins.ReadReportFile('1000000.json');
 * ```
 */
export class LocalReportMgr {
  static get Ins(): LocalReportMgr {
    return singleton(this);
  }

  /** Names the next file. */
  private fileNo = FIRST_FILE;

  Record(): void {
    const battle = BattleMgr.Ins.GetBtlType();
    if (!battle) {
      log.error('请把需要记录的战斗放至前台');
      return;
    }
    guarded('recording a battle', () => {
      const text = JSON.stringify(battle.Data.Info.GetAllUnit());
      host.system.saveFile(`${this.fileNo}.json`, new TextEncoder().encode(text), 'text/plain');
      this.fileNo++;
    });
  }

  ReadReportFile(path = `${FIRST_FILE}.json`): void {
    const play = (text: unknown) => {
      if (typeof text === 'string' && text) this.ReadReprot(text);
    };
    resources.loadByUrl(path, play, undefined, 'text');
  }

  ReadReprot(text: string, id = 0): void {
    BtlTypeMgr.Ins.ReqBtl(Object.assign(new BtlLocalReportReqParam(), { reportStr: text, idReport: id || this.fileNo }));
  }

  /** Called when the player has changed the tab. */
  ReportEnd(): void {
    const battle = BtlTypeMgr.Ins.GetBtlByType(0, BtlKind.localReport);
    if (!battle) return;
    battle.Data.SetData(Slot.quit, Quit.tabSwitched);
    BtlTypeMgr.Ins.SkipBtl(battle);
  }
}
