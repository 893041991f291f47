import type { s_achieve_item } from '#game/data/tables/s_achieve';
import type { s_card_item } from '#game/data/tables/s_card';
import type { s_card_lev_item } from '#game/data/tables/s_card_lev';
import type { s_card_rank_item } from '#game/data/tables/s_card_rank';
import type { s_card_skill_item } from '#game/data/tables/s_card_skill';
import type { s_card_star_item } from '#game/data/tables/s_card_star';
import type { s_config_item } from '#game/data/tables/s_config';
import type { s_gift_item } from '#game/data/tables/s_gift';
import type { s_godking_skill_item } from '#game/data/tables/s_godking_skill';
import type { s_item_compose_item } from '#game/data/tables/s_item_compose';
import type { s_item_sell_item } from '#game/data/tables/s_item_sell';
import type { s_item_type_item } from '#game/data/tables/s_item_type';
import type { s_offline_item } from '#game/data/tables/s_offline';
import type { s_sacrifice_price_item } from '#game/data/tables/s_sacrifice_price';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import type { s_skill_item } from '#game/data/tables/s_skill';
import type { s_team_item } from '#game/data/tables/s_team';
import { rowsOf } from '#world/content/tables/table';

/** The row types of tables that many rules use. The getters of the client's row classes do not exist here. */
interface Rows {
  s_config: s_config_item & { sk_id: string };
  s_achieve: s_achieve_item;
  s_card: s_card_item;
  s_card_lev: s_card_lev_item;
  s_card_rank: s_card_rank_item & { sk_card_type: number; sk_rank: number };
  s_card_skill: s_card_skill_item & { sk_card_type: number };
  s_card_star: s_card_star_item;
  s_gift: s_gift_item;
  s_godking_skill: s_godking_skill_item;
  s_item_compose: s_item_compose_item;
  s_item_sell: s_item_sell_item & { sk_item_id: number };
  s_item_type: s_item_type_item;
  s_offline: s_offline_item & { sk_id: number };
  s_sacrifice_price: s_sacrifice_price_item;
  s_sgmap: s_sgmap_item;
  s_skill: s_skill_item;
  s_team: s_team_item;
  s_vip2: Readonly<Record<string, number>>;
}

type Cells = Readonly<Record<string, unknown>>;

/** The game's tables. Client and server read the same documents, so they always have the same prices and levels. */
export class Tables {
  private readonly read = new Map<string, readonly object[]>();
  /** The rows by table, column and value. A column is indexed at its first use. */
  private readonly indexes = new Map<string, Map<string, Map<unknown, object[]>>>();

  /** `documents` is the client's archive. Its member "s_card_json" contains the rows and the column names of `s_card`. */
  constructor(private readonly documents: Readonly<Record<string, unknown>> = {}) {}

  /**
   * The rows of a table. The list is empty if the table does not exist. Common tables have known row types; for all others the type must be
   * given: `tables.rows<s_pet_food_item>('s_pet_food')`. Columns that are never used in the content are missing.
   */
  rows<N extends keyof Rows>(table: N): readonly Rows[N][];
  rows<R extends object>(table: string): readonly R[];
  rows(table: string): readonly object[] {
    let rows = this.read.get(table);
    if (!rows) this.read.set(table, (rows = rowsOf(this.documents, table)));
    return rows;
  }

  /** The first row with these values: `tables.row<s_pet_food_item>('s_pet_food', { sk_id: 1 })`. */
  row<N extends keyof Rows>(table: N, wanted: Partial<Rows[N]>): Rows[N] | undefined;
  row<R extends object>(table: string, wanted: Partial<R>): R | undefined;
  row(table: string, wanted: object): object | undefined {
    const columns = Object.keys(wanted);
    const cells = wanted as Cells;
    const candidates = columns.length ? this.indexOf(table, columns[0]).get(cells[columns[0]]) : this.rows(table);
    return candidates?.find((row) => columns.every((column) => (row as Cells)[column] === cells[column]));
  }

  /** All rows with this value in a column. */
  rowsWith<N extends keyof Rows, C extends keyof Rows[N] & string>(table: N, column: C, value: Rows[N][C]): readonly Rows[N][] {
    return (this.indexOf(table, column).get(value) ?? []) as readonly Rows[N][];
  }

  private indexOf(table: string, column: string): ReadonlyMap<unknown, readonly object[]> {
    let columns = this.indexes.get(table);
    if (!columns) this.indexes.set(table, (columns = new Map()));
    let index = columns.get(column);
    if (index) return index;
    columns.set(column, (index = new Map()));
    for (const row of this.rows<Cells>(table)) {
      const alike = index.get(row[column]);
      if (alike) alike.push(row);
      else index.set(row[column], [row]);
    }
    return index;
  }

  /** A value of `s_config`; 0 if it does not exist. */
  setting(name: string): number {
    return this.row('s_config', { sk_id: name })?.sk_val ?? 0;
  }

  /** The value of a privilege at a VIP level. */
  privilege(id: number, vipLevel: number): number {
    return this.row('s_vip2', { sk_id: id })?.[`sk_vip${vipLevel}`] ?? 0;
  }

  /**
   * The price of the next purchase of a buy type in diamonds; undefined if the table has no further row. `bought` is the number of
   * purchases so far.
   */
  price(buyType: number, bought: number): number | undefined {
    return this.row('s_sacrifice_price', { sk_type: buyType, sk_count: bought + 1 })?.sk_emoney_price;
  }
}
