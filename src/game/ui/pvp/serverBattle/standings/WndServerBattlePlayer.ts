import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { NumValFormate } from '#game/data/text/numberTexts';
import { MsgCommon } from '#game/msg/MsgCommon';
import { GetShowGs2 } from '#game/net/GetShowGs';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { OF_SERVER, showParticipant } from '../drawing';
import { ServerBattleMgr } from '../ServerBattleMgr';
import { BroughtHeroRow } from './BroughtHeroRow';

const POWER = 420000557;

const parts = { head: Component, user_name: Label, power: Label, ser_name: Label, DataList: rows(BroughtHeroRow) };

/** A participant, and the heroes whom he has brought into the battle. */
export class WndServerBattlePlayer extends UIBase<typeof parts> {
  static get Ins(): WndServerBattlePlayer {
    return singleton(this);
  }

  private idUser = 0;

  Open(idUser: number): void {
    this.idUser = idUser;
    UIMgr.Ins.OpenWindow(WND.WndServerBattlePlayer);
  }

  override OnInit(): void {
    this.AddObserver(Evt.serverBattlePlayerCardsArrived, this.OnUpdateUI);
  }

  override AskServer(): void {
    MsgCommon.ServerBattleUserDetail(this.idUser).send();
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const user = ServerBattleMgr.Ins.GetUserInfo(this.idUser);
    if (!user) return;
    showParticipant({ head: ui.head, name: ui.user_name }, user);
    ui.power.text = strFormat(POWER, NumValFormate(user.nBattlePower));
    ui.ser_name.text = strFormat(OF_SERVER, GetShowGs2(user.idSvr));
    fillList(ui.DataList, ServerBattleMgr.Ins.GetUserDetail(this.idUser) ?? [], this.idUser);
  }

  ReloginClearData(): void {
    this.idUser = 0;
  }
}

registerWindow('WndServerBattlePlayer', WndServerBattlePlayer, parts, DIALOG);
