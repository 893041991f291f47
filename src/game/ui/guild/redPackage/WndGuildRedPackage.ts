/*
 * Lists the guild's red packages, split into the player's own and all others, and decides what a
 * tap on one leads to. Open checks that the player may enter, and OpenRedPackage sends a package
 * on to the upgrade window, the opening window or a tip. The packages live in ZXGuildMgr; the
 * window redraws its lists when that store reports changes, and the number of takes when the
 * player's attributes change. Pulling the list beyond its end asks for further packages.
 */
import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { FuncOpen } from '#game/flag/check';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { IsMe } from '#game/ui/common/main/players';
import { openRules } from '#game/ui/common/openTips';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { closeWithGuild } from '../home/guildWindows';
import { ZXGuildMgr } from '../home/ZXGuildMgr';
import { type GuildRedPackageInfo, hasExpired, hasTakesLeft, MORE_TAKES, takesADay, takesToday } from './redPackages';
import { WndGuildRedPackage_tbl } from './WndGuildRedPackage_tbl';
import { WndGuildRedPackageOpen } from './WndGuildRedPackageOpen';
import { WndGuildRedPackageUplev } from './WndGuildRedPackageUplev';

const RULES = 10000269;
const CLOSED = 10000382;
const NO_GUILD = 320000187;
const EXPIRED = 320000185;
const NOT_PUT_YET = 320000198;
const NO_TAKE_LEFT = 320000186;
const MORE_WITH_VIP = 320000210;
/** A list that is pulled this far beyond its end asks for more. */
const PULL = 100;

const parts = {
  list_my: rows(WndGuildRedPackage_tbl),
  g_no_my: Group,
  list_all: rows(WndGuildRedPackage_tbl),
  scr_all: Scroller,
  g_no_all: Group,
  get_num: Label,
  btnAddNum: Button,
  btnRule: Button,
};

/** The player's own red packages, and those of his guild. */
export class WndGuildRedPackage extends UIBase<typeof parts> {
  static get Ins(): WndGuildRedPackage {
    return singleton(this);
  }

  private readonly subscriptions = new Subscriptions(this);
  /**
   * Set while the list is dragged far enough and used up when the scrolling ends.
   */
  private isPulled = false;

  Open(): void {
    // The guild is checked first, so a player without one is told that, even if the feature is
    // closed as well.
    if (!ZXGuildMgr.Ins.GetMyGuildInfo()) errorTip_strGet(NO_GUILD);
    else if (!FuncOpen(Func.guildRedPackages)) errorTip_strGet(CLOSED);
    else {
      // Tells the floating button for new packages to close, as its package can now be reached
      // from the list.
      Observer.dispatchEvent(Evt.guildRedPackagesOpening);
      UIMgr.Ins.OpenWindow(WND.WndGuildRedPackage);
    }
  }

