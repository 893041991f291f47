import { RandGet } from '#core/base/random';
import { log } from '#core/host/log';
import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { checkInput } from '#game/check/checkInput';
import { ZxRandomNameData } from '#game/data/text/ZxRandomNameData';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MsgNewbie } from '#game/msg/MsgNewbie';
import { registerController } from '#game/ui/getWnd';
import { random } from '#platform/random';
import { wallTime } from '#platform/time/clock';
import { _MAX_NAMESIZE } from '#wire/sizes';

/** After this many refused names, the name is made from the current time. */
const MOST_REFUSALS = 5;

/** Creates the role for a new account. The player is not asked: he gets a random name, and another one if that is refused. */
export class WndName {
  static get Ins(): WndName {
    return singleton(this);
  }

  static readonly MaxUserNameLen = 16;
  /** How many names were refused so far. */
  private rdNameTimes = 0;
  /** Identifies the name that is being checked. The answer for an older one, or from before a relogin, creates no role. */
  private attempt?: object;

  ReloginClearData(): void {
    this.rdNameTimes = 0;
    this.attempt = undefined;
  }

  /** `retry` means that the last name was refused. */
  CheckOpen(retry = false): void {
    this.rdNameTimes = retry ? this.rdNameTimes + 1 : 0;
    let name = ZxRandomNameData.Ins.GetRandomName();
    if (this.rdNameTimes >= MOST_REFUSALS) {
      name = fallbackName(wallTime());
      log.PrintError(`role creation: ${name} in place of a name of the lists, after ${this.rdNameTimes} refusals`);
    }
    const attempt = (this.attempt = {});
    const checked = (accepted: boolean) => {
      if (attempt !== this.attempt) return;
      if (accepted) this.RelCreateName(name);
      else this.CheckOpen(true);
    };
    if (!checkInput(name, _MAX_NAMESIZE, this, checked, false, false)) checked(false);
  }

  RelCreateName(name: string): void {
    const heads = ZX_GLOBAL.COMMON_HEAD;
    MsgNewbie.create(name, heads[RandGet(heads.length)], '').send();
    log.Print(`role creation after ${this.rdNameTimes} refusals`);
    page.PrintPT('newbie_suc');
  }
}

/** A name from the current time with random digits before it, in base 36. There are as many digits as the maximum length allows. */
export function fallbackName(now: number): string {
  let name = '';
  for (let digits = 4; digits >= 0; digits--) {
    const chance = random()
      .toFixed(12)
      .slice(3, 3 + digits);
    name = Number(`${chance}${Math.floor(now)}`).toString(36);
    if (name.length < WndName.MaxUserNameLen) return name;
  }
  return name.slice(0, WndName.MaxUserNameLen - 1);
}

registerController('WndName', WndName);
