import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { AuctionFlag } from '#game/flag/family/AuctionFlag';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { TabHost } from '#game/ui/common/TabHost';
import { registerEntrance } from '#game/ui/entrances';
import { closeWithGuild } from '#game/ui/guild/home/guildWindows';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { askForMessages, offersMessages } from '#game/ui/social/hosts/subscriptionOffer';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { UIComponent } from '#platform/ui/UIComponent';
import { Func } from '#wire/Func';
import { ZXLeagueMgr } from '../league/ZXLeagueMgr';
import { mayBidIn } from './auctionAccess';
import { SOURCES, specOf } from './auctionRules';
import { WndAuctionFund } from './WndAuctionFund';
import { WndAuctionGuildFund } from './WndAuctionGuildFund';
import { WndAuctionList } from './WndAuctionList';

const NEEDS_FAMILY = 410000242;
const NEEDS_GUILD = 410000238;
const LEAGUE_FUND = 1;
const GUILD_FUND = 6;

/** An auction house: its tabs, and the question whether the platform is to remind the player of its sales. */
interface House {
  readonly func: number;
  readonly tabs: readonly number[];
  readonly prompt: number;
}

const LEAGUE: House = { func: Func.leagueAuction, tabs: [0, LEAGUE_FUND], prompt: 22000373 };
const WORLD: House = { func: Func.worldAuction, tabs: [2], prompt: 22000393 };
const GUILD: House = { func: Func.guildAuction, tabs: [3, 4, 5, GUILD_FUND], prompt: 22000392 };

const parts = { btnTab: each(ToggleButton, 0, 6), g_tab: each(UIComponent, 0, 6), flag: each(UIComponent, 0, 6) };

/** The source of the lots on a tab; 0 for the tabs of the funds. */
const sourceOn = (tab: number): number => SOURCES.find((spec) => spec.tab === tab)?.source ?? 0;

/** The tabs of one auction house: that of the family, of the guild, or of what nobody wanted. */
export class WndAuctionMain extends TabHost<typeof parts> {
  static get Ins(): WndAuctionMain {
    return singleton(this);
  }

  /** A relogin need not clear these, because each opening sets them. */
  static readonly keptAtRelogin = ['mGroup', 'mTab'];

  protected readonly pages = [WND.WndAuctionList, WND.WndAuctionFund, WND.WndAuctionGuildFund];
  private mGroup = LEAGUE;
  private mTab = 0;

  OpenLeague(tab = 0): void {
    if (FuncOpen(LEAGUE.func, true) && isInFamily()) this.RelOpen(LEAGUE, LEAGUE.tabs[tab]);
  }

  /** Opens the auction of a guild. Without a source it shows the funds. */
  OpenGuild(source = 0): void {
    if (!FuncOpen(GUILD.func, true)) return;
    if (ZXGuildMgr.Ins.GetMyGuildInfo()) this.RelOpen(GUILD, specOf(source)?.tab ?? GUILD_FUND);
    else errorTip_strGet(NEEDS_GUILD);
  }

  OpenFail(): void {
    if (FuncOpen(WORLD.func, true)) this.RelOpen(WORLD);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTab, (tab) => this.OnBtnTab(tab));
  }

  override OnInit(): void {
    if (this.mGroup === GUILD) closeWithGuild(this);
    // Without its tabs, the page would have no way out.
    this.OnSetWnd();
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    selectOnly(ui.btnTab, this.mTab);
    for (const [tab, container] of ui.g_tab.entries()) {
      visible(container, this.mGroup.tabs.includes(tab));
      visible(ui.flag[tab], AuctionFlag.Ins.GetMailFlag(sourceOn(tab)));
    }
  }

  private RelOpen(house: House, tab = house.tabs[0]): void {
    [this.mGroup, this.mTab] = [house, tab];
    UIMgr.Ins.OpenWindow(WND.WndAuctionMain);
    OpenNewFlag.Ins.SetFlag(house.func);
    offerReminders(sourceOn(tab), house.prompt);
  }

  private OnSetWnd(): void {
    const [page, open] = this.pageOf(this.mTab);
    this.closePages(page);
    UIMgr.Ins.OpenPage(open);
  }

  private pageOf(tab: number): [page: number, open: () => void] {
    if (tab === LEAGUE_FUND) return [WND.WndAuctionFund, () => WndAuctionFund.Ins.Open()];
    if (tab === GUILD_FUND) return [WND.WndAuctionGuildFund, () => WndAuctionGuildFund.Ins.Open()];
    return [WND.WndAuctionList, () => WndAuctionList.Ins.Open(sourceOn(tab))];
  }

  private OnBtnTab(tab: number): void {
    const changes = tab !== this.mTab && mayEnter(tab);
    if (changes) this.mTab = tab;
    this.OnUpdateUI();
    if (changes) this.OnSetWnd();
  }
}

function isInFamily(): boolean {
  if (!ZXLeagueMgr.Ins.JoinLeague) errorTip_strGet(NEEDS_FAMILY);
  return ZXLeagueMgr.Ins.JoinLeague;
}

/** Whether the player may open the tab. If not, he is told why. */
function mayEnter(tab: number): boolean {
  if (LEAGUE.tabs.includes(tab)) return isInFamily();
  const spec = specOf(sourceOn(tab));
  return !spec?.fund || FuncOpen(spec.func, true);
}

/** Offers to remind the player of a source's sales, once for each source. */
function offerReminders(source: number, prompt: number): void {
  const kinds = mayBidIn(source) ? ZX_GLOBAL.GetAucPre2Index(source) : [];
  if (AuctionFlag.Ins.NeedWxReq(source) && offersMessages(kinds)) askThen(strGet(prompt), () => askForMessages(kinds));
  AuctionFlag.Ins.SetWxReq(source);
}

registerWindow('WndAuctionMain', WndAuctionMain, parts);
registerEntrance(Func.leagueAuction, { inCity: true, open: () => WndAuctionMain.Ins.OpenLeague() });
registerEntrance(Func.guildAuction, { inCity: true, open: (source) => WndAuctionMain.Ins.OpenGuild(source) });
registerEntrance([Func.godKingAuction, Func.worldAuction], { inCity: true, open: () => WndAuctionMain.Ins.OpenFail() });
