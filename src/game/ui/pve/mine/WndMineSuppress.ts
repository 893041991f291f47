import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { s_pk_daypos_award } from '#game/data/tables/s_pk_daypos_award';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { s_svr_active_task } from '#game/data/tables/s_svr_active_task';
import { NumValFormate } from '#game/data/text/numberTexts';
import { MsgCommon } from '#game/msg/MsgCommon';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { ZXSvrActiveTaskMgr } from '#game/ui/activity/serverTasks/ZXSvrActiveTaskMgr';
import { item } from '#game/ui/common/item';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { SetArtifactBall } from '#game/ui/common/main/cards';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { UIEffect } from '#game/ui/common/UIEffect';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { getWnd } from '#game/ui/getWnd';
import { auctionLotsOf } from '#game/ui/pvp/rankings/placeRewards';
import type { ToptenzUserInfo } from '#game/ui/pvp/rankings/ToptenzUserInfo';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { MINE_TASK } from './veins';

const NOT_OVER = 440000105;
const FLOORS = 440000141;
const STAGES = 440000163;
/** The items shown for the task of the guild battle. */
const UNLOCKED_ITEMS = [96, 97, 98, 99];
const SLOTS = 4;

interface Preset {
  readonly title: number;
  /** The group of controls that is used: 1 has lines of conditions and a reward, 2 has only one text. */
  readonly groupID: 1 | 2;
  /** For each line the ids of two texts: if its condition is met, and if it is not. */
  readonly desc: readonly (readonly number[])[];
  readonly descTop: number;
  /** The ranking of the players by maps of `mapType`. */
  readonly top: number;
  readonly mapType: number;
  readonly task: number;
}

const PRESETS: Readonly<Record<number, Preset>> = {
  1: {
    title: 440000152,
    groupID: 1,
    desc: [
      [440000103, 440000104],
      [440000121, 440000122],
      [440000123, 440000124],
    ],
    descTop: 0,
    top: 24,
    mapType: MapType.trialTower,
    task: MINE_TASK,
  },
  2: {
    title: 440000153,
    groupID: 1,
    desc: [
      [440000155, 440000154],
      [440000157, 440000156],
    ],
    descTop: 440000160,
    top: 25,
    mapType: MapType.mainLine,
    task: 2,
  },
  3: { title: 440000225, groupID: 2, desc: [[440000226]], descTop: 440000227, top: 26, mapType: MapType.trialTower, task: 3 },
};

const parts = {
  title: Label,
  gDesc: each(UIComponent, 1, 2),
  desc1: each(Label, 0, 2),
  desc13: UIComponent,
  desc20: Label,
  gReward1: UIComponent,
  item: each(Component, 0, SLOTS - 1),
  btnGet: Button,
  gDetail: each(UIComponent, 1, 2),
  descTop: each(Label, 1, 2),
  btnDtl: each(Button, 1, 2),
  nobody: each(UIComponent, 0, 4),
  model: each(UIComponent, 0, 4),
  role: each(UIMapRole, 0, 4),
  Name: each(Label, 0, 4),
  power: each(Label, 0, 4),
  time: each(Label, 0, 4),
};

const tasks = () => ZXSvrActiveTaskMgr.Ins;

/** A task that all players of the server work on: its progress, its reward or what it has unlocked, and the five best players. */
export class WndMineSuppress extends UIBase<typeof parts> {
  static get Ins(): WndMineSuppress {
    return singleton(this);
  }

  private mData = PRESETS[MINE_TASK];
  private readonly claiming = new ClaimGuard(Evt.serverTaskFlagsArrived);

