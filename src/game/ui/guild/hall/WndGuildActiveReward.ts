import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ItemBase } from '#game/data/ItemBase';
import { s_config } from '#game/data/tables/s_config';
import { s_guild_job } from '#game/data/tables/s_guild_job';
import { s_guild_up } from '#game/data/tables/s_guild_up';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { setText } from '#game/ui/common/fill';
import { item } from '#game/ui/common/item';
import { openRules } from '#game/ui/common/openTips';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { closeWithGuild } from '../home/guildWindows';
import { ZXGuildMgr } from '../home/ZXGuildMgr';
import { salaryOf } from './hallRules';

const RULES = 10000275;

const parts = {
  guild_active_point: Label,
  my_active_point: Label,
  my_job: Label,
  reward_item: Component,
  btnRule: Button,
  btnactive: Button,
  btnGuildHall: Button,
};

/** The salary that the week's work has earned so far. */
export class WndGuildActiveReward extends UIBase<typeof parts> {
  static get Ins(): WndGuildActiveReward {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndGuildActiveReward);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnRule, () => openRules(RULES));
    this.tap(this.ui.btnactive, () => this.leaveFor(Func.guildActiveRewards));
    this.tap(this.ui.btnGuildHall, () => this.leaveFor(Func.guildHall));
  }

  override OnInit(): void {
    closeWithGuild(this, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
    const level = guild && s_guild_up.Ins.Query(guild.lev);
    const job = guild && s_guild_job.Ins.Query(guild.job);
    if (!guild || !level || !job) return;
    ui.guild_active_point.text = String(guild.curWeekBuildVal);
    ui.my_active_point.text = String(guild.myCurWeekBuildVal);
    ui.my_job.text = job.sk_name;
    const salary = salaryOf({
      guildValue: guild.curWeekBuildVal,
      ownValue: guild.myCurWeekBuildVal,
      places: level.sk_max_member,
      jobFactor: job.sk_salary_add,
      setting: (name) => s_config.Ins.QueryVal(name),
    });
    item.SetBase(ui.reward_item, new ItemBase(Item.diamonds, salary));
    // The slot would hide an amount of 0.
    if (!salary) setText(ui.reward_item, 'num', 0);
  }

  private leaveFor(func: number): void {
    ZXGoFuncMgr.Ins.OnGoFunc(func);
    this.SimpleClose();
  }
}

registerWindow('WndGuildActiveReward', WndGuildActiveReward, parts, DIALOG);
