/*
 * Builds the guild requests and distributes the guild messages that arrive among the managers for
 * the guild itself, storage, map, help, battle and boss. A message takes one of two ways: its raw
 * buffer goes to a manager that parses it, or its decoded values go to a handler or into an event.
 * Two wrappers add behaviour to a route: renew empties a held list before it is filled again, and
 * coded makes sure that a refusal is put into words. The lists belong to ZXGuildMgr and are
 * changed in place here.
 */
import { tipsTold } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { ZXGuildBattleMgr } from '#game/ui/guild/battle/ZXGuildBattleMgr';
import { ZXGuildBossMgr } from '#game/ui/guild/boss/ZXGuildBossMgr';
import { ZXNewGuildBossMgr } from '#game/ui/guild/boss/ZXNewGuildBossMgr';
import { ZXGuildHelp } from '#game/ui/guild/help/ZXGuildHelp';
import { FAILED } from '#game/ui/guild/home/guildWindows';
import { ShowGuildErrCode } from '#game/ui/guild/home/ShowGuildErrCode';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { GuildMapInfo } from '#game/ui/guild/storage/GuildMapInfo';
import { GuildStorageMgr } from '#game/ui/guild/storage/GuildStorageMgr';
import { ZXGuildMapMgr } from '#game/ui/guild/storage/ZXGuildMapMgr';
import { Evt } from '#wire/Evt';
import { GuildCode } from '#wire/GuildCode';
import type { InBuffer } from '#wire/InBuffer';
import type { i32, u8, ValueOf } from '#wire/layout';
import * as wire from '#wire/MsgGuild';
import type { MessageLayout } from '#wire/message';
import type { DataOf, PlainEvent } from './EventData';
import { Message } from './Message';
import { request } from './request';
import { ok, on, pass, passEach, type Route, routes, tell } from './routes';

/** The guild: message type 7024. */
export class MsgGuild extends Message {
  // The guild

  static readonly CreateMSGGUILD2_SETGUILD2NAME_REQ = request(wire.CreateMSGGUILD2_SETGUILD2NAME_REQ, 'name', 'paid');
  static readonly CreateMSGGUILD_FINDGUILDBYNAME_REQ = request(wire.CreateMSGGUILD_FINDGUILDBYNAME_REQ, 'name');
  /**
   * The answer goes through renew, so the manager holds just the guilds of the latest answer.
   * Asking for a second range replaces the first one instead of extending it. The same holds for
   * the ranges of members and log entries.
   */
  static readonly CreateMSGGUILD_GET_GUILDLIST_REQ = request(wire.CreateMSGGUILD_GET_GUILDLIST_REQ, 'first', 'last', 'notFull?');
  static readonly CreateMSGGUILD_GET_JOINLIST_REQ = request(wire.CreateMSGGUILD_GET_JOINLIST_REQ);
  static readonly CreateMSGGUILD_GET_MEMBERLIST_REQ = request(wire.CreateMSGGUILD_GET_MEMBERLIST_REQ, 'idGuild', 'first', 'last');
  static readonly CreateMSGGUILD_GUILD_MYINFO_REQ = request(wire.CreateMSGGUILD_GUILD_MYINFO_REQ);
  static readonly CreateMSGGUILD_QUERYLOG_REQ = request(wire.CreateMSGGUILD_QUERYLOG_REQ, 'first', 'last');
  /**
   * Names a guild, because the player withdraws an own application. CreateMSGGUILD_CANCELJOIN_REQ
   * names the applicant instead.
   */
  static readonly CreateMSGGUILD_CANCELMYJOIN_REQ = request(wire.CreateMSGGUILD_CANCELMYJOIN_REQ, 'idGuild');
  static readonly CreateMSGGUILD_CREATEGUILD_REQ = request(
    wire.CreateMSGGUILD_CREATEGUILD_REQ,
    'name',
    'text2',
    'joinNeedPower',
    'leaderAllow',
  );
  static readonly CreateMSGGUILD_JOINGUILD_REQ = request(wire.CreateMSGGUILD_JOINGUILD_REQ, 'idGuild');
  static readonly CreateMSGGUILD_GUILDUPLEV_REQ = request(wire.CreateMSGGUILD_GUILDUPLEV_REQ);
  static readonly CreateBindWxqSuc = request(wire.CreateBindWxqSuc);

  // Members

