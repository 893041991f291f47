import { setLauncherTexts } from '#core/host/adapters';
import { singleton } from '#core/host/singleton';
import { ComStrBase } from './ComStrBase';

/** The launcher's texts. They are used until the game has its own table, and for ids that this table lacks. */
export class ZXComStrPre extends ComStrBase {
  static get Ins(): ZXComStrPre {
    return singleton(this);
  }
}

setLauncherTexts(() => ZXComStrPre.Ins);
