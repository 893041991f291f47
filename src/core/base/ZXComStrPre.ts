import { setLauncherTexts } from '#core/host/adapters';
import { singleton } from '#core/host/singleton';
import { ComStrBase } from './ComStrBase';

/** The launcher's texts: all there is until the game brings its own table, and what that falls back on. */
export class ZXComStrPre extends ComStrBase {
  static get Ins(): ZXComStrPre {
    return singleton(this);
  }
}

setLauncherTexts(() => ZXComStrPre.Ins);
