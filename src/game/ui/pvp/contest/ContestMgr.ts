import { strGet } from '#core/base/strings';
import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { askThen } from '#core/window/askThen';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { BtlKind } from '#game/battle/flow/BtlKind';
import { Quit, Slot } from '#game/battle/flow/BtlTypeData';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { BtlPKReqParam } from '#game/battle/flow/params';
import { ReqPha } from '#game/battle/flow/phases';
import { ReportMgr } from '#game/battle/ReportMgr';
import type { PlayerInfo } from '#game/model/PlayerInfo';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Msgh5new } from '#game/msg/Msgh5new';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { returnToFight } from '#game/ui/hub/result/returnToFight';
import { postCodedLine } from '#game/ui/social/chat/coded/codedLines';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { Attr } from '#wire/Attr';
import { readRecord } from '#wire/codec';
import type { InBuffer } from '#wire/InBuffer';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/Msgh5new';
import { Ranking } from '#wire/Ranking';

const LEAVE_CONTEST = 310403005;
const SHARED = 310403006;
const NOT_SHARED = 310403007;
const NO_REPLAY = 310403008;

const CONTESTS: readonly number[] = [Ranking.contest, Ranking.contest3v3];

const MAP_TYPES: Readonly<Record<number, number | undefined>> = {
  [Ranking.contest]: MapType.contest,
  [Ranking.contest3v3]: MapType.contest3v3,
  [Ranking.talentRevenge]: MapType.talentRevenge,
};

/** Contests, which are friendly fights between two players. It starts them, replays them, and shares them in the chat. */
export class ContestMgr {
  static get Ins(): ContestMgr {
    return singleton(this);
  }

  /** The type and the chat channel of the contest that is to be shared, until the server has sent its report id. */
  private mTopType = 0;
  private mChatType = E_CHAT_TYPE.eCT_NONE;
  private mTargetPInfo?: PlayerInfo;

  get ContestTargetInfo(): PlayerInfo | undefined {
    return this.mTargetPInfo;
  }

  SetTargetPInfo(target: PlayerInfo | undefined): void {
    this.mTargetPInfo = target;
  }

  /** The map type under which the server keeps the reports of a contest type; -1 if there is none. */
  toMapType(topType: number): number {
    return MAP_TYPES[topType] ?? -1;
  }

  CreateContestMsg(target: PlayerInfo, topType: number): void {
    const contestOf = (type: number) => Object.assign(new BtlPKReqParam(), { idTarget: target.id, pos: 1, type });
    // Both kinds share one opponent, whom the result names.
    if (CONTESTS.some((type) => returnToFight(contestOf(type)))) return;
    this.SetTargetPInfo(target);
    BtlTypeMgr.Ins.ReqBtl(contestOf(topType));
  }

  /** Without a report id, the player's last contest of that type is replayed. `units`: the fields that are shown. */
  ReqReplay(topType: number, getway: number, idReport = 0, units?: readonly number[]): void {
    const isWaiting = ReportMgr.Ins.QueryReport(idReport, topType, getway, true, units);
    if (isWaiting && !idReport) this.askForLastReport(topType, false);
  }

  /** Shares the player's last contest of that type with a chat channel. */
  ReqShare(topType: number, channel: E_CHAT_TYPE): void {
    this.mTopType = topType;
    this.mChatType = channel;
    this.askForLastReport(topType, true);
  }

  SendReport2Chat(idReport: number, topType: number, channel: E_CHAT_TYPE): void {
    const names = [ZXComAttrMgr.Ins.Query(Attr.roleName, ''), this.mTargetPInfo?.name ?? ''];
    const toGuild = channel === E_CHAT_TYPE.eCT_GUILD && ZXGuildMgr.Ins.GetMyGuildInfo();
    postCodedLine('contestReport', toGuild ? E_CHAT_TYPE.eCT_GUILD : E_CHAT_TYPE.eCT_WORLD, ...names, idReport, topType);
  }

  /** Whether the player may leave at once. During a contest he is asked first; if he agrees, the contest ends without a result. */
  CheckOnContest(leave: () => void, then?: () => void): boolean {
    const battle = BattleMgr.Ins.GetBtlType();
    if (battle?.Type !== BtlKind.pk || !CONTESTS.includes(battle.Data.GetData(Slot.type) ?? 0)) return true;
    const quit = () => {
      battle.Data.SetData(Slot.quit, Quit.replay);
      BtlTypeMgr.Ins.SkipBtl(battle);
      leave();
      then?.();
    };
    askThen(strGet(LEAVE_CONTEST), quit);
    return false;
  }

  parseContestShareRet(buf: InBuffer): void {
    const { suc, share, idReport } = readRecord(buf, wire.parseContestShareRet);
    if (share) this.OnShareAnswer(!!suc, idReport);
    else this.OnReplayAnswer(!!suc);
    this.forgetShare();
  }

  ReloginClearData(): void {
    this.forgetShare();
    this.mTargetPInfo = undefined;
  }

  private askForLastReport(topType: number, share: boolean): void {
    Msgh5new.CreateContestShareReportReq(this.toMapType(topType), ZXComAttrMgr.Ins.Query(Attr.roleId, 0), share).send();
  }

  private OnShareAnswer(isFound: boolean, idReport: number): void {
    if (!isFound) errorTip_strGet(NOT_SHARED);
    // After a double tap there are two answers. The first one has already shared the contest.
    else if (this.mTopType) {
      successTip_strGet(SHARED);
      this.SendReport2Chat(idReport, this.mTopType, this.mChatType);
    }
  }

  private OnReplayAnswer(isFound: boolean): void {
    const request = BtlTypeMgr.Ins.GetReqingBtl()?.GetPhaReq();
    if (!isFound) {
      errorTip_strGet(NO_REPLAY);
      request?.SetEPha(ReqPha.refused);
    }
    request?.OnReqAnswer();
  }

  private forgetShare(): void {
    this.mTopType = 0;
    this.mChatType = E_CHAT_TYPE.eCT_NONE;
  }
}
