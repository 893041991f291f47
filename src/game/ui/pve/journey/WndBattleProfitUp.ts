import { strFormat } from '#core/base/strings';
import { ZXTimer } from '#core/base/ZXTimer';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { MoneyFormate } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { WND } from '#game/ui/windows';
import { WndWorldMap } from '#game/ui/worldMap/WndWorldMap';
import { Events } from '#platform/events/GameEvent';
import { GetTime } from '#platform/time/clock';
import { SECOND_MS } from '#platform/time/durations';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { WndTeamLevUp } from './WndTeamLevUp';

const PER_MINUTE = 20003013;
const CLOSES_IN = 21001241;
const SHOWN_MS = 3000;
const TICK_MS = 500;
/** The permanent card's bonus on income is in hundredths of a percent. */
const WHOLE = 10_000;

const parts = {
  CurMoney: Label,
  NextMoney: Label,
  CurTeam: Label,
  NextTeam: Label,
  CurCard: Label,
  NextCard: Label,
  CurInfo: Label,
  NextInfo: Label,
  labAutoClose: Label,
  ani_disappear: TweenGroup,
};

/** Announces that the idle income has risen with the new map. It closes by itself. */
export class WndBattleProfitUp extends UIBase<typeof parts> {
  static get Ins(): WndBattleProfitUp {
    return singleton(this);
  }

  mNeedOpen = false;
  private previousMap = 0;
  private openedAt = 0;
  private readonly timer = new ZXTimer(TICK_MS);

  constructor() {
    super();
    this.timer.addEventListener(Events.TIMER, this.OnTimer, this);
  }

  /** `mapId`: the map before the new one. If the team has a new level too, `WndTeamLevUp` opens first, and then opens this window. */
  Open(mapId: number): void {
    this.previousMap = mapId;
    if (!s_sgmap.Ins.CheckProfitUp(mapId + 1)) return;
    this.mNeedOpen = true;
    if (!WndTeamLevUp.Ins.mNeedOpen) UIMgr.Ins.OpenWindow(WND.WndBattleProfitUp);
  }

  override OnInit(): void {
    this.PlayUITween(this.ui.ani_disappear, 0);
    this.openedAt = GetTime();
    this.timer.start();
    this.OnTimer();
  }

  override OnUpdateUI(): void {
    const { ui, previousMap } = this;
    showIncome(previousMap, [ui.CurMoney, ui.CurTeam, ui.CurCard, ui.CurInfo]);
    showIncome(previousMap + 1, [ui.NextMoney, ui.NextTeam, ui.NextCard, ui.NextInfo]);
  }

  override OnHideWindow(): void {
    this.ReloginClearData();
    WndWorldMap.Ins.TimerStart();
    Observer.dispatchEvent(Evt.postBattlePopupsDone);
  }

  /** The world map waits until this window has closed, even if it could not be shown. */
  override OnNeverShown(): void {
    this.OnHideWindow();
  }

  ReloginClearData(): void {
    this.timer.reset();
    this.mNeedOpen = false;
    this.previousMap = this.openedAt = 0;
  }

  private OnTimer(): void {
    const left = SHOWN_MS - (GetTime() - this.openedAt);
    this.ui.labAutoClose.text = left > 0 ? strFormat(CLOSES_IN, Math.floor(left / SECOND_MS)) : '';
    if (left > 0) return;
    this.timer.reset();
    this.SimpleClose();
  }
}

/** `labels`: gold, team experience, hero experience, information. */
function showIncome(mapId: number, labels: readonly Label[]): void {
  const map = s_sgmap.Ins.Query(mapId);
  if (!map) return;
  const bonus = ZXComAttrMgr.Ins.Query(Attr.permanentCard, 0) === 1 ? ZX_GLOBAL.FOREVER_CARD_ONLINE_REWARD : 0;
  const gold = Math.floor((map.sk_offline_money * (WHOLE + bonus)) / WHOLE);
  for (const [n, rate] of [gold, map.sk_offline_exp, map.sk_offline_card_exp, map.sk_offline_info_val].entries())
    labels[n].text = strFormat(PER_MINUTE, MoneyFormate(rate));
}

registerWindow('WndBattleProfitUp', WndBattleProfitUp, parts, { opensByItself: true });
