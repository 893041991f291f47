/*
 * Shows for each line whether it can be entered, whether a battle is running on it and how far its
 * next chest is. PartUI_Lines and PartUI_Battles redraw these on their own events, while OnTimer
 * keeps the reset time current. A claim spans several methods: OnBtnBox sends it and notes the
 * line in chests, PartUI_Lines leaves that line alone while it is awaited, and either the chest
 * opens or OnTimer gives up the wait.
 */
import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { BtlKind } from '#game/battle/flow/BtlKind';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { AchiState, GetAchiState } from '#game/flag/achi';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { MsgAchieve2 } from '#game/msg/MsgAchieve2';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { openRules } from '#game/ui/common/openTips';
import { Chests } from '#game/ui/hub/gains/Chests';
import { TickingWindow } from '#game/ui/hub/TickingWindow';
import { showFighting } from '#game/ui/pve/adventure/runningBattles';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { AchieveGroup } from '#wire/AchieveGroup';
import { Evt } from '#wire/Evt';
import { OnGetRet } from '#wire/MsgAchieve2';
import { ZXLeagueMgr } from '../league/ZXLeagueMgr';
import { chestOn, HOLY_LINES, isLineOpen, nextMapOn, wayToChest } from './holyLines';
import { WndHolyLandMap } from './WndHolyLandMap';

const RULES = 10000272;
const CHEST_LOOK = 4;
/**
 * The parts are indexed by the keys of HOLY_LINES, so this has to be the last index of that list.
 * A further line needs a higher number here and the matching parts in the skin.
 */
const LAST_LINE = 4;

const parts = {
  btnEnter: each(Button, 0, LAST_LINE),
  flagEnter: each(UIComponent, 0, LAST_LINE),
  eft_btl: each(Group, 0, LAST_LINE),
  btnBox: each(Button, 0, LAST_LINE),
  box_eft: each(Group, 0, LAST_LINE),
  achi_bar: each(ZXProgressBar, 0, LAST_LINE),
  achi_num: each(Label, 0, LAST_LINE),
  reset_time: Label,
  btnRule: Button,
};

/** The five lines of the holy land, each with its next chest. */
export class WndHolyLand extends TickingWindow<typeof parts> {
  static get Ins(): WndHolyLand {
    return singleton(this);
  }

  private readonly chests = new Chests(this, 'box_eft', () => CHEST_LOOK);
  private readonly claiming = new ClaimGuard(Evt.achievementClaimed, OnGetRet);

  Open(): void {
    ZXLeagueMgr.Ins.EnsureJoined();
    UIMgr.Ins.OpenWindow(WND.WndHolyLand);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnRule, () => openRules(RULES));
    this.tap(ui.btnEnter, (line) => WndHolyLandMap.Ins.Open(line));
    this.tap(ui.btnBox, (line) => this.OnBtnBox(line));
    // The group with the chest's effect takes taps as well as the button, and both lead to the
    // same handler.
    this.tap(ui.box_eft, (line) => this.OnBtnBox(line));
  }

  override OnInit(): void {
    super.OnInit();
    for (const event of [Evt.battleEndedWithoutResult, Evt.fightPhaseChanged]) this.AddObserver(event, this.PartUI_Battles);
    for (const event of [Evt.mapProgressChanged, Evt.holyLandChanged]) this.AddObserver(event, this.PartUI_Lines);
    this.subscriptions.onGroup(AchieveGroup.holyLandChests, this.PartUI_Lines);
  }

  override OnUpdateUI(): void {
    this.PartUI_Lines();
    this.PartUI_Battles();
    this.OnTimer();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    // A line still awaited would be passed over by PartUI_Lines at the next opening.
    this.chests.forget();
  }

  protected OnTimer(): void {
    this.ui.reset_time.text = getTimeLeft2Str(ZXActivityMapMgr.Ins.GetHolyLandLeftTime());
    // The claim is over, but no chest has opened: the claim was refused or lost.
    if (this.claiming.busy || this.chests.awaited === undefined) return;
    this.chests.forget();
    this.PartUI_Lines();
  }

  private PartUI_Lines(): void {
    const { ui } = this;
    for (const line of HOLY_LINES.keys()) {
      // The flag needs both an open line and a map left to fight, so it goes out once the chapter
      // is finished.
      visible(ui.flagEnter[line], isLineOpen(line) && !!nextMapOn(line));
      const chest = chestOn(line);
      // After a claim, chestOn may already give the next chest. Drawing it now would replace the
      // chest that is about to open, so the awaited line waits for the redraw that follows.
      if (!chest || line === this.chests.awaited) continue;
      const { passed, span } = wayToChest(line, chest);
      const state = GetAchiState(chest.sk_id, false);
      // Three maps passed of a span of eight give 37, and the label reads 3/8.
      ui.achi_bar[line].value = Math.floor((100 * passed) / span);
      ui.achi_num[line].text = `${passed}/${span}`;
      this.chests.show(line, state);
    }
  }

  private PartUI_Battles(): void {
    for (const [line, mapType] of HOLY_LINES.entries())
      showFighting(this.ui.eft_btl[line], !!BtlTypeMgr.Ins.GetBtlByType(mapType, BtlKind.normal));
  }

  private OnBtnBox(line: number): void {
    const chest = chestOn(line);
    if (!chest) return;
    // A chest that cannot be claimed shows its gift instead.
    if (GetAchiState(chest.sk_id, false) !== AchiState.claimable) this.chests.previewGift(line, chest.sk_achieveItem);
    else if (this.claiming.send(MsgAchieve2.CreateGet(chest.sk_id), () => this.chests.open(() => this.PartUI_Lines())))
      this.chests.note(line);
  }
}

registerWindow('WndHolyLand', WndHolyLand, parts);
