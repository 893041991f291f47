import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { ItemBase } from '#game/data/ItemBase';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';

/** The tags that say what a reward is for. */
export const RewardTag = { forKill: 'ywwd268_1_png', forFight: 'ywwd268_2_png', ofActivity: 'ywwd284_4_png' } as const;

export interface TaggedItem {
  readonly goods: ItemBase;
  readonly tag: string;
  readonly hasTip?: boolean;
}

const parts = { item: Component, tag: Image };

/** A reward of a boss with its tag. */
export class TaggedItemTbl extends BaseItemRenderer<typeof parts, TaggedItem> {
  OnDataChg(): void {
    const { goods, tag, hasTip = true } = this.data;
    item.SetParam(this.ui.item, tmpItemParam.get().SetItemBase(goods).SetTip(hasTip));
    this.ui.tag.source = tag;
  }
}

/** Tags the first `forFight` goods as rewards for the fight, and the others as rewards for the kill. */
export const tagged = (goods: readonly ItemBase[], forFight: number): TaggedItem[] =>
  goods.map((one, n) => ({ goods: one, tag: n < forFight ? RewardTag.forFight : RewardTag.forKill }));

registerView('TaggedItemTbl', TaggedItemTbl, parts, 'Guild_Boss_tblSkin');
