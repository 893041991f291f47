import { ZXTimer } from '#core/base/ZXTimer';
import { each, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import type { ItemBase } from '#game/data/ItemBase';
import { s_card_skin } from '#game/data/tables/s_card_skin';
import { GetEffectStr, s_effect } from '#game/data/tables/s_effect';
import { Events } from '#platform/events/GameEvent';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';

const STEP_MS = 10_000;
/** The skin has this many position marks. */
const MOST_SKINS = 10;

export const carouselParts = {
  bg: Image,
  name: Label,
  act: each(UIComponent, 0, 3),
  base_icon: each(Image, 0, 3),
  wear_Attr: each(Label, 0, 3),
  r: each(ToggleButton, 0, MOST_SKINS - 1),
  btnLeft: Button,
  btnRight: Button,
};

/** Shows skins of heroes one after the other, each with what it adds. It moves on by itself, and keeps its place while it is hidden. */
export class SkinCarousel {
  private mSkinArr: readonly number[] = [];
  private mSelectIndex = 0;
  private readonly mTimer2 = new ZXTimer(STEP_MS);

  constructor(private readonly window: { readonly ui: Ui<typeof carouselParts> }) {}

  start(): void {
    this.mTimer2.addEventListener(Events.TIMER, this.step, this);
    this.mTimer2.start();
  }

  stop(): void {
    this.mTimer2.removeEventListener(Events.TIMER, this.step, this);
    this.mTimer2.reset();
    this.mSkinArr = [];
  }

  /** Shows the skins among these rewards. */
  show(rewards: readonly ItemBase[]): void {
    this.mSkinArr = rewards
      .map(({ itemType }) => itemType)
      .filter((itemType) => s_card_skin.Ins.Query(itemType))
      .slice(0, MOST_SKINS);
    this.OnSelect(this.mSelectIndex < this.mSkinArr.length ? this.mSelectIndex : 0);
  }

  OnSelect(position: number): void {
    const { ui } = this.window;
    const skin = s_card_skin.Ins.Query(this.mSkinArr[position] ?? 0);
    if (!skin) return;
    this.mSelectIndex = position;
    ui.bg.source = `cardimg_${skin.sk_id}_png`;
    ui.name.text = skin.sk_name;
    for (const [n, row] of ui.act.entries()) {
      const effect = skin.arrEft.at(n);
      visible(row, !!effect);
      if (!effect) continue;
      ui.base_icon[n].source = s_effect.Ins.QueryIcon(effect.eType);
      ui.wear_Attr[n].text = GetEffectStr(effect.eType, effect.val, ':');
    }
    for (const [n, mark] of ui.r.entries()) {
      visible(mark, n < this.mSkinArr.length);
      mark.selected = n === position;
    }
  }

  /** Goes to the next skin (+1) or the one before (-1), also from the last to the first. The next automatic step waits its full time. */
  OnChange(by: number): void {
    const count = this.mSkinArr.length;
    if (count) this.OnSelect((this.mSelectIndex + by + count) % count);
    this.mTimer2.reset();
    this.mTimer2.start();
  }

  private step(): void {
    this.OnChange(1);
  }
}
