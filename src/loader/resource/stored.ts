import { host } from '#platform/host/Host';

/** A text that is stored on the device. If the host does not allow this, the text is empty. */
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
      // Private windows cannot store texts. The client works without them.
    }
  }
}

/** The texts that the launcher stores between runs. */
export const stored = {
  /** The last second manifest, and the last theme. */
  manifest: new StoredText('zxsec_rescfg'),
  theme: new StoredText('zxdef_them'),
  /** The last version list that was applied to the cached files. */
  vcs: new StoredText('zxvcs'),
  /** The first manifest to which the files in the loader folder belong. */
  loader: new StoredText('zxloader'),
  /** The last folder for a resource version. */
  versionFolder: new StoredText('zxoldrcn'),
  /** "1" once the player has ticked the agreement. */
  agreed: new StoredText('agreeHasHandleSelect'),
  account: new StoredText('shAcc'),
  /** The last name that was used without a password. */
  guest: new StoredText('shGuest'),
};
