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

/** The tables that many rules read, with the columns of their rows. Getters of the client's rows are not there. */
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

/** The game's tables. Client and server read the same documents, so that they cannot disagree about a price or a level. */
export class Tables {
  private readonly read = new Map<string, readonly object[]>();
  /** Rows by table, column and value. A column is indexed when it is first asked for. */
  private readonly indexes = new Map<string, Map<string, Map<unknown, object[]>>>();

  /** `documents` is the archive of the client: "s_card_json" holds the rows of `s_card`, and the names of their columns. */
  constructor(private readonly documents: Readonly<Record<string, unknown>> = {}) {}

  /**
   * The rows of a table; none when it is not there. The tables that all share are known by name; any other is told its row:
   * `tables.rows<s_pet_food_item>('s_pet_food')`. A column that no row of the content names is missing here.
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

  /** A value of `s_config`; 0 when there is none. */
  setting(name: string): number {
    return this.row('s_config', { sk_id: name })?.sk_val ?? 0;
  }

  /** What a privilege is worth at a VIP level. */
  privilege(id: number, vipLevel: number): number {
    return this.row('s_vip2', { sk_id: id })?.[`sk_vip${vipLevel}`] ?? 0;
  }

  /** Diamonds for the purchase after `bought` others of a buy type; nothing when the table has no more. */
  price(buyType: number, bought: number): number | undefined {
    return this.row('s_sacrifice_price', { sk_type: buyType, sk_count: bought + 1 })?.sk_emoney_price;
  }
}
