import { errorTip_strGet, successTip_strFormat } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { BtlTypeResMgr } from '#game/battle/flow/BtlTypeResMgr';
import { AddMoneyFlag } from '#game/flag/activity/AddMoneyFlag';
import { GrowthFlag } from '#game/flag/shop/GrowthFlag';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { AMDynInfoMgr } from '#game/model/AMDynInfoMgr';
import { CardInfo } from '#game/model/CardInfo';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { getWnd } from '#game/ui/getWnd';
import { showNameRefusal } from '#game/ui/hub/playerCard/showNameRefusal';
import { ZXPVPMgr } from '#game/ui/pvp/arena/ZXPVPMgr';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { FundDataMgr } from '#game/ui/shop/packs/FundDataMgr';
import { onKeyUsed } from '#game/ui/social/envelopes/openEnvelope';
import { Attr } from '#wire/Attr';
import { BuyType } from '#wire/BuyType';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import { Item } from '#wire/Item';
import type { ValueOf } from '#wire/layout';
import * as wire from '#wire/MsgCard2';
import { Ranking } from '#wire/Ranking';
import { releaseSpendingTips } from './heldTips';
import { compose, Message } from './Message';
import { request } from './request';
import { on, pass, passEach, routes, tell } from './routes';

const HAS_CHANGED = 10100060;

/** Hero cards, activities, rankings, the arena, item use and purchases with diamonds: message type 6000. */
export class MsgCard2 extends Message {
  // Items and the role

  /** `choice`: the chosen entry of a box that offers several. `param`: the object on which the item is used. */
  static CreateUSEITEM_REQ(itemType: number, count: number, choice = 0, param = 0): Message {
    return compose(wire.CreateUSEITEM_REQ, { itemType, count, param, choice }).whenSent(() => AMDynInfoMgr.Ins.UseReq());
  }

  static readonly CreateMSGCARD_SETUSERNAME = request(wire.CreateMSGCARD_SETUSERNAME, 'name', 'flag?');

  /** Buys something with diamonds. `buyType` names the row with the price, and `param` is a detail of the purchase. */
  static CreateSacrifice(buyType: number, count = 1, param = 0): Message {
    return compose(wire.CreateSacrifice, { buyType, count, param }).dearerEachTime();
  }

  static readonly CreateGuideEnd = request(wire.CreateGuideEnd, 'guideId');
  static readonly CreateLuckyCat = request(wire.CreateLuckyCat);

  // Hero cards

  static readonly CreateCardUpRank = request(wire.CreateCardUpRank, 'idCard');
  static readonly CreateQueryCardInfo = request(wire.CreateQueryCardInfo, 'idUser', 'idCard');
  static readonly CreateMSGCARD_BUYGAYEX = request(wire.CreateMSGCARD_BUYGAYEX, 'n');

  // Rankings

  static readonly CreateQueryToptenzVal = request(wire.CreateQueryToptenzVal, 'topType');
  static readonly CreateMyPKRankPos = request(wire.CreateMyPKRankPos, 'topType');
  static readonly CreateToptenzQuery = request(wire.CreateToptenzQuery, 'topType', 'first', 'last');

  // Arena

  static readonly CreateResetPKCDReq = request(wire.CreateResetPKCDReq, 'kind');
  static readonly CreateQueryPKTarget = request(wire.CreateQueryPKTarget, 'kind');
  static readonly CreateResetPKCountReq = request(wire.CreateResetPKCountReq, 'kind');

  /** Positions count from 1 in the client and from 0 on the wire. */
  static CreatePKResult(idBattle: number, idTarget: number, position: number, won: boolean, kind: number): Message {
    return compose(wire.CreatePKResult, { idTarget, pos: position - 1, won, kind, idBattle });
  }

  static CreatePKEventReq(kind: number): Message {
    ZXPVPMgr.Ins.ClearEventList(kind);
    return compose(wire.CreatePKEventReq, { kind });
  }

  // Activities and funds

  static readonly CreateActQuery = request(wire.CreateActQuery, 'ActID');
  static readonly CreateActContentQuery = request(wire.CreateActContentQuery, 'ActID');
  static readonly CreateActMSGCARD_RULE_LAND_INSPIRE_REQ = request(wire.CreateActMSGCARD_RULE_LAND_INSPIRE_REQ);
  static readonly CreateOnlineSign = request(wire.CreateOnlineSign);
  static readonly CreateMONTHSIGN_REQ = request(wire.CreateMONTHSIGN_REQ, 'a', 'b');
  static readonly CreateMSGCARD_USER_FUND_DATA = request(wire.CreateMSGCARD_USER_FUND_DATA);
  static readonly CreateMSGCARD_FUND_RECEIVE_REWARD = request(wire.CreateMSGCARD_FUND_RECEIVE_REWARD, 'fundType', 'condition');
  static readonly CreateMSGCARD_BUY_FUND = request(wire.CreateMSGCARD_BUY_FUND);

