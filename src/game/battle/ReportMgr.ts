import { errorTip_strGet } from '#core/base/tips';
import { later } from '#core/host/later';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { BtlTypeBase } from './flow/BtlTypeBase';
import { BtlTypeMgr } from './flow/BtlTypeMgr';
import { ReqPha } from './flow/phases';

const NO_REPORT = 310403003;

/** Who has passed a map with the least power. */
export interface MapRecord {
  readonly mapId: number;
  readonly idUser: number;
  readonly szName: string;
  readonly lookFace: number;
  readonly lev: number;
  readonly vipLevel: number;
  readonly growthVip: number;
  readonly battlePower: number;
  /** In seconds. */
  readonly time: number;
  readonly battleReport: number;
  readonly headFrame: number;
  readonly nNameFrame: number;
}

export class ReportMgr {
  static get Ins(): ReportMgr {
    return singleton(this);
  }

  constructor() {
    Observer.addEventListener(Evt.replayEnded, ({ data }) => this.BtlReportEnd(data));
  }

  /** A replay is over. */
  BtlReportEnd(battle: BtlTypeBase): void {
    later('ReportMgr.BtlReportEnd');
    BtlTypeMgr.Ins.DelType(battle);
  }

  /** The battle that a report is read into which is only to be looked at. */
  GetQueBtl(): BtlTypeBase | undefined {
    later('ReportMgr.GetQueBtl');
    return undefined;
  }

  /** A report is complete, or there is none. */
  parseBattleReportRet(_idReport: number, suc: number): void {
    const request = BtlTypeMgr.Ins.GetReqingBtl()?.GetPhaReq();
    if (!request) return;
    if (!suc) {
      request.SetEPha(ReqPha.refused);
      errorTip_strGet(NO_REPORT);
    }
    request.OnReqAnswer();
  }

  parseBattleReportShareInfo(_buf: InBuffer): void {
    later('ReportMgr.parseBattleReportShareInfo');
  }

  parseBattleReportShareList(_buf: InBuffer): void {
    later('ReportMgr.parseBattleReportShareList');
  }

  parseMapRecordInfo(_buf: InBuffer): void {
    later('ReportMgr.parseMapRecordInfo');
  }

  parseUserBattleReportLikeList(_buf: InBuffer): void {
    later('ReportMgr.parseUserBattleReportLikeList');
  }

  /** Shows the details of a report. */
  QueryWarInfo(_idReport: number, _type?: number, _extra?: number): void {
    later('ReportMgr.QueryWarInfo');
  }

  /** Plays a report again. */
  QueryReport(_idReport: number, _type: number, _getway: number): void {
    later('ReportMgr.QueryReport');
  }

  /** Plays how a map was passed. */
  QueryMapReport(_idReport: number, _map: number, _getway: number): void {
    later('ReportMgr.QueryMapReport');
  }

  /** Who has passed a map with the least power. */
  GetReportMapInfo(_map: number): MapRecord | undefined {
    later('ReportMgr.GetReportMapInfo');
    return undefined;
  }
}
