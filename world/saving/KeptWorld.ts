import type { Tables } from '../game/Tables';
import { type Memory, newMemory, readMemory } from './Memory';
import { WorldFolder } from './WorldFolder';

const SAVE_EVERY_MS = 2000;
/**
 * After this time without use, nobody is in any more: a player whose link is lost still gets what a schedule gives, but only for two minutes.
 * From then on only time changes the world, and the next start makes the same changes again. So most saves are left out.
 */
const LEFT_ALONE_MS = 5 * 60_000;
const SAVES_LEFT_OUT = LEFT_ALONE_MS / SAVE_EVERY_MS - 1;

/**
 * A world that is kept in a folder. It is read from there at the start, and written back every two seconds while somebody uses it, otherwise
 * every five minutes.
 */
export class KeptWorld {
  /** The state of the world. The servers change it in place. */
  readonly memory: Memory;
  /** Missing if the folder cannot be written, or if another running world uses it. */
  private folder?: WorldFolder;
  private readonly timer = setInterval(() => this.save(this.unusedMs() >= LEFT_ALONE_MS), SAVE_EVERY_MS).unref();
  private isFailing = false;
  /** How many saves have been left out since the last one. */
  private leftOut = 0;

  /**
   * `say` shows a line to whoever started the world. `unusedMs` returns for how long nobody has used it; 0 while somebody is connected.
   * `giveUp` is given if the content has problems, because the saved world may fit again when they are mended. So it is not set aside then.
   */
  constructor(
    path: string,
    tables: Tables,
    private readonly say: (line: string) => void,
    private readonly unusedMs = () => 0,
    giveUp?: (why: string) => never,
  ) {
    const folder = new WorldFolder(path, say);
    if (folder.claim()) this.folder = folder;
    this.memory = folder.read((text) => readMemory(text, tables), giveUp) ?? newMemory();
  }

  /** Saves a last time and stops. */
  close(): void {
    clearInterval(this.timer);
    this.save();
    this.folder?.release();
  }

  /** Saves the world. If that fails, as on a full disk, the game goes on: the failure is reported once, and the next save tries again. */
  private save(canWait = false): void {
    try {
      if (this.folder?.renewClaim() === false) this.loseFolder();
      if (canWait && this.leftOut++ < SAVES_LEFT_OUT) return;
      this.folder?.write(JSON.stringify(this.memory));
      this.isFailing = false;
      this.leftOut = 0;
    } catch (error) {
      if (!this.isFailing) this.say(`The world cannot be saved: ${error}`);
      this.isFailing = true;
    }
  }

  /** Another world may go on in the folder by now, so this one leaves it alone for good. */
  private loseFolder(): void {
    this.folder = undefined;
    this.say(
      'This world is no longer saved: another one has taken its folder, or its claim was deleted. Start it again to go on from there.',
    );
  }
}
