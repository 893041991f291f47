import { singleton } from '#core/host/singleton';
import { host } from '#platform/host/Host';
import { cellAt, endsOf, type Path } from '../grid';

/** The rows and columns of the square in whose middle an exported map lies. */
const FRAME = 8;

/** From each point, the paths to the points next to it: `{ 22: { 24: [22, 23, 24] }, 24: { 22: [24, 23, 22] } }`. */
export type ExportedMap = Record<number, Record<number, number[]>>;

export function exportedMap(rows: number, columns: number, links: readonly Path[]): ExportedMap {
  const offset = cellAt(Math.floor((FRAME - rows) / 2), Math.floor((FRAME - columns) / 2));
  const map: ExportedMap = {};
  for (const link of links) {
    const cells = link.map((cell) => cell + offset);
    for (const path of [cells, cells.toReversed()]) {
      const [from, to] = endsOf(path);
      map[from] = { ...map[from], [to]: [...(map[from]?.[to] ?? []), ...path] };
    }
  }
  return map;
}

/** Saves the operator's maps as numbered files. */
export class MapToolMgr {
  static get Ins(): MapToolMgr {
    return singleton(this);
  }

  private fileNo = 1;

  Data2Json(rows: number, columns: number, links: readonly Path[]): void {
    const bytes = new TextEncoder().encode(JSON.stringify(exportedMap(rows, columns, links)));
    try {
      host.system.saveFile(`map_tool${this.fileNo}.json`, bytes, 'text/plain');
      this.fileNo++;
    } catch {
      // Some hosts offer no downloads. The number is not used up then.
    }
  }
}
