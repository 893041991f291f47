/** The documents of the archive by key ("s_card_json"). */
export type Documents = Record<string, unknown>;

type Columns<R> = { readonly [K in keyof R]?: R[K] };

/**
 * Writes a table from rows with named columns. A missing cell is 0, an empty text or an empty list, like the others of its column.
 *
 * ```ts
 * table<s_team_item>('s_team', ['sk_lev'], [{ sk_lev: 1, sk_exp: 100 }]);
 * ```
 */
export function table<R extends object>(name: string, keys: readonly (keyof R & string)[], rows: readonly Columns<R>[]): Documents {
  const fields = [...new Set([...keys, ...rows.flatMap((row) => Object.keys(row))])];
  const cell = (row: object, field: string): unknown => Reflect.get(row, field);
  const empty = fields.map((field) => emptyLike(rows.map((row) => cell(row, field)).find((value) => value !== undefined)));
  return {
    [`${name}_json`]: {
      [name]: rows.map((row) => fields.map((field, i) => cell(row, field) ?? empty[i])),
      [`${name}_field`]: fields,
      [`${name}_keyIndex`]: keys.map((key) => fields.indexOf(key)),
    },
  };
}

/**
 * Writes a table in which several rows have the same key, such as the items of one package. All rows with the same key must come from one
 * file.
 */
export function groupedTable<R extends object>(name: string, keys: readonly (keyof R & string)[], rows: readonly Columns<R>[]): Documents {
  return { [`${name}_json`]: { ...(table(name, keys, rows)[`${name}_json`] as object), keysRepeat: true } };
}

/** Writes a table to which many features add rows, and which the client shows in the order of its keys. */
export function orderedTable<R extends object>(name: string, key: keyof R & string, rows: readonly Columns<R>[]): Documents {
  return { [`${name}_json`]: { ...(table(name, [key], rows)[`${name}_json`] as object), isOrdered: true } };
}

/** The key columns of a table. Returns nothing for a document that is no table. */
export function keysOf(
  documents: Readonly<Documents>,
  name: string,
): { columns: string[]; repeat: boolean; isOrdered: boolean } | undefined {
  const document = (documents[`${name}_json`] ?? {}) as Record<string, unknown>;
  const fields = document[`${name}_field`] as readonly string[] | undefined;
  const places = (document[`${name}_keyIndex`] ?? []) as readonly number[];
  return fields && { columns: places.map((place) => fields[place]), repeat: 'keysRepeat' in document, isOrdered: 'isOrdered' in document };
}

function emptyLike(value: unknown): unknown {
  if (Array.isArray(value)) return [];
  return typeof value === 'string' ? '' : 0;
}

/** Reads the rows of a table, with named columns. A document that is missing or no table has none. */
export function rowsOf(documents: Readonly<Documents>, name: string): Record<string, unknown>[] {
  const document = (documents[`${name}_json`] ?? {}) as Record<string, unknown>;
  const fields = document[`${name}_field`] as readonly string[] | undefined;
  const rows = (document[name] ?? []) as readonly (readonly unknown[])[];
  return fields ? rows.map((row) => Object.fromEntries(fields.map((field, i) => [field, row[i]]))) : [];
}
