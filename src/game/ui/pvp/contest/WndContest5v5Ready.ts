import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { voidFieldsOf } from '#game/ui/formation/lineUp/fieldFamilies';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { MapType } from '#wire/MapType';
import { ContestReady, type ReadyMode, readyParts } from './ContestReady';
import { swapOfFive } from './swapRules';

/** Prepares a contest on up to five fields, which are a floor of the void tower. */
export class WndContest5v5Ready extends ContestReady {
  static get Ins(): WndContest5v5Ready {
    return singleton(this);
  }

  protected readonly mode: ReadyMode = {
    window: WND.WndContest5v5Ready,
    mapType: MapType.voidTower,
    editor: () => getWnd('WndForm5v5'),
    fieldsOf: voidFieldsOf,
    swaps: [
      [0, 1],
      [1, 2],
      [2, 3],
      [3, 4],
    ],
    swapRule: swapOfFive,
  };
}

registerWindow('WndContest5v5Ready', WndContest5v5Ready, readyParts, { need_black: true, need_black_not_close: true, ani: true });
