import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { MapType } from '#wire/MapType';
import { FieldFamily, voidFieldsOf } from '../lineUp/fieldFamilies';
import { fieldFormParts } from './fieldFormParts';
import { type FieldMode, MultiFieldForm } from './MultiFieldForm';

/** The line-ups for a floor of the void tower, which has up to five fields. */
export class WndForm5v5 extends MultiFieldForm {
  static get Ins(): WndForm5v5 {
    return singleton(this);
  }

  protected readonly mode: FieldMode = {
    window: WND.WndForm5v5,
    mapType: MapType.voidTower,
    family: FieldFamily.voidTower,
    hasCampFilter: false,
    fieldsOf: voidFieldsOf,
    openOverview: (map, firstKind) => getWnd('WndContest5v5Ready').Open(map, firstKind),
  };
}

registerWindow('WndForm5v5', WndForm5v5, fieldFormParts, { skin: 'FormFieldsSkin', need_black: true, need_black_not_close: true });
