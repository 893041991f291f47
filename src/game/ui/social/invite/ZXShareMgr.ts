import { errorTip_strGet } from '#core/base/tips';
import { log } from '#core/host/log';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import type { s_achieve_item } from '#game/data/tables/s_achieve';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ShareFlag } from '#game/flag/social/ShareFlag';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { Heard } from '#game/msg/EventData';
import { MsgVD } from '#game/msg/MsgVD';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import type { FormFields } from '#loader/net/AsyncDataProxy';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import {
  ask,
  askOfAccount,
  askSigned,
  codeOf,
  hasInviteService,
  isSuccess,
  numberOf,
  type OnReply,
  ownRoleId,
  type Reply,
  recordsOf,
  textOf,
} from './service/inviteService';
import { ShareMainRole } from './service/ShareMainRole';
import { ShareUserInfo } from './service/ShareUserInfo';
import { DAILY_SHARES, hasReached, SHARE_ACHIEVE_TYPES, ShareDot } from './shareRules';
import { ZXInviteMgr } from './ZXInviteMgr';

export const UNKNOWN_CODE = 550010804;
const COUNT_FAILED = 550010813;
/** Only one page is requested, so it must hold all invited players. The rewards for any others could not be claimed. */
const PAGE_SIZE = 1000;
/** The service has no list for this type. */
const UNLISTED_TASK = 3;
const INVITE_ATTRIBUTES = 1;

const attribute = (id: number): number => ZXComAttrMgr.Ins.Query(id, 0);
/** Changes an attribute without an event. */
const writeAttribute = (id: number, value: number) => ZXComAttrMgr.Ins.QueryDataSet(INVITE_ATTRIBUTES).set(id, value);

/** What the invite service knows: the player's invite code, who has invited him, and the share tasks for those whom he has invited. */
export class ZXShareMgr {
  static get Ins(): ZXShareMgr {
    return singleton(this);
  }

  private inviteCode = '';
  private totalInvitee = 0;
  private totalRMB = 0;
  private readonly tasks = new Map<number, ShareUserInfo[]>();
  /** How many of today's shares were counted, when the activity last changed. */
  private sharesCounted?: number;

  IsOpen(): boolean {
    return hasInviteService();
  }

  OnLoginEnd(): void {
    if (!this.IsOpen()) return;
    Observer.addEventListener(Evt.activityChanged, this.onActChanged, this);
    this.onActChanged({ data: DAILY_SHARES });
    this.ReqInviteMsgInfo();
  }

  ReloginClearData(): void {
    this.inviteCode = '';
    this.totalInvitee = this.totalRMB = 0;
    this.sharesCounted = undefined;
    this.tasks.clear();
  }

  // ---- the invite code

  /** The player's own code. He gets rewards for players who use it. */
  get InviteCode(): string {
    return this.inviteCode;
  }

  HasInviteCode(): boolean {
    return !!this.inviteCode;
  }

  SetInviteCode(code: string): void {
    this.inviteCode = code;
  }

  ReqInviteCode(): void {
    if (!this.HasInviteCode())
      askOfAccount('QueryInviteCode.php', (reply) => isSuccess(reply) && this.SetInviteCode(textOf(reply.inviteCode)));
  }

  /** Requests the player to whom an invite code belongs. */
  QueryCodeOwner(invitecode: string, then: OnReply): void {
    askSigned('QueryInviterInfo.php', { invitecode }, then);
  }

  /** Like `QueryCodeOwner`. The answer is an event, or a text that tells the player that nobody has the code. */
  ReqInviterInfo(invitecode: string): void {
    this.QueryCodeOwner(invitecode, (reply) => {
      const inviter = isSuccess(reply) && readUser(reply);
      if (inviter) Observer.dispatchEvent(Evt.inviterFound, inviter);
      else errorTip_strGet(UNKNOWN_CODE);
    });
  }

  // ---- the state of the account

  IsRegister(): boolean {
    return !!attribute(Attr.inviteRegistered);
  }

  IsAccountBind(): boolean {
    return !!attribute(Attr.inviteBound);
  }

  IsInviter(): boolean {
    return ZXInviteMgr.Ins.GetInviteTotalNum() > 0;
  }

  IsInvitee(): boolean {
    return !!attribute(Attr.inviterFound);
  }

  ReqInviteeRegister(then: OnReply): void {
    askOfAccount('QueryInviteeWithInviterStatus.php', then);
  }

  /** Requests who has invited the player. */
  InviteeQueryInviter(then: OnReply): void {
    askOfAccount('QueryInviterInfo.php', then);
  }

  /** Requests the role with which the player's account invites. */
  ReqInviterInfo2(then: OnReply): void {
    askOfAccount('QueryInviterSelfInfo.php', then);
  }

  /** Finds out whether the player is new and was invited. */
  ReqInviteMsgInfo(): void {
    if (this.IsInviter() || this.IsInvitee()) return;
    this.ReqInviteeRegister((reply) => {
      if (!reply) return log.Print('invite service: no word on the status of the account');
      writeAttribute(Attr.inviteRegistered, numberOf(reply.is_register));
      writeAttribute(Attr.inviteMainRole, numberOf(reply.user_id));
      writeAttribute(Attr.inviteBound, numberOf(reply.is_bind));
      Observer.dispatchEvent(Evt.inviteRegisterAnswered);
      if (!this.IsRegister()) this.InviteeQueryInviter((inviter) => this.CheckAndBindInvitee(inviter));
    });
  }

