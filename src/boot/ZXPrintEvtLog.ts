import type { BootContext } from './Page';
import type { ZXIndexCore } from './ZXIndexCore';

const DEVICE_ID_KEY = 'LUNAROK_UIDX_NAME_MIX';

/** Reports the player's start-up steps to a statistics service, each only once. */
export class ZXPrintEvtLog {
  private readonly logCache = new Set<string>();
  private readonly subChannel: string;
  private logUID = '';
  private logUIDOnce = false;

  constructor(
    private readonly context: BootContext,
    private readonly core: ZXIndexCore,
  ) {
    this.subChannel = context.query.lunarok || '0';
  }

  PrintPT(step: string): void {
    if (this.logCache.has(step) || !this.checkLog()) return;
    this.logCache.add(step);
    const { sdkType, productId, deploy } = this.context.record;
    const address = sdkType === 66005 ? deploy?.stepAddress66005 : deploy?.stepHost && `${deploy.stepHost}/xdata/event/event_uniq.php`;
    if (!address) return;
    const fields = {
      event_type: step,
      appid: productId,
      channel: sdkType,
      channel_accountname: 0,
      sub_channel: this.subChannel,
      equip: 'mix',
      uniq: this.getUID(),
      time: Date.now(),
      login: step === '1111' ? 1 : 0,
    };
    const form = Object.entries(fields).map(([name, value]) => `${name}=${value}`);
    this.core.zxHttpPost(address, form.join('&'));
  }

  /** Whether steps are reported. This is checked each time, because the remote document can change the channel. */
  private checkLog(): boolean {
    const { sdkType } = this.context.record;
    return sdkType !== 0 && sdkType !== 2;
  }

  /** The device's id, which is determined at the first report. */
  private getUID(): string {
    if (this.logUIDOnce) return this.logUID;
    this.logUIDOnce = true;
    try {
      const storage = this.context.page.localStorage;
      this.logUID = storage ? storedId(storage) : (this.context.query.sdkuid ?? '');
    } catch {
      // The storage may not be accessible. The steps are reported without an id then.
    }
    return this.logUID;
  }
}

function storedId(storage: Storage): string {
  const stored = attempt(() => storage.getItem(DEVICE_ID_KEY));
  if (stored) return stored;
  const id = newDeviceId();
  attempt(() => storage.setItem(DEVICE_ID_KEY, id));
  return id;
}

/** A random id of 12, 4, 4 and 12 hexadecimal digits. */
function newDeviceId(): string {
  const block = () =>
    Math.floor(Math.random() * 0x10000)
      .toString(16)
      .padStart(4, '0');
  return [3, 1, 1, 3].map((blocks) => Array.from({ length: blocks }, block).join('')).join('-');
}

function attempt<T>(run: () => T): T | undefined {
  try {
    return run();
  } catch {
    return undefined;
  }
}
