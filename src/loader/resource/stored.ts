import { host } from '#platform/host/Host';

/** A text that outlives the run. Hosts may refuse to keep anything; then there is none. */
class StoredText {
  constructor(private readonly key: string) {}

  get(): string {
    try {
      return host.storage.get(this.key) ?? '';
    } catch {
      return '';
    }
  }

  set(text: string): void {
    try {
      host.storage.set(this.key, text);
    } catch {
      // Private windows keep nothing; everything works without.
    }
  }
}

/** What the launcher remembers from run to run. */
export const stored = {
  /** Second manifest and theme last loaded. */
  manifest: new StoredText('zxsec_rescfg'),
  theme: new StoredText('zxdef_them'),
  /** Version list last applied to the cached files. */
  vcs: new StoredText('zxvcs'),
  /** The first manifest that the loader folder's files belong to. */
  loader: new StoredText('zxloader'),
  /** The resource-version folder last used. */
  versionFolder: new StoredText('zxoldrcn'),
  /** "1" once the player has ticked the agreement. */
  agreed: new StoredText('agreeHasHandleSelect'),
  account: new StoredText('shAcc'),
};
