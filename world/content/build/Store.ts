import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, statSync, utimesSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

export type Bytes = Uint8Array | string;

const DAY = 24 * 60 * 60 * 1000;
/** Files that no build has asked for in this time are dropped. */
const KEPT = 14 * DAY;

/**
 * What earlier builds have made, each file under the digest of what it was made from: a drawing that has not changed is not
 * turned into pixels again, whichever branch it was last built on.
 */
export class Store {
  private readonly used = new Set<string>();
  private readonly making = new Map<string, Promise<void>>();

  constructor(private readonly folder: string) {
    mkdirSync(folder, { recursive: true });
  }

  /** Answers the name of the file, which `make` writes only when there is none yet. */
  async keep(ingredients: readonly Bytes[], make: () => Bytes | Promise<Bytes>): Promise<string> {
    const digest = createHash('sha256');
    for (const part of ingredients) digest.update(String(part.length)).update(part);
    const name = digest.digest('hex').slice(0, 32);
    this.used.add(name);
    if (existsSync(join(this.folder, name))) return name;
    const making = this.making.get(name) ?? Promise.resolve(make()).then((bytes) => this.write(name, bytes));
    this.making.set(name, making);
    await making;
    return name;
  }

  read(name: string): Uint8Array {
    return readFileSync(join(this.folder, name));
  }

  /** Whole or not at all: a build may be stopped, and two may run at once. */
  private write(name: string, bytes: Bytes): void {
    const unfinished = join(this.folder, `${name}.${process.pid}`);
    writeFileSync(unfinished, bytes);
    renameSync(unfinished, join(this.folder, name));
  }

  /** Drops what has not been used for long. */
  clean(now = new Date()): void {
    for (const name of readdirSync(this.folder)) {
      const file = join(this.folder, name);
      const { mtimeMs } = statSync(file);
      if (this.used.has(name)) {
        if (now.getTime() - mtimeMs > DAY) utimesSync(file, now, now);
      } else if (now.getTime() - mtimeMs > KEPT) rmSync(file, { force: true });
    }
  }
}
