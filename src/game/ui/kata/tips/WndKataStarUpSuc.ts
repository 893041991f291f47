import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_kata_card } from '#game/data/tables/s_kata_card';
import { s_kata_card_star } from '#game/data/tables/s_kata_card_star';
import { item } from '#game/ui/common/item';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { cardOf } from '../cards/cardRules';
import { KATA_DIALOG, showCard, showEffects } from '../cards/display';
import type { KataInfo } from '../cards/KataInfo';

const HAS_RISEN = 320000458;

const parts = {
  main_kata: Component,
  kata_name: Label,
  kata: each(Component, 0, 2),
  g_attr: each(Group, 0, 3),
  attricon: each(Image, 0, 3),
  attr: each(Label, 0, 3),
};

/** A card with its new star, and the copies that went into it. */
export class WndKataStarUpSuc extends UIBase<typeof parts> {
  static get Ins(): WndKataStarUpSuc {
    return singleton(this);
  }

  private mKInfo?: KataInfo;

  Open(record: KataInfo): void {
    this.mKInfo = record;
    UIMgr.Ins.OpenWindow(WND.WndKataStarUpSuc);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const card = cardOf(this.mKInfo);
    showCard(ui.main_kata, card?.sk_id ?? 0);
    const before = card && s_kata_card.Ins.Query2(card.sk_type, card.sk_qua, card.sk_star - 1);
    if (!card || !before) return;
    const cost = s_kata_card_star.Ins.Query(card.sk_qua, card.sk_star);
    ui.kata_name.text = strFormat(HAS_RISEN, card.sk_card_name);
    for (const [i, face] of ui.kata.entries()) {
      item.SetKata(face, before.sk_id);
      visible(face, !!cost && i <= cost.sk_cost_num);
    }
    showEffects(ui, card.arrEft);
  }

  override OnHideWindow(): void {
    this.mKInfo = undefined;
  }
}

registerWindow('WndKataStarUpSuc', WndKataStarUpSuc, parts, { ...KATA_DIALOG, opensByItself: true });
