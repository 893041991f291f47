import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { WND } from '#game/ui/windows';
import { Label } from '#platform/ui/Label';
import { closeWithGuild } from '../home/guildWindows';

const parts = { count: Label, bonus: each(Label, 0, 1) };

/** What a side in a fight has from the inspirations of its guild: one per cent of HP and attack for each. */
export class WndGuildBattleInspireBuff extends UIBase<typeof parts> {
  static get Ins(): WndGuildBattleInspireBuff {
    return singleton(this);
  }

  private inspired = 0;

  Open(inspired: number): void {
    this.inspired = inspired;
    UIMgr.Ins.OpenWindow(WND.WndGuildBattleInspireBuff);
  }

  override OnInit(): void {
    closeWithGuild(this);
  }

  override OnUpdateUI(): void {
    this.ui.count.text = String(this.inspired);
    for (const [kind, label] of this.ui.bonus.entries()) label.text = `+${ZX_GLOBAL.GetGuildBattleBuffStr(this.inspired, kind)}`;
  }
}

registerWindow('WndGuildBattleInspireBuff', WndGuildBattleInspireBuff, parts, DIALOG);
