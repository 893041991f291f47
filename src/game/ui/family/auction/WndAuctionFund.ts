/*
 * Shows the league's auction fund, the player's progress towards the points needed for a share,
 * and the share to expect. Opening asks the server for the league's data, and each of three league
 * events redraws the window from what ZXLeagueMgr then holds. The tick between those events renews
 * only the payout countdown.
 */
import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { s_league_box_stage } from '#game/data/tables/s_league_box_stage';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MsgVD } from '#game/msg/MsgVD';
import { openRules } from '#game/ui/common/openTips';
import { TickingWindow } from '#game/ui/hub/TickingWindow';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { showPayoutCountdown } from '../league/countdowns';
import { goEarnPoints } from '../league/earning';
import { ZXLeagueMgr } from '../league/ZXLeagueMgr';
import { leagueShareOf } from './auctionRules';

/**
 * The rules page for openRules; the ids below it are texts, filled in through strFormat.
 */
const RULES = 10000282;
const NEEDS_POINTS = 410000221;
const POINTS_OF = 410000220;
const RUNG_BONUS = 320000308;

const parts = {
  lbl_num: Label,
  lbl_desc: Label,
  lbl_prg: Label,
  img_suc: UIComponent,
  g_get: UIComponent,
  btnGet: Button,
  btnRule: Button,
  expect_num: Label,
  expect_add: Label,
  lbl_timeDesc: Label,
  lbl_time: Label,
};

/** What the family's auctions have brought in this stage, and the share that the player can expect. */
export class WndAuctionFund extends TickingWindow<typeof parts> {
  static get Ins(): WndAuctionFund {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndAuctionFund);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnRule, () => openRules(RULES));
    this.tap(this.ui.btnGet, goEarnPoints);
  }

  override OnInit(): void {
    super.OnInit();
    // The same redraw serves all three events, since the figures depend on one another and are
    // cheap to read again.
    for (const event of [Evt.leagueChanged, Evt.leagueBoxPointsChanged, Evt.leagueFundRedraw]) this.AddObserver(event, this.OnUpdateUI);
  }

  override AskServer(): void {
    MsgVD.CreateQueryLeagueInfo().send();
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const family = ZXLeagueMgr.Ins;
    // Fund, points and rung fall back to 0 while the league's data is not there, so the window can
    // be drawn before the answer comes.
    const fund = family.GetLeagueInfo()?.auctionFund ?? 0;
    // Points are kept by box level, so the player's entry for the current level is looked up.
    const points = family.GetLeagueUserActPoint(s_league_box_stage.Ins.GetCurBoxLev())?.point ?? 0;
    const needed = s_config.Ins.QueryVal('LEAGUE_AUCTION_FUND_POINT');
    const rung = family.GetLeagueUserInfo()?.leaguePkPos ?? 0;
    const bonus = ZX_GLOBAL.GetAuctionFundExtAdd(rung);
    ui.lbl_num.text = String(fund);
    ui.lbl_desc.text = strFormat(NEEDS_POINTS, needed);
    ui.lbl_prg.text = strFormat(POINTS_OF, points, needed);
    // Exactly one of the two is visible: the mark of success from the needed number upwards, the
    // way to earn points below it. With 100 needed, 100 is enough and 99 is not.
    visible(ui.img_suc, points >= needed);
    visible(ui.g_get, points < needed);
    // The bonus is held in hundredths of what is shown: 250 is written as 2.5. Without a bonus the
    // label is emptied, so an earlier text does not remain.
    ui.expect_add.text = bonus > 0 ? strFormat(RUNG_BONUS, bonus / 100) : '';
    // The share is worked out from the whole fund, the number of people it is for, a configured
    // number and the player's rung. It does not look at the points, so it is shown even while they
    // are too few.
    ui.expect_num.text = String(leagueShareOf(fund, family.FundAwardPeople, s_config.Ins.QueryVal('LEAGUE_AUCTION_FUND_NUM'), rung));
    // Fills in the countdown at once instead of leaving it blank until the first tick.
    this.OnTimer();
  }

  protected OnTimer(): void {
    showPayoutCountdown(this.ui.lbl_timeDesc, this.ui.lbl_time);
  }
}

registerWindow('WndAuctionFund', WndAuctionFund, parts);