  Open(preset: number): void {
    if (!PRESETS[preset]) return;
    this.mData = PRESETS[preset];
    UIMgr.Ins.OpenWindow(WND.WndMineSuppress);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnGet, () => this.OnBtnGet());
    this.tap(ui.btnDtl, () => getWnd('WndGuildBattleBossRank').Open(this.mData.top, Math.max(0, this.goal - 1)));
    this.tap(ui.model, (n) => getWnd('WndPlayerInfo').Open(this.rankedAt(n)?.idRole ?? 0));
  }

  override OnInit(): void {
    for (const event of [Evt.serverTaskFlagsArrived, Evt.serverTasksChanged]) this.AddObserver(event, this.OnUpdateUI);
    this.AddObserver(Evt.rankingArrived, ({ data }) => data === this.mData.top && this.OnUpdateUI());
  }

  override AskServer(): void {
    if (this.goal) ZXToptenzMgr.Ins.UpdateData(this.mData.top, 0, this.goal - 1);
  }

  override OnUpdateUI(): void {
    this.PartUI_Task();
    this.PartUI_Log();
  }

  ReloginClearData(): void {
    this.mData = PRESETS[MINE_TASK];
  }

  private get goal(): number {
    return s_svr_active_task.Ins.Query(this.mData.task)?.sk_val ?? 0;
  }

  private rankedAt(n: number): ToptenzUserInfo | undefined {
    return ZXToptenzMgr.Ins.GetTUInfo(this.mData.top, n + 1);
  }

  private PartUI_Task(): void {
    const { ui } = this;
    const { title, groupID, desc, task } = this.mData;
    ui.title.text = strGet(title);
    for (const [n, group] of ui.gDesc.entries()) visible(group, n === groupID);
    visible(ui.gReward1, groupID === 1);
    if (groupID === 2) {
      ui.desc20.text = strGet(desc[0][0]);
      return;
    }
    const isClaimed = tasks().IsRecv(task);
    const holds = [tasks().TaskOver(task), isClaimed, tasks().ODD_OR_EVEN_WEEK === 1];
    for (const [n, line] of ui.desc1.entries()) line.text = desc[n] ? strGet(desc[n][holds[n] ? 0 : 1]) : '';
    visible(ui.desc13, isClaimed);
    visible(ui.btnGet, !isClaimed);
    const goods = isClaimed ? unlockedBy(task) : s_gift.Ins.Query(s_svr_active_task.Ins.Query(task)?.sk_package ?? 0);
    item.SetArrItemBase(goods, 'item', SLOTS, this.curSkin);
  }

  private PartUI_Log(): void {
    const { ui, curSkin } = this;
    const { groupID, descTop, top, mapType } = this.mData;
    for (const [n, model] of ui.model.entries()) {
      const player = this.rankedAt(n);
      visible(ui.nobody[n], !player);
      visible(model, !!player);
      if (curSkin) SetArtifactBall(curSkin, player?.u32FacadeCardGodWeapon ?? 0, player?.u8FacadeCardGodWeaponStar ?? 0, n);
      if (!player) continue;
      UIEffect.SetModel(ui.role[n], tmpMdParams.get().SetCardMP(player));
      SetUserNameWithGrowthVip(ui.Name[n], player.name, player.growthVip);
      ui.power[n].text = NumValFormate(player.battlePower, 1);
      const passed = s_sgmap.Ins.numberOf(player.val, mapType);
      ui.time[n].text = strFormat(mapType === MapType.trialTower ? FLOORS : STAGES, passed);
    }
    for (const [n, group] of ui.gDetail.entries()) visible(group, n === groupID && descTop > 0);
    if (descTop) ui.descTop[groupID].text = strFormat(descTop, ZXToptenzMgr.Ins.playersOf(top).at(-1)?.pos ?? 0);
  }

  private OnBtnGet(): void {
    const { task } = this.mData;
    if (tasks().IsRecv(task)) return;
    const request = MsgCommon.CreateQueryUserRecvActiveTaskGiftReq(task);
    if (tasks().TaskOver(task)) this.claiming.send(request);
    else errorTip_strGet(NOT_OVER);
  }
}

/** What a task unlocks. For that of the mine, it is the first thing auctioned for the best guild of a day. */
function unlockedBy(task: number): ItemBase[] {
  if (task !== MINE_TASK) return UNLOCKED_ITEMS.map((type) => new ItemBase(type, 1));
  const best = s_pk_daypos_award.Ins.FilterAward(Ranking.mineGuildsDay, 1, tasks().ODD_OR_EVEN_WEEK);
  return auctionLotsOf(best?.sk_gift ?? 0)
    .slice(0, 1)
    .map(({ goods }) => goods);
}

registerWindow('WndMineSuppress', WndMineSuppress, parts, DIALOG);