  static readonly CreateMSGGUILD_ALLOWJOIN_REQ = request(wire.CreateMSGGUILD_ALLOWJOIN_REQ, 'idTarget');
  /**
   * The answers to this request and to CreateMSGGUILD_ALLOWJOIN_REQ both end in OnJoinDecided,
   * which takes the applicant off the list. Nothing is removed when the request is sent.
   */
  static readonly CreateMSGGUILD_CANCELJOIN_REQ = request(wire.CreateMSGGUILD_CANCELJOIN_REQ, 'idTarget');
  static readonly CreateMSGGUILD_DELMEMBER_REQ = request(wire.CreateMSGGUILD_DELMEMBER_REQ, 'idMember');
  static readonly CreateMSGGUILD_DELMYGUILD_REQ = request(wire.CreateMSGGUILD_DELMYGUILD_REQ);
  /**
   * A refusal of this change gets its text from coded. The answer to CreateSetMultJob goes through
   * tell instead, so that fallback does not apply to it.
   */
  static readonly CreateMSGGUILD_SETUSERJOB_REQ = request(wire.CreateMSGGUILD_SETUSERJOB_REQ, 'idMember', 'job');
  static readonly CreateMSGGUILD_SETANNOUNCE_REQ = request(wire.CreateMSGGUILD_SETANNOUNCE_REQ, 'announce');
  static readonly CreateSetAutoAllowPowerReq = request(wire.CreateSetAutoAllowPowerReq, 'power');
  static readonly CreateSetGuildContactReq = request(wire.CreateSetGuildContactReq, 'contact');
  static readonly CreateSetLeaderAllowReq = request(wire.CreateSetLeaderAllowReq, 'leaderAllow');
  static readonly CreateSetMultJob = request(wire.CreateSetMultJob, 'jobs');

  // Storage and guild map

  static readonly CreateMSGMSGGUILD2_DEPOT_EXCHANGE_REQ = request(wire.CreateMSGMSGGUILD2_DEPOT_EXCHANGE_REQ, 'itemType', 'num');
  static readonly CreateMSGMSGGUILD2_DEPOT_QUERY_LOG_REQ = request(wire.CreateMSGMSGGUILD2_DEPOT_QUERY_LOG_REQ);
  static readonly CreateMSGMSGGUILD2_DEPOT_QUERY_REQ = request(wire.CreateMSGMSGGUILD2_DEPOT_QUERY_REQ);

  // Guild hall

  static readonly CreateBuildGuildHall = request(wire.CreateBuildGuildHall, 'buildType');
  static readonly CreateGetActiveGiftReq = request(wire.CreateGetActiveGiftReq, 'boxIndex');

  // Guild help

  static readonly CreateGuildHelp = request(wire.CreateGuildHelp, 'idHelp');
  static readonly CreateGuildHelpGetItem = request(wire.CreateGuildHelpGetItem, 'idHelp');
  static readonly CreateGuildHelpInfoQuery = request(wire.CreateGuildHelpInfoQuery);
  static readonly CreateGuildHelpLogQuery = request(wire.CreateGuildHelpLogQuery);
  static readonly CreateGuildHelpSeek = request(wire.CreateGuildHelpSeek, 'itemType');

  // Guild skills

  static readonly CreateMyGuildSkillReset = request(wire.CreateMyGuildSkillReset, 'skillType');
  static readonly CreateMyGuildSkillUp = request(wire.CreateMyGuildSkillUp, 'skillType');

  // Guild battle

  static readonly CreateQueryGuildBattleFort = request(wire.CreateQueryGuildBattleFort);
  static readonly CreateQueryGuildBattleInfo = request(wire.CreateQueryGuildBattleInfo);
  static readonly CreateQueryGuildBattleLog = request(wire.CreateQueryGuildBattleLog);
  static readonly CreateJoinGuildBattleReq = request(wire.CreateJoinGuildBattleReq);

  // Guild boss

  static readonly CreateBossQueryInfo = request(wire.CreateBossQueryInfo);

  override process(buf: InBuffer): void {
    // The table is a constant that is filled after the class is defined, so a message must not be
    // processed while this module is still loading.
    answers(buf);
  }
}

/** Empties a list of the guild before the answer is read, because reading only adds to it and each answer brings a complete list. */
function renew(held: () => unknown[], route: Route): Route {
  // The list is asked for at each message, not when the table is built, so the manager is not
  // touched at load time and a replaced list is still found. The getter must return the manager's
  // own array, since emptying a copy would change nothing.
  const run = (buf: InBuffer) => {
    // Empties the array in place, so everyone who holds a reference to it sees the change. With 30
    // old entries and an answer of 12, the list goes to 0 and then to 12; without this line it
    // would reach 42. If reading fails midway, the old entries are gone.
    held().length = 0;
    route.run(buf);
  };
  // Copies the route and replaces just its run, so whatever else the route carries stays as it was
  // and the original is not changed.
  return { ...route, run };
}

