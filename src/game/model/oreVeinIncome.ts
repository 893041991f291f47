import { ItemBase } from '#game/data/ItemBase';
import { s_config } from '#game/data/tables/s_config';
import { s_ore_vein } from '#game/data/tables/s_ore_vein';
import { KuangBattleMgr } from '#game/ui/pve/mine/KuangBattleMgr';
import { Item } from '#wire/Item';
import { ActData_Loop } from './ActData_Loop';

/** The ore-vein income of the minutes that can be bought, for the player's position in the mine; undefined if he holds none. */
export function oreVeinIncome(withActivity = true): ItemBase[] | undefined {
  const held = KuangBattleMgr.Ins.GetMyKuangInfo();
  if (!held || !KuangBattleMgr.Ins.getPersonInfo()) return undefined;
  const row = s_ore_vein.Ins.GetItemByGroupPos(held.group, held.pos);
  const minutes = s_config.Ins.QueryVal('BUY_ORE_VEIN_AWARD_MINUTE');
  const guildShare = s_config.Ins.QueryVal('OREVEIN_STONE_AWARD_ADD_GUILD_PERCENT') / 10_000;
  const ore = (row?.sk_award_ore ?? 0) + (withActivity ? ActData_Loop.GetMineGetExtraOre(row?.sk_type ?? 0) : 0);
  return [
    new ItemBase(Item.miningPoints, (row?.sk_award_point ?? 0) * minutes),
    new ItemBase(Item.ore, ore * minutes),
    new ItemBase(Item.guildOre, ore * minutes * guildShare),
  ];
}
