import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_gift } from '#game/data/tables/s_gift';
import { GetAchiCheckTip, GetAchiState } from '#game/flag/achi';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { SetBoxImg } from '#game/ui/common/main/badges';
import { getWnd } from '#game/ui/getWnd';
import { WndPreViewItem_INFO } from '#game/ui/hub/gains/WndPreViewItem_INFO';
import { Events } from '#platform/events/GameEvent';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Label } from '#platform/ui/Label';
import { AchieveType } from '#wire/AchieveType';
import { Evt } from '#wire/Evt';
import { claimAchievement } from '../claims';
import { invite } from '../invitees';
import { SHARE_PAGE } from '../layers';
import { WndInviteFirendLev_Tbl, WndInviteFirendPower_Tbl } from '../rows/shareTaskRows';
import { ShareTask } from '../shareRules';
import { ZXShareMgr } from '../ZXShareMgr';
import { SharePage } from './SharePage';

const BOX_PROGRESS = 21001530;
const BOX_TITLE = 600000008;
const LEAST_ROWS = 8;

const parts = {
  btnInvite: Button,
  btnBox: Button,
  prgNum: Label,
  prg: ProgressBar,
  invitedFriends: Label,
  DataList: rows(WndInviteFirendLev_Tbl),
};

/** A list of share tasks, with one for each invited player. Above it there is a chest, which depends on an achievement. */
export class WndAct_InviteFriendTask extends SharePage<typeof parts> {
  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnInvite, invite);
    this.tap(this.ui.btnBox, () => this.OnBtnBox());
    // The chest's picture belongs to the button's skin, which may be loaded later.
    this.AddCtrlLsn(this.ui.btnBox, this.PartUI_Box, Events.SKIN_COMPLETE);
  }

  override OnInit(): void {
    super.OnInit();
    this.AddObserver(Evt.shareTasksReloaded, this.OnUpdateUI);
    this.AddObserver(Evt.inviteeCountChanged, this.PartUI_Invitees);
    this.subscriptions.on(AchieveObserver, AchieveType.inviteeCount, this.PartUI_Invitees);
    this.subscriptions.on(AchieveObserver, this.GetAchID(), this.PartUI_Box);
  }

  override AskServer(): void {
    for (const task of new Set([ShareTask.level, this.GetShareTaskType()])) ZXShareMgr.Ins.ReqTaskList(task, true);
    ZXShareMgr.Ins.ReqTotalInvitee();
  }

  override OnUpdateUI(): void {
    this.PartUI_Box();
    this.PartUI_Invitees();
    const tasks = ZXShareMgr.Ins.GetTasks(this.GetShareTaskType());
    fillList(
      this.ui.DataList,
      Array.from({ length: Math.max(LEAST_ROWS, tasks.length) }, (_, i) => tasks[i] ?? false),
    );
  }

  protected GetAchID(): number {
    return AchieveType.shareKey2First;
  }

  protected GetShareTaskType(): ShareTask {
    return ShareTask.level;
  }

  private PartUI_Box(): void {
    const { ui } = this;
    const box = s_achieve.Ins.QueryCurAchieve(this.GetAchID());
    if (!box) return;
    ui.prgNum.text = strFormat(BOX_PROGRESS, box.GetCurVal(), box.sk_goalVal);
    ui.prg.value = Math.min(100, (100 * box.GetCurVal()) / box.sk_goalVal);
    SetBoxImg(ui.btnBox, GetAchiState(box.sk_id) as number);
  }

  private PartUI_Invitees(): void {
    this.ui.invitedFriends.text = String(ZXShareMgr.Ins.GetTotalInvitee());
  }

  private OnBtnBox(): void {
    const box = s_achieve.Ins.QueryCurAchieve(this.GetAchID());
    if (!box) return;
    const preview = getWnd('WndPreViewItem');
    preview.OpenFor(
      Object.assign(new WndPreViewItem_INFO(), {
        Title: strGet(BOX_TITLE),
        Desc: box.desc,
        ItemArr: s_gift.Ins.Query(box.sk_achieveItem),
        State: GetAchiState(box.sk_id),
        cbOkfunc: () => GetAchiCheckTip(GetAchiState(box.sk_id)) && claimAchievement(box.sk_id) && preview.SimpleClose(),
      }),
    );
  }
}

/** The tasks for friends who reach a certain level. */
export class WndAct_InviteFriend_Lev extends WndAct_InviteFriendTask {
  static get Ins(): WndAct_InviteFriend_Lev {
    return singleton(this);
  }
}

/** The tasks for friends who reach a certain battle power. */
export class WndAct_InviteFriend_Power extends WndAct_InviteFriendTask {
  static get Ins(): WndAct_InviteFriend_Power {
    return singleton(this);
  }

  protected override GetAchID(): number {
    return AchieveType.shareKey2Second;
  }

  protected override GetShareTaskType(): ShareTask {
    return ShareTask.power;
  }
}

registerWindow('WndAct_InviteFriend_Lev', WndAct_InviteFriend_Lev, parts, SHARE_PAGE);
registerWindow('WndAct_InviteFriend_Power', WndAct_InviteFriend_Power, { ...parts, DataList: rows(WndInviteFirendPower_Tbl) }, SHARE_PAGE);
