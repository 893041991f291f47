import { onReset } from '../reset';
import { isAbsoluteAddress } from '../resource/ResourceItem';
import { type ResourceCallback, resources } from '../resource/ResourceManager';

/** Where skins and controls get pictures and fonts from, by key. The client sets its own at start. */
export interface AssetAdapter {
  /** Calls back at once or later, with the resource or none, and the key that it was found under. */
  getAsset(key: string, callback: ResourceCallback, owner?: unknown): void;
}

let adapter: AssetAdapter | undefined;

export function useAssetAdapter(next: AssetAdapter | undefined): void {
  adapter = next;
}

/** Without an adapter the answer is what is loaded already, and a picture from an address. */
export function getAsset(key: string, callback: ResourceCallback, owner?: unknown): void {
  if (adapter) adapter.getAsset(key, callback, owner);
  else if (isAbsoluteAddress(key)) resources.loadByUrl(key, callback, owner, 'image');
  else callback.call(owner, resources.get(key), key);
}

onReset(() => useAssetAdapter(undefined));

/** What a control asks for, one thing at a time: only the answer to the last question is heard. */
export class AssetRequest {
  private asked = 0;

  constructor(private readonly answer: (resource: unknown) => void) {}

  ask(key: string): void {
    const question = ++this.asked;
    getAsset(key, (resource) => {
      if (question === this.asked) this.answer(resource);
    });
  }

  /** Nothing is wanted any more. */
  forget(): void {
    this.asked++;
  }
}
