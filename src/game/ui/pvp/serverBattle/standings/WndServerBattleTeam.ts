import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { NumValFormate } from '#game/data/text/numberTexts';
import { GetShowGs2 } from '#game/net/GetShowGs';
import { WND } from '#game/ui/windows';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { OF_SERVER, showServer } from '../drawing';
import { ServerBattleMgr } from '../ServerBattleMgr';
import { ParticipantRow } from './ParticipantRow';

const TEAM_POWER = 420000556;

const parts = { svr_img: Image, sName: Label, svrName: Label, power: Label, DataList: rows(ParticipantRow) };

/** The participants of a server. */
export class WndServerBattleTeam extends UIBase<typeof parts> {
  static get Ins(): WndServerBattleTeam {
    return singleton(this);
  }

  private idSvr = 0;

  Open(idSvr: number): void {
    this.idSvr = idSvr;
    UIMgr.Ins.OpenWindow(WND.WndServerBattleTeam);
  }

  override OnUpdateUI(): void {
    const { ui, idSvr } = this;
    const model = ServerBattleMgr.Ins;
    showServer(idSvr, ui.svr_img, ui.sName);
    ui.svrName.text = strFormat(OF_SERVER, GetShowGs2(idSvr));
    ui.power.text = strFormat(TEAM_POWER, NumValFormate(model.powerOfTeam(idSvr)));
    fillList(ui.DataList, model.teamOf(idSvr), idSvr);
  }

  ReloginClearData(): void {
    this.idSvr = 0;
  }
}

registerWindow('WndServerBattleTeam', WndServerBattleTeam, parts, DIALOG);