/** The events that only bring the result code of a request. */
type CodeEvent = { [Id in Evt]: DataOf<Id> extends number ? Id : never }[Evt];

/** Raises an event with the result of a request. If the server has refused it and no window says why, the text of the code does. */
function coded(message: MessageLayout<{ readonly code: typeof u8 | typeof i32 }>, event: CodeEvent): Route {
  return on(message, ({ code }) => {
    // An import is a live binding, so tipsTold can have another value after the event than before
    // it. The earlier value has to be kept here for the comparison below.
    const told = tipsTold;
    // The event is raised for refusals too, so a listener has to check the code before it treats
    // the request as done.
    Observer.dispatchEvent(event, code);
    // If tipsTold was 7 before the event and a listener's tip made it 8, the refusal has been
    // explained and nothing is added. If it is still 7, the text of the code is shown. A tip that
    // a listener shows later, after dispatchEvent has returned, does not count, and the player
    // would see both.
    if (code !== GuildCode.done && told === tipsTold) ShowGuildErrCode(code, FAILED);
  });
}

/**
 * The managers are reached inside arrow functions, so they are looked up when a message arrives
 * and not while this table is built. A search by name passes on the first guild of the answer, and
 * guildInfo is undefined if the answer is empty. Boss messages are split: PerseBoss goes to
 * ZXNewGuildBossMgr, the attack log and the gift to ZXGuildBossMgr.
 */
