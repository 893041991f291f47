import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_achieve_getway } from '#game/data/tables/s_achieve_getway';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { AchiState } from '#game/flag/achi';
import { FuncOpen, GuildLev } from '#game/flag/check';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { AchieveUpdater } from '#game/model/AchieveUpdater';
import type { Heard } from '#game/msg/EventData';
import { MsgAchieve2 } from '#game/msg/MsgAchieve2';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { OnGetRet } from '#wire/MsgAchieve2';
import { closeWithGuild } from '../home/guildWindows';
import { type Commission, commissions, commissionTypes } from './commissions';
import { WndGuildEntrust_Tbl } from './WndGuildEntrust_Tbl';

const COMES_BY_ITSELF = 420000273;
/** The only achievement type without a place to lead the player to. */
const WITHOUT_WAY = 120251;

const parts = { DataList: rows(WndGuildEntrust_Tbl) };

/** The guild's commissions of the day. */
export class WndGuildEntrust extends UIBase<typeof parts> {
  static get Ins(): WndGuildEntrust {
    return singleton(this);
  }

  private readonly claiming = new ClaimGuard(OnGetRet);
  private heardTypes: readonly number[] = [];

  Open(): void {
    if (FuncOpen(Func.guildMissions, true)) UIMgr.Ins.OpenWindow(WND.WndGuildEntrust);
  }

  OnCommission({ goal, state }: Commission): void {
    if (state === AchiState.claimable) this.claiming.send(MsgAchieve2.CreateGet(goal.sk_id));
    else if (goal.sk_achieveType === WITHOUT_WAY) errorTip_strGet(COMES_BY_ITSELF);
    else ZXGoFuncMgr.Ins.OnGoFunc(s_achieve_getway.Ins.Query(goal.sk_achieveType), [WND.WndGuildEntrust]);
  }

  override OnInit(): void {
    closeWithGuild(this, this.OnUpdateUI);
    this.AddObserver(Evt.activityChanged, this.OnActivity);
    this.heardTypes = commissionTypes();
    AchieveUpdater.Ins.RegAchieveType(this.heardTypes, this.OnUpdateUI, this);
  }

  override OnUpdateUI(): void {
    fillList(this.ui.DataList, commissions());
    MoveListFocus(this.ui.DataList, 0, 0);
  }

  override OnHideWindow(): void {
    AchieveUpdater.Ins.UnRegAchieveType(this.heardTypes, this.OnUpdateUI, this);
    this.heardTypes = [];
  }

  private OnActivity({ data: activity = 0 }: Heard<'activityChanged'>): void {
    if (ZX_GLOBAL.GetGuildEntrustAchType().includes(activity)) this.OnUpdateUI();
  }
}

registerWindow('WndGuildEntrust', WndGuildEntrust, parts, { ...DIALOG, needSkins: ['Button_uf_redwSkin', 'Button_wd_yellowSkin'] });
registerEntrance(Func.guildMissions, { open: () => WndGuildEntrust.Ins.Open() });
// Activity points are earned with the guild's commissions.
registerEntrance(Func.guildActiveRewards, { open: () => GuildLev(1, true) && WndGuildEntrust.Ins.Open() });