  OpenRedPackage(id: number): void {
    const info = ZXGuildMgr.Ins.GetRPInfo(id);
    // An id that ZXGuildMgr does not know is ignored without a tip.
    if (!info) return;
    if (hasExpired(info)) {
      errorTip_strGet(EXPIRED);
      // The package may have run out while it stood in the list, so the lists are drawn again
      // along with the tip.
      this.PartUI_Lists();
    } else if (!info.idGuild) {
      // Without a guild id the package has not been put into the guild yet. Only its owner can go
      // on with it; others are told to wait.
      if (IsMe(info.idOwner)) WndGuildRedPackageUplev.Ins.Open(id);
      else errorTip_strGet(NOT_PUT_YET);
    } else if (!ZXGuildMgr.Ins.CheckRPHasGet(id) && !hasTakesLeft()) tellOfLimit();
    else WndGuildRedPackageOpen.Ins.Open(id);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnRule, () => openRules(RULES));
    this.tap(ui.btnAddNum, () => ZXGoFuncMgr.Ins.OnGoFunc(Func.rechargeVip));
    this.AddCtrlLsn(ui.scr_all, this.OnScroll, Events.CHANGE);
    this.AddCtrlLsn(ui.scr_all, this.OnScrollEnd, Events.CHANGE_END);
  }

  override OnInit(): void {
    closeWithGuild(this);
    this.AddObserver(Evt.guildRedPackagesChanged, this.OnPackages);
    this.AddObserver(Evt.guildRedPackageLogsChanged, this.OnPackages);
    // Both attributes feed the label: one is the number of takes used today, the other changes how
    // many a day allows.
    for (const attribute of [Attr.guildRedPackagesTaken, Attr.vipLevel]) this.subscriptions.on(AttrObser, attribute, this.PartUI_Num);
  }

  override OnUpdateUI(): void {
    this.PartUI_Num();
    this.PartUI_Lists();
  }

  override OnHideWindow(): void {
    // Drops a pull that the closing cut short, so it cannot trigger a request the next time.
    this.isPulled = false;
  }

  private PartUI_Num(): void {
    this.ui.get_num.text = `${takesToday()}/${takesADay()}`;
    // The button leads to VIP recharging, so it goes once no further VIP level adds takes.
    visible(this.ui.btnAddNum, !!s_vip2.Ins.QueryNextAdd(MORE_TAKES));
  }

  private PartUI_Lists(): void {
    const { ui } = this;
    // Sorts a copy: the highest appeal first, and within equal appeal the package that expires
    // soonest.
    const packages = [...ZXGuildMgr.Ins.GetAllRPInfo().values()].sort((a, b) => appeal(b) - appeal(a) || a.expriedTime - b.expriedTime);
    // An own package counts as own only while something can be done with it, by taking or by
    // putting it into the guild. With an appeal of 0 it moves to the list of all, so each package
    // is in exactly one list.
    const idsOf = (isOwn: boolean) =>
      packages.filter((info) => (IsMe(info.idOwner) && appeal(info) > 0) === isOwn).map((info) => info.idRedPackage);
    const [own, others] = [idsOf(true), idsOf(false)];
    fillList(ui.list_my, own);
    fillList(ui.list_all, others);
    visible(ui.g_no_my, !own.length);
    visible(ui.g_no_all, !others.length);
  }

  private OnPackages({ data: ids }: Heard<'guildRedPackagesChanged' | 'guildRedPackageLogsChanged'>): void {
    if (ids?.length) this.PartUI_Lists();
  }

  private OnScroll(): void {
    const { scrollV, contentHeight, height } = this.ui.list_all;
    // The furthest regular position is the content height less the visible height. With 900 and
    // 400 that is 500, so a pull counts beyond 600. Content shorter than the view gives 0 instead
    // of a negative number, and the pull then counts beyond 100.
    if (scrollV > Math.max(0, contentHeight - height) + PULL) this.isPulled = true;
  }

  private OnScrollEnd(): void {
    // The request waits for the end of the scrolling, so one pull asks once however many change
    // events it caused.
    if (this.isPulled) ZXGuildMgr.Ins.QueryOverRPInfo();
    this.isPulled = false;
  }
}

/** The order of packages: 2 for one to take from, 1 for an own one that can be put into the guild, 0 for the rest. */
const appeal = (info: GuildRedPackageInfo) => (ZXGuildMgr.Ins.CheckRPCanGet(info.idRedPackage, true, false) ? 2 : Number(!info.idGuild));

function tellOfLimit(): void {
  // Looks for the next VIP level with more takes. If there is one, the tip names that level and
  // its takes a day; otherwise it only says that none is left.
  const more = s_vip2.Ins.QueryNextAdd(MORE_TAKES);
  if (more) getWnd('WndTipVipup').OpenFor(strFormat(MORE_WITH_VIP, more.vipLev, takesADay(more.num)), more.vipLev);
  else errorTip_strGet(NO_TAKE_LEFT);
}

registerWindow('WndGuildRedPackage', WndGuildRedPackage, parts, DIALOG);
registerEntrance(Func.guildRedPackages, { open: () => WndGuildRedPackage.Ins.Open() });
