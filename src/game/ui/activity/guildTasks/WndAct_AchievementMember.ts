import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import { MsgGuild } from '#game/msg/MsgGuild';
import { setComponentGray } from '#game/ui/common/main/colours';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { CHALLENGES, DAILY_TASKS, hasSpringClaim, SPRING_ACT_ALL_ACHIEVE, SPRING_GROUPS, springLinesOf, WEEKLY_TASKS } from './springTasks';
import { WndAct_AchievementMember_Tbl } from './WndAct_AchievementMember_Tbl';

const RULES = 21999981;
const WEEKLY_TABS = [22000074, 22000075, 22000076];
const CHALLENGE_TABS = [22000077, 22000078, 22000079];
const TITLES: Readonly<Record<number, string | undefined>> = {
  [WEEKLY_TASKS]: 'Nywwd017_3_png',
  [DAILY_TASKS]: 'Nywwd017_1_png',
  [CHALLENGES]: 'Nywwd017_2_png',
};

const parts = {
  act_title: Image,
  btn: each(Button, 1, 3),
  flag: each(UIComponent, 1, 3),
  btnRule: Button,
  g_none: Group,
  g_list: Group,
  DataList: rows(WndAct_AchievementMember_Tbl),
};

/** One group of the spring festival's guild tasks: a tab for each activity, or all daily tasks in one list. */
export class WndAct_AchievementMember extends ActPage<typeof parts> {
  static get Ins(): WndAct_AchievementMember {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_AchievementMember,
    countdown: { to: 'end', label: 'Time' },
    redraw: { acts: SPRING_ACT_ALL_ACHIEVE, events: [Evt.guildRecordChanged] },
    rule: RULES,
  };

  /** The open tab, from 1. */
  private mTab = 1;

  CheckFlag1(): boolean {
    return hasSpringClaim(SPRING_GROUPS[WEEKLY_TASKS]);
  }

  CheckFlag2(): boolean {
    return hasSpringClaim(SPRING_GROUPS[DAILY_TASKS]);
  }

  CheckFlag3(): boolean {
    return hasSpringClaim(SPRING_GROUPS[CHALLENGES]);
  }

  /** The dot of a tab, counted from 0. */
  CheckFlag(index: number): boolean {
    return this.mActID !== DAILY_TASKS && hasSpringClaim(this.group.slice(index, index + 1));
  }

  IsWeekedTask(): boolean {
    return this.mActID === WEEKLY_TASKS;
  }

  NeedRSet(): boolean {
    return this.group.length > 0 && !this.IsWeekedTask();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btn, (tab) => this.OnBtnFun(tab));
  }

  override OnInit(): void {
    this.mTab = [1, 2, 3].find((tab) => this.CheckFlag(tab - 1)) ?? 1;
  }

  override AskServer(): void {
    MsgGuild.CreateMSGGUILD_GUILD_MYINFO_REQ().send();
  }

  override OnUpdateUI(): void {
    const { ui, mActID, mTab } = this;
    const isDaily = mActID === DAILY_TASKS;
    const isInGuild = !!ZXGuildMgr.Ins.GetMyGuildInfo();
    for (const [tab, button] of ui.btn.entries()) {
      button.label = strGet((mActID === CHALLENGES ? CHALLENGE_TABS : WEEKLY_TABS)[tab - 1]);
      visible(button, !isDaily);
      setComponentGray(button, tab !== mTab);
      visible(ui.flag[tab], this.CheckFlag(tab - 1));
    }
    visible(ui.btnRule, isDaily);
    ui.act_title.source = TITLES[mActID];
    visible(ui.g_none, !isInGuild);
    visible(ui.g_list, isInGuild);
    this.OnPartList();
    // The red dots also depend on the guild's counters, which change without any news of the activities.
    ActInfoFlag.Ins.Notify();
  }

  ReloginClearData(): void {
    this.mTab = 1;
  }

  private get group(): readonly number[] {
    return SPRING_GROUPS[this.mActID] ?? [];
  }

  private OnPartList(): void {
    const { group, mTab } = this;
    fillList(this.ui.DataList, springLinesOf(this.mActID === DAILY_TASKS ? group : group.slice(mTab - 1, mTab)), mTab);
  }

  private OnBtnFun(tab: number): void {
    this.mTab = tab;
    this.redraw();
  }
}

registerWindow('WndAct_AchievementMember', WndAct_AchievementMember, parts);
registerActs(SPRING_ACT_ALL_ACHIEVE, { family: true });
registerActs([WEEKLY_TASKS, DAILY_TASKS, CHALLENGES], { page: 'WndAct_AchievementMember' });
registerActs(WEEKLY_TASKS, { onlyDot: () => WndAct_AchievementMember.Ins.CheckFlag1() });
registerActs(DAILY_TASKS, { onlyDot: () => WndAct_AchievementMember.Ins.CheckFlag2() });
registerActs(CHALLENGES, { onlyDot: () => WndAct_AchievementMember.Ins.CheckFlag3() });
