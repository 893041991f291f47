import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ReportType } from '../report/ReportType';
import { BtlKind } from './BtlKind';
import type { BtlTypeBase } from './BtlTypeBase';
import { Quit, Slot, type SlotNumber } from './BtlTypeData';

/** Which field of a request goes where in the battle's data. */
type Places = Readonly<Record<string, SlotNumber>>;

/**
 * What a window asks the queue for: one class for each kind of battle.
 *
 * ```ts
 * BtlTypeMgr.Ins.ReqBtl(Object.assign(new BtlNormalReqParam(), { mapId: 100001 }));
 * ```
 */
export abstract class BtlTypeReqStartType {
  /** 0 fights in the background, 1 in front. */
  startType?: number | null;

  constructor(
    readonly btlType: BtlKind,
    private readonly places: Places,
    /** The fields that tell two battles of the kind apart. */
    private readonly keys: readonly string[],
  ) {}

  private given(name: string): unknown {
    return (this as unknown as Record<string, unknown>)[name];
  }

  InitBtlData(battle: BtlTypeBase | undefined): void {
    for (const [name, slot] of Object.entries(this.places)) {
      const value = this.given(name);
      if (value !== undefined) battle?.Data.SetData(slot, value as never);
    }
  }

  /** Whether the battle is the one that is asked for. */
  Matches(battle: BtlTypeBase): boolean {
    return battle.Type === this.btlType && this.keys.every((name) => battle.Data.GetData(this.places[name]) === this.given(name));
  }
}

export class BtlNormalReqParam extends BtlTypeReqStartType {
  mapId = 0;
  /** The event of a player who has asked for help. */
  eventId = 0;
  field = 1;

  constructor() {
    super(BtlKind.normal, { mapId: Slot.map, eventId: Slot.helpEvent, field: Slot.field }, []);
  }

  /** A battle on any map of the same mode matches. */
  override Matches(battle: BtlTypeBase): boolean {
    const type = s_sgmap.Ins.Query(this.mapId)?.sk_activity_type;
    return super.Matches(battle) && type !== undefined && type === s_sgmap.Ins.Query(battle.Data.GetData(Slot.map) ?? 0)?.sk_activity_type;
  }
}

export class BtlPKReqParam extends BtlTypeReqStartType {
  idTarget = 0;
  pos = 0;
  type = 0;
  extData = 0;

  constructor() {
    super(BtlKind.pk, { idTarget: Slot.target, pos: Slot.pos, type: Slot.type, extData: Slot.extra }, ['type']);
  }
}

export class BtlReportReqParam extends BtlTypeReqStartType {
  idReport = 0;
  /** For an expedition: 1 if it was won. */
  msIsWin = 0;
  // These may be missing.
  idMap?: number;
  targetID?: number;
  type?: number;
  idGroup?: number;
  pos?: number;
  playUnits?: readonly number[];
  /** Replays bring no award. */
  readonly quit = Quit.replay;

  constructor() {
    const optional = { idMap: Slot.map, targetID: Slot.target, type: Slot.type, idGroup: Slot.group, pos: Slot.groupPos };
    const places = { quit: Slot.quit, idReport: Slot.report, msIsWin: Slot.expeditionWon, playUnits: Slot.playUnits, ...optional };
    super(BtlKind.report, places, ['idReport']);
  }
}

export class BtlTalentRobReqParam extends BtlTypeReqStartType {
  idRobTarget = 0;
  pos = 0;
  type = 0;
  extData = 0;

  constructor() {
    const places = { idRobTarget: Slot.target, pos: Slot.pos, type: Slot.type, extData: Slot.extra };
    super(BtlKind.talentRob, places, Object.keys(places));
  }
}

export class BtlRobReventReqParam extends BtlTypeReqStartType {
  idEvent = 0;
  type = 0;

  constructor() {
    super(BtlKind.robRevenge, { idEvent: Slot.revengeEvent, type: Slot.type }, ['idEvent', 'type']);
  }
}

export class BtlMineReqParam extends BtlTypeReqStartType {
  sk_id = 0;
  opType = 0;
  type = 0;

  constructor() {
    super(BtlKind.mine, { sk_id: Slot.oreVein, opType: Slot.mineOp, type: Slot.type }, ['sk_id', 'opType', 'type']);
  }
}

export class BtlLocalReportReqParam extends BtlTypeReqStartType {
  idReport = 0;
  reportStr = '';
  readonly quit = Quit.replay;

  constructor() {
    super(BtlKind.localReport, { idReport: Slot.report, reportStr: Slot.localReport, quit: Slot.quit }, []);
  }

  /** Reports are always played anew. */
  override Matches(): boolean {
    return false;
  }
}

export class BtlMSExpeditionReqParam extends BtlTypeReqStartType {
  ms_map_id = 0;
  ms_rank = 0;
  act_type = 0;
  type = 0;

  constructor() {
    const places = { ms_map_id: Slot.expeditionMap, ms_rank: Slot.expeditionRank, act_type: Slot.expeditionType, type: Slot.type };
    super(BtlKind.expedition, places, ['ms_map_id', 'ms_rank']);
  }
}

export class BtlPKCSReqParam extends BtlTypeReqStartType {
  idTarget = 0;
  readonly type = ReportType.csArena;

  constructor() {
    super(BtlKind.pkCS, { idTarget: Slot.target, type: Slot.type }, ['idTarget']);
  }
}

export class BtlRoguelikeReqParam extends BtlTypeReqStartType {
  mapId = 0;
  nGrid = 0;

  constructor() {
    super(BtlKind.roguelike, { mapId: Slot.map, nGrid: Slot.grid }, ['nGrid']);
  }
}
