import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { playOnce } from '#game/ui/common/playOnce';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import type { Button } from '#platform/ui/controls/Button';
import { type CardTypes, GetGayData } from './campBonds';

const NO_BOND = 'ywbg181_1_png';
const FLASH = 'ui_czjihuo';
const GLOW = 'ui_hbzw';

/** Shows the bond of a line-up on its button, `<t:Bond/>` in a skin. With `announce` the button flashes if the bond has changed. */
export function showBond(button: Button, cardTypes: CardTypes, announce = false): void {
  const { nLight, nCamp1, nCamp2, nGodKing } = GetGayData(cardTypes);
  const icon = ZX_GLOBAL.GET_FORM_GAY_ICON(nLight, nCamp1, nCamp2, nGodKing);
  const isNew = announce && icon !== button.icon;
  const glow = () => void UIEffect.AddEffectFront(button, tmpEft.get().SetEft(GLOW));
  button.icon = icon;
  UIEffect.DelSeqAni(button, FLASH);
  if (icon === NO_BOND || isNew) UIEffect.DelSeqAni(button, GLOW);
  if (icon === NO_BOND) return;
  if (isNew) playOnce(button, FLASH, { onEnd: glow });
  else glow();
}
