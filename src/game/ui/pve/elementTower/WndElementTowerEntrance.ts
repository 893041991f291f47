/*
 * Draws the entrance to the four element towers and lets the player into one that is open. Four
 * separate repaints do the work: the entrances, the battle marks, the gift with its countdown, and
 * the flags. OnInit ties each of them to the events that change its content, and OnUpdateUI runs
 * them all. They take the camps and map types from `elementTowers` and find the controls by camp,
 * while the rule for opening comes from `openingOf`. A tap tests that rule again before it hands
 * the tower's map type to WndElementTower.
 */
import { strFormat } from '#core/base/strings';
import { errorTip_str } from '#core/base/tips';
import { ZXTimer } from '#core/base/ZXTimer';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { BtlKind } from '#game/battle/flow/BtlKind';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { s_activity_config } from '#game/data/tables/s_activity_config';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { FuncOpen } from '#game/flag/check';
import { DailyFirstLoginTimeFlag } from '#game/flag/DailyFirstLoginTimeFlag';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { ElementTowerFlag } from '#game/flag/pve/ElementTowerFlag';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { timeOfYYMMDDHHMM } from '#game/model/packedTimes';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { showFighting } from '../adventure/runningBattles';
import { WndAdventure } from '../adventure/WndAdventure';
import { ZXActivityMapMgr } from '../progress/ZXActivityMapMgr';
import type { TowerOpening } from './opening';
import { openingOf, triesText } from './opening';
import { elementTowers, towerOfCamp } from './towers';

const FLOOR = 10000333;
/** The ids of activities that sell gifts for floors of these towers, and their group in `s_activity_config`. */
const [FIRST_GIFT_ACTIVITY, LAST_GIFT_ACTIVITY, GIFT_GROUP] = [3000, 3399, 4];

/**
 * Most sets are keyed from 1, so a camp number finds its control directly. `img_flag` is keyed
 * from 0 and needs `camp - 1`.
 */
const parts = {
  bg: each(Image, 1, 4),
  btnEnt: each(Button, 1, 4),
  g_openLimit: each(Group, 1, 4),
  openLimit: each(Label, 1, 4),
  g_curFloor: each(Group, 1, 4),
  curFloor: each(Label, 1, 4),
  lab_remain: each(Label, 1, 4),
  g_tw: each(Group, 1, 4),
  pass: each(TweenGroup, 1, 4),
  g_activity: each(Group, 1, 4),
  img_flag: each(Image, 0, 3),
  g_gitf: Group,
  btnGift: Button,
  leftTime: Label,
};

/** The four element towers: which are open today, and how far the player is in each. */
export class WndElementTowerEntrance extends UIBase<typeof parts> {
  static get Ins(): WndElementTowerEntrance {
    return singleton(this);
  }

  private readonly subscriptions = new Subscriptions(this);
  private readonly mTimer = new ZXTimer(SECOND_MS);

  constructor() {
    super();
    // Each tick runs the whole gift repaint and not just the countdown text, so when one activity
    // ends the next one takes its place, or the gift disappears, without any event.
    this.mTimer.addEventListener(Events.TIMER, this.PartUI_Gift, this);
  }

  OpenWindow(): void {
    if (!FuncOpen(Func.elementTowers, true)) return;
    // The flag is set only after FuncOpen has let the player through, so a refused attempt leaves
    // it as it was.
    OpenNewFlag.Ins.SetFlag(Func.elementTowers);
    UIMgr.Ins.OpenWindow(WND.WndElementTowerEntrance);
  }

  GetCurElementTowerActType(camp: number): number {
    return towerOfCamp(camp).mapType;
  }

  GetCurActivityMapIDBeg(camp: number): number {
    const { mapType } = towerOfCamp(camp);
    // A camp outside 1 to 4 yields the empty tower with map type 0, and that 0 is returned without
    // asking the table.
    return mapType && s_sgmap.Ins.GetBeginMapId(mapType);
  }

  /** The number of the highest cleared floor; 0 for none. */
  GetCurFloor(camp: number): number {
    // This relies on the map ids of a tower being consecutive. If its first map were 5001 and the
    // highest passed 5003, the floor would be 5003 - 5001 + 1 = 3. With nothing passed, a value of
    // 0 gives -5000, which is raised to 0.
    return Math.max(0, ZXActivityMapMgr.Ins.GetPassMapbyAType(towerOfCamp(camp).mapType) - this.GetCurActivityMapIDBeg(camp) + 1);
  }

  CheckOpenCamp(camp: number): TowerOpening {
    return openingOf(towerOfCamp(camp).mapType);
  }

