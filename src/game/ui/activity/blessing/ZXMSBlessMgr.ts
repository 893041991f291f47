import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { MsgPWAE } from '#game/msg/MsgPWAE';
import { RequestGuard } from '#game/msg/RequestGuard';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgPWAE';
import { MSBlessJoinerInfo } from './MSBlessJoinerInfo';

type Round = RecordOf<typeof wire.MSBlessRound.body>;

/** The current round of the blessing raffle, and the joiners of the rounds that were asked for. */
export class ZXMSBlessMgr {
  static get Ins(): ZXMSBlessMgr {
    return singleton(this);
  }

  private round?: Round;
  private readonly joiners = new Map<number, readonly MSBlessJoinerInfo[]>();
  private readonly joining = new RequestGuard(wire.MSBlessRound);

  constructor() {
    Observer.addEventListener(Evt.newHour, this.OnNewHour, this);
  }

  get CurRound(): number {
    return this.round?.CurRound ?? 0;
  }

  get JoinerNum(): number {
    return this.round?.JoinerNum ?? 0;
  }

  get MaxPrg(): number {
    return this.round?.MaxPrg ?? 0;
  }

  /** Whether no place is left in the current round. */
  get isFull(): boolean {
    return this.MaxPrg > 0 && this.JoinerNum >= this.MaxPrg;
  }

  /** The past rounds, the latest first. */
  get RoundList(): readonly number[] {
    return this.round?.rounds ?? [];
  }

  GetJoinFlag(): boolean {
    return !!this.round?.joinFlag;
  }

  GetGiftList(): Round['gifts'] {
    return this.round?.gifts ?? [];
  }

  /** The last winners, the oldest first. */
  GetAwardUser(): MSBlessJoinerInfo[] {
    return this.round?.winners.map((winner) => new MSBlessJoinerInfo().parse(winner)) ?? [];
  }

  /** The joiners received so far. Round 0 is the current one. */
  GetJoinerObj(round: number): readonly MSBlessJoinerInfo[] {
    return this.joiners.get(round || this.CurRound) ?? [];
  }

  QueryNationalTreasureRoundReq(): void {
    MsgPWAE.QueryNationalTreasureRoundReq().send();
  }

  /** Asks for the next part of the list. */
  QueryNationalTreasureJoinerInfoReq(round: number): void {
    if (round) MsgPWAE.QueryNationalTreasureJoinerInfoReq(round, this.GetJoinerObj(round).length).send();
  }

  JoinNationalTreasureReq(): void {
    this.joining.send(MsgPWAE.JoinNationalTreasureReq());
  }

  /** Joiners who are known already are skipped, as a part of the list can be asked for twice. */
  parseJoinerInfo(buf: InBuffer): void {
    const { round, joiners } = readRecord(buf, wire.MSBlessJoinerInfo);
    const known = this.GetJoinerObj(round);
    const fresh = joiners.filter(({ Name, serverid }) => !known.some((one) => one.pName === Name && one.serverid === serverid));
    this.joiners.set(round, [...known, ...fresh.map((one) => new MSBlessJoinerInfo().parse(one))]);
    Observer.dispatchEvent(Evt.blessingJoinersArrived, round);
  }

  parseRound(buf: InBuffer): void {
    const [roundBefore, hadJoined] = [this.CurRound, this.GetJoinFlag()];
    this.round = readRecord(buf, wire.MSBlessRound);
    if (roundBefore !== this.CurRound) {
      // The joiners of the round that has ended were sent before it had a winner.
      this.joiners.delete(roundBefore);
      for (const event of [Evt.blessingCurrentRoundChanged, Evt.blessingWinnersChanged, Evt.blessingGiftsChanged])
        Observer.dispatchEvent(event);
    }
    if (hadJoined !== this.GetJoinFlag()) Observer.dispatchEvent(hadJoined ? Evt.blessingJoinEnded : Evt.blessingJoined);
    Observer.dispatchEvent(Evt.blessingRoundChanged);
  }

  /** A new round begins at each full hour. */
  private OnNewHour(): void {
    if (this.round) this.QueryNationalTreasureRoundReq();
  }

  ReloginClearData(): void {
    this.round = undefined;
    this.joiners.clear();
  }
}
