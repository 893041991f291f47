import type { Tables } from '../game/Tables';
import { type Memory, newMemory, readMemory } from './Memory';
import { WorldFolder } from './WorldFolder';

const SAVE_EVERY_MS = 2000;

/** A world that outlasts its process: read from a folder, and written back soon after each change. */
export class KeptWorld {
  /** The servers change it in place. */
  readonly memory: Memory;
  /** None when another world has it. */
  private readonly folder?: WorldFolder;
  private readonly timer = setInterval(() => this.save(), SAVE_EVERY_MS).unref();
  private isFailing = false;

  /** `say` tells the one who started the world. */
  constructor(
    path: string,
    tables: Tables,
    private readonly say: (line: string) => void,
  ) {
    const folder = new WorldFolder(path, say);
    if (folder.claim()) this.folder = folder;
    this.memory = this.folder?.read((text) => readMemory(text, tables)) ?? newMemory();
  }

  /** Saves for the last time. */
  close(): void {
    clearInterval(this.timer);
    this.save();
    this.folder?.release();
  }

  /** A full disk does not stop the game: it is told once, and the next save tries again. */
  private save(): void {
    try {
      this.folder?.write(JSON.stringify(this.memory));
      this.isFailing = false;
    } catch (error) {
      if (!this.isFailing) this.say(`The world cannot be saved: ${error}`);
      this.isFailing = true;
    }
  }
}
