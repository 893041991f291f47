/*
 * Draws one of the player's own calls: the map, its rewards and stars, the helper, and how the
 * call stands. `OnDataChg` fills in what belongs to the call and ends with `PartUI_State`, which
 * works out the buttons, the mark, the background and the time. The window repeats only
 * `PartUI_State` every second, so whatever changes with time has to be drawn there.
 */
import { strGet, strHtmlFormateParse } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { ReportMgr } from '#game/battle/ReportMgr';
import { s_gift } from '#game/data/tables/s_gift';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { countdownText, getTimeStamp2Str } from '#game/model/timeTexts';
import { head } from '#game/ui/common/head';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { helpMapText } from '#game/ui/social/chat/coded/codedLines';
import { HELP_EVENT_STATUS, type HelpInfo, secondsLeft } from '#game/ui/social/seekHelp/HelpInfo';
import { ZXSeekHelpMgr } from '#game/ui/social/seekHelp/ZXSeekHelpMgr';
import { SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { MOST_STARS, showStars, starsOn } from '../biography/biography';
import { Ground, openDefenceOf, showPlayer } from './helpRows';

const NOBODY_YET = 310400006;
const TIME_LEFT = 310400007;
const FINISHED_AT = 310400008;
const TIMED_OUT = 310400009;
const TIME = 310400010;
const NO_HELPER = 310400033;
const DONE_MARK = 'ywwd185_1_png';
const WAITING_MARK = 'ywwd185_2_png';
/**
 * Sets both the number of `item` components, 0 to 3, and how many gifts `SetGifts` may fill in.
 */
const REWARD_SLOTS = 4;

const parts = {
  imgBg: Image,
  lblDesc: Label,
  helpName: Label,
  head: Component,
  item: each(Component, 0, REWARD_SLOTS - 1),
  itemFlag: UIComponent,
  star: each(Image, 1, 3),
  tiemDesc: Label,
  timeLeft: Label,
  imgPass: Image,
  imgReport: UIComponent,
  btnAsk: Button,
};

/** One of the player's own calls. */
export class WndSeekHelp_TblMy extends BaseItemRenderer<typeof parts, HelpInfo> {
  override OnCreateTbl(): void {
    const { ui } = this;
    // As long as nobody has helped, `nHelper` is 0 and there is no player to open, so the tap
    // gives a tip.
    this.tap(ui.head, () => (this.data.nHelper ? openDefenceOf(this.data.nHelper) : errorTip_strGet(NO_HELPER)));
    this.tap(ui.btnAsk, () => ZXSeekHelpMgr.Ins.CheckMySeekHelpReq(this.data.u32MapType, this.data.u32MapId));
    this.tap(ui.imgReport, () => ReportMgr.Ins.QueryMapReport(this.data.nBattleReport, this.data.u32MapId, Func.seekHelpTab1));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { u32MapType: mapType, u32MapId: mapId, nHelper, helperBaseInfo: helper } = this.data;
    // An unknown map counts as gift 0, so the steps below still run.
    const gift = s_sgmap.Ins.Query(mapId)?.sk_boss_gift ?? 0;
    item.SetGifts(gift, 'item', REWARD_SLOTS, this);
    // The flag needs a tower map whose gift fills all the slots: with three entries it stays
    // hidden, with four or more it shows.
    ui.itemFlag.visible = mapType === MapType.trialTower && s_gift.Ins.Query(gift).length >= REWARD_SLOTS;
    ui.lblDesc.text = helpMapText(mapType, mapId) ?? '';
    for (const [, star] of ui.star.entries()) star.visible = mapType === MapType.heroicBiography;
    showStars(ui.star.entries(), starsOn(mapId));

    if (nHelper) MainCommon.SetUserNameWithGrowthVip(ui.helpName, helper.szName, helper.growth);
    else ui.helpName.textFlow = strHtmlFormateParse(NOBODY_YET);
    // Tests the helper's look, not `nHelper`: with neither a face nor an avatar there is nothing
    // to build a head from.
    if (helper.nLookface || helper.avatarUrl) showPlayer(ui.head, nHelper, helper);
    else head.SetMyHead(ui.head);
    this.PartUI_State();
  }

  /** The window calls this every second. */
  PartUI_State(): void {
    const { ui, data: help } = this;
    const { eHES_CREATE, eHES_BATTLE, eHES_TIMEOUT } = HELP_EVENT_STATUS;
    // Whatever is not listed here counts as done, so a new status for an unfinished call must be
    // added to this list.
    const isDone = ![0, eHES_CREATE, eHES_BATTLE, eHES_TIMEOUT].includes(help.u32Status);
    // A call that has timed out gets 0 whatever `secondsLeft` would give, and so ends in the last
    // branch below. A call whose time runs out before its status changes ends there too.
    const left = isDone || help.u32Status === eHES_TIMEOUT ? 0 : secondsLeft(help);
    const lacksStars = help.u32MapType === MapType.heroicBiography && starsOn(help.u32MapId) < MOST_STARS;

    ui.imgReport.visible = isDone;
    // A finished call can be repeated only for missing stars. An open call can be repeated once
    // its time is up: with 30 seconds left the waiting mark shows, and at 0 the button takes its
    // place.
    ui.btnAsk.visible = isDone ? lacksStars : left <= 0;
    ui.imgPass.visible = !ui.btnAsk.visible;
    ui.imgPass.source = isDone ? DONE_MARK : WAITING_MARK;
    ui.tiemDesc.text = strGet(isDone ? FINISHED_AT : TIME_LEFT);
    // `u32CompleteTime` is in seconds and has to become milliseconds for the formatter.
    if (isDone) this.showTime(Ground.cleared, TIME, getTimeStamp2Str(help.u32CompleteTime * SECOND_MS));
    else if (left > 0) this.showTime(Ground.waiting, TIME, countdownText(left));
    else this.showTime(Ground.timedOut, TIMED_OUT);
  }

  /**
   * `time` is left out for a call that has timed out, whose text is shown without one.
   */
  private showTime(ground: string, text: number, time = ''): void {
    this.ui.imgBg.source = ground;
    this.ui.timeLeft.textFlow = strHtmlFormateParse(text, time);
  }
}

registerView('WndSeekHelp_TblMy', WndSeekHelp_TblMy, parts, 'SeekHelp_tbl_MySkin');
