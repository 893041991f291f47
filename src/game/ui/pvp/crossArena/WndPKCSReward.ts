/*
 * Lists the gifts for the current season's tiers, sends the claims and sells the privilege while a
 * countdown to the season's end runs. A tap on a row's button comes back to OnBtnGet, which leads
 * to the arena, to the purchase, to a message or to a claim request. The player's standing is kept
 * in ZXPKCSMgr, not here: events about gifts, privilege or choices run OnUpdateUI, which reads it
 * again and refills the list. When the countdown runs out, the window closes itself.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { s_cs_arena_award, type s_cs_arena_award_item } from '#game/data/tables/s_cs_arena_award';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WndTipRule } from '#game/ui/hub/tips/WndTipRule';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { NO_SEASON, seasonCountdown } from './seasonTexts';
import { showTier, tierParts } from './showTier';
import { WndPKCSReward_tbl } from './WndPKCSReward_tbl';
import { ZXPKCSMgr } from './ZXPKCSMgr';

const RULES = 10000295;
const CLAIM_IN_ORDER = 310000476;
const BUY_PRIVILEGE = 320000435;

const parts = { ...tierParts, list: rows(WndPKCSReward_tbl), time: Label, btnRule: Button, btnBuy: Button };

/** The gifts for the tiers of a season. They are claimed tier by tier. The privilege adds a second gift to each tier. */
export class WndPKCSReward extends UIBase<typeof parts> {
  static get Ins(): WndPKCSReward {
    return singleton(this);
  }

  private readonly gifts = new ArrayCollection<s_cs_arena_award_item>();
  private readonly subscriptions = new Subscriptions(this);
  /**
   * Shared by the purchase and the claim, and built with the two events that report a changed gift
   * or privilege state.
   */
  private readonly guard = new RequestGuard(Evt.csArenaGiftChanged, Evt.csArenaPrivilegeChanged);

  Open(): void {
    if (ZXPKCSMgr.Ins.InSeason()) UIMgr.Ins.OpenWindow(WND.WndPKCSReward);
    else errorTip_strGet(NO_SEASON);
  }

  OnBtnBuy(): void {
    const arena = ZXPKCSMgr.Ins;
    // Nothing is sold to a player who already has the privilege, or in a season whose award table
    // has no row for tier 1.
    if (arena.GetUserInfo().nPrivilegeState || !s_cs_arena_award.Ins.Query(arena.GetSeason(), 1)) return;
    const price = s_config.Ins.QueryVal('CS_ARENA_PRIVILEGE_PRICE');
    // The balance is checked before the question, so a player who is short of diamonds is not
    // asked to confirm a price he cannot pay.
    if (!MainCommon.CheckItemNum(Item.diamonds, price, true)) return;
    const buy = () => this.guard.send(MsgCommon.CreateCSPrivilege());
    askThen(strFormat(BUY_PRIVILEGE, price), buy);
  }

  /** Called when the button in the row of a tier is tapped. */
  OnBtnGet({ sk_rank: tier, sk_privilege_gift }: s_cs_arena_award_item): void {
    // The order of the tests matters, and labelOf in the row runs its tests in the same order.
    // With nRank 3 and claimedUpTo 1, tier 4 leads to the arena, tier 3 with a gift waiting gets
    // the claim-in-order message, and tier 2 goes on to be claimed. A privileged player must also
    // pass the CheckOpen test of WndDiyGift before the request is sent.
    const me = ZXPKCSMgr.Ins.GetUserInfo();
    if (tier > me.nRank) {
      ZXGoFuncMgr.Ins.OnGoFunc(Func.csArena);
      this.SimpleClose();
    } else if (!me.hasGiftAt(tier)) {
      // The tier is reached but has no gift waiting. If its privilege gift is still untaken, the
      // purchase is offered; otherwise both are taken and the tap does nothing.
      if (me.nPrivilegeGiftPhase < tier) this.OnBtnBuy();
    } else if (tier !== me.claimedUpTo + 1) errorTip_strGet(CLAIM_IN_ORDER);
    else if (!me.nPrivilegeState || getWnd('WndDiyGift').CheckOpen(sk_privilege_gift, true))
      this.guard.send(MsgCommon.CreateCSRankGift(tier));
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnRule, () => WndTipRule.Ins.OpenFor(RULES));
    this.tap(this.ui.btnBuy, () => this.OnBtnBuy());
    this.ui.list.dataProvider = this.gifts;
  }

  override OnInit(): void {
    MoveListFocus(this.ui.list, 0, 0);
    // The rows read standing and choices from the managers rather than from their own data, so a
    // change there has to refill the list from here.
    for (const event of [Evt.csArenaGiftChanged, Evt.csArenaPrivilegeChanged, Evt.diyGiftStored]) this.AddObserver(event, this.OnUpdateUI);
    this.subscriptions.every(SECOND_MS, this.OnSecond);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const { nRank, nPrivilegeState } = ZXPKCSMgr.Ins.GetUserInfo();
    showTier(ui, nRank);
    MainCommon.setComponentGray(ui.rank_icon, !nPrivilegeState);
    visible(ui.btnBuy, !nPrivilegeState);
    this.gifts.replaceAll([...s_cs_arena_award.Ins.QuerySeason(ZXPKCSMgr.Ins.GetSeason())]);
    // Fills the time label at once instead of leaving it stale until the next tick.
    this.OnSecond();
  }

  override OnHideWindow(): void {
    this.gifts.removeAll();
  }

  private OnSecond(): void {
    // An empty countdown means that the season is over: the player is told so and the window
    // closes. OnUpdateUI comes through here too, so an update after the end also closes it.
    const countdown = seasonCountdown('endDate');
    this.ui.time.text = countdown;
    if (countdown) return;
    tmpConfirmInfo.get().SetBtnNum(1).SetContent(strGet(NO_SEASON)).OpenWnd();
    this.SimpleClose();
  }
}

registerWindow('WndPKCSReward', WndPKCSReward, parts, DIALOG);