  /** The gift activity that ends first, of those that still have something to give. Both numbers are 0 if there is none. */
  GetEarliestEndAct(): { endTime: number; actID: number } {
    // Both ends of the id range count. Activities without information drop out in the `flatMap`,
    // and those whose progress has reached the number of their items drop out next. The packed end
    // time has to be converted before it is compared, because `now` is not in the packed form. An
    // activity that ends exactly now is still kept.
    const running = s_activity_config.Ins.QueryArr(GIFT_GROUP)
      .filter(({ sk_actID }) => sk_actID >= FIRST_GIFT_ACTIVITY && sk_actID <= LAST_GIFT_ACTIVITY)
      .flatMap(({ sk_actID }) => ActInfoMgr.Ins.QueryActInfo(sk_actID) ?? [])
      .filter((activity) => activity.curPrg < activity.ArrActItem.length)
      .map(({ ActID, endTime }) => ({ actID: ActID, endTime: timeOfYYMMDDHHMM(endTime) }))
      .filter(({ endTime }) => endTime >= TimeSeviceGet.Ins.now);
    // The steps above have built a new array, so sorting in place does not reorder the table's own
    // rows. Of two activities with the same end, the one listed first in the table wins.
    return running.sort((a, b) => a.endTime - b.endTime)[0] ?? { endTime: 0, actID: 0 };
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnEnt, (camp) => this.OnBtnEnt(camp));
    // The activity is looked up at the moment of the tap, so it is the earliest one then, even if
    // another was earliest at the last repaint.
    this.tap(this.ui.btnGift, () => getWnd('WndActMain').OpenForAct(this.GetEarliestEndAct().actID));
  }

  override OnInit(): void {
    for (const event of [Evt.fightPhaseChanged, Evt.battleEndedWithoutResult]) this.AddObserver(event, this.PartUI_BattleEffect);
    for (const event of [Evt.battleResultClosed, Evt.mapProgressChanged]) this.AddObserver(event, this.PartUI_Entrance);
    this.AddObserver(Evt.activityChanged, this.PartUI_Gift);
    // Either flag leads to the same repaint, though PartUI_Flag itself reads only
    // ElementTowerFlag.
    for (const flag of [DailyFirstLoginTimeFlag.Ins, ElementTowerFlag.Ins]) this.subscriptions.onFlag(flag, this.PartUI_Flag);
  }

  override OnUpdateUI(): void {
    this.PartUI_Entrance();
    this.PartUI_BattleEffect();
    this.PartUI_Gift();
    this.PartUI_Flag();
  }

  override OnHideWindow(): void {
    // A hidden window must not go on ticking. The countdown starts again through PartUI_Gift when
    // OnUpdateUI next runs.
    this.mTimer.reset();
    WndAdventure.Ins.UpdateFlags();
  }

  private PartUI_Entrance(): void {
    const { ui } = this;
    for (const { camp, mapType } of elementTowers) {
      const { bOpen, textFlow } = this.CheckOpenCamp(camp);
      // A closed tower counts as floor 0, which hides its floor label just as for an open tower
      // with nothing cleared.
      const floor = bOpen ? this.GetCurFloor(camp) : 0;
      // The last digit is 2 for open and 1 for closed: camp 3 uses `ywbg387_32_png` when open and
      // `ywbg387_31_png` when closed.
      ui.bg[camp].source = `ywbg387_${camp}${bOpen ? 2 : 1}_png`;
      ui.openLimit[camp].text = textFlow;
      ui.curFloor[camp].text = strFormat(FLOOR, floor);
      ui.lab_remain[camp].text = triesText(mapType);
      visible(ui.g_openLimit[camp], !bOpen);
      visible(ui.g_curFloor[camp], floor > 0);
      for (const part of [ui.btnEnt, ui.g_tw, ui.lab_remain]) visible(part[camp], bOpen);
      // The animation must be stopped explicitly, since a tower that was open at an earlier
      // repaint may be closed at this one.
      if (bOpen) this.PlayUITween(ui.pass[camp], 0);
      else this.StopUITween(ui.pass[camp]);
    }
  }

  private PartUI_BattleEffect(): void {
    for (const { camp, mapType } of elementTowers)
      showFighting(this.ui.g_activity[camp], BtlTypeMgr.Ins.IsBattling(mapType, BtlKind.normal));
  }

  private PartUI_Gift(): void {
    const { endTime } = this.GetEarliestEndAct();
    // An end time of 0 is how GetEarliestEndAct says that there is no gift. It hides the group
    // and, below, stops the timer.
    visible(this.ui.g_gitf, endTime > 0);
    if (endTime > 0) {
      this.ui.leftTime.text = getTimeLeft2Str(endTime - TimeSeviceGet.Ins.now);
      this.mTimer.start();
    } else this.mTimer.reset();
  }

  private PartUI_Flag(): void {
    for (const { camp, mapType } of elementTowers) visible(this.ui.img_flag[camp - 1], ElementTowerFlag.Ins.GetFlag(mapType));
  }

  private OnBtnEnt(camp: number): void {
    // What the button shows dates from the last repaint, so the opening is tested anew. If the
    // tower has closed meanwhile, the player gets the reason as a tip.
    const { bOpen, textFlow } = this.CheckOpenCamp(camp);
    if (bOpen) getWnd('WndElementTower').OpenWindow(towerOfCamp(camp).mapType);
    else errorTip_str(textFlow);
  }
}

registerWindow('WndElementTowerEntrance', WndElementTowerEntrance, parts);
