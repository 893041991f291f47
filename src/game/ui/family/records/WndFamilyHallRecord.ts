/*
 * Shows the build entries of the guild log as record rows. AskServer requests the log, and its
 * arrival triggers OnUpdateUI, which RecordWindow supplies and which reads the rows through lines.
 * Nothing is stored here, so each redraw converts the manager's list anew.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { GetColorByQua } from '#game/model/qualityColour';
import { SetTextWithQua } from '#game/ui/common/main/colours';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { WND } from '#game/ui/windows';
import { Evt } from '#wire/Evt';
import { GuildLogAction } from '#wire/GuildCode';
import type { RecordLine } from './RecordRow';
import { RecordWindow } from './RecordWindow';

/** What each kind of build is called, and the quality in whose colour it is written. */
const BUILDS: Readonly<Record<number, readonly [textId: number, quality: number] | undefined>> = {
  1: [20005100, 2],
  2: [20005101, 3],
  3: [20005102, 4],
};

/** Lists the members who have built in the hall of the player's guild. */
export class WndFamilyHallRecord extends RecordWindow {
  static get Ins(): WndFamilyHallRecord {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndFamilyHallRecord);
  }

  override OnInit(): void {
    this.AddObserver(Evt.guildLogArrived, this.OnUpdateUI);
  }

  override AskServer(): void {
    ZXGuildMgr.Ins.QueryLog();
  }

  protected get lines(): RecordLine[] {
    // The log holds other actions too, which are dropped here. The order stays that of
    // GetGuildLogList, so having the newest first rests on that list.
    const builds = ZXGuildMgr.Ins.GetGuildLogList().filter(({ action }) => action === GuildLogAction.build);
    return builds.map(({ timestamp, operatorName, operateQuality, param }) => {
      // A param outside 1 to 3 finds no build. The action is then undefined, and the row shows
      // just the time and the name.
      const build = BUILDS[param];
      return {
        time: timestamp,
        // A function, because the label belongs to the row and is at hand only when that row is
        // drawn.
        showName: (label) => SetTextWithQua(label, operatorName, operateQuality),
        action: build && [{ text: strGet(build[0]), style: { textColor: GetColorByQua(build[1]) } }],
      };
    });
  }
}

registerWindow('WndFamilyHallRecord', WndFamilyHallRecord, {}, DIALOG);