  /** Requests an activity's content, unless that was requested already. */
  static CheckSendActContentQuery(activity: number, _unused = true): void {
    if (ActInfoMgr.Ins.IsQueryingAct(activity)) return;
    const request = MsgCard2.CreateActContentQuery(activity);
    request.whenSent(() => ActInfoMgr.Ins.AddQueryedAct(activity)).send();
  }

  override process(buf: InBuffer): void {
    answers(buf);
  }
}

const answers = routes(
  // Items and the role
  on(wire.OnUSEITEMRet, OnItemUsed),
  on(wire.OnSETUSERNAMERet, ({ code }) => OnRenamed(code)),
  on(wire.LockGroup, ({ group }) => OnGainGroup(group)),
  on(wire.OnSacrificeRet, OnBought),
  on(wire.OnLuckyCatChg, ({ value }) => {
    ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.luckyCat, value);
    Observer.dispatchEvent(Evt.luckyCatChanged);
  }),
  tell(wire.OnLuckyCatRet, Evt.luckyCatChanged),
  // Hero cards
  pass(wire.parseCardInfoAdd, (buf) => ZxCardMgr.Ins.parseCardInfoAdd(buf)),
  pass(wire.parseCardInfoDel, (buf) => ZxCardMgr.Ins.parseCardInfoDel(buf)),
  pass(wire.parseCardInfoList, (buf) => ZxCardMgr.Ins.parseCardInfoList(buf)),
  pass(wire.parseCardInfoUpdate, (buf) => ZxCardMgr.Ins.parseCardInfoUpdate(buf)),
  pass(wire.OnCardRefused, () => errorTip_strGet(HAS_CHANGED)),
  on(wire.OnBattlePowerChg, OnBattlePower),
  tell(wire.OnCardUpRankRet, Evt.cardRankUpAnswered, ({ value }) => value),
  pass(wire.OnCardInfo, (buf) => {
    const card = new CardInfo();
    card.parseMsg(buf, buf.popInt64());
    Observer.dispatchEvent(Evt.otherCardArrived, card);
  }),
  tell(wire.OnBUYGAYEXRet, Evt.campBondBuyAnswered, ({ value }) => value),
  // Rankings
  pass(wire.parseToptenzVal, (buf) => ZXToptenzMgr.Ins.parseToptenzVal(buf)),
  pass(wire.parseUserPos, (buf) => ZXToptenzMgr.Ins.parseUserPos(buf)),
  pass(wire.parseToptenzInfoStart, (buf) => ZXToptenzMgr.Ins.parseToptenzInfoStart(buf)),
  pass(wire.parseToptenzInfoUser, (buf) => ZXToptenzMgr.Ins.parseToptenzInfoUser(buf)),
  pass(wire.parseToptenzInfoRobot, (buf) => ZXToptenzMgr.Ins.parseToptenzInfoRobot(buf)),
  pass(wire.parseToptenzGuild, (buf) => ZXToptenzMgr.Ins.parseToptenzGuild(buf)),
  pass(wire.parseToptenzInfoEnd, () => ZXToptenzMgr.Ins.parseToptenzInfoEnd()),
  // Arena
  tell(wire.OnPKStateChg, Evt.arenaStateChanged),
  tell(wire.OnPKStateChgAgain, Evt.arenaStateChanged),
  pass(wire.parseTargetStart, () => ZXPVPMgr.Ins.parseTargetStart(Ranking.arena)),
  pass(wire.parseTargetInfoAdd, (buf) => ZXPVPMgr.Ins.parseTargetInfoAdd(buf)),
  pass(wire.parseTargetRobotAdd, (buf) => ZXPVPMgr.Ins.parseTargetRobotAdd(buf)),
  pass(wire.parseTargetEnd, () => ZXPVPMgr.Ins.parseTargetEnd()),
  pass(wire.OnPKResRetEnd, (buf) => BtlTypeResMgr.Ins.OnPKResRetEnd(buf)),
  pass(wire.parseEventList, (buf) => ZXPVPMgr.Ins.parseEventList(buf)),
  pass(wire.parseEventListEnd, () => ZXPVPMgr.Ins.parseEventListEnd()),
  // Activities and funds
  pass(wire.parseActInfoUpdate, (buf) => ActInfoMgr.Ins.parseActInfoUpdate(buf, true)),
  pass(wire.parseActInfoUpdateEnd, () => ActInfoMgr.Ins.parseActInfoEnd()),
  pass(wire.parseActInfoCreate, (buf) => ActInfoMgr.Ins.parseActInfoCreate(buf, true, true, true)),
  passEach(wire.parseActItem, (buf) => ActInfoMgr.Ins.parseActItem(buf, true, true)),
  pass(wire.parseActInfoEnd, () => ActInfoMgr.Ins.parseActInfoEnd()),
  pass(wire.parseVersion, (buf) => ActInfoMgr.Ins.parseVersion(buf)),
  pass(wire.parseAllActInfoOnEnterBrief, (buf) => ActInfoMgr.Ins.parseAllActInfoOnEnter(buf, false)),
  pass(wire.parseAllActInfoOnEnter, (buf) => ActInfoMgr.Ins.parseAllActInfoOnEnter(buf, true)),
  pass(wire.parseAllActInfoActItemOnEnterBrief, (buf) => ActInfoMgr.Ins.parseAllActInfoActItemOnEnter(buf, false)),
  pass(wire.parseAllActInfoActItemOnEnter, (buf) => ActInfoMgr.Ins.parseAllActInfoActItemOnEnter(buf, true)),
  pass(wire.parseAllActInfoDetailInfoOnEnter, (buf) => ActInfoMgr.Ins.parseAllActInfoDetailInfoOnEnter(buf)),
  tell(wire.OnOnlineSignRet, Evt.onlineSignAnswered, ({ id, result }) => ({ id, suc: result })),
  pass(wire.parseFundInfo, (buf) => FundDataMgr.Ins.parseUserInfo(buf)),
  on(wire.OnFUND_RECEIVE_REWARDRet, ({ suc }) => suc && GrowthFlag.Ins.Notify()),
  on(wire.OnBuyFundRet, ({ suc }) => {
    if (!suc) return;
    FundDataMgr.Ins.SetIsBuy(1);
    GrowthFlag.Ins.Notify();
  }),
);

