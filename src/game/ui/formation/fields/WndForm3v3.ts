import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { MapType } from '#wire/MapType';
import { FieldFamily, kindsOf } from '../lineUp/fieldFamilies';
import { fieldFormParts } from './fieldFormParts';
import { type FieldMode, MultiFieldForm } from './MultiFieldForm';

/** The line-ups for a map of the ancient temple, which has three fields. */
export class WndForm3v3 extends MultiFieldForm {
  static get Ins(): WndForm3v3 {
    return singleton(this);
  }

  protected readonly mode: FieldMode = {
    window: WND.WndForm3v3,
    mapType: MapType.ancientTemple,
    family: FieldFamily.ancientTemple,
    hasCampFilter: true,
    fieldsOf: () => kindsOf(FieldFamily.ancientTemple).length,
    openOverview: (map, firstKind) => getWnd('WndContest3v3Ready').Open(map, firstKind),
  };
}

registerWindow('WndForm3v3', WndForm3v3, fieldFormParts, { skin: 'FormFieldsSkin', need_black: true, need_black_not_close: true });
