import { onReset } from '../reset';
import { isAbsoluteAddress } from '../resource/ResourceItem';
import { type ResourceCallback, resources } from '../resource/ResourceManager';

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

/** Requests resources for a control. Only the result of the latest request is passed on. */
export class AssetRequest {
  private asked = 0;

  constructor(private readonly answer: (resource: unknown) => void) {}

  ask(key: string): void {
    const question = ++this.asked;
    getAsset(key, (resource) => {
      if (question === this.asked) this.answer(resource);
    });
  }

  /** Ignores the result of the present request. */
  forget(): void {
    this.asked++;
  }
}
