import { log } from '#core/host/log';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { column, numberIn } from '../reader/columns';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

const PATHS = [1, 2, 3, 4];

export class s_roguelike_map_layout_item {
  sk_id = 0;
  sk_grid = 0;

  private readonly paths: (readonly number[])[] = [];

  /** The cells of a path, including the first and the last one. */
  GetPath(n: number): readonly number[] {
    return (this.paths[n] ??= String(column(this, `sk_touch_path${n}`) ?? '')
      .split(',')
      .map((cell) => Number.parseInt(cell, 10))
      .filter((cell) => cell));
  }

  /** Returns whether one of the cell's paths begins or ends at a wrong cell. */
  OnCheck(): boolean {
    return PATHS.some((n) => {
      const end = numberIn(this, `sk_touch_grid${n}`);
      const path = this.GetPath(n);
      return !!end && path.length > 0 && (path[0] !== this.sk_grid || path.at(-1) !== end);
    });
  }
}

type Cells = KeyMap<s_roguelike_map_layout_item>;

/** The maps of the roguelike. Each has 10 × 10 cells, numbered 10 × row + column, with up to four paths from each cell. */
export class s_roguelike_map_layout extends BaseDataJsonReader<s_roguelike_map_layout_item> {
  declare static readonly Ins: s_roguelike_map_layout;
  protected override readonly rowCls = s_roguelike_map_layout_item;
  private readonly all = this.list();

  Query(group: number, serial: number, cell: number): s_roguelike_map_layout_item | undefined {
    return this.row(group, serial, cell);
  }

  QueryGroup(group: number, serial: number): Cells | undefined {
    return this.below(group, serial);
  }

  /** Logs the ids of rows with wrong paths, for the designers of the maps. */
  OnCkeck(): void {
    const wrong = this.all.get().filter((row) => row.OnCheck());
    if (!wrong.length) return;
    log.error('s_roguelike_map_layout data error');
    log.error(wrong.map((row) => row.sk_id).join(','));
  }
}
TBDataMgr.DclIns(s_roguelike_map_layout, 's_roguelike_map_layout');
