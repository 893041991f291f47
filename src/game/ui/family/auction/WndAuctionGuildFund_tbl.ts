/*
 * Draws one guild sale's fund: the amount collected, the stage of the day, the points the player
 * has and the share he gets. The row's data is a timetable entry; the amounts come from the
 * guild's info and the points from AuctionMgr, so the row shows the state at the time it was
 * drawn.
 */
import { strHtmlFormateParse } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { AuctionTime } from '#game/data/constants/guild';
import { s_config } from '#game/data/tables/s_config';
import { s_guild_up } from '#game/data/tables/s_guild_up';
import { clockText } from '#game/data/timeOfDay';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { getTimeServer_HHMM } from '#game/model/packedTimes';
import { SetCommonTextColor } from '#game/ui/common/main/colours';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { AuctionMgr } from './AuctionMgr';
import { specOf } from './auctionRules';

const BEFORE_SALE = 320000312;
const SELLING = 320000313;
const SHARE_SENT = 320000314;
const NO_SHARE = 320000315;

const parts = {
  bg: Image,
  title: Label,
  total_num: Label,
  step: Label,
  time: Label,
  need_desc: Label,
  need_num: Label,
  expect_num: Label,
  g_expect: UIComponent,
  g_no_expect: UIComponent,
};

/** Today's fund of one source. A tap leads to where its points are earned. */
export class WndAuctionGuildFund_tbl extends BaseItemRenderer<typeof parts, AuctionTime> {
  override OnCreateTbl(): void {
    this.touchEnabled = true;
    // Lets the row itself receive the tap, wherever on it the player touches.
    this.touchChildren = false;
    this.tap(this, () => ZXGoFuncMgr.Ins.OnGoFunc(this.data.getway));
  }

  OnDataChg(): void {
    const { ui, data: hours } = this;
    const [guild, fund] = [ZXGuildMgr.Ins.GetMyGuildInfo(), specOf(hours.srcType)?.fund];
    // Without a guild, or for a source that has no fund, the row is left as it is.
    if (!guild || !fund) return;
    // The fund holds field names: one picks the amount from the guild's info, the other the points
    // of the same source from AuctionMgr.
    const [amount, points] = [guild[fund.amount], AuctionMgr.Ins.GetGuildData()[fund.points]];
    const needed = s_config.Ins.QueryVal(hours.needConfig);
    // Shared by the most members that the guild's level allows, not by those it has, and rounded
    // down: 1000 for 30 places gives 33. The 1 prevents a division by 0.
    const share = Math.floor(amount / (s_guild_up.Ins.GetMaxMember(guild.lev) || 1));
    const now = getTimeServer_HHMM();
    // The minute of payment itself still counts as unpaid: for 2200, 2200 gives false and 2201
    // gives true.
    const isPaid = now > hours.fundHHMM;
    // Having enough points is not sufficient; a fund so small that the share rounds down to 0
    // counts as no share.
    const outcome = points >= needed && share > 0 ? SHARE_SENT : NO_SHARE;

    ui.bg.source = hours.img;
    ui.title.text = hours.subtitle;
    ui.total_num.text = amount > 0 ? String(amount) : '???';
    // Payment is tested first, so the outcome wins over the hours. Everything between the sale's
    // start and the payment reads as selling.
    ui.step.textFlow = strHtmlFormateParse(isPaid ? outcome : now < hours.begHHMM ? BEFORE_SALE : SELLING);
    ui.expect_num.text = isPaid ? String(share) : '';
    visible(ui.g_expect, isPaid);
    visible(ui.g_no_expect, !isPaid);
    ui.time.text = clockText(hours.fundHHMM);
    ui.need_desc.text = hours.needDesc;
    // The points are capped for display: 130 of 100 is written as 100/100.
    ui.need_num.text = `${Math.min(points, needed)}/${needed}`;
    SetCommonTextColor(ui.need_num, points >= needed);
  }
}

registerView('WndAuctionGuildFund_tbl', WndAuctionGuildFund_tbl, parts, 'auction_guild_fund_tblSkin');