const answers = routes(
  // The guild
  coded(wire.OnSETGUILD2NAMERet, Evt.guildRenameAnswered),
  pass(wire.OnExitGuild, () => ZXGuildMgr.Ins.ExitGuild(), Evt.guildLeft),
  tell(wire.OnFINDGUILDBYNAMERet, Evt.guildSearchAnswered, ([guildInfo]) => ({ guildInfo })),
  renew(
    () => ZXGuildMgr.Ins.GetGuildList(),
    passEach(wire.parseGuildListInfo, (buf) => ZXGuildMgr.Ins.parseGuildListInfo(buf), Evt.guildListArrived),
  ),
  renew(
    () => ZXGuildMgr.Ins.GetJoinList(),
    pass(wire.parseJoinListInfo, (buf) => ZXGuildMgr.Ins.parseJoinListInfo(buf), Evt.guildJoinListChanged),
  ),
  renew(
    () => ZXGuildMgr.Ins.GetGuildLogList(),
    pass(wire.parseLogListInfo, (buf) => ZXGuildMgr.Ins.parseLogListInfo(buf), Evt.guildLogArrived),
  ),
  renew(
    () => ZXGuildMgr.Ins.GetMemberList(),
    pass(wire.parseMemberListInfo, (buf) => ZXGuildMgr.Ins.parseMemberListInfo(buf), Evt.guildMembersArrived),
  ),
  pass(wire.parseMyGuildInfo, (buf) => ZXGuildMgr.Ins.parseMyGuildInfo(buf)),
  coded(wire.OnCREATEGUILDRet, Evt.guildCreationAnswered),
  coded(wire.OnJOINGUILDRet, Evt.guildJoinAnswered),
  coded(wire.OnBuildGuildHallRet, Evt.guildBuildAnswered),
  tell(wire.OnGUILDUPLEVRet, Evt.guildLevelUpAnswered),
  // Members
  on(wire.OnALLOWJOINRet, (answer) => OnJoinDecided(answer, Evt.guildJoinApproved)),
  on(wire.OnCANCELJOINRet, (answer) => OnJoinDecided(answer, Evt.guildJoinRefused)),
  coded(wire.OnDELMEMBERRet, Evt.guildRemovalAnswered),
  coded(wire.OnDELMYGUILDRet, Evt.guildDismissalAnswered),
  coded(wire.OnSETUSERJOBRet, Evt.guildJobAnswered),
  coded(wire.OnSETANNOUNCERet, Evt.guildAnnouncementAnswered),
  tell(wire.OnSetMultJobRet, Evt.guildJobsAnswered, ok),
  // Storage and guild map
  pass(wire.parseStorageLogList, (buf) => GuildStorageMgr.Ins.parseLogList(buf)),
  on(wire.SetMapInfo, (record) => ZXGuildMapMgr.Ins.SetMapInfo(GuildMapInfo.from(record))),
  pass(wire.parseExchange, (buf) => GuildStorageMgr.Ins.parseExchange(buf)),
  pass(wire.parseStorageItem, (buf) => GuildStorageMgr.Ins.parseItem(buf)),
  pass(wire.parseMapGiftRecord, (buf) => ZXGuildMapMgr.Ins.parseMapGiftRecord(buf)),
  pass(wire.parseMapInfo, (buf) => ZXGuildMapMgr.Ins.parseMapInfo(buf)),
  // Guild help
  tell(wire.OnGuildHelpGetItemRet, Evt.guildHelpClaimAnswered, ok),
  tell(wire.OnGuildHelpRet, Evt.guildHelpAnswered, ok),
  tell(wire.OnGuildHelpSeekRet, Evt.guildHelpSeekAnswered, ok),
  pass(wire.parseHelpInfo, (buf) => ZXGuildHelp.Ins.parseHelpInfo(buf)),
  pass(wire.parseHelpInfoList, (buf) => ZXGuildHelp.Ins.parseHelpInfoList(buf)),
  pass(wire.parseHelpInfoUpdate, (buf) => ZXGuildHelp.Ins.parseHelpInfoUpdate(buf)),
  pass(wire.parseHelpLogList, (buf) => ZXGuildHelp.Ins.parseHelpLogList(buf)),
  pass(wire.parseMyHelpInfo, (buf) => ZXGuildHelp.Ins.parseMyHelpInfo(buf)),
  pass(wire.parseMyHelpInfoList, (buf) => ZXGuildHelp.Ins.parseMyHelpInfoList(buf)),
  pass(wire.parseMyHelpLogList, (buf) => ZXGuildHelp.Ins.parseMyHelpLogList(buf)),
  // Guild skills
  tell(wire.OnMyGuildSkillResetRet, Evt.guildSkillResetAnswered, ok),
  tell(wire.OnMyGuildSkillUpRet, Evt.guildSkillUpAnswered, ok),
  // Guild battle
  pass(wire.parseClearGuildBattleCDRet, (buf) => ZXGuildBattleMgr.Ins.parseClearGuildBattleCDRet(buf)),
  pass(wire.parseGuildBattleForts, (buf) => ZXGuildBattleMgr.Ins.parseGuildBattleForts(buf)),
  pass(wire.parseGuildBattleInfo, (buf) => ZXGuildBattleMgr.Ins.parseGuildBattleInfo(buf)),
  pass(wire.parseGuildBattleLog, (buf) => ZXGuildBattleMgr.Ins.parseGuildBattleLog(buf)),
  pass(wire.parseUnJoin, (buf) => ZXGuildBattleMgr.Ins.parseUnJoin(buf)),
  pass(wire.parseUpdateGuildBattleFort, (buf) => ZXGuildBattleMgr.Ins.parseUpdateGuildBattleFort(buf)),
  pass(wire.parseUserGuildBattleInfo, (buf) => ZXGuildBattleMgr.Ins.parseUserGuildBattleInfo(buf)),
  tell(wire.OnJoinGuildBattleRet, Evt.guildBattleJoinAnswered, ok),
  // Guild boss
  pass(wire.PerseBoss, (buf) => ZXNewGuildBossMgr.Ins.PerseBoss(buf)),
  pass(wire.parseAtkLog, (buf) => ZXGuildBossMgr.Ins.parseAtkLog(buf)),
  pass(wire.parseGetGift, (buf) => ZXGuildBossMgr.Ins.parseGetGift(buf)),
);

/** Called when a request to join was decided on. Removes it from the list, also if the applicant has joined another guild meanwhile. */
function OnJoinDecided({ code, idTarget }: ValueOf<typeof wire.OnALLOWJOINRet.body>, event: PlainEvent): void {
  // This is the list that the join list route refills, and the removal below relies on getting the
  // array itself.
  const requests = ZXGuildMgr.Ins.GetJoinList();
  // Gives -1 if the applicant is not in the list, for example because a newer list without this
  // entry has arrived.
  const at = requests.findIndex((request) => request.idTarget === idTarget);
  // The text is also shown for noApplication, although the entry is then removed just as after a
  // success.
  if (code !== GuildCode.done) ShowGuildErrCode(code, FAILED);
  // Any other refusal keeps the entry, so that the request can be decided on again. The check of
  // the index is needed because splice counts a negative start from the end: with three requests
  // and -1, the third one would be lost.
  if ((code === GuildCode.done || code === GuildCode.noApplication) && at >= 0) requests.splice(at, 1);
  // Raised after the removal, so listeners find the shortened list. It comes after a refusal as
  // well and carries no code, so it does not prove that the decision took effect.
  Observer.dispatchEvent(event);
}
