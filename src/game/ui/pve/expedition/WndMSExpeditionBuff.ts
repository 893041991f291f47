import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { MS_EXPEDITION_OUT_CARD_MAX_NUM } from './difficulties';
import { closeOnNewDay, closingWatch } from './expeditionWindows';
import { showHeroHp } from './party/heroHead';
import type { UserMsExpeditionPersonalInfo } from './UserMsExpeditionPersonalInfo';
import { WndMSExpeditionBuff_Tbl } from './WndMSExpeditionBuff_Tbl';
import { ZXMSExpeditionMgr } from './ZXMSExpeditionMgr';

const LAST = MS_EXPEDITION_OUT_CARD_MAX_NUM - 1;

const parts = {
  next_map: Label,
  g_card: each(UIComponent, 0, LAST),
  card: each(Component, 0, LAST),
  bar_hp: each(ProgressBar, 0, LAST),
  hp: each(Label, 0, LAST),
  list: rows(WndMSExpeditionBuff_Tbl),
};

/** The player chooses a skill for his heroes before a fight. The battle begins right after that. */
export class WndMSExpeditionBuff extends UIBase<typeof parts> {
  static get Ins(): WndMSExpeditionBuff {
    return singleton(this);
  }

  private readonly mTimer = closingWatch(this);
  private readonly choosing = new RequestGuard(Evt.expeditionSkillAnswered);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndMSExpeditionBuff);
  }

  OnBtnSelect(index: number): void {
    const expedition = ZXMSExpeditionMgr.Ins;
    if (expedition.isRunning(true))
      this.choosing.send(
        MsgCommon.CreateMSExpeditionSelSkill(expedition.GetRankType(), index),
        this.whileShown((ok) => ok && this.OnRetSelSkill()),
      );
  }

  override OnInit(): void {
    for (const event of [Evt.expeditionRecordsArrived, Evt.expeditionRecordArrived, Evt.formationRead])
      this.AddObserver(event, this.OnUpdateUI);
    closeOnNewDay(this);
    this.mTimer.start();
  }

  override OnUpdateUI(): void {
    const expedition = ZXMSExpeditionMgr.Ins;
    const info = expedition.GetUserInfo();
    const offers = expedition.GetSelSkill().flatMap((skill, index) => (skill ? [{ skill, index }] : []));
    this.ui.next_map.text = String(info?.curMap ?? 1);
    fillList(this.ui.list, offers);
    this.PartUI_Cards(info?.mPersonInfo);
  }

  override OnHideWindow(): void {
    this.mTimer.reset();
  }

  private PartUI_Cards(team?: UserMsExpeditionPersonalInfo): void {
    const { ui } = this;
    const cards = ZxFormMgr.Ins.GetFInfo(FormType.expedition)?.posObj.flatMap((id) => team?.GetCardInfo(id) ?? []) ?? [];
    for (const [n, group] of ui.g_card.entries()) {
      const card = cards[n];
      visible(group, !!card);
      if (!card || !team) continue;
      const [hp, maxHp] = [team.GetHp(card.idCard), team.GetMaxHp(card.idCard)];
      const percent = maxHp ? (100 * hp) / maxHp : 0;
      showHeroHp({ head: ui.card[n], bar: ui.bar_hp[n], words: ui.hp[n] }, card, percent, `${hp}\n${maxHp}\n${Math.floor(percent)}%`);
    }
  }

  private OnRetSelSkill(): void {
    this.SimpleClose();
    getWnd('WndMSExpeditionMain').DoRelFight();
  }
}

registerWindow('WndMSExpeditionBuff', WndMSExpeditionBuff, parts, DIALOG);
