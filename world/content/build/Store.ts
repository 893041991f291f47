import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, statSync, utimesSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { DAY_MS } from '#platform/time/durations';

export type Bytes = Uint8Array | string;

/** Files that no build has used for this long are deleted. */
const KEPT = 14 * DAY_MS;

/**
 * The files that earlier builds have made. Each is stored under a digest of its ingredients, so that a drawing that has not changed is not
 * rendered again, whatever branch it was built on.
 *
 * Any number of builds can share a folder without a lock: files with equal names have equal content, and a file is either complete or
 * missing.
 */
export class Store {
  private readonly used = new Set<string>();
  private readonly making = new Map<string, Promise<void>>();

  constructor(private readonly folder: string) {
    mkdirSync(folder, { recursive: true });
  }

  /** Returns the name of the file with these ingredients. Calls `make` only if the file doesn't exist yet. */
  async keep(ingredients: readonly Bytes[], make: () => Bytes | Promise<Bytes>): Promise<string> {
    const digest = createHash('sha256');
    for (const part of ingredients) digest.update(String(part.length)).update(part);
    const name = digest.digest('hex').slice(0, 32);
    this.used.add(name);
    if (this.has(name)) return name;
    const making = this.making.get(name) ?? Promise.resolve(make()).then((bytes) => this.write(name, bytes));
    this.making.set(name, making);
    await making;
    return name;
  }

  /** Saves the list of files that make up a build, as names by path. */
  keepBuild(build: string, files: Readonly<Record<string, string>>): void {
    this.write(build, JSON.stringify(files));
  }

  /** The files of a build by path. Returns nothing if the build doesn't exist or one of its files has been deleted. */
  readBuild(build: string): Map<string, Uint8Array> | undefined {
    if (!this.has(build)) return undefined;
    const files = Object.entries(JSON.parse(this.read(build).toString()) as Record<string, string>);
    return files.every(([, name]) => this.has(name)) ? new Map(files.map(([path, name]) => [path, this.read(name)])) : undefined;
  }

  rename(from: string, to: string): void {
    renameSync(join(this.folder, from), join(this.folder, to));
  }

  /** Deletes files that have not been used for a long time. */
  clean(now = new Date()): void {
    for (const name of readdirSync(this.folder)) {
      const file = join(this.folder, name);
      // Another build may just have renamed or deleted the file.
      const age = now.getTime() - (statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? now.getTime());
      if (this.used.has(name)) {
        if (age > DAY_MS) utimesSync(file, now, now);
      } else if (age > KEPT) rmSync(file, { force: true });
    }
  }

  private has(name: string): boolean {
    return existsSync(join(this.folder, name));
  }

  read(name: string): Buffer {
    return readFileSync(join(this.folder, name));
  }

  private write(name: string, bytes: Bytes): void {
    const unfinished = `${name}.${process.pid}`;
    writeFileSync(join(this.folder, unfinished), bytes);
    this.rename(unfinished, name);
  }
}
