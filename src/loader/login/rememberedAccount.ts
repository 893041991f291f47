import { page } from '#core/host/page';
import { stored } from '../resource/stored';

const KEY = 'shAcc';

interface AndroidInterface {
  GetLocal(key: string): string;
  SaveLocal(key: string, value: string): void;
}

/** The app's storage in some app builds. It lasts longer than the page's storage. */
function app(): AndroidInterface | undefined {
  return Object.hasOwn(page.$_GET, 'ISAPK') ? (globalThis as { AndroidInterface?: AndroidInterface }).AndroidInterface : undefined;
}

/** The last account name that was signed up on this device. */
export const rememberedAccount = {
  get: (): string => (app() ? (app()?.GetLocal(KEY) ?? '') : stored.account.get()),
  set: (name: string): void => {
    const shell = app();
    if (shell) shell.SaveLocal(KEY, name);
    else stored.account.set(name);
  },
};
