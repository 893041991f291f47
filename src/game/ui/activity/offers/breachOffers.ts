/** What the popup and the page of a breach offer share: the hero whom it is about, and the pack. */
import { strFormat } from '#core/base/strings';
import { each, type Ui } from '#core/ui/parts';
import { s_activity_config } from '#game/data/tables/s_activity_config';
import { s_card, type s_card_item } from '#game/data/tables/s_card';
import { s_card_star } from '#game/data/tables/s_card_star';
import { s_item_type } from '#game/data/tables/s_item_type';
import type { ActInfo } from '#game/model/ActInfo';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { getWnd } from '#game/ui/getWnd';
import { HeroInfo } from '#game/ui/hero/list/HeroInfo';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { priceOfPack } from '../frame/page/packs';
import { goodsOfOffer } from './offerKinds';

const TIME_LEFT = 410000150;
const PRICE = 410000151;

export const breachParts = {
  img_card: Image,
  img_camp: Image,
  lbl_name: Label,
  item_name: each(Label, 0, 3),
  lbl_cost: Label,
  lbl_time: Label,
  btnDtl: Button,
};

export const breachTime = { label: 'lbl_time', form: (left: number) => strFormat(TIME_LEFT, getTimeLeft2Str(left)) };

/** The picture of the offer's tab is named after its hero: "card_101000_png". */
const heroOf = (actId: number): s_card_item | undefined =>
  s_card.Ins.Query(Number(s_activity_config.Ins.Query(actId)?.sk_icon.replace(/\D/g, '') ?? 0));

export function showBreach(ui: Ui<typeof breachParts>, info: ActInfo, line: number): void {
  const hero = heroOf(info.ActID);
  if (!hero) return;
  ui.img_card.source = `cardimg_${hero.sk_id}_png`;
  ui.img_camp.source = `ywbg091_${hero.sk_camp}_png`;
  ui.lbl_name.text = hero.sk_name;
  ui.lbl_cost.text = strFormat(PRICE, priceOfPack(info.u32Param2));
  const goods = goodsOfOffer(info, line);
  for (const [i, name] of ui.item_name.entries()) name.text = goods[i] ? s_item_type.Ins.QueryName(goods[i].itemType) : '';
}

/** Opens the hero window on the most that the offer's hero can become. */
export function showBreachHero(actId: number): void {
  const type = heroOf(actId)?.sk_id;
  if (type) getWnd('WndHeroMain').Open({ card: HeroInfo.preview(type, s_card_star.Ins.QueryMaxStar(type)), bSingle: true });
}
