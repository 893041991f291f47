import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { ZXMapMgr } from '#game/map/run/ZXMapMgr';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { UserData } from '#wire/UserData';
import { WndBarrageTalkBattle } from '../hub/panel/WndBarrageTalkBattle';
import { WND } from '../windows';
import { WndWorldMap } from '../worldMap/WndWorldMap';

/** The journey through the chapters. */
export class WndLegendJourney {
  static get Ins(): WndLegendJourney {
    return singleton(this);
  }

  /** `newChapter`: the player opens the one that waits. */
  OpenWindow(newChapter = false): void {
    later('WndLegendJourney.OpenWindow');
    if (!newChapter) {
      UIMgr.Ins.OpenWindow(WND.WndLegendJourney);
      return;
    }
    // Without it the game would not go on.
    UserDataMgr.Ins.SetData(UserData.newChapterWaits, 0);
    WndWorldMap.Ins.OnUpdateUI();
    WndBarrageTalkBattle.Ins.OnUpdateUI();
    ZXMapMgr.Ins.StartRunMap();
  }
}
