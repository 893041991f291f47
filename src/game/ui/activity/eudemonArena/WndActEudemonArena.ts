import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIEvent } from '#core/window/UIEvent';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_eudemon } from '#game/data/tables/s_eudemon';
import { s_gift } from '#game/data/tables/s_gift';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_pk_daypos_award } from '#game/data/tables/s_pk_daypos_award';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import type { Heard } from '#game/msg/EventData';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { showRewards } from '#game/ui/common/showRewards';
import { UIEffect } from '#game/ui/common/UIEffect';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Act } from '#wire/Act';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { ActRanking } from '../rankings/ActRanking';
import { UNTIL_SCORES_CLOSE } from '../rankings/eudemonRankings';
import { WndActEudemonRankReward } from '../rankings/rewardWindows';
import { WndActEudemonRank } from '../rankings/WndActEudemonRank';
import { WndActEudemonChoice } from './WndActEudemonChoice';

const RULES = 320000495;

const parts = {
  eud_role: UIComponent,
  eud_name: Label,
  item: each(Component, 0, 2),
  flag: UIComponent,
  btnAssign: Button,
  btnReward: Button,
};

/** The eudemon arena before the player has entered a eudemon. The ranking's page opens it, and takes over afterwards. */
export class WndActEudemonArena extends ActPage<typeof parts> {
  static get Ins(): WndActEudemonArena {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndActEudemonArena,
    act: Act.eudemonArena,
    countdown: UNTIL_SCORES_CLOSE,
    atEnd: 'stay',
    rule: RULES,
  };

  override OnCreateWindow(): void {
    this.tap(this.ui.btnAssign, () => WndActEudemonChoice.Ins.Open());
    this.tap(this.ui.btnReward, () => WndActEudemonRankReward.Ins.OpenWnd(Act.eudemonArena, ActRanking.eudemonArena));
  }

  override OnInit(): void {
    this.AddObserver(Evt.eudemonArenaAnswered, this.OnRetEntered);
    this.subscriptions.on(UIMgr.Ins, UIEvent.ON_CLOSE_WINDOW, this.OnCloseWindow);
    this.subscriptions.onFlag(ActInfoFlag.Ins, this.PartUI_Flag);
  }

  override OnUpdateUI(): void {
    const { ui, info } = this;
    if (!info) return;
    const kind = s_eudemon.Ins.QueryByGroup(info.u32Param3);
    const prize = s_pk_daypos_award.Ins.FilterAward(ActRanking.eudemonArena, 1, info.u32Param4);
    if (kind) UIEffect.SetModel(ui.eud_role, tmpMdParams.get().CardType(kind.sk_id));
    ui.eud_name.text = kind ? s_item_type.Ins.QueryName(kind.sk_id) : '';
    showRewards(ui.item, s_gift.Ins.Query(prize?.sk_gift ?? 0));
    this.PartUI_Flag();
  }

  private PartUI_Flag(): void {
    visible(this.ui.flag, ActInfoFlag.Ins.GetNormal(Act.eudemonArena));
  }

  private OnCloseWindow({ data: windowId }: { data?: number }): void {
    if (windowId === WND.WndActMainNormal) this.CloseWnd();
  }

  private OnRetEntered({ data: ok }: Heard<'eudemonArenaAnswered'>): void {
    if (!ok || !this.info?.i64FlagExtra1) return;
    UIMgr.Ins.OpenPage(() => WndActEudemonRank.Ins.OpenWnd(Act.eudemonArena));
    this.CloseWnd();
  }
}

registerWindow('WndActEudemonArena', WndActEudemonArena, parts);
registerEntrance(Func.eudemonArena, { open: () => getWnd('WndActMain').OpenForAct(Act.eudemonArena) });
