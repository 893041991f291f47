/*
 * Shows the tournament of one edition inside a shared tab frame. The stored edition supplies the
 * ranking type, chat channel, rules, title and first page, so one class serves both. An opening
 * passes the function and season checks, stores edition and tab, and then opens the window. OnInit
 * starts the schedule process of that edition's data and OnHideWindow ends it, so both must see
 * the same edition.
 */
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { FuncOpen } from '#game/flag/check';
import { PKMasterFlag } from '#game/flag/pvp/PKMasterFlag';
import { getWnd } from '#game/ui/getWnd';
import { WndToptenzHurt } from '#game/ui/hub/rankings/WndToptenzHurt';
import { WndTipRule } from '#game/ui/hub/tips/WndTipRule';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { CupTab } from '../guessing/CupTab';
import { frameParts, TabFrame, type TabPage } from '../guessing/TabFrame';
import { CROSS_SERVER, type Edition, IN_SERVER } from './editions';
import { WndPKMasterEnding } from './WndPKMasterEnding';
import { WndPKMasterEndingMS } from './WndPKMasterEndingMS';
import { WndPKMasterGuess } from './WndPKMasterGuess';
import { WndPKMasterPlan } from './WndPKMasterPlan';
import { WndPKMasterReady } from './WndPKMasterReady';
import { ZXPKMasterMgr } from './ZXPKMasterMgr';

const parts = { ...frameParts, title: Label, btnToptenz: Button, g_barrage: UIComponent, flag0: UIComponent, flag2: UIComponent };

/** The window of the master tournament, for both editions. While it is open, it follows the rounds of the shown one. */
export class WndPKMasterMain extends TabFrame<typeof parts> {
  static get Ins(): WndPKMasterMain {
    return singleton(this);
  }

  /** A relogin need not clear this, because each opening sets it. */
  static readonly keptAtRelogin = ['edition'];

  private edition = IN_SERVER;

  /**
   * The key under which the manager and the flags keep this edition's data. It follows the
   * edition, so a value read before a switch belongs to the other tournament.
   */
  get mTopType(): number {
    return this.edition.topType;
  }

  OpenPKMaster(): void {
    this.open(IN_SERVER);
  }

  OpenPKMaster2(): void {
    this.open(CROSS_SERVER);
  }

  /**
   * The handlers read the edition at the tap and not at creation, so they stay right after a
   * switch to the other edition.
   */
  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnRule, () => WndTipRule.Ins.OpenFor(this.edition.rulesText));
    this.tap(this.ui.btnToptenz, () => WndToptenzHurt.Ins.Open(0, this.mTopType));
    this.tap(this.ui.btnShop, () => getWnd('WndShopPK').Open());
  }

  /**
   * A flag change redraws the two marks alone and leaves the page as it is. The tab opened here is
   * the one that `open` has just set.
   */
  override OnInit(): void {
    super.OnInit();
    this.subscriptions.onFlag(PKMasterFlag.Ins, this.OnFlag);
    ZXPKMasterMgr.Ins.GetData(this.mTopType).StartProcess();
    this.OpenTab(this.mTab);
  }

  /**
   * The title stays empty if the table has no row for the function.
   */
  override OnUpdateUI(): void {
    super.OnUpdateUI();
    this.ui.title.text = s_getway_detail.Ins.Query(this.edition.func)?.sk_name ?? '';
    // The first tab of the server's own tournament has these buttons in its own skin.
    visible(this.ui.g_barrage, this.mTab !== CupTab.standings || this.edition !== IN_SERVER);
    this.OnFlag();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    ZXPKMasterMgr.Ins.GetData(this.mTopType).EndProcess();
  }

  protected get channel(): number {
    return this.edition.chat;
  }

  /**
   * Only the standings differ between the editions. They are the fall-through case, reached by a
   * tab that none of the first three tests matches.
   */
  protected pageOf(tab: CupTab): TabPage {
    if (tab === CupTab.ownMatch) return [WND.WndPKMasterReady, () => WndPKMasterReady.Ins.Open()];
    if (tab === CupTab.guess) return [WND.WndPKMasterGuess, () => WndPKMasterGuess.Ins.Open()];
    if (tab === CupTab.bracket) return [WND.WndPKMasterPlan, () => WndPKMasterPlan.Ins.Open()];
    if (this.edition === IN_SERVER) return [WND.WndPKMasterEnding, () => WndPKMasterEnding.Ins.Open()];
    return [WND.WndPKMasterEndingMS, () => WndPKMasterEndingMS.Ins.Open()];
  }

  /**
   * A refused opening returns before anything is stored, so a window that is already open keeps
   * its edition and tab. With nSeason 1, the server's own tournament opens (1 < 1 is false) and
   * the cross-server one is refused (1 < 2). With nSeason 0, as before the system info has come,
   * both are refused.
   */
  private open(edition: Edition): void {
    if (!FuncOpen(edition.func, true)) return;
    if (ZXPKMasterMgr.Ins.GetSysInfo().nSeason < edition.firstSeason) {
      errorTip_strGet(edition.tooEarlyText);
      return;
    }
    // This must come before the new edition is stored: hiding the window ends the process of the
    // edition that is current then, and that has to be the old one.
    if (edition !== this.edition) this.SimpleClose();
    this.edition = edition;
    this.mTab = CupTab.standings;
    UIMgr.Ins.OpenWindow(WND.WndPKMasterMain);
  }

  /**
   * Called at each redraw and at each flag change, so the marks need no redraw of the whole
   * window.
   */
  private OnFlag(): void {
    visible(this.ui.flag0, PKMasterFlag.Ins.GetLike(this.mTopType));
    visible(this.ui.flag2, PKMasterFlag.Ins.GetGuess(this.mTopType));
  }
}

registerWindow('WndPKMasterMain', WndPKMasterMain, parts);
