/*
 * Draws one row of the plunder records and handles its report, revenge and share buttons.
 * OnDataChg fills the row from the event and the tab: the result, the opponent, the age, and then
 * either the loot of an attack or a sentence about the chip. It ends with PartUI_Revenge, which
 * the window also calls on its timer, so that method works from the row's data and the clock
 * alone.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ReportMgr } from '#game/battle/ReportMgr';
import { s_gift } from '#game/data/tables/s_gift';
import { s_item_type } from '#game/data/tables/s_item_type';
import { RobPkFlag } from '#game/flag/rune/RobPkFlag';
import { GetColorByQua } from '#game/model/qualityColour';
import { getTimeLeft2Str, RobTimeStr } from '#game/model/timeTexts';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { ZXLeagueMgr } from '#game/ui/family/league/ZXLeagueMgr';
import { getWnd } from '#game/ui/getWnd';
import type { EventInfo } from '#game/ui/pvp/arena/EventInfo';
import { ContestMgr } from '#game/ui/pvp/contest/ContestMgr';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { FormType } from '#wire/FormType';
import { Ranking } from '#wire/Ranking';
import { endOfRevenge, invitesRevenge, isSucRevent, RecordTab } from './plunderRecords';

/**
 * Good and bad are meant from the player's side, not the attacker's.
 */
const RESULTS = {
  [RecordTab.attacks]: { good: 10000123, bad: 10000124 },
  [RecordTab.defences]: { good: 10000112, bad: 10000113 },
  [RecordTab.revenges]: { good: 22000434, bad: 22000435 },
};
const COLOURS = { good: 0x399f0c, bad: 0xfb4230 };

/** Text ids. The text of a record is one of these beginnings, then the chip's name, and then `end`. */
const STORY = { held: 22000426, robbed: 22000427, spared: 22000428, avenged: 22000436, notAvenged: 22000437, end: 22000429 };
const REVENGE = { timeLeft: 22000440, taken: 22000441, over: 22000442, none: 22000443 };
const NO_FAMILY = 310403009;
const SHARED = 310403006;

const parts = {
  head: Component,
  targetName: Label,
  fightRes: Label,
  itemVal: Label,
  flagNew: Image,
  g_atk: Group,
  giftItem: Component,
  talentItem: Component,
  g_def: Group,
  desc: Label,
  g_tip: Group,
  lbl_tip: Label,
  btnReport: Button,
  btnGo: Button,
  btnShare: Button,
};

/**
 * The tab goes with the event because the same fields read differently on each tab: a won attack
 * is good news among the attacks and bad news among the defences.
 */
export interface PlunderLine {
  readonly event: EventInfo;
  readonly tab: RecordTab;
}

/** A plunder or a revenge in the records. */
export class WndTalentRecord_tbl extends BaseItemRenderer<typeof parts, PlunderLine> {
  /**
   * The handlers read `this.data` when tapped, so a row that has been given another record acts on
   * the new one.
   */
  override OnCreateTbl(): void {
    const { ui } = this;
    this.tap(ui.btnReport, () => ReportMgr.Ins.QueryRobPKReport(this.data.event));
    this.tap(ui.btnGo, () => getWnd('WndTalentRecord').TakeRevenge(this.data.event));
    this.tap(ui.btnShare, () => this.OnBtnShare());
  }

  OnDataChg(): void {
    const { ui } = this;
    const { event, tab } = this.data;
    const isDefence = tab === RecordTab.defences;
    const isRevenge = tab === RecordTab.revenges;
    // The result is bad when the player attacked and lost (false === false) or was attacked and
    // the attacker won (true === true). The other two cases are good.
    const result = event.atkwin === isDefence ? 'bad' : 'good';
    ui.fightRes.text = strGet(RESULTS[tab][result]);
    ui.fightRes.textColor = COLOURS[result];
    MainCommon.SetUserNameWithGrowthVip(ui.targetName, event.other_name, event.u8GrowthVip);
    // The opponent is the attacker on the tab of defences and the defender elsewhere. Missed
    // revenges fit this too, since `eventsOf` adds them with the two swapped.
    const face = tmpHeadParam.get().SetPlayerID(isDefence ? event.atker : event.defender);
    head.SetHead(
      ui.head,
      face.SetCardType(event.other_lookface).SetLev(event.other_lev).SetSvip(event.u8Vip).SetDecorate(event.nHeadFrame),
    );
    ui.itemVal.text = RobTimeStr((TimeSeviceGet.Ins.NowSec - event.time) * SECOND_MS);
    // Marks plunders against the player that are later than his last look at the records.
    visible(ui.flagNew, isDefence && event.time > RobPkFlag.Ins.lastLook.time);

    visible(ui.btnShare, isRevenge && event.atkwin);
    // Revenges added because their time ran out have `atkwin` false, so neither the report nor the
    // share button appears for them.
    visible(ui.btnReport, !isRevenge || event.atkwin);
    // The tip belongs to revenges that were not won and to defences in which a chip was lost.
    // Attacks have none.
    visible(ui.g_tip, isRevenge ? !event.atkwin : isDefence && event.atkwin && !!event.i32ChangeValue);
    visible(ui.g_atk, tab === RecordTab.attacks);
    visible(ui.g_def, tab !== RecordTab.attacks);
    if (tab === RecordTab.attacks) this.PartUI_Loot();
    else this.PartUI_Story();
    this.PartUI_Revenge();
  }

