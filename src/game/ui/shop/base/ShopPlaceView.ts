import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { registerComponent } from '#platform/ui/properties';
import { UIComponent } from '#platform/ui/UIComponent';

const parts = {
  g_empty: Group,
  g_have: Group,
  myItem: Component,
  g_discount: Group,
  discount: Label,
  btn_buy: Button,
  img_sellOut: UIComponent,
  pkimg_sellOut: UIComponent,
  guildimg_sellOut: UIComponent,
  /** Shown in place of the button. */
  g_sellOut: Group,
  unameBg: UIComponent,
  uname: Label,
};

/** One place on a shelf. The row that contains it draws it. */
export class ShopPlaceView extends ComponentEx<typeof parts> {}

registerView('ShopPlaceView', ShopPlaceView, parts, 'Shop_PlaceSkin');
registerComponent('ShopPlaceView', ShopPlaceView);
