/*
 * The window shows what the player has earned and withdrawn, and lists the tasks of the chosen
 * tab. Opening it sends three requests. The answers are stored in `QQWithdrawalMgr`, whose events
 * then redraw either the amounts or the tasks, so until they arrive the window shows what was
 * stored before. A claim goes out through `SendMsg`, which notes the total earned so far. When the
 * task and withdrawal record next changes, `OnUserRecord` redraws everything and compares the new
 * total with that note to decide whether to announce the finished task.
 */
import { strFormat } from '#core/base/strings';
import { gGameCfg } from '#core/host/GameCfg';
import { log } from '#core/host/log';
import { miniGameHost } from '#core/host/MiniGameApi';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_qq_task } from '#game/data/tables/s_qq_task';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { MsgCommon } from '#game/msg/MsgCommon';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { openRules } from '#game/ui/common/openTips';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { UserRecord } from '#wire/UserRecord';
import { invite } from '../invite/invitees';
import { WndQQWithdrawal_ddz, WndQQWithdrawal_Finish } from './notices';
import { inUnits, TaskStatus } from './QQTaskInfo';
import { DetailTab, QQWithdrawalMgr } from './QQWithdrawalMgr';
import { statusOf, WndQQWithdrawal_CheckPoint_tbl } from './rows';
import { WndQQWithdrawal_Detail } from './WndQQWithdrawal_Detail';
import { WndQQWithdrawal_Wallet } from './WndQQWithdrawal_Wallet';
import { wallet } from './wallet';

const AMOUNT = 420000581;
const PACK_BALANCE = 420000582;
const TASKS_DONE = 420000583;
const WITHDRAW_TIER = 420000584;
const RULES = 420000585;
const PACKS = 420000595;
/**
 * A position in this array is the rank in the list. It differs from the numeric order of the enum,
 * in which running comes before claimable.
 */
const TASK_ORDER = [TaskStatus.claimable, TaskStatus.running, TaskStatus.claimed];
/** When everything is completed, only this many tasks are listed until the player asks for all. */
const FOLDED_TASKS = 2;
const PROMOTION_PAGE = '/act/2022springFestival?_nav_alpha=0&_nav_txtclr=ffffff&_nav_titleclr=ffffff&_nav_anim=true&r=1&_wv=3&_wwv=4';

const parts = {
  hasGet: Label,
  canGet: Label,
  btnGet: Button,
  btnWallet: Button,
  btnDetail: Button,
  btnRule: Button,

  btnTab: each(ToggleButton, 0, 3),
  g_tab: each(UIComponent, 1, 3),
  Flag: each(UIComponent, 0, 3),

  gTask: UIComponent,
  num: Label,
  List: rows(WndQQWithdrawal_CheckPoint_tbl),

  gComp: UIComponent,
  allGet: Label,
  List2: rows(WndQQWithdrawal_CheckPoint_tbl),
  btnAll: ToggleButton,
  btnGo2: Button,
  btnRule3: Button,

  // QQ's own red packets.
  getNum: Label,
  balance: Label,
  btnGo: Button,
  btnRule2: Button,
  btnShare: Button,
};

/** The tasks with which the player earns money, and how much he has. */
export class WndQQWithdrawal_CheckPoint extends UIBase<typeof parts> {
  static get Ins(): WndQQWithdrawal_CheckPoint {
    return singleton(this);
  }

