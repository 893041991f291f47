import { singleton } from '#core/host/singleton';
import { s_toptenz_like_reward } from '#game/data/tables/s_toptenz_like_reward';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { MsgVD } from '#game/msg/MsgVD';
import { IsMe } from '#game/ui/common/main/players';
import { ZXLikedMgr } from '#game/ui/pvp/rankings/ZXLikedMgr';
import { EDITIONS, IN_SERVER, LEAST_STAKE, PODIUM } from '#game/ui/pvp/tournament/editions';
import type { PKMData } from '#game/ui/pvp/tournament/PKMData';
import { GuessStatus } from '#game/ui/pvp/tournament/records';
import { ZXPKMasterMgr } from '#game/ui/pvp/tournament/ZXPKMasterMgr';
import { FuncOpen } from '../check';
import { ZXFlagBase } from '../ZXFlagBase';

/** The dots of the master tournament, by top type: a winner can be liked, or a bet can be placed. */
export class PKMasterFlag extends ZXFlagBase {
  static get Ins(): PKMasterFlag {
    return singleton(this);
  }

  private readonly mLike = new Set<number>();
  private readonly mGuess = new Set<number>();
  private mMsgInit = false;

  GetLike(topType: number): boolean {
    return this.mLike.has(topType);
  }

  GetGuess(topType: number): boolean {
    return this.mGuess.has(topType);
  }

  GetAny(topType: number): boolean {
    return this.GetLike(topType) || this.GetGuess(topType);
  }

  GetAll(): boolean {
    return this.mLike.size + this.mGuess.size > 0;
  }

  /** Requests the data for the dots, once per login. */
  OnInitMsg(): void {
    if (this.mMsgInit) return;
    this.mMsgInit = true;
    for (const topType of openEditions()) {
      MsgT7VQ2.CreatePKMasterQueryGuessLog(topType).send();
      if (topType !== IN_SERVER.topType) continue;
      MsgT7VQ2.CreatePKMasterQueryPos(topType).send();
      MsgVD.CreateToptenzLikedList(topType).send();
    }
  }

  override DoUpdate(): void {
    this.putOut();
    for (const topType of openEditions()) {
      const data = ZXPKMasterMgr.Ins.GetData(topType);
      if (topType === IN_SERVER.topType && canLike(data)) this.mLike.add(topType);
      if (canGuess(data)) this.mGuess.add(topType);
    }
  }

  ReloginClearData(): void {
    this.putOut();
    this.mMsgInit = false;
  }

  private putOut(): void {
    this.mLike.clear();
    this.mGuess.clear();
  }
}

function openEditions(): number[] {
  const { nSeason } = ZXPKMasterMgr.Ins.GetSysInfo();
  return EDITIONS.filter(({ firstSeason, func }) => nSeason >= firstSeason && FuncOpen(func)).map(({ topType }) => topType);
}

function canLike(data: PKMData): boolean {
  const [topType, likes] = [data.GetTopType(), ZXLikedMgr.Ins];
  if (likes.GetUserDolikeNum(topType) >= (s_toptenz_like_reward.Ins.Query(topType)?.sk_max_count ?? 0)) return false;
  const holders = PODIUM.flatMap((place) => data.GetAllPosInfo().get(place) ?? []);
  return holders.some(({ idUser }) => !IsMe(idUser) && !likes.CheckUserDolike(topType, idUser));
}

function canGuess(data: PKMData): boolean {
  const guess = data.GetCurGuessInfo();
  return data.guessPoint >= LEAST_STAKE && guess?.nStatus === GuessStatus.open && !data.CheckGuessDone(guess.idGuess);
}
