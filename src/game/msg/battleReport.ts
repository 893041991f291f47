import { Slot } from '#game/battle/flow/BtlTypeData';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { ReportMgr } from '#game/battle/ReportMgr';
import { readRecord } from '#wire/codec';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgVD';

/** Reads one fight of a report into the battle that waits for it. */
export function readBattleReportUnit(buf: InBuffer): void {
  const { headerKind, idReport, idBattle, idAward } = readRecord(buf, wire.reportHeader);
  const battle = BtlTypeMgr.Ins.GetParseBtl(idReport);
  if (!battle) return;
  const info = battle.Data.Info;
  battle.Data.SetData(Slot.serverId, idBattle);
  battle.Data.SetData(Slot.awardId, idAward);
  info.OnOneUnitBeg(headerKind === wire.PK_HEADER ? readRecord(buf, wire.pkBattle) : readRecord(buf, wire.mapBattle));
  while (buf.left > 0 && readBlock(buf.popUint8(), buf)) {
    // The battle itself reads each block.
  }
  info.OnOneUnitEnd();

  function readBlock(tag: number, block: InBuffer): boolean {
    switch (tag) {
      case 1:
        return info.ParseForm(block);
      case 2:
        return info.ParseEudemon(block);
      case 3:
        return info.ParseEudemonInfo(block);
      case 4:
        return info.ParseTrainInfo(block);
      case 5:
        return info.ParseBattleReportExt(block);
      case 6:
        return info.ParseReportData(block);
      default:
        return false;
    }
  }
}

/** Ends a report. Without `suc` there was no fight. */
export function readBattleReportEnd(buf: InBuffer): void {
  const { idReport, suc } = readRecord(buf, wire.BattleReportEnd);
  if (suc) BtlTypeMgr.Ins.GetParseBtl(idReport)?.Data.Info.OnAllEvtRcv();
  ReportMgr.Ins.parseBattleReportRet(idReport, suc);
}
