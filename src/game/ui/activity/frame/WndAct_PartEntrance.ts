/*
 * Builds the entrance buttons of a host window's list from the table of entrances and follows game
 * events while the list is in use. `Init` binds a list and subscribes; `UpdateList` then picks the
 * rows of this entrance type and splits them into shown and folded buttons. Most events lead to a
 * delayed rebuild, whereas flag changes only correct the dots of the existing buttons. `Clear`
 * undoes the binding, and has to run before another list is bound. The fold state and the dot for
 * folded buttons are shared with the city window.
 */
import { ZXTimer } from '#core/base/ZXTimer';
import { Observer } from '#core/host/Observer';
import type { UIBase } from '#core/window/UIBase';
import { s_activity_part_entrance } from '#game/data/tables/s_activity_part_entrance';
import { s_config } from '#game/data/tables/s_config';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import { RewardOrderFlag } from '#game/flag/activity/RewardOrderFlag';
import { TreasureFlag } from '#game/flag/activity/TreasureFlag';
import { AchieveFlag } from '#game/flag/hub/AchieveFlag';
import { GetSrvOpenDay } from '#game/model/time';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { MsgShop2 } from '#game/msg/MsgShop2';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { Events } from '#platform/events/GameEvent';
import { SECOND_MS } from '#platform/time/durations';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { DataGroup } from '#platform/ui/list/DataGroup';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { UserRecord } from '#wire/UserRecord';
import { CARNIVAL_WEEKS, GetTypeByDay } from '../carnival/carnivalDays';
import { checkChannelVip, VIP_ENTRANCES } from './entrances/channelEntrances';
import { appliesNow, buttonOf, type EntranceButton, folded, hasDot, isFold } from './entrances/entranceList';
import {
  WndActEntranceBtnTbl,
  WndActEntranceBtnTbl_Battle,
  WndActEntranceBtnTbl_MapEntrace,
  WndActEntranceBtnTbl_MapEntraceSwitch,
} from './entrances/entranceRows';
import { ruleOfFunction } from './entrances/entranceRules';

/** The entrance type of the bar above a battle; 1 is the city's list, which can be folded. */
const TOP_BAR = 0;
/** All changes within this time cause a single rebuild. */
const REBUILD_DELAY_MS = 200;

/** Fills a list of a window with the buttons that lead to activities, and keeps them up to date while the list is on the stage. */
export class WndAct_PartEntrance {
  /** Whether the entrance of a function applies now. */
  static CheckOpen(func: number): boolean {
    return appliesNow(func);
  }

  private mUIList?: DataGroup;
  private mEntrance = TOP_BAR;
  private readonly mList = new ArrayCollection<EntranceButton>();
  private hidden: readonly EntranceButton[] = [];
  private readonly mTimer = new ZXTimer(SECOND_MS);
  private readonly subscriptions = new Subscriptions(this);
  private timeOutUpd = 0;
  private isQuery = false;

  /** The window with the list calls this each time that it is shown. */
  Init(host: UIBase, listName: string, entranceType: number): void {
    const list = host.ctr(listName, DataGroup);
    if (!list) return;
    // Ends the subscriptions and the pending rebuild of the previous showing before `listen`
    // subscribes again. If the window has no such list, `Init` has already returned and the old
    // binding stays.
    this.Clear();
    this.mUIList = list;
    // Must be set before `listen`, which reads it to choose the flags to follow.
    this.mEntrance = entranceType;
    this.listen(list);
    if (entranceType === TOP_BAR) host.InitTbl(listName, WndActEntranceBtnTbl_Battle, this.mList);
    else host.InitTbl(listName, WndActEntranceBtnTbl_MapEntrace, this.mList, this.RenderFunc);
    this.CheckVornSVIP();
    this.UpdateList();
    // `Clear` does not reset `isQuery`, so after a successful request this object does not ask
    // again. If the request was not sent, the next `Init` tries once more.
    if (!this.isQuery) this.QueryShop();
  }

  Clear(): void {
    this.mTimer.stop();
    clearTimeOut(this.timeOutUpd);
    // The id must go back to 0, because `LaterUpdateList` schedules nothing while it is set.
    this.timeOutUpd = 0;
    this.subscriptions.end();
    this.mUIList = undefined;
    this.mList.removeAll();
    this.hidden = [];
  }

  UpdateList(): void {
    // Without a bound list there is nothing to fill, so a call after `Clear` does no harm to the
    // emptied state.
    if (!this.mUIList) return;
    this.mTimer.start();
    const { Ins: table } = s_activity_part_entrance;
    // Rows of another entrance type, and rows for which `buttonOf` gives nothing, become an empty
    // array, which `flatMap` drops.
    const buttons = table.QueryAll().flatMap((row) => (table.TestActEntranceType(row, this.mEntrance) && buttonOf(row)) || []);
    const { shown, hidden } = folded(buttons, {
      isFolded: city().BtnListStretch,
      limit: s_config.Ins.QueryVal('TOP_LIST_LIMITE_NUM'),
      hideNumber: s_config.Ins.QueryVal('TOP_LIST_HIDE_NUM'),
    });
    // The folded buttons are kept because their dots still count for the fold. They must be stored
    // before `markFold`, which reads them, and the city's flag is then up to date before the new
    // rows go into the list.
    this.hidden = hidden;
    this.markFold();
    this.mList.replaceAll(shown);
  }

