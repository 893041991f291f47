import type { DisplayObject } from '../display/DisplayObject';
import { onReset } from '../reset';
import { isAbsoluteAddress } from '../resource/ResourceItem';
import { type ResourceCallback, resources } from '../resource/ResourceManager';
import { setTimeOut } from '../time/Ticker';

/** Gives skins and controls their pictures and fonts by key. The client sets its own adapter at the start. */
export interface AssetAdapter {
  /** Calls back at once or later, with the resource or undefined, and with the key under which it was found. */
  getAsset(key: string, callback: ResourceCallback, owner?: unknown): void;
}

let adapter: AssetAdapter | undefined;

export function useAssetAdapter(next: AssetAdapter | undefined): void {
  adapter = next;
}

/** Gets a picture or a font. Without an adapter, only loaded resources and pictures with an absolute address can be used. */
export function getAsset(key: string, callback: ResourceCallback, owner?: unknown): void {
  if (adapter) adapter.getAsset(key, callback, owner);
  else if (isAbsoluteAddress(key)) resources.loadByUrl(key, callback, owner, 'image');
  else callback.call(owner, resources.get(key), key);
}

onReset(() => useAssetAdapter(undefined));

/**
 * The pauses before a control asks again for a file that could not be loaded. While the network is down, the loader gives up after a few
 * seconds, and controls of the main screens would stay empty for good.
 */
const ASK_AGAIN_MS = [5000, 15_000, 45_000];

/** Requests resources for a control. Only the result of the latest request is passed on. */
export class AssetRequest {
  private asked = 0;
  /** The key whose file could not be loaded, until the control is shown again. */
  private givenUp = '';

  constructor(
    private readonly control: DisplayObject,
    private readonly answer: (resource: unknown) => void,
  ) {}

  ask(key: string): void {
    this.givenUp = '';
    this.request(key, ++this.asked, 0);
  }

  /** Ignores the result of the present request. */
  forget(): void {
    this.givenUp = '';
    this.asked++;
  }

  /** The control calls this when it comes to the stage. */
  askAgain(): void {
    if (this.givenUp) this.ask(this.givenUp);
  }

  private request(key: string, question: number, failures: number): void {
    const isWanted = () => question === this.asked;
    getAsset(key, (resource, found) => {
      if (!isWanted()) return;
      this.answer(resource);
      // Other people's addresses, such as players' portraits, are asked only once.
      if (resource || !resources.has(found)) return;
      // What the player sees is asked for until it comes, however long the network is down.
      const pause = ASK_AGAIN_MS[failures] ?? (this.control.stage && ASK_AGAIN_MS.at(-1));
      if (pause) setTimeOut(() => isWanted() && this.request(key, question, failures + 1), this, pause);
      else this.givenUp = key;
    });
  }
}