  private tab = 0;
  private mShowAll = false;
  /** The task that is being claimed, and how much the player had earned in total before that. */
  private claimed?: { readonly taskId: number; readonly earnedBefore: number };
  private readonly claiming = new ClaimGuard([Evt.userRecordArrived, UserRecord.taskWithdrawal]);
  private readonly subscriptions = new Subscriptions(this);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndQQWithdrawal_CheckPoint);
  }

  /**
   * The total is read before sending, and kept only if the guard lets the request out, so a press
   * that is held back can't overwrite the note of the claim still running. With 500 cents
   * withdrawn and 300 left, `earnedBefore` is 800. A reward of 100 makes the total 900, and the
   * higher total counts as success.
   */
  SendMsg(taskId: number): void {
    const earnedBefore = earned();
    if (this.claiming.send(MsgCommon.UserQQTaskReceiveReq(taskId))) this.claimed = { taskId, earnedBefore };
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnTab, (tab) => this.OnBtnTab(tab));
    this.tap(ui.btnAll, () => this.OnBtnAll());
    this.tap(ui.btnGet, () => WndQQWithdrawal_Wallet.Ins.OnBtnGet());
    this.tap(ui.btnWallet, () => WndQQWithdrawal_Wallet.Ins.Open());
    this.tap(ui.btnDetail, () => WndQQWithdrawal_Detail.Ins.Open(DetailTab.withdrawals));
    this.tap(ui.btnRule, () => openRules(RULES));
    this.tap(ui.btnShare, invite);
    for (const button of [ui.btnRule2, ui.btnRule3]) this.tap(button, () => WndQQWithdrawal_ddz.Ins.Open());
    for (const button of [ui.btnGo, ui.btnGo2]) this.tap(button, openPromotion);
  }

  override OnInit(): void {
    this.tab = 0;
    this.AddObserver(Evt.userRecordArrived, this.OnUserRecord);
    this.AddObserver(Evt.withdrawalTasksArrived, this.PartUI_Tasks);
    for (const event of [Evt.redPackCountArrived, Evt.withdrawalBalanceArrived]) this.AddObserver(event, this.PartUI_Amounts);
    this.subscriptions.on(AttrObser, Attr.teamLevel, this.PartUI_Amounts);
    for (const group of this.ui.g_tab) visible(group, false);
    // The observers above are added before these requests go out, so that no answer is missed.
    for (const ask of [MsgCommon.UserQQTaskListReq, MsgCommon.QQActRedpackQueryBalanceReq, MsgCommon.QQTaskQueryGetRedPackNum])
      ask().send();
  }

  override OnUpdateUI(): void {
    this.PartUI_Amounts();
    this.PartUI_Tasks();
  }

  override OnHideWindow(): void {
    fillList(this.ui.List, []);
  }

  ReloginClearData(): void {
    // A claim left over from the old session would otherwise be compared with the totals of the
    // next one, and could announce a task that was not claimed there.
    this.claimed = undefined;
    this.mShowAll = false;
    this.tab = 0;
  }

  private PartUI_Amounts(): void {
    const { ui } = this;
    const { withdrawn, balance, hasRoom, reachedTier, nextTier } = wallet();
    // The button names the reached tier while there is room in it, and otherwise the next one.
    // After the last tier there is no next, so the reached one stays. If there is neither, the
    // label is left as it was.
    const tier = hasRoom ? reachedTier : (nextTier ?? reachedTier);
    ui.hasGet.text = ui.allGet.text = strFormat(AMOUNT, inUnits(withdrawn));
    ui.canGet.text = strFormat(AMOUNT, inUnits(balance));
    ui.getNum.text = strFormat(PACKS, QQWithdrawalMgr.Ins.GetRedPackNum());
    ui.balance.text = strFormat(PACK_BALANCE, inUnits(QQWithdrawalMgr.Ins.GetBalance()));
    if (tier) ui.btnGet.label = strFormat(WITHDRAW_TIER, tier.sk_lev, inUnits(tier.sk_rmb));
  }

  private PartUI_Tasks(): void {
    const { ui } = this;
    const table = s_qq_task.Ins;
    const rank = (taskId: number) => TASK_ORDER.indexOf(statusOf(taskId));
    // Claimable tasks come first, then running, then claimed ones, and equal ranks are ordered by
    // id. If task 1 is claimed, 3 is running and 5 is claimable, the order is 5, 3, 1.
    const tasks = table.QueryTab(this.tab).sort((a, b) => rank(a) - rank(b) || a - b);
    const unclaimed = tasks.filter((taskId) => statusOf(taskId) !== TaskStatus.claimed);
    // Both conditions are needed: every task of this tab is claimed, and the money withdrawn has
    // reached the total of the table. A player who has claimed everything but still has money to
    // withdraw keeps the normal view.
    const isCompleted = !unclaimed.length && wallet().withdrawn >= table.QueryAll();
    const known = tasks.filter((taskId) => QQWithdrawalMgr.Ins.GetTaskInfo(taskId));
    // Rewards are summed in cents, and claimable tasks count too, because their money has not been
    // received yet. Tasks of 100 and 250 give 350, shown as 3.5. A task without a row in the table
    // adds 0.
    const toEarn = unclaimed.reduce((sum, taskId) => sum + (table.Query(taskId)?.sk_rmb ?? 0), 0);

    selectOnly(ui.btnTab, this.tab);
    for (const [tab, dot] of ui.Flag.entries()) visible(dot, table.QueryCanGet(tab));
    visible(ui.gTask, !isCompleted);
    visible(ui.gComp, isCompleted);
    ui.btnAll.selected = this.mShowAll;
    ui.num.text = strFormat(TASKS_DONE, known.length, tasks.length, inUnits(toEarn));
    const list = isCompleted ? ui.List2 : ui.List;
    // Folding applies only to the completed view: of five tasks it lists the first two until
    // `mShowAll` is set. The normal view lists them all.
    fillList(list, isCompleted && !this.mShowAll ? tasks.slice(0, FOLDED_TASKS) : tasks);
    MoveListFocus(list, 0, 0);
  }

  private OnBtnTab(tab: number): void {
    this.tab = tab;
    this.PartUI_Tasks();
  }

  private OnBtnAll(): void {
    this.mShowAll = !this.mShowAll;
    this.OnUpdateUI();
  }

  /** If a claim is refused, there is no answer. The next change then comes from something else, such as a withdrawal. */
  private OnUserRecord({ data: type }: Heard<'userRecordArrived'>): void {
    if (type !== UserRecord.taskWithdrawal) return;
    const { claimed } = this;
    // The note is cleared on the first change of the record, whether or not the total has risen,
    // so one claim opens the finish window at most once.
    this.claimed = undefined;
    this.OnUpdateUI();
    if (claimed && earned() > claimed.earnedBefore) WndQQWithdrawal_Finish.Ins.Open(claimed.taskId);
  }
}

/**
 * Both parts are added so that a withdrawal, which moves money from the balance to the withdrawn
 * amount, doesn't look like income. Going from 200 + 800 to 500 + 500 leaves the total at 1,000.
 */
function earned(): number {
  const { withdrawn, balance } = wallet();
  return withdrawn + balance;
}

/**
 * Nothing happens if the deployment has no promotion host, or if the QQ host or its `openActivity`
 * is absent. The outcome is only logged.
 */
function openPromotion(): void {
  const { promotionHost } = gGameCfg.deploy;
  if (!promotionHost) return;
  miniGameHost('qq')?.openActivity?.({
    url: promotionHost + PROMOTION_PAGE,
    success: () => log.Print('the promotion is open'),
    fail: ({ errMsg }) => log.Print(`the promotion did not open: ${errMsg}`),
  });
}

registerWindow('WndQQWithdrawal_CheckPoint', WndQQWithdrawal_CheckPoint, parts, DIALOG);
