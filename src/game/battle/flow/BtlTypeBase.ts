import type { IUpdate } from '#core/base/RhythmMgr';
import { log } from '#core/host/log';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { onReset } from '#platform/reset';
import { MapType } from '#wire/MapType';
import { BtlKind } from './BtlKind';
import { BtlTypeData, Slot } from './BtlTypeData';
import { BtlTypePha_Fight } from './BtlTypePha_Fight';
import * as requests from './BtlTypePha_Req';
import { BtlTypePha_Res } from './BtlTypePha_Res';
import { BtlPha } from './phases';

let serial = 0;

onReset(() => {
  serial = 0;
});

/** One battle: its request, the server's report of it, the fight that plays the report, and the result. */
export abstract class BtlTypeBase implements IUpdate {
  readonly Data = new BtlTypeData(this);
  private readonly fight = new BtlTypePha_Fight(this);
  private readonly result = new BtlTypePha_Res(this);
  private readonly request: requests.BtlTypePha_Req;
  private pha = BtlPha.created;

  protected constructor(
    readonly Type: BtlKind,
    Request: new (battle: BtlTypeBase) => requests.BtlTypePha_Req,
  ) {
    this.request = new Request(this);
  }

  /** Creates a battle of this kind. The caller fills in its data. */
  static GetBtl(kind: number): BtlTypeBase | undefined {
    const Kind = KINDS[kind];
    if (!Kind) {
      log.error('no btlType');
      return undefined;
    }
    const battle = new Kind();
    battle.Data.SetData(Slot.serial, ++serial);
    return battle;
  }

  GetEPha(): BtlPha {
    return this.pha;
  }

  SetEPha(pha: BtlPha): void {
    this.pha = pha;
    if (pha === BtlPha.fighting) {
      if (this.Data.GetData(Slot.startType) === 0) this.fight.BackGroud();
      else this.fight.Decide2Fight();
    } else if (pha === BtlPha.ended) this.fight.OnEnd();
  }

  GetPhaReq(): requests.BtlTypePha_Req {
    return this.request;
  }

  GetPhaFight(): BtlTypePha_Fight {
    return this.fight;
  }

  GetPhaRes(): BtlTypePha_Res {
    return this.result;
  }

  IsReport(): boolean {
    return this.Type === BtlKind.report;
  }

  /** Whether it is a battle on a map of the main line. */
  IsNormalBtl(): boolean {
    if (this.Type !== BtlKind.normal) return false;
    const map = s_sgmap.Ins.Query(this.Data.GetData(Slot.map) ?? 0);
    return !map || map.sk_activity_type === MapType.mainLine;
  }

  OnUpdate(elapsed: number): void {
    this.fight.OnUpdate(elapsed);
  }

  ClearBtl(): void {
    this.fight.ClearBtl();
  }
}

export class BtlTypeNormal extends BtlTypeBase {
  constructor() {
    super(BtlKind.normal, requests.BtlTypePha_NormalReq);
  }
}

export class BtlTypePK extends BtlTypeBase {
  constructor() {
    super(BtlKind.pk, requests.BtlTypePha_PKReq);
  }
}

export class BtlTypeReport extends BtlTypeBase {
  constructor() {
    super(BtlKind.report, requests.BtlTypePha_ReportReq);
  }
}

export class BtlTypeTalentRob extends BtlTypeBase {
  constructor() {
    super(BtlKind.talentRob, requests.BtlTypePha_TalentRobReq);
  }
}

export class BtlTypeRobRevent extends BtlTypeBase {
  constructor() {
    super(BtlKind.robRevenge, requests.BtlTypePha_RobReventReq);
  }
}

export class BtlTypeMine extends BtlTypeBase {
  constructor() {
    super(BtlKind.mine, requests.BtlTypePha_MineReq);
  }
}

export class BtlTypeLocalReport extends BtlTypeBase {
  constructor() {
    super(BtlKind.localReport, requests.BtlTypePha_LocalReportReq);
  }
}

export class BtlTypeMSExpedition extends BtlTypeBase {
  constructor() {
    super(BtlKind.expedition, requests.BtlTypePha_MSExpeditionReq);
  }
}

export class BtlTypePKCS extends BtlTypeBase {
  constructor() {
    super(BtlKind.pkCS, requests.BtlTypePha_PKCSReq);
  }
}

export class BtlTypeRoguelike extends BtlTypeBase {
  constructor() {
    super(BtlKind.roguelike, requests.BtlTypePha_RoguelikeReq);
  }
}

/** The battle classes by type number. */
const KINDS: readonly (new () => BtlTypeBase)[] = [
  BtlTypeNormal,
  BtlTypePK,
  BtlTypeReport,
  BtlTypeTalentRob,
  BtlTypeRobRevent,
  BtlTypeMine,
  BtlTypeLocalReport,
  BtlTypeMSExpedition,
  BtlTypePKCS,
  BtlTypeRoguelike,
];