  /** Updates the countdown of the revenge. The window calls this regularly. */
  PartUI_Revenge(): void {
    const { ui } = this;
    const { event } = this.data;
    // The end of the period is in seconds and the clock in milliseconds. With an event at 1000 s
    // and a period of 600 s, the end is 1600 s; at 1540000 ms, 60000 ms are left.
    const leftMs = endOfRevenge(event) * SECOND_MS - TimeSeviceGet.Ins.now;
    const isInvited = invitesRevenge(event);
    const isTaken = isInvited && isSucRevent(event.reportId);
    // `atkwin` also keeps missed revenges closed. Their `time` is already the end of the period,
    // so adding the period again can leave `leftMs` above 0.
    const isOpen = isInvited && !isTaken && leftMs > 0 && event.atkwin;
    visible(ui.btnGo, isInvited ? isOpen : !!event.i32Exp);
    if (isOpen) ui.lbl_tip.text = strFormat(REVENGE.timeLeft, getTimeLeft2Str(leftMs));
    else ui.lbl_tip.text = strGet(isTaken && leftMs > 0 ? REVENGE.taken : isInvited ? REVENGE.over : REVENGE.none);
  }

  private PartUI_Loot(): void {
    const { ui } = this;
    // These general fields hold the id of the gift package, the chip's item type, and whether a
    // chip was taken. Both slots are shown or hidden each time, so a reused row keeps nothing of
    // its last record.
    const { i32Money: idPackage, nData: chip, i32ChangeValue: chips } = this.data.event;
    const [gift] = s_gift.Ins.Query(idPackage);
    visible(ui.giftItem, !!gift);
    if (gift) item.SetBase(ui.giftItem, gift);
    visible(ui.talentItem, !!chips);
    if (chips) item.SetType(ui.talentItem, chip);
  }

  private PartUI_Story(): void {
    const { event, tab } = this.data;
    const chip = s_item_type.Ins.Query(event.nData);
    // A defence has three outcomes: the attack failed, it won and took a chip, or it won and took
    // none.
    const ofDefence = !event.atkwin ? STORY.held : event.i32ChangeValue ? STORY.robbed : STORY.spared;
    const ofRevenge = event.atkwin ? STORY.avenged : STORY.notAvenged;
    // An item type that isn't in the table gives an empty text, which also clears that of the
    // row's last record.
    this.ui.desc.textFlow = chip
      ? [
          { text: strGet(tab === RecordTab.revenges ? ofRevenge : ofDefence) },
          { text: chip.sk_name, style: { textColor: GetColorByQua(chip.sk_quantity) } },
          { text: strGet(STORY.end) },
        ]
      : [];
  }

  /**
   * Sends the report of a won revenge to the world chat. The player must have joined a league, or
   * he gets an error tip, and nothing is sent while the opponent's details are not at hand. The
   * window asks for missing details whenever it draws its rows.
   */
  private OnBtnShare(): void {
    const { defender, reportId } = this.data.event;
    if (!ZXLeagueMgr.Ins.JoinLeague) {
      errorTip_strGet(NO_FAMILY);
      return;
    }
    const other = ZXPlayerMgr.Ins.QueryPlayerDoUpdate(defender, FormType.main);
    if (!other) return;
    ContestMgr.Ins.SetTargetPInfo(other);
    successTip_strGet(SHARED);
    ContestMgr.Ins.SendReport2Chat(reportId, Ranking.talentRevenge, E_CHAT_TYPE.eCT_WORLD);
  }
}

registerView('WndTalentRecord_tbl', WndTalentRecord_tbl, parts, 'Destiny_Battle_Record_tbl_robSkin');
