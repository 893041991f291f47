/*
 * Sets the numbers for compounding equipment and the bench skin on which it is done. The settings
 * fix how many pieces a merge takes and what refining costs, the table gives the gold for each
 * star, and the privileges grow with the VIP level. `EquipBench` is a template, so a skin that
 * uses it brings its own titles, labels and slots.
 */
import { CompoundPrivilege, REFINING } from '#game/ui/forge/equipment/equipNumbers';
import { type FeatureContent, fill, medal, table } from '#world/content/kit';
import { EQUIP_STARS } from '#world/content/tables/equipment';

/**
 * The star is that of the result, not of the pieces that go in: three pieces of star 1 cost 250 *
 * 2 * 2 = 1000 gold, and three of star 3 cost 250 * 4 * 4 = 4000. Star 1 has no row because no
 * merge results in it.
 */
const costs = EQUIP_STARS.filter((star) => star > 1 && star <= REFINING.from).map((sk_star) => ({
  sk_star,
  sk_cost_num: 250 * sk_star ** 2,
}));

/**
 * In the bench skin, `sg1` starts hidden and compares the old piece with the new one. Its
 * animation `ani1` keeps `g_new` invisible for 300 ms, fades it in over 300 and holds it for 700,
 * which makes 1300 ms in all.
 */
export const content: FeatureContent = {
  settings: { EQUIP_COMPOSE_COST_NUM: 3, EQUIP_SUCCINCT_NEED_EMONEY_NUM: 500 },
  privileges: {
    // VIP level 0 has 500 and level 9 has 1400.
    [CompoundPrivilege.criticalChance]: (vip) => 500 + 100 * vip,
    // The second star comes with VIP level 10, so level 9 still has 1.
    [CompoundPrivilege.criticalStars]: (vip) => (vip < 10 ? 1 : 2),
    [CompoundPrivilege.automatic]: [0, 1],
  },
  tables: [table('s_equip_compose', ['sk_star'], costs)],
  pictures: () => ({ ywbg091_00_png: medal('void', 'perspective-dice-six-faces-random', 44) }),
  templates: {
    /**
     * The skin of an `EquipBench`. `before` and `after` are the names of the two pieces that are compared. What is inside is placed over
     * the bench.
     */
    EquipBench: ({ title, slots, coin, auto, go, none, before, after }, inside) => `
      <w:Declarations>
        <s:TweenGroup id="ani1">
          <s:TweenItem target="g_new"><s:Set alpha="0"/><s:To duration="300" alpha="0"/><s:To duration="300" alpha="1"/><s:To duration="700" alpha="1"/></s:TweenItem>
        </s:TweenGroup>
      </w:Declarations>
      <t:ForgePage title="${title}">
        <t:Bench>
          <t:Workbench slots="${slots}" horizontalCenter="0" top="0"/>
          <t:Button id="btnAuto" label="${auto}" width="226" left="28" top="392"/>
          <t:Button id="btnCompound" dye="gold" label="${go}" width="226" right="28" top="392"/>
          <s:Group id="g_cost" horizontalCenter="0" top="420"><t:Purse id="cost_money" icon="thing_${coin}_png"/></s:Group>
        </t:Bench>
        <t:Tabs id="btnPos" dot="flag_pos" from="1" names="Weapon,Helmet,Armour,Boots" wide="156" horizontalCenter="0" top="484"/>
        <t:Panel left="20" right="20" top="546" bottom="8">
          <t:Grid id="DataList" left="22" right="14" top="16" bottom="14" gap="7"/><t:Empty id="tip_none" sign="anvil" text="${none}"/>
        </t:Panel>
        <t:Bench>${inside}</t:Bench>
        <s:Group id="sg1" width="480" height="230" horizontalCenter="0" top="90" visible="false">
          <s:Image source="ui_tip_png" ${fill}/>
          <t:Row down="1" left="50" verticalCenter="0"><t:Slot id="equip_old"/><t:Text tone="mist" size="24" text="${before}"/></t:Row>
          <s:Image source="ui_arrow_png" horizontalCenter="0" verticalCenter="-16"/>
          <t:Row id="g_new" down="1" right="50" verticalCenter="0"><t:Slot id="equip_new"/><t:Text tone="gold" size="26" text="${after}"/></t:Row>
        </s:Group>
      </t:ForgePage>`,
  },
};
