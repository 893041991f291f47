import { closeSync, existsSync, fsyncSync, mkdirSync, openSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** A claim ends after this time, unless the world renews it. */
const CLAIM_LASTS_MS = 60_000;
const RENEWED_EVERY_MS = 15_000;

/**
 * The folder in which `npm start` keeps the world. It holds the world in one file, and in another the id of the process that uses the
 * folder, with the time at which that process last said so.
 */
export class WorldFolder {
  private readonly file: string;
  private readonly lock: string;
  /** The text that this process wrote last, without the time. */
  private written?: string;
  private claimedAt = 0;
  /** What this process has last written into the lock. */
  private claimText = '';

  /** `say` shows a line to whoever started the world. */
  constructor(
    private readonly path: string,
    private readonly say: (line: string) => void,
  ) {
    this.file = join(path, 'world.json');
    this.lock = join(path, 'in-use');
  }

  /**
   * Takes the folder for this process. Returns false if it cannot be written, or if another running world uses it, because the two would
   * overwrite each other's state.
   */
  claim(): boolean {
    try {
      return this.take();
    } catch (error) {
      this.say(`This world will not be saved: ${this.path} cannot be written (${(error as NodeJS.ErrnoException).code}).`);
      return false;
    }
  }

  private take(): boolean {
    mkdirSync(this.path, { recursive: true });
    const [holder, claimedAt = Date.now()] = existsSync(this.lock) ? readFileSync(this.lock, 'utf8').split(' ').map(Number) : [0];
    // After a crash, the system can give the id of the old world to any other process.
    const isFresh = Math.abs(Date.now() - claimedAt) < CLAIM_LASTS_MS;
    if (holder !== process.pid && isFresh && isRunning(holder)) {
      this.say(`This world will not be saved: process ${holder} uses ${this.path}. If that is no local world, delete ${this.lock}.`);
      return false;
    }
    this.writeClaim();
    return true;
  }

  /**
   * Renews the claim before it ends. Returns false if this process has lost the folder: while the machine slept, another world may have taken
   * it.
   */
  renewClaim(): boolean {
    if (!this.isClaimed()) return false;
    if (Math.abs(Date.now() - this.claimedAt) >= RENEWED_EVERY_MS) this.writeClaim();
    return true;
  }

  release(): void {
    if (this.isClaimed()) rmSync(this.lock);
  }

  private isClaimed(): boolean {
    return this.claimText !== '' && existsSync(this.lock) && readFileSync(this.lock, 'utf8') === this.claimText;
  }

  /** If this fails, as on a full disk, the last claim still stands. */
  private writeClaim(): void {
    const now = Date.now();
    const text = `${process.pid} ${now}`;
    const draft = `${this.lock}.${process.pid}`;
    writeFileSync(draft, text);
    renameSync(draft, this.lock);
    this.claimText = text;
    this.claimedAt = now;
  }

  /**
   * Reads the saved text and returns what `load` makes of it. Returns nothing if there is no file. If `load` throws, nothing is returned, and
   * the file is set aside if the folder is this process's. With `giveUp`, the file stays where it is, and `giveUp` is called with the reason.
   */
  read<World>(load: (text: string) => World, giveUp?: (why: string) => never): World | undefined {
    if (!existsSync(this.file)) return undefined;
    try {
      return load(readFileSync(this.file, 'utf8'));
    } catch (error) {
      const why = (error instanceof Error ? error.message : String(error)).replace(/\s+/g, ' ');
      if (giveUp) {
        this.release();
        giveUp(`The saved world cannot be used (${why}). It stays as it is: mend the content that is reported above, and start again.`);
      }
      const aside = this.isClaimed() ? this.freeName() : this.file;
      if (aside !== this.file) renameSync(this.file, aside);
      this.say(`The saved world cannot be used (${why}). It is kept as ${aside}, and a new one begins.`);
      return undefined;
    }
  }

  /**
   * Writes the text, unless only time has passed since the last one. Even if the process or the machine stops meanwhile, the file is either the
   * old one or the new one, never half written.
   */
  write(text: string): void {
    const timeless = text.replace(/"settledAt":\d+/g, '');
    if (timeless === this.written) return;
    const draft = `${this.file}.new`;
    const handle = openSync(draft, 'w', 0o600);
    try {
      writeFileSync(handle, text);
      fsyncSync(handle);
    } finally {
      closeSync(handle);
    }
    renameSync(draft, this.file);
    this.written = timeless;
  }

  private freeName(): string {
    for (let n = 1; ; n++) {
      const name = join(this.path, `set-aside-${n}.json`);
      if (!existsSync(name)) return name;
    }
  }
}

function isRunning(pid: number): boolean {
  try {
    // Signal 0 only asks whether the process exists.
    return pid > 0 && process.kill(pid, 0);
  } catch {
    return false;
  }
}
