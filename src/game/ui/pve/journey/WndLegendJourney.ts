import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { ZXMapMgr } from '#game/map/run/ZXMapMgr';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { registerController } from '#game/ui/getWnd';
import { WndBarrageTalkBattle } from '#game/ui/hub/panel/WndBarrageTalkBattle';
import { WND } from '#game/ui/windows';
import { WndWorldMap } from '#game/ui/worldMap/WndWorldMap';
import { UserData } from '#wire/UserData';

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

registerController('WndLegendJourney', WndLegendJourney);
