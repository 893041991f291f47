import { singleton } from '#core/host/singleton';
import { gamePF } from '#game/net/gamePF';
import { TIKTOK } from './hostKinds';
import { TtRecorder } from './recording/TtRecorder';

/** Features that exist only in TikTok: recording the screen. */
export class TtLogicMgr {
  static get Ins(): TtLogicMgr {
    return singleton(this);
  }

  private mRecorder?: TtRecorder;

  get Recorder(): TtRecorder | undefined {
    return this.mRecorder;
  }

  Init(): void {
    if (gamePF !== TIKTOK) return;
    this.mRecorder = new TtRecorder();
    this.mRecorder.Init();
  }

  ReloginClearData(): void {
    this.mRecorder?.ReloginClearData();
  }
}
