import { ZXTimer } from '#core/base/ZXTimer';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_achieve } from '#game/data/tables/s_achieve';
import { onlineSeconds } from '#game/model/onlineTime';
import { countdownText, getTimeLeftMM2Str } from '#game/model/timeTexts';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { AttrObser } from '#game/msg/AttrObser';
import { MsgAchieve2 } from '#game/msg/MsgAchieve2';
import { MsgVD } from '#game/msg/MsgVD';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { SECOND_MS } from '#platform/time/durations';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { OnGetRet } from '#wire/MsgAchieve2';
import { WndOnLineGift_tbl } from './onlineGiftRows';

const ANY_LIST = -1;

const parts = { DataList: rows(WndOnLineGift_tbl), g_time: UIComponent, lbl_time: Label };

/** The gifts for time in the game, with a countdown to the next one. When it has run out, the server is asked for its count. */
export class WndOnLineGift extends UIBase<typeof parts> {
  static get Ins(): WndOnLineGift {
    return singleton(this);
  }

  private readonly timerOnLine = new ZXTimer(SECOND_MS);
  private readonly subscriptions = new Subscriptions(this);
  private readonly claiming = new ClaimGuard(OnGetRet);
  /** The online time at which the next gift is due; 0 if all are reached. */
  private due = 0;
  /** Whether a claim was sent that the main screen does not show yet. */
  private AchiChg = false;

  Open(): void {
    MsgVD.CreateOnlineTimeUpdateReq().send();
    UIMgr.Ins.OpenWindow(WND.WndOnLineGift);
  }

  Claim(achieveId: number): void {
    if (this.claiming.send(MsgAchieve2.CreateGet(achieveId))) this.AchiChg = true;
  }

  override OnInit(): void {
    this.subscriptions.on(AchieveObserver, AchieveType.onlineGifts, this.onGiftsChanged);
    this.subscriptions.on(AttrObser, Attr.onlineGiftTime, this.PartUI_Time);
    this.subscriptions.on(this.timerOnLine, Events.TIMER, this.onTick);
  }

  override OnUpdateUI(): void {
    this.PartUI_List();
    this.PartUI_Time();
  }

  override OnHideWindow(): void {
    this.timerOnLine.reset();
    this.due = 0;
    this.AchiChg = false;
  }

  private PartUI_List(): void {
    fillList(this.ui.DataList, s_achieve.Ins.QueryAllAchiData(AchieveType.onlineGifts));
  }

  private PartUI_Time(): void {
    this.timerOnLine.reset();
    this.due = isAllClaimed() ? 0 : timeOfNextGift();
    visible(this.ui.g_time, this.due > 0);
    if (!this.due) return;
    this.ui.lbl_time.text = getTimeLeftMM2Str(this.mLeftTime * SECOND_MS);
    this.timerOnLine.start();
  }

  private get mLeftTime(): number {
    return Math.max(0, this.due - onlineSeconds());
  }

  private onTick(): void {
    if (isAllClaimed()) this.PartUI_Time();
    else if (this.mLeftTime > 0) this.ui.lbl_time.text = countdownText(this.mLeftTime);
    else {
      this.timerOnLine.stop();
      MsgVD.CreateOnlineTimeUpdateReq().send();
    }
  }

  private onGiftsChanged(): void {
    this.PartUI_List();
    if (!this.AchiChg) return;
    this.AchiChg = false;
    getWnd('WndBattleInfo').PartUI_OnLineGift();
  }
}

const isAllClaimed = (): boolean => s_achieve.Ins.AchieveTypeIsDone(AchieveType.onlineGifts);

/** The online time at which the next gift is due; 0 if all are reached. */
function timeOfNextGift(): number {
  const now = onlineSeconds();
  const due = s_achieve.Ins.QueryLatestAchieve(AchieveType.onlineGifts, ANY_LIST, now)?.sk_goalVal ?? 0;
  return due > now ? due : 0;
}

registerWindow('WndOnLineGift', WndOnLineGift, parts, DIALOG);
