/*
 * Lets an operator generate a map from typed numbers, change its paths by hand and export it. The
 * kept layout is the finished map, and a draft exists only during editing. While there is a draft,
 * the view and the taps on cells go to it, and ending the edit either takes over its layout or
 * drops it. Every action that can change the picture is followed by a full redraw from whichever
 * of the two is current.
 */
import { RandRange } from '#core/base/random';
import { errorTip_str, errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_roguelike_map_layout } from '#game/data/tables/s_roguelike_map_layout';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { TileLayout } from '#platform/ui/layout/TileLayout';
import { TextInput } from '#platform/ui/TextInput';
import { UIComponent } from '#platform/ui/UIComponent';
import { cellsIn, PathNet } from '../grid';
import { generate, LARGEST_SIZE, type Layout } from './generator';
import { EditType, MapDraft } from './MapDraft';
import { MapToolMgr } from './MapToolMgr';
import { isConnected } from './routes';
import { type ToolCell, WndToolMap_tbl } from './WndToolMap_tbl';

const BAD_INPUT = 420000600;
const NOT_CONNECTED = 420000602;
const NO_POINTS = 420000604;
/** The camp whose pictures the tool draws with. */
const CAMP = 1;

const parts = {
  DataList: rows(WndToolMap_tbl),
  maxRow: TextInput,
  maxCol: TextInput,
  maxPoint: TextInput,
  range: TextInput,
  needPoint: TextInput,
  gBtn: UIComponent,
  btnRand: Button,
  btnEdit: Button,
  btnSave: Button,
  gEdit: UIComponent,
  btnAddpath: Button,
  btnSubpath: Button,
  btnEditSave: Button,
  btnEditEnd: Button,
};

/** The operators' tool for maps of the roguelike. It generates a map, lets the operator change the paths, and exports the result. */
export class WndMapTool extends UIBase<typeof parts> {
  static get Ins(): WndMapTool {
    return singleton(this);
  }

  /** The map in the tool does not belong to the player who is logged in. */
  static readonly keptAtRelogin = ['layout'];

  /**
   * Starts without points, so editing is refused until a map has been generated.
   */
  private layout: Layout = { rows: 8, columns: 8, points: [], links: [] };
  /** The map that is being edited; undefined outside the edit mode. */
  private draft?: MapDraft;

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndMapTool);
  }

  OnEdit(cell: number): void {
    // Outside the edit mode there is no draft, and the tap changes nothing.
    this.draft?.tap(cell);
    this.OnUpdateUI();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    // Redraws after each change, so the handlers bound here need not do it themselves. Saving
    // changes nothing in the view and is bound without it.
    const bind = (button: Button, change: () => void) =>
      this.tap(button, () => {
        change();
        this.OnUpdateUI();
      });
    bind(ui.btnRand, () => this.OnBtnRand());
    bind(ui.btnEdit, () => this.OnBtnEdit());
    bind(ui.btnAddpath, () => this.draft?.choose(EditType.draw));
    bind(ui.btnSubpath, () => this.draft?.choose(EditType.remove));
    bind(ui.btnEditSave, () => this.endEditing(true));
    bind(ui.btnEditEnd, () => this.endEditing(false));
    this.tap(ui.btnSave, () => this.OnBtnSave());
  }

  override OnInit(): void {
    s_roguelike_map_layout.Ins.OnCkeck();
  }

  override OnUpdateUI(): void {
    const { ui, draft } = this;
    const { rows, columns, points, links } = draft?.layout ?? this.layout;
    const net = new PathNet(links);
    const lookOf = (cell: number): ToolCell => ({
      cell,
      camp: CAMP,
      exits: net.exitsOf(cell),
      isNode: points.includes(cell),
      isEditable: !!draft?.IsEdit(cell),
      isMarked: !!draft?.isMarked(cell),
    });
    // The cells are one flat list, so the layout has to break it after as many cells as the map
    // has columns.
    if (ui.DataList.layout instanceof TileLayout) ui.DataList.layout.requestedColumnCount = columns;
    fillList(ui.DataList, cellsIn(1, rows, 1, columns).map(lookOf));
    visible(ui.gBtn, !draft);
    visible(ui.gEdit, !!draft);
  }

  override OnHideWindow(): void {
    // Closing the window in the middle of an edit keeps the changes, just like the save button of
    // the edit mode. Without a draft this does nothing.
    this.endEditing(true);
  }

  private OnBtnRand(): void {
    const { ui } = this;
    // An empty field becomes NaN and is refused below, while text after leading digits is ignored,
    // so "8x" counts as 8.
    const numbers = [ui.maxRow, ui.maxCol, ui.maxPoint, ui.range, ui.needPoint].map(({ text }) => Number.parseInt(text, 10));
    const [rows, columns, maxPoint, range, needPoint] = numbers;
    if (numbers.some(Number.isNaN) || [rows, columns].some((size) => size < 1 || size > LARGEST_SIZE)) {
      errorTip_strGet(BAD_INPUT);
      return;
    }
    const layout = generate({ rows, columns, maxPoint, range, needPoint }, RandRange);
    // Without a result the previous map stays in place, and the operator can try again.
    if (layout) this.layout = layout;
    else errorTip_strGet(NOT_CONNECTED);
  }

  private OnBtnEdit(): void {
    // The draft can share this layout object, since MapDraft replaces its layout on each change
    // instead of altering it. That is what makes it possible to drop the edits.
    if (this.layout.points.length) this.draft = new MapDraft(this.layout);
    else errorTip_strGet(NO_POINTS);
  }

  private endEditing(keep: boolean): void {
    // Has to come before the draft is cleared, or the edited paths would be lost.
    if (keep && this.draft) this.layout = this.draft.layout;
    this.draft = undefined;
  }

  private OnBtnSave(): void {
    const { rows, columns, links } = this.layout;
    // Checked again at export, because paths may have been removed by hand since the map was
    // generated. The second test catches a map that passes but has no paths to write.
    if (!isConnected(this.layout, links)) errorTip_strGet(NOT_CONNECTED);
    else if (!links.length) errorTip_str('no data');
    else MapToolMgr.Ins.Data2Json(rows, columns, links);
  }
}

registerWindow('WndMapTool', WndMapTool, parts, { fullScr: { keepWnds: [] } });
