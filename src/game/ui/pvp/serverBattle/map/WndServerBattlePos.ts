import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { BtlPKReqParam } from '#game/battle/flow/params';
import { ReportType } from '#game/battle/report/ReportType';
import { s_gift } from '#game/data/tables/s_gift';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { NumValFormate } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { item } from '#game/ui/common/item';
import { registerCardSource, registerFightMode } from '#game/ui/formation/lineUp/modes';
import { getWnd } from '#game/ui/getWnd';
import { showHeroHead } from '#game/ui/pve/expedition/party/heroHead';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { MapType } from '#wire/MapType';
import { showHolder } from '../drawing';
import type { ServerBattlePosRecord } from '../records';
import { ServerBattleMgr } from '../ServerBattleMgr';
import { checkAttack } from './attack';
import { WndServerBattleRecord } from './WndServerBattleRecord';

const parts = {
  target_head: Component,
  target_name: Label,
  target_power: Label,
  target_style: Image,
  hp_bar: ProgressBar,
  hp_percent: Label,
  card: each(Component, 0, 4),
  g_map_item: UIComponent,
  map_item: Component,
  g_atk: UIComponent,
  btnAtk: Button,
  g_atk_time: UIComponent,
  atk_time: Label,
  btnRecord: Button,
};

/** A position on the map: its holder with his team, and the button for an attack. */
export class WndServerBattlePos extends UIBase<typeof parts> {
  static get Ins(): WndServerBattlePos {
    return singleton(this);
  }

  private mIDGroup = 0;
  private mPos = 0;
  /** The player whose team was requested. */
  private idAsked = 0;

  Open(idGroup: number, pos: number): void {
    this.mIDGroup = idGroup;
    this.mPos = pos;
    UIMgr.Ins.OpenWindow(WND.WndServerBattlePos);
  }

  GetTargetInfo(): ServerBattlePosRecord | undefined {
    return ServerBattleMgr.Ins.GetPosInfo(this.mIDGroup, this.mPos);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnRecord, () => WndServerBattleRecord.Ins.Open(this.mIDGroup, this.mPos));
    this.tap(this.ui.btnAtk, () => this.OnBtnAtk());
  }

  override OnInit(): void {
    this.AddObserver(Evt.playerDetailsArrived, ({ data }) => data === this.GetTargetInfo()?.idTarget && this.OnUpdateUI());
    this.AddObserver(Evt.serverBattlePositionsArrived, this.OnPositionsArrived);
  }

  override AskServer(): void {
    const id = this.GetTargetInfo()?.idTarget ?? 0;
    this.idAsked = id;
    if (ServerBattleMgr.Ins.GetUserInfo(id))
      MsgT7VQ2.CreateUserDetailInfoReq(id, FormType.serverBattle, E_QUERY_INFO_TYPE.eQIT_SERVER_BATTLE, 0, this.mIDGroup, this.mPos).send();
    else if (id) MsgT7VQ2.CreateUserDetailInfoReq(id, FormType.serverBattle, E_QUERY_INFO_TYPE.eQIT_MAP).send();
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const model = ServerBattleMgr.Ins;
    const id = this.GetTargetInfo()?.idTarget;
    if (!id) return;
    const user = model.GetUserInfo(id);
    const guard = user ? undefined : s_sgmap.Ins.Query(id);
    const [spoils] = guard ? s_gift.Ins.Query(guard.sk_boss_gift) : [];
    showHolder({ head: ui.target_head, name: ui.target_name }, id);
    ui.target_power.text = NumValFormate(user?.nBattlePower ?? guard?.sk_battle_power ?? 0);
    visible(ui.g_map_item, !!spoils);
    if (spoils) item.SetBase(ui.map_item, spoils);
    this.PartUI_Team(id);
    visible(ui.g_atk, model.IsCanBattle(this.mIDGroup) && !model.isOwnServer(user?.idSvr ?? 0));
    this.OnTimer();
  }

  OnTimer(): void {
    const cooldown = ServerBattleMgr.Ins.GetTimeAckCD();
    visible(this.ui.g_atk_time, cooldown > 0);
    if (cooldown > 0) this.ui.atk_time.text = String(cooldown);
  }

  ReloginClearData(): void {
    this.mIDGroup = this.mPos = this.idAsked = 0;
  }

  private PartUI_Team(id: number): void {
    const { ui } = this;
    const team = ZXPlayerMgr.Ins.QueryPlayer(id, FormType.serverBattle, false);
    const percent = team ? team.u32FomationHpPercent / 100 : 100;
    ui.target_style.source = team && ZX_GLOBAL.GET_FORM_STYLE_DATA(team.style)?.img;
    ui.hp_bar.value = percent;
    ui.hp_percent.text = `${percent}%`;
    for (const [n, slot] of ui.card.entries()) {
      const card = team?.CardList[n];
      visible(slot, !!card);
      if (card) showHeroHead(slot, { idCardType: card.card_type, u32Star: card.star, u8Lev: card.lev });
    }
  }

  private OnPositionsArrived(): void {
    if (this.GetTargetInfo()?.idTarget !== this.idAsked) this.AskServer();
    this.OnUpdateUI();
  }

  private OnBtnAtk(): void {
    if (!ServerBattleMgr.Ins.IsCanBattle(this.mIDGroup) || !checkAttack(this.mIDGroup, this.mPos)) return;
    getWnd('WndForm').OpenForFight(MapType.serverBattle, FormType.serverBattle);
  }
}

registerWindow('WndServerBattlePos', WndServerBattlePos, parts, DIALOG);

registerFightMode(MapType.serverBattle, {
  form: FormType.serverBattle,
  enemy() {
    const id = WndServerBattlePos.Ins.GetTargetInfo()?.idTarget;
    return id ? { id, form: FormType.serverBattle } : undefined;
  },
  // While the line-up was being edited, the battle may have ended.
  battle(idTarget) {
    const target = WndServerBattlePos.Ins.GetTargetInfo();
    if (!checkAttack(target?.idGroup ?? 0, target?.nPos ?? 0) || !target) return undefined;
    const { nPos, idGroup } = target;
    const fight = Object.assign(new BtlPKReqParam(), { idTarget, pos: nPos, type: ReportType.serverBattle, extData: idGroup });
    // While another fight runs, this one is refused, and the result must still name the other holder.
    if (!BtlTypeMgr.Ins.GetBtlByParam(fight)) ServerBattleMgr.Ins.mDoBattleIDTatget = idTarget;
    return fight;
  },
});

const brought = () => ServerBattleMgr.Ins.GetSelfInfo().allCard;

registerCardSource(FormType.serverBattle, {
  unfitLast: true,
  cards: () => [...brought().values()],
  find: (idCard) => brought().get(idCard),
  health(idCard) {
    const card = brought().get(idCard);
    return card && { hp: card.nCurHp, maxHp: card.nMaxHp, isPosted: card.nPos !== 0 };
  },
});
