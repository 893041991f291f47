import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_wicked_equip_recipe } from '#game/data/tables/s_wicked_equip_recipe';
import { countdownText } from '#game/model/timeTexts';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import type { WickedEquipMakeInfo } from '../wicked/makeRecords';

const parts = {
  g_add: Group,
  g_make: Group,
  flag: Image,
  img_equip: Image,
  g_waittime: Group,
  left_time: Label,
  time_bar: ZXProgressBar,
  get_desc: Label,
};

/** A slot in which equipment is made. It can be idle, show a countdown, or have a finished piece. */
export class MakeSlotView extends ComponentEx<typeof parts> {
  override OnCreate(): void {
    this.touchChildren = false;
  }

  /** If the tables lack the recipe, the slot does not change. */
  show(slot: WickedEquipMakeInfo | undefined): void {
    const { ui } = this;
    const recipe = s_wicked_equip_recipe.Ins.Query(slot?.idRecipe ?? 0);
    if (slot?.idRecipe && !recipe) return;
    const left = (slot?.endTime ?? 0) - TimeSeviceGet.Ins.NowRelSec2;
    visible(ui.g_add, !recipe);
    visible(ui.g_make, !!recipe);
    visible(ui.flag, !!recipe && left <= 0);
    if (!recipe) return;
    ui.img_equip.source = recipe.sk_icon;
    visible(ui.g_waittime, left > 0);
    visible(ui.get_desc, left <= 0);
    if (left <= 0) return;
    ui.left_time.text = countdownText(left);
    ui.time_bar.value = (100 * left) / recipe.sk_time;
  }
}

registerView('MakeSlotView', MakeSlotView, parts, 'Equip_MakePosSkin');