  CheckAndBindInvitee(reply?: Reply): void {
    if (!reply) return;
    const isFound = codeOf(reply) === 0;
    writeAttribute(Attr.inviterFound, Number(isFound));
    const inviter = ZXAccMgr.Ins.FUID || ZX_GLOBAL.TEST_SSSSSSS;
    if (inviter && (!isFound || new ShareMainRole().SetData(reply).userid)) MsgVD.CreateBindInviteeInfo(inviter).send();
  }

  // ---- invited players

  GetTotalInvitee(): number {
    return this.totalInvitee;
  }

  SetTotalInvitee(count: number): void {
    this.totalInvitee = count;
    Observer.dispatchEvent(Evt.inviteeCountChanged);
  }

  /** How much the invited players have recharged. The service sends it together with their number. */
  GetTotalRMB(): number {
    return this.totalRMB;
  }

  ReqTotalInvitee(): void {
    ask('QueryInviteeCount.php', { inviter_userid: ownRoleId() }, (reply) => {
      if (!isSuccess(reply)) return errorTip_strGet(COUNT_FAILED);
      this.totalRMB = numberOf(reply.rmb);
      ShareFlag.Ins.Notify(ShareDot.recharge);
      this.SetTotalInvitee(numberOf(reply.count));
    });
  }

  /** Requests the profiles of players. `userids`: their ids, like "17,204". */
  ReqUserData(userids: string, then: OnReply): void {
    if (userids) askSigned('QueryUserData.php', { userids }, then);
    else then({ code: 0, info: {} });
  }

  /** Requests the text and the picture for an invitation. */
  ReqShareData(then: OnReply): void {
    ask('QueryShareData.php', {}, then);
  }

  // ---- share tasks

  GetTasks(type: number): readonly ShareUserInfo[] {
    return this.tasks.get(type) ?? [];
  }

  GetTask(type: number, order: number, create = false): ShareUserInfo | undefined {
    const known = this.GetTasks(type).find(({ pos }) => pos === order);
    if (known || !create) return known;
    const entry = Object.assign(new ShareUserInfo(), { pos: order });
    this.tasks.set(type, [...this.GetTasks(type), entry]);
    return entry;
  }

  /** Entries that can be claimed come first, and claimed ones last. */
  SortTaskType(type: number): void {
    const rank = ({ isAward }: ShareUserInfo) => [false, undefined, true].indexOf(isAward);
    this.tasks.get(type)?.sort((a, b) => rank(a) - rank(b) || a.pos - b.pos);
  }

  /** Requests the list if there is none yet, or if `reload` is set. */
  ReqTaskList(type: number, reload: boolean): void {
    if (reload || !this.tasks.has(type)) this.UpdUserInfo(type);
  }

  ReqUserInfo(type: number, fields: FormFields, then: OnReply): void {
    ask('QueryTaskList.php', { ...fields, type }, then);
  }

  UpdUserInfo(type: number): void {
    if (type === UNLISTED_TASK) return;
    this.ReqUserInfo(type, { userid: ownRoleId(), type, begin: 1, end: PAGE_SIZE }, (reply) => {
      if (!isSuccess(reply) || !recordsOf(reply.datas).every((record) => this.storeTask(type, record)))
        return log.error(`invite service: the share tasks of type ${type} have not come (code ${codeOf(reply)})`);
      this.SortTaskType(type);
      ShareFlag.Ins.Notify(ShareDot.tasks);
      Observer.dispatchEvent(Evt.shareTasksReloaded);
    });
  }

  // ---- achievements

  IsShareAch(achieveType: number): boolean {
    return SHARE_ACHIEVE_TYPES.includes(achieveType);
  }

  OnShareAchNew(_achieveType: number, _row: s_achieve_item): void {
    ShareFlag.Ins.Notify(ShareDot.achievements);
  }

  /** Called when the player uses an item. An achievement for sharing may count that. */
  OnAchActiveType(_itemType: number): void {
    ShareFlag.Ins.Notify(ShareDot.achievements);
  }

  /** Returns false if the record cannot be read. */
  private storeTask(type: number, record: Reply): boolean {
    const user = readUser(record);
    const entry = user && this.GetTask(type, numberOf(record.order), true);
    if (!user || !entry) return false;
    const isClaimed = !!numberOf(record.award);
    Object.assign(entry, user, { pos: entry.pos, isAward: isClaimed || hasReached(type, user) ? isClaimed : undefined });
    return true;
  }

  /** There is no other answer to a share than a higher count in this activity. */
  private onActChanged({ data: actId }: Heard<'activityChanged'>): void {
    if (actId !== DAILY_SHARES) return;
    const before = this.sharesCounted;
    this.sharesCounted = ActInfoMgr.Ins.QueryActInfo(DAILY_SHARES)?.curPrg;
    if (before !== undefined && (this.sharesCounted ?? 0) > before) Observer.dispatchEvent(Evt.shareStateChanged);
  }
}

function readUser(reply: Reply): ShareUserInfo | undefined {
  try {
    return new ShareUserInfo().parseFromXmgr(reply);
  } catch {
    log.SendError('invite service: the name of a player cannot be decoded');
    return undefined;
  }
}
