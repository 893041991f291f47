import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { MapType } from '#wire/MapType';
import { ContestReady, type ReadyMode, readyParts } from './ContestReady';
import { swapOfThree } from './swapRules';

/** Three fields: a contest with another player, or a map of the ancient temple. */
export class WndContest3v3Ready extends ContestReady {
  static get Ins(): WndContest3v3Ready {
    return singleton(this);
  }

  protected readonly mode: ReadyMode = {
    window: WND.WndContest3v3Ready,
    mapType: MapType.ancientTemple,
    editor: () => getWnd('WndForm3v3'),
    fieldsOf: () => 3,
    swaps: [
      [0, 1],
      [1, 2],
      [0, 2],
    ],
    swapRule: swapOfThree,
  };
}

registerWindow('WndContest3v3Ready', WndContest3v3Ready, readyParts, { need_black: true, need_black_not_close: true, ani: true });
