import { complain, Ledger } from '../problems';
import { type Documents, keysOf, rowsOf, table } from './table';

type Row = Record<string, unknown>;

interface Joined {
  keys: readonly string[];
  /** The file that defined the keys first. */
  file: string;
  rows: Row[];
}

const isRecord = (value: unknown): value is Row => typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * Joins the documents of many files: tables row by row, other objects member by member. If something is defined twice, the first definition
 * counts.
 */
export class Archive {
  private readonly tables = new Map<string, Joined>();
  private readonly others: Row = {};
  private readonly ledger: Ledger;

  constructor(private readonly tell = complain) {
    this.ledger = new Ledger(tell);
  }

  add(file: string, documents: Readonly<Documents>): void {
    for (const [key, document] of Object.entries(documents)) {
      const name = key.replace(/_json$/, '');
      const keys = keysOf(documents, name);
      if (!keys) {
        this.addMember(file, this.others, key, document, key);
        continue;
      }
      this.addRows(file, name, keys.columns, keys.repeat, rowsOf(documents, name));
      if (keys.isOrdered) this.tables.get(name)?.rows.sort((a, b) => Number(a[keys.columns[0]]) - Number(b[keys.columns[0]]));
    }
  }

  get documents(): Documents {
    return Object.assign({ ...this.others }, ...[...this.tables].map(([name, { keys, rows }]) => table(name, keys, rows)));
  }

  private addRows(file: string, name: string, keys: readonly string[], repeat: boolean, rows: readonly Row[]): void {
    const joined = this.tables.get(name) ?? { keys, file, rows: [] };
    if (!rows.length) return;
    this.tables.set(name, joined);
    if (joined.keys.join() !== keys.join()) {
      this.tell(`table ${name} has the key [${joined.keys.join()}] in ${joined.file} and [${keys.join()}] in ${file}`);
      return;
    }
    const groups = new Set<string>();
    for (const row of rows) {
      const key = keys.map((column) => row[column]).join('/');
      if (keys.length && !groups.has(key) && !this.ledger.claim(`${name} ${key}`, file)) continue;
      if (repeat) groups.add(key);
      joined.rows.push(row);
    }
  }

  private addMember(file: string, into: Row, name: string, value: unknown, path: string): void {
    const known = into[name];
    if (known !== undefined && isRecord(known) && isRecord(value)) {
      for (const [member, inner] of Object.entries(value)) this.addMember(file, known, member, inner, `${path}.${member}`);
    } else if (this.ledger.claim(path, file)) {
      into[name] = isRecord(value) ? {} : value;
      if (isRecord(value)) this.addMember(file, into, name, value, path);
    }
  }
}