/** Gains between the start and the end of a group are shown together. */
function OnGainGroup(group: number): void {
  const gains = AMDynInfoMgr.Ins;
  if (group) {
    gains.LockGroup(group);
    gains.DestroyGroup();
  } else gains.UNLockGroup();
}

/** Items after whose use a text tells the gain: the text, and the value of one item. */
const WORTH: { readonly [itemType: number]: readonly [text: number, each: number] | undefined } = {
  21: [310000081, 10],
  22: [310000082, 25],
  23: [310000099, 10],
};

function OnItemUsed({ itemType, count, suc }: ValueOf<typeof wire.OnUSEITEMRet.body>): void {
  const { IsAuto, UsesPending } = AMDynInfoMgr.Ins;
  AMDynInfoMgr.Ins.UseRet();
  if (itemType === Item.envelopeKey) onKeyUsed(!!suc);
  if (!suc) {
    // The gains of the items that were used together with this one have waited for its own.
    if (IsAuto && UsesPending === 1) getWnd('WndFlyGetItem2').AddItem([], [], false);
    return;
  }
  Observer.dispatchEvent(Evt.itemUsed, itemType);
  const worth = WORTH[itemType];
  if (worth) successTip_strFormat(worth[0], worth[1] * count);
}

function OnRenamed(code: number): void {
  Observer.dispatchEvent(Evt.renameAnswered, code);
  if (code) showNameRefusal(code);
  const attr = ZXComAttrMgr.Ins;
  const name = attr.mTmpNickName;
  if (!name) return;
  if (!code) {
    attr.QueryDataSet(0).set(Attr.roleName, name);
    Observer.dispatchEvent(Evt.roleNameChanged);
  }
  attr.mTmpNickName = '';
}

/** The kind of battle power that belongs to the player. */
const OWN_POWER = 0;

function OnBattlePower({ kind, newPower, change }: ValueOf<typeof wire.OnBattlePowerChg.body>): void {
  if (kind === OWN_POWER) {
    ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.battlePower, newPower);
    ZXComAttrMgr.Ins.ReportBtlPower(newPower);
    getWnd('WndTipPower').Report(newPower - change);
  }
  Observer.dispatchEvent(Evt.battlePowerReported);
}

function OnBought({ eType, rate, suc }: ValueOf<typeof wire.OnSacrificeRet.body>): void {
  Observer.dispatchEvent(Evt.diamondBuyAnswered, { eType, bSuc: suc !== 0, rate });
  releaseSpendingTips();
  if (suc && eType === BuyType.goldTouch) AddMoneyFlag.Ins.Notify();
}
