/*
 * Draws a hall where members build and claim shared boxes, while subclasses supply the record, the
 * build costs and the sending of requests. Each drawing method reads the record anew, and without
 * one leaves the controls as they are. A tap on a box goes through OnBtnBox to claimBox and is
 * noted in chests; the server's confirmation comes back through UpdatePrayInfo, which opens the
 * chest and then redraws the points and boxes. A change in the bag redraws only the builds, since
 * it affects what can be paid.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import type { s_guild_build_item } from '#game/data/tables/s_guild_build';
import { s_pray_process_gift } from '#game/data/tables/s_pray_process_gift';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { AchiState } from '#game/flag/achi';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { openRules } from '#game/ui/common/openTips';
import { getWnd } from '#game/ui/getWnd';
import { Chests } from '#game/ui/hub/gains/Chests';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import type { AnyClass } from '#platform/ui/properties';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { E_LEAGUE_PRAY_TYPE, SENIOR_BUILD } from './hallRules';
import { type BuildLine, WndGuildHallTbl } from './WndGuildHallTbl';

const ACTIVITY = 10000187;
const BUILDERS = 10000188;
const FREE = 10000189;
const FROM_VIP = 10000190;
const IN_ORDER = 310000476;
const RULES = 10000215;
/**
 * Splits a build's gift in two: entries 0 to 2 are written as amounts beside the build, and entry
 * 3 of the senior build is the extra item with its own icon.
 */
const GAINS_SHOWN = 3;
const SENIOR = E_LEAGUE_PRAY_TYPE.eLPT_3;

/** How a hall stands for the player today. */
export interface HallRecord {
  /** The kind of build that the player has made today; 0 for none. */
  readonly built: number;
  /**
   * Boxes are claimed in order, so this count is also the number of the last box taken: 2 means
   * that boxes 1 and 2 are gone.
   */
  readonly boxesTaken: number;
  /** The points of all members together, and how many members have built. */
  readonly points: number;
  readonly builders: number;
  /** How much the player has of the hall's own currency. */
  readonly contribution: number;
}

export type Build = Pick<s_guild_build_item, 'sk_cost_type' | 'sk_cost_num' | 'sk_package_id'>;

/**
 * Counts from 1, so that the keys equal the kinds of build and the box numbers, and 0 stays free
 * to mean none.
 */
const three = <T extends object>(cls: AnyClass<T>) => each(cls, 1, 3);

const hallParts = {
  btnBuild: three(Button),
  flagBuild: three(UIComponent),
  img_build_end: three(UIComponent),
  costItem: three(Image),
  costNum: three(Label),
  giftVal: three(Label),
  g_extra_item: Group,
  extra_item_icon: Image,
  btnBox: three(Button),
  BoxEft: three(Group),
  flagBox: three(UIComponent),
  box_goal: three(Label),
  box_bar: ProgressBar,
  box_build_val: Label,
  box_build_people: Label,
  family_devote: Label,
  list_build: rows(WndGuildHallTbl),
  btnRule: Button,
};

/** The hall of a guild or a family: three ways to build, three boxes that all members fill, and a record. Its skin is `<t:Hall/>`. */
export abstract class Hall extends UIBase<typeof hallParts> {
  protected readonly chests: Chests = new Chests(this, 'BoxEft', (box) => box + 1);

