import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { closeWithGuild } from '../../home/guildWindows';
import { ZXGuildBattleMgr } from '../ZXGuildBattleMgr';
import { WndGuildBattleRecord_Tbl } from './WndGuildBattleRecord_Tbl';

const parts = { btnTab: each(ToggleButton, 0, 1), DataList: rows(WndGuildBattleRecord_Tbl), g_none: UIComponent };

/** The fights for forts in which the player's guild has defended, and those in which it has attacked. */
export class WndGuildBattleRecord extends UIBase<typeof parts> {
  static get Ins(): WndGuildBattleRecord {
    return singleton(this);
  }

  private IsAtk = false;

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndGuildBattleRecord);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTab, (tab) => {
      this.IsAtk = tab === 1;
      this.OnUpdateUI();
    });
  }

  override OnInit(): void {
    this.AddObserver(Evt.guildFortLogArrived, this.OnUpdateUI);
    closeWithGuild(this);
  }

  override AskServer(): void {
    ZXGuildBattleMgr.Ins.SendLogMsg();
  }

  override OnUpdateUI(): void {
    const fights = ZXGuildBattleMgr.Ins.GetLogs(this.IsAtk).sort((a, b) => b.nTime - a.nTime);
    selectOnly(this.ui.btnTab, Number(this.IsAtk));
    fillList(this.ui.DataList, fights, this.IsAtk);
    visible(this.ui.g_none, !fights.length);
  }
}

registerWindow('WndGuildBattleRecord', WndGuildBattleRecord, parts, DIALOG);
