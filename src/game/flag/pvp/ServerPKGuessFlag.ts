import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ZXServerPKMgr } from '#game/ui/pvp/serverPK/ZXServerPKMgr';
import { Evt } from '#wire/Evt';
import { ZXFlagBase } from '../ZXFlagBase';

const EVENTS = [
  Evt.serverPkGuessArrived,
  Evt.serverTimeApplied,
  Evt.serverPkStepChanged,
  Evt.serverPkGuessLogArrived,
  Evt.serverPkQualificationArrived,
];

/** The dot of the server PK: the player can place a guess. */
export class ServerPKGuessFlag extends ZXFlagBase {
  static get Ins(): ServerPKGuessFlag {
    return singleton(this);
  }

  private canGuess = false;

  GetFlag(): boolean {
    return this.canGuess;
  }

  override Init(): boolean {
    this.Notify();
    Observer.addEventListenerGroup(EVENTS, this.Notify, this);
    return super.Init();
  }

  override DoUpdate(): void {
    this.canGuess = ZXServerPKMgr.Ins.canGuess;
  }

  ReloginClearData(): void {
    this.canGuess = false;
  }
}
