import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { HELP_EVENT_STATUS, type HelpInfo, hasCleared } from '#game/ui/social/seekHelp/HelpInfo';
import { ZXSeekHelpMgr } from '#game/ui/social/seekHelp/ZXSeekHelpMgr';
import { Evt } from '#wire/Evt';

/** The red dot of seek help: somebody needs help on a map that the player has passed, and the player can still help today. */
export class SeekHelpFlag extends ZXFlagBase {
  static get Ins(): SeekHelpFlag {
    return singleton(this);
  }

  FlagCache = false;

  override Init(): boolean {
    for (const event of [Evt.helpRequestsChanged, Evt.ownHelpRequestsChanged, Evt.helpCountersChanged, Evt.helpRequestTimedOut])
      Observer.addEventListener(event, this.Notify, this);
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    this.FlagCache = ZXSeekHelpMgr.Ins.helpsLeft > 0 && ZXSeekHelpMgr.Ins.GetSeekList().some(canBeAnswered);
  }

  ReloginClearData(): void {
    this.FlagCache = false;
  }
}

const canBeAnswered = ({ nHelper, u32CompleteTime, u32Status, u32MapType, u32MapId }: HelpInfo) =>
  !nHelper && !u32CompleteTime && u32Status < HELP_EVENT_STATUS.eHES_SUC && hasCleared(u32MapType, u32MapId);
