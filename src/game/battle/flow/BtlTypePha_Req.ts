import { ParseJSON } from '#core/base/data';
import { translated } from '#core/base/translated';
import { log } from '#core/host/log';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { s_ore_vein } from '#game/data/tables/s_ore_vein';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { MsgCommon } from '#game/msg/MsgCommon';
import { Msgh5new } from '#game/msg/Msgh5new';
import { MsgPWAE } from '#game/msg/MsgPWAE';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { MsgVD } from '#game/msg/MsgVD';
import { KuangBattleMgr } from '#game/ui/pve/mine/KuangBattleMgr';
import { fields } from '#platform/resource/checked';
import { callLater } from '#platform/time/Ticker';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { LOCAL_REPORT_VER } from '../report/BattleInfoUnit';
import { BattleMgr } from './BattleMgr';
import type { BtlTypeBase } from './BtlTypeBase';
import { type BtlTypeData, Slot } from './BtlTypeData';
import { BtlTypeMgr } from './BtlTypeMgr';
import { BtlTypePha } from './BtlTypePha';
import { BtlPha, ReqPha } from './phases';

const NO_REPORT = 310403002;
const NOT_BEGUN = 310403003;
const MODE_CLOSED = 310403020;
const MINE_CLOSED = 20010444;

type NumberSlot = Exclude<(typeof Slot)[keyof typeof Slot], typeof Slot.playUnits | typeof Slot.localReport>;

/** Requests a battle from the server. Each kind has its own message, and its own rule for when two battles are the same. */
export abstract class BtlTypePha_Req extends BtlTypePha {
  private pha = ReqPha.idle;

  GetEPha(): ReqPha {
    return this.pha;
  }

  SetEPha(pha: ReqPha): void {
    this.pha = pha;
  }

  protected get data(): BtlTypeData {
    return this.BtlType.Data;
  }

  /** 0 when it is not set. */
  protected get(slot: NumberSlot): number {
    return this.data.GetData(slot) ?? 0;
  }

  ReqBattle(): boolean {
    if (!this.RelReqBtl()) return false;
    this.pha = ReqPha.sent;
    this.BtlType.SetEPha(BtlPha.requesting);
    return true;
  }

  /** Sends the request. Returns false if there is nothing to send, or no connection. */
  abstract RelReqBtl(): boolean;

  /** Called when the whole answer has been read. If it was a refusal, the phase already says so. */
  OnReqAnswer(): void {
    if (this.pha === ReqPha.refused) {
      BtlTypeMgr.Ins.DelType(this.BtlType);
      return;
    }
    this.pha = ReqPha.answered;
    this.BtlType.SetEPha(BtlPha.fighting);
  }

  /** The text that tells the player why the server has refused. His line-up may have been open when the mode closed. */
  get refusal(): number {
    const { mapType } = this;
    return s_activity_map.Ins.Query(mapType) && !s_activity_map.Ins.CheckOpen(mapType) ? MODE_CLOSED : NOT_BEGUN;
  }

  /** The type of the maps of the mode, whose opening hours apply. */
  protected get mapType(): number {
    return s_sgmap.Ins.Query(this.get(Slot.map))?.sk_activity_type ?? 0;
  }

  /** Whether the other battle cannot be requested while this one exists. */
  RejectWith(other: BtlTypeBase): boolean {
    return other.Type === this.BtlType.Type && this.isSame(other.Data);
  }

  protected isSame(other: BtlTypeData): boolean {
    return this.has(other, Slot.type);
  }

  protected has(other: BtlTypeData, ...slots: NumberSlot[]): boolean {
    return slots.every((slot) => other.GetData(slot) === this.data.GetData(slot));
  }

  /** Whether both are maps of the same mode. */
  protected hasMapType(other: BtlTypeData): boolean {
    const [mine, theirs] = [this.data, other].map((data) => s_sgmap.Ins.Query(data.GetData(Slot.map) ?? 0)?.sk_activity_type);
    return mine !== undefined && mine === theirs;
  }
}

export class BtlTypePha_NormalReq extends BtlTypePha_Req {
  RelReqBtl(): boolean {
    return MsgVD.Create_BattleReq(this.get(Slot.map), 0, this.get(Slot.helpEvent), this.get(Slot.field) || 1).send();
  }

  protected override isSame(other: BtlTypeData): boolean {
    return this.has(other, Slot.map) || this.hasMapType(other);
  }
}

