import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import type { PlayerInfo } from '#game/model/PlayerInfo';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import type { Heard } from '#game/msg/EventData';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { Msgh5new } from '#game/msg/Msgh5new';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { getWnd } from '#game/ui/getWnd';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/Msgh5new';
import { Ranking } from '#wire/Ranking';

const RANKED_PLAYERS = 100;

/** The opponent whom the server has chosen for the next plunder, and the talent chip that the player wants. */
export class TalentRobMgr {
  static get Ins(): TalentRobMgr {
    return singleton(this);
  }

  private mTargetId = 0;
  private mTargetPlayerInfo?: PlayerInfo;
  private mTalentChipType = 0;
  private readonly guard = new RequestGuard(wire.ParseTalentRobTargetInfo);

  constructor() {
    Observer.addEventListener(Evt.playerDetailsArrived, this.OnDetails, this);
  }

  get TargetPlayerInfo(): PlayerInfo | undefined {
    return this.mTargetPlayerInfo;
  }

  get TalentChipType(): number {
    return this.mTalentChipType;
  }

  /** Requests what the windows lack: an opponent, or the details of the one that there is. */
  AskForMissing(): void {
    if (!this.mTargetId) this.AskForTarget();
    else if (this.mTargetPlayerInfo?.id !== this.mTargetId) this.askForDetails();
  }

  /** Requests an opponent. The first one after a login is free, all others cost diamonds. Returns whether the request was sent. */
  AskForTarget(): boolean {
    return this.guard.send(Msgh5new.CreateMSGT7VQ_ROB_TARGET_REQ());
  }

  ParseTalentRobTargetInfo(buf: InBuffer): void {
    this.mTargetId = readRecord(buf, wire.ParseTalentRobTargetInfo).idTarget;
    if (this.mTargetId) this.askForDetails();
  }

  ParseTalentChipInfo(buf: InBuffer): void {
    this.mTalentChipType = readRecord(buf, wire.ParseTalentChipInfo).chipItemType;
    getWnd('WndTalentRob').OnUpdateUI();
  }

  ReloginClearData(): void {
    this.mTargetId = this.mTalentChipType = 0;
    this.mTargetPlayerInfo = undefined;
  }

  private askForDetails(): void {
    MsgT7VQ2.CreateUserDetailInfoReq(this.mTargetId, FormType.main, E_QUERY_INFO_TYPE.eQIT_ROB).send();
  }

  private OnDetails({ data: id }: Heard<'playerDetailsArrived'>): void {
    const details = id && id === this.mTargetId ? ZXPlayerMgr.Ins.QueryPlayer(id, FormType.main) : undefined;
    if (!details) return;
    this.mTargetPlayerInfo = details;
    MsgCard2.CreateToptenzQuery(Ranking.talentRob, 0, RANKED_PLAYERS).send();
    Observer.dispatchEvent(Evt.talentOpponentChanged);
  }
}
