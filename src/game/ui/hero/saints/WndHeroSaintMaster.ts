/*
 * Lists all master ranks of one theme in a dialog. `Open` stores the theme and asks for the
 * window, and `OnUpdateUI` reads the stored theme to fill the title and the rows. Each row works
 * out for itself whether its rank is reached.
 */
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_saint_skin_theme } from '#game/data/tables/s_saint_skin_theme';
import { WND } from '#game/ui/windows';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { WndSaintMasterTbl } from './WndSaintMasterTbl';

const parts = { master_name: Label, master_list: rows(WndSaintMasterTbl) };

/** The master ranks of a theme of saints. */
export class WndHeroSaintMaster extends UIBase<typeof parts> {
  static get Ins(): WndHeroSaintMaster {
    return singleton(this);
  }

  private theme = 0;

  Open(theme: number): void {
    // Must precede `OpenWindow`, as the redraw takes the theme from this field.
    this.theme = theme;
    UIMgr.Ins.OpenWindow(WND.WndHeroSaintMaster);
  }

  override OnInit(): void {
    // The rows depend on the saints owned and their stars, so the list is rebuilt when these
    // change.
    this.AddObserver(Evt.saintsChanged, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui, theme } = this;
    ui.master_name.text = s_saint_skin_theme.Ins.QueryThemeByid(theme)?.sk_name ?? '';
    ui.master_list.dataProvider = new ArrayCollection(Object.values(s_saint_skin_theme.Ins.QueryAllByTheme(theme)));
    // Runs at each redraw, so a change of the saints while the dialog is open also moves the list
    // back to its start.
    MoveListFocus(ui.master_list, 0, 0);
  }

  ReloginClearData(): void {
    this.theme = 0;
  }
}

registerWindow('WndHeroSaintMaster', WndHeroSaintMaster, parts, DIALOG);