export class BtlTypePha_PKReq extends BtlTypePha_Req {
  RelReqBtl(): boolean {
    const target = this.get(Slot.target);
    if (!target && !this.needsNoTarget) return false;
    return Msgh5new.CreatePKReq(target, this.get(Slot.pos), this.get(Slot.type), this.get(Slot.extra)).send();
  }

  /** Forts can be taken without anybody in them. */
  protected get needsNoTarget(): boolean {
    return this.get(Slot.type) === Ranking.guildFort;
  }
}

export class BtlTypePha_TalentRobReq extends BtlTypePha_PKReq {
  protected override get needsNoTarget(): boolean {
    return false;
  }
}

export class BtlTypePha_ReportReq extends BtlTypePha_Req {
  /** Without an id the report comes as the answer to somebody else's request. */
  RelReqBtl(): boolean {
    const report = this.get(Slot.report);
    return !report || MsgPWAE.CreateQueryBattleReport(report).send();
  }

  override get refusal(): number {
    return NO_REPORT;
  }

  protected override isSame(other: BtlTypeData): boolean {
    return this.get(Slot.report) > 0 && this.has(other, Slot.report);
  }
}

export class BtlTypePha_RobReventReq extends BtlTypePha_Req {
  RelReqBtl(): boolean {
    const event = this.get(Slot.revengeEvent);
    return event > 0 && Msgh5new.CreateRobReventReq(event).send();
  }
}

export class BtlTypePha_MineReq extends BtlTypePha_Req {
  RelReqBtl(): boolean {
    const vein = s_ore_vein.Ins.Query(this.get(Slot.oreVein));
    const [group, index] = [vein?.sk_group ?? 0, vein?.sk_index ?? 0];
    const mine = KuangBattleMgr.Ins;
    mine.SetLastHpPercent(group, mine.GetDefender(group, index)?.pos ?? index);
    return MsgT7VQ2.CreateUserMineOp(this.get(Slot.oreVein), this.get(Slot.mineOp)).send();
  }

  override get refusal(): number {
    return KuangBattleMgr.Ins.IsBattleClose ? MINE_CLOSED : super.refusal;
  }
}

/** Plays a report that the client already has as text. */
export class BtlTypePha_LocalReportReq extends BtlTypePha_Req {
  RelReqBtl(): boolean {
    BattleMgr.Ins.BackGroundAllBtl();
    callLater(() => {
      if (!BtlTypeMgr.Ins.Has(this.BtlType)) return;
      if (!this.read()) this.SetEPha(ReqPha.refused);
      this.OnReqAnswer();
    });
    return true;
  }

  private read(): boolean {
    const text = this.data.GetData(Slot.localReport);
    const units = text ? ParseJSON(text) : undefined;
    if (!Array.isArray(units)) return false;
    const [first] = units;
    if (first && (fields(first).mLocalReportVer ?? LOCAL_REPORT_VER) !== LOCAL_REPORT_VER) {
      log.Alert(translated('本地战报版本号不匹配'));
      return false;
    }
    this.data.Info.SetLocalReportUnits(units);
    return true;
  }

  protected override isSame(other: BtlTypeData): boolean {
    return this.get(Slot.report) > 0 && this.has(other, Slot.report);
  }
}

export class BtlTypePha_MSExpeditionReq extends BtlTypePha_Req {
  RelReqBtl(): boolean {
    return MsgCommon.CreateMSExpeditionBattle(this.get(Slot.expeditionMap), this.get(Slot.expeditionRank)).send();
  }

  protected override get mapType(): number {
    return MapType.expedition;
  }

  protected override isSame(other: BtlTypeData): boolean {
    return this.has(other, Slot.expeditionMap, Slot.expeditionRank);
  }
}

export class BtlTypePha_PKCSReq extends BtlTypePha_Req {
  RelReqBtl(): boolean {
    const target = this.get(Slot.target);
    return target > 0 && MsgCommon.CreateCSBattle(target).send();
  }

  protected override get mapType(): number {
    return MapType.csArena;
  }

  protected override isSame(): boolean {
    return false;
  }
}

export class BtlTypePha_RoguelikeReq extends BtlTypePha_Req {
  RelReqBtl(): boolean {
    return MsgCommon.CreateUserRoguelikeExploreGridReq(this.get(Slot.grid)).send();
  }

  protected override isSame(other: BtlTypeData): boolean {
    return this.has(other, Slot.grid) || this.hasMapType(other);
  }
}