  LaterUpdateList(): void {
    // The first change starts the wait and later ones do not prolong it: changes at 0, 50 and 150
    // ms share the rebuild at 200 ms.
    this.timeOutUpd ||= setTimeOut(
      () => {
        // Cleared before the rebuild, so that a change that comes up during it can schedule the
        // next one.
        this.timeOutUpd = 0;
        this.UpdateList();
      },
      this,
      REBUILD_DELAY_MS,
    );
  }

  /** The dot of a function's entrance. */
  GetGetwayFlag(func: number): boolean {
    return ruleOfFunction(func).dot?.(func) ?? false;
  }

  RenderFunc(button: EntranceButton) {
    // The fold has a renderer of its own in this list; the top bar uses one renderer for all its
    // items.
    return isFold(button) ? WndActEntranceBtnTbl_MapEntraceSwitch : WndActEntranceBtnTbl_MapEntrace;
  }

  private listen(list: DataGroup): void {
    const { subscriptions } = this;
    subscriptions.on(this.mTimer, Events.TIMER, this.OnTimer);
    for (const event of [Evt.shopGoodsEnded, Evt.shopPurchaseDone, Evt.levelPackageChanged])
      subscriptions.on(Observer, event, this.LaterUpdateList);
    // Leaving the stage ends the binding, so the host must call `Init` again when it shows the
    // list anew.
    subscriptions.on(list, Events.REMOVED_FROM_STAGE, this.Clear);
    subscriptions.on(Observer, Evt.relogin, this.Clear);
    subscriptions.on(Observer, Evt.teamLevelChanged, this.OnTeamLevAt);
    subscriptions.on(Observer, Evt.entrancesRebuild, this.UpdateList);
    for (const event of [Evt.newDay, Evt.activityChanged, Evt.phoneBindingClosed, Evt.shortcutStepReported, Evt.subscriptionGiftClaimed])
      subscriptions.on(Observer, event, this.LaterUpdateList);
    subscriptions.on(AttrObser, Attr.vipLevel, this.LaterUpdateList);
    subscriptions.on(Observer, Evt.userRecordArrived, this.UpdData);
    // Achievements matter for the top bar alone.
    const flags = [ActInfoFlag, TreasureFlag, RewardOrderFlag, ...(this.mEntrance === TOP_BAR ? [AchieveFlag] : [])];
    for (const { Ins } of flags) subscriptions.onFlag(Ins, this.OnFlagUpdate);
  }

  private OnTeamLevAt(): void {
    this.UpdateList();
  }

  private UpdData({ data: type }: Heard<'userRecordArrived'>): void {
    if (type === UserRecord.creationDayRecharge) this.LaterUpdateList();
  }

  private OnFlagUpdate(): void {
    // The folded buttons are checked too, although they have no row, since `markFold` derives the
    // fold's dot from them. Only buttons whose dot really changed are redrawn.
    for (const button of [...this.mList.source, ...this.hidden]) {
      if (button.flag === hasDot(button)) continue;
      button.flag = !button.flag;
      this.mList.itemUpdated(button);
    }
    this.markFold();
  }

  private markFold(): void {
    const fold = this.mList.source.find(isFold);
    // The flag belongs to the city's list. The top bar must not write it, or it would replace the
    // city's value with one from its own buttons.
    if (this.mEntrance !== TOP_BAR) city().HideBtnFlag = this.hidden.some(({ flag }) => flag);
    if (fold) this.mList.itemUpdated(fold);
  }

  private OnTimer(): void {
    // Only rows whose table entry asks for a time are refreshed each second. A row without data is
    // passed over.
    for (const row of this.mUIList?.children ?? [])
      if (row instanceof WndActEntranceBtnTbl && row.data?.info.sk_need_show_time) row.UpdateTime();
  }

  private CheckVornSVIP(): void {
    checkChannelVip(() => this.UpdateVornSVIPAndFocus());
  }

  private UpdateVornSVIPAndFocus(): void {
    const button = this.mList.source.find(({ info }) => VIP_ENTRANCES.includes(info.sk_get_way));
    if (button) this.mList.itemUpdated(button);
  }

  /** Asks for the shop of the carnival, on which the carnival's red dot depends. */
  private QueryShop(): void {
    const week = CARNIVAL_WEEKS[GetTypeByDay(GetSrvOpenDay())];
    // Outside the carnival weeks nothing is sent and `isQuery` stays false, so a later `Init`
    // looks again.
    if (week) this.isQuery = MsgShop2.CreateShopReq(week.shopType).send();
  }
}

const city = () => getWnd('WndMapEntrance');
