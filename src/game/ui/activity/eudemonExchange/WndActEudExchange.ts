import { strGet, strHtmlParse } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each, optional } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { s_eudemon } from '#game/data/tables/s_eudemon';
import { s_eudemon_exchange, type s_eudemon_exchange_item } from '#game/data/tables/s_eudemon_exchange';
import { s_gift } from '#game/data/tables/s_gift';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import type { Heard } from '#game/msg/EventData';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { setComponentGray } from '#game/ui/common/main/colours';
import { OnEudemonSkill, SetEudemonSkill } from '#game/ui/common/main/eudemons';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { showRewards } from '#game/ui/common/showRewards';
import { UIEffect } from '#game/ui/common/UIEffect';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { gradePicture, showFigure } from '#game/ui/eudemon/store/display';
import type { EudemonInfo } from '#game/ui/eudemon/store/EudemonInfo';
import { EudemonSkill } from '#game/ui/eudemon/store/EudemonSkill';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { showPrice } from '#game/ui/shop/goods/prices';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { checkNotOver } from '../frame/page/ending';
import { registerActs } from '../frame/registry';
import { candidatesFor, type Offer, qualifies } from './candidates';
import { WndActEudExchangeChoice } from './WndActEudExchangeChoice';

const EXCHANGE = 2563;
const RULES = 320000496;
const HAS_ENDED = 320000333;
const CHOOSE_FIRST = 440000212;

const parts = {
  timer: Label,
  eudemon: Component,
  flag: Image,
  eName: Label,
  need_desc: Label,
  imgBak: Image,
  model: UIMapRole,
  g_weight: Group,
  weight: Image,
  gSkill: Group,
  skill: each(EudemonSkill, 1, 3),
  item: each(Component, 0, 4),
  gFinish: optional(Group),
  btnGet: Button,
  btnRefresh: Button,
};

/** The eudemon exchange: a eudemon that meets the conditions of the current offer is handed in for a gift. */
export class WndActEudExchange extends ActPage<typeof parts> {
  static get Ins(): WndActEudExchange {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndActEudExchange,
    act: EXCHANGE,
    countdown: { to: 'end', label: 'timer', onEnd: () => (this.ui.timer.text = strGet(HAS_ENDED)) },
    atEnd: 'stay',
    rule: RULES,
  };
  private selectedId = 0;
  /** Both requests are answered with the activity's progress. */
  private readonly guard = new RequestGuard([Evt.activityChanged, EXCHANGE]);

  /** Whether the player has a eudemon to spare that would be taken. One that stands in any formation, even a special one, is not. */
  GetFlag(): boolean {
    const { offer } = this;
    return !!offer && candidatesFor(offer).some(({ idEudemon }) => !ZxFormMgr.Ins.GetCardForm(idEudemon, false).length);
  }

  CheckParam(group: number, eudemon?: EudemonInfo, row?: s_eudemon_exchange_item): boolean {
    return !!eudemon && !!row && qualifies(eudemon, { group, row });
  }

  OnSel(idEudemon: number): void {
    this.selectedId = idEudemon;
    this.redraw();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.eudemon, () => this.OnBtnChoose());
    this.tap(ui.btnGet, () => this.OnBtnGet());
    this.tap(ui.btnRefresh, () => this.OnBtnRefresh());
    this.tap(ui.skill, (slot) => this.selected && OnEudemonSkill(this.selected, slot));
  }

  override OnInit(): void {
    this.selectedId = 0;
    this.AddObserver(Evt.activityLineParsed, this.OnLineParsed);
    this.subscriptions.onFlag(ActInfoFlag.Ins, this.PartUI_Flag);
  }

  override OnUpdateUI(): void {
    const { ui, info, offer } = this;
    this.PartUI_Flag();
    if (!info) return;
    showPrice(ui.btnRefresh, info.u32Param2, Item.diamonds);
    visible(ui.gFinish, false);
    const wanted = offer && s_eudemon.Ins.QueryByGroup(offer.group);
    if (!offer || !wanted) return;
    ui.need_desc.textFlow = strHtmlParse(offer.row.sk_desc);
    ui.eName.text = item.GetName(wanted.sk_id);
    showRewards(ui.item, s_gift.Ins.Query(offer.row.sk_gift));
    item.SetType(ui.eudemon, wanted.sk_id);
    this.PartUI_Selected();
  }

  ReloginClearData(): void {
    this.selectedId = 0;
  }

  private get offer(): Offer | undefined {
    const { info } = this;
    const row = info && s_eudemon_exchange.Ins.Query(info.i64FlagExtra1);
    return info && row && { group: info.u32Param3, row };
  }

  private get selected(): EudemonInfo | undefined {
    return ZxEudemonMgr.Ins.GetEudemonByID(this.selectedId);
  }

  private PartUI_Flag(): void {
    visible(this.ui.flag, !this.selected && this.GetFlag());
  }

  private PartUI_Selected(): void {
    const { ui, selected } = this;
    visible(ui.imgBak, !selected);
    for (const part of [ui.gSkill, ui.g_weight]) visible(part, !!selected);
    setComponentGray(ui.eudemon, !selected);
    if (!selected) {
      UIEffect.DelModel(ui.model);
      return;
    }
    ui.weight.source = gradePicture(selected.TotalInt);
    showFigure(ui.model, selected);
    for (const [slot, skill] of ui.skill.entries()) SetEudemonSkill(skill, selected, slot);
  }

  private OnLineParsed({ data: actId }: Heard<'activityLineParsed'>): void {
    if (actId === EXCHANGE) this.redraw();
  }

  private OnBtnChoose(): void {
    const { offer } = this;
    if (offer) WndActEudExchangeChoice.Ins.Open(offer.group, offer.row);
  }

  private OnBtnGet(): void {
    const { offer, selected } = this;
    if (!checkNotOver(EXCHANGE) || !offer || this.guard.busy) return;
    // The offer may have changed since the eudemon was chosen.
    if (selected && qualifies(selected, offer)) this.guard.send(MsgT7VQ2.CreateEudemonExchangeReq([selected.idEudemon]));
    else {
      errorTip_strGet(CHOOSE_FIRST);
      this.OnBtnChoose();
    }
  }

  private OnBtnRefresh(): void {
    const { info } = this;
    if (!checkNotOver(EXCHANGE) || !info || !CheckItemNum(Item.diamonds, info.u32Param2, true)) return;
    if (this.guard.send(MsgT7VQ2.CreateEudemonExchangeRefresh())) this.OnSel(0);
  }
}

registerWindow('WndActEudExchange', WndActEudExchange, parts);
registerActs(EXCHANGE, { page: 'WndActEudExchange', passDot: () => WndActEudExchange.Ins.GetFlag() });