  /** Undefined while the player has no guild, or no family. */
  protected abstract get record(): HallRecord | undefined;
  protected abstract get buildLines(): readonly BuildLine[];
  /**
   * May be undefined for a kind without a row; PartUI_GPray then skips that kind's controls.
   */
  protected abstract buildOf(kind: number): Build | undefined;
  protected abstract OnBtnBuild(kind: number): void;
  /** Sends the claim, and returns whether it went out. */
  protected abstract claimBox(box: number): boolean;

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnBuild, (kind) => this.OnBtnBuild(kind));
    this.tap(ui.btnBox, (box) => this.OnBtnBox(box));
    // The effect group leads to the same handler as the button, so a tap on either one claims or
    // previews the box.
    this.tap(ui.BoxEft, (box) => this.OnBtnBox(box));
    this.tap(ui.btnRule, () => openRules(RULES));
    this.tap(ui.g_extra_item, () => this.extraItem && getWnd('WndTipItemInfo').OpenFor(this.extraItem.itemType));
  }

  override OnInit(): void {
    this.AddObserver(Evt.bagRecordChanged, this.PartUI_GPray);
  }

  override OnUpdateUI(): void {
    this.PartUI_ArrShow();
    this.PartUI_LeagueInfo();
    this.PartUI_GPray();
  }

  override OnHideWindow(): void {
    this.chests.forget();
  }

  /** Called when the server has confirmed the claim of a box. */
  UpdatePrayInfo(): void {
    // Nothing is redrawn here directly: the new state appears when chests calls back.
    this.chests.open(() => this.PartUI_LeagueInfo());
  }

  protected PartUI_ArrShow(): void {
    fillList(this.ui.list_build, this.buildLines);
    MoveListFocus(this.ui.list_build, 0, 0);
  }

  protected PartUI_GPray(): void {
    const { ui, record } = this;
    if (!record) return;
    for (const [kind, button] of ui.btnBuild.entries()) {
      const build = this.buildOf(kind);
      if (!build) continue;
      // A cost type of 0 marks a free build: no icon, the word for free instead of an amount, and
      // no look into the bag.
      const { sk_cost_type: cost, sk_cost_num: amount } = build;
      const gains = s_gift.Ins.Query(build.sk_package_id).slice(0, GAINS_SHOWN);
      visible(ui.img_build_end[kind], record.built === kind);
      visible(ui.costItem[kind], !!cost);
      if (cost) ui.costItem[kind].source = IconInfoMgr.Ins.QueryItem(cost);
      ui.costNum[kind].text = cost ? `x${amount}` : strGet(FREE);
      // The mark invites to build, so it needs both: nothing built today, and a price that is zero
      // or can be paid.
      visible(ui.flagBuild[kind], !record.built && (!cost || CheckItemNum(cost, amount)));
      // One build a day: with built at 2, the end mark is on kind 2 alone, but all three buttons
      // are disabled.
      button.enabled = !record.built;
      ui.giftVal[kind].text = gains.map(({ itemNum }) => `+${itemNum}`).join('\n');
    }
    // Has to follow the loop, which sets the senior button without regard to the VIP level and
    // would undo this.
    this.PartUI_SeniorPray();
  }

  private PartUI_SeniorPray(): void {
    const { ui, extraItem } = this;
    // Undefined when the player's VIP level already grants the senior build, and also when no
    // higher level adds it. In both cases the loop's result stands.
    const neededVip = s_vip2.Ins.QueryVipNum(SENIOR_BUILD) ? undefined : s_vip2.Ins.QueryNextAdd(SENIOR_BUILD)?.vipLev;
    if (neededVip !== undefined) {
      visible(ui.costItem[SENIOR], false);
      visible(ui.flagBuild[SENIOR], false);
      ui.costNum[SENIOR].text = strFormat(FROM_VIP, neededVip);
      ui.btnBuild[SENIOR].enabled = false;
    }
    visible(ui.g_extra_item, !!extraItem);
    if (extraItem) ui.extra_item_icon.source = IconInfoMgr.Ins.QueryItem(extraItem.itemType);
  }

  private PartUI_LeagueInfo(): void {
    const { ui, record } = this;
    if (!record) return;
    ui.family_devote.text = String(record.contribution);
    this.PartUI_LeaguePrayInfo(record);
  }

  private PartUI_LeaguePrayInfo(record: HallRecord): void {
    const { ui } = this;
    // The || 1 prevents a division by zero when the table gives no maximum. With 45 of 120 points,
    // 37.5 is rounded down to 37.
    ui.box_bar.value = Math.floor((100 * record.points) / (s_pray_process_gift.Ins.MaxProcess || 1));
    ui.box_build_val.text = strFormat(ACTIVITY, record.points);
    ui.box_build_people.text = strFormat(BUILDERS, record.builders);
    for (const [box, dot] of ui.flagBox.entries()) {
      const goal = s_pray_process_gift.Ins.Query(box)?.sk_process;
      // Ends the whole loop, not just this turn: boxes after the first one without a row are not
      // updated either.
      if (goal === undefined) return;
      const state = boxState(record, box, goal);
      ui.box_goal[box].text = String(goal);
      visible(dot, state === AchiState.claimable);
      this.chests.show(box, state);
    }
  }

  private get extraItem(): ItemBase | undefined {
    // The fourth entry of the senior gift, or undefined if there are fewer; then the group is
    // hidden and a tap on it opens nothing.
    return s_gift.Ins.Query(this.buildOf(SENIOR)?.sk_package_id ?? 0)[GAINS_SHOWN];
  }

  private OnBtnBox(box: number): void {
    const { record } = this;
    const row = s_pray_process_gift.Ins.Query(box);
    if (!record || !row) return;
    // A box that is not yet filled or already taken shows its contents instead of being claimed.
    if (boxState(record, box, row.sk_process) !== AchiState.claimable) this.chests.previewGift(box, row.sk_package_id);
    else if (box !== record.boxesTaken + 1) errorTip_strGet(IN_ORDER);
    else if (this.claimBox(box)) this.chests.note(box);
  }
}

/**
 * The goal is checked first, so a box short of its points is running whatever boxesTaken says.
 * Past the goal, with one box taken, box 1 is claimed and box 2 claimable.
 */
function boxState({ points, boxesTaken }: HallRecord, box: number, goal: number): AchiState {
  if (points < goal) return AchiState.running;
  return boxesTaken < box ? AchiState.claimable : AchiState.claimed;
}

registerView('Hall', Hall, hallParts);
