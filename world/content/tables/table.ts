/** A table as the client reads it: its rows, the names of their columns, and which of them are the key. */
export type TableDocument = Readonly<Record<string, unknown>>;

/** Documents of the archive by key: "s_card_json". */
export type Documents = Record<string, unknown>;

type Columns<R> = { readonly [K in keyof R]?: R[K] };

/**
 * Writes a table from rows by the names of their columns. What a row leaves out is empty.
 *
 * ```ts
 * table<s_team_item>('s_team', ['sk_lev'], [{ sk_lev: 1, sk_exp: 100 }]);
 * ```
 */
export function table<R extends object>(name: string, keys: readonly (keyof R & string)[], rows: readonly Columns<R>[]): Documents {
  const fields = [...new Set([...keys, ...rows.flatMap((row) => Object.keys(row))])];
  return {
    [`${name}_json`]: {
      [name]: rows.map((row) => fields.map((field) => (row as Record<string, unknown>)[field] ?? null)),
      [`${name}_field`]: fields,
      [`${name}_keyIndex`]: keys.map((key) => fields.indexOf(key)),
    },
  };
}
