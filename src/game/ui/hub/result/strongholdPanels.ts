/** Battles for places that somebody holds: mines, and the forts of the guild battle. */

import { strFormat } from '#core/base/strings';
import { visible } from '#core/ui/visible';
import { ItemBase } from '#game/data/ItemBase';
import { s_config } from '#game/data/tables/s_config';
import { s_guild_battle } from '#game/data/tables/s_guild_battle';
import { s_ore_vein, type s_ore_vein_item } from '#game/data/tables/s_ore_vein';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { fortOf } from '#game/ui/guild/battle/forts/fortAttack';
import { ZXGuildBattleMgr } from '#game/ui/guild/battle/ZXGuildBattleMgr';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { KuangBattleMgr } from '#game/ui/pve/mine/KuangBattleMgr';
import { fightGift, fightPointsOf, oreRateText, pointRateText } from '#game/ui/pve/mine/rates';
import { Item } from '#wire/Item';
import { conceal, fillSlots, isSomething, reveal, showAmount } from './draw';
import type { ResultView } from './ResultView';
import type { ResUi } from './resParts';
import { offersMineMessages } from './subscriptions';

const PERCENT_LEFT = 34500279;
const PERCENT_TAKEN = 34500280;
const FORT_TAKEN = 410000385;
const FORT_HELD = 410000386;
const MINE_TAKEN = 34500281;

/** How much of a defence is left and how much the fight has taken from it, in per cent. */
function showDefence(ui: ResUi, bar: number, left: number, taken: number): void {
  // The bar has a value of its own because forts keep two figures: `HP` drives the bar and the
  // finer `HP2` the texts. Mines pass the same percentage for both.
  ui.g_ore_bar.value = bar;
  ui.g_ore_bar_text.text = strFormat(PERCENT_LEFT, left);
  // Rounding removes the residue of the subtraction, and `Number` the trailing zero: 80.1 - 55.3
  // gives 24.799999999999997, then "24.80", then 24.8.
  ui.g_ore_val.text = strFormat(PERCENT_TAKEN, Number(taken.toFixed(2)));
}

// ---- forts

export function PartUI_GuildBattleFort({ ui, battle, isWon }: ResultView): void {
  const fort = s_guild_battle.Ins.Query(fortOf(battle));
  if (!fort) return;
  const score = s_config.Ins.QueryVal('GUILD_BATTLE_FIGHT_EXT_SCORE');
  if (isWon) {
    reveal(ui.guildBattleWin, ui.g_Ore, ui.g_ore_pvp);
    conceal(ui.g_ore_pve, ui.ore_pvp_score, ui.ore_pvp_score2);
    ui.guildBattleWin.text = strFormat(FORT_TAKEN, fort.sk_name);
    // A score of 0 or a missing one gives an empty list, so no award with a count of zero is
    // passed on.
    fillSlots(ui.ore_pvp_item, score ? [new ItemBase(Item.siegePoints, score)] : [], ui.g_ore_pvp_item);
    return;
  }
  reveal(ui.BossDead, ui.g_ore_hp, ui.g_ore_fail_item);
  conceal(ui.g_normalFail, ui.oreItem0);
  ui.BossDead.text = strFormat(FORT_HELD, fort.sk_name);
  showAmount(ui.orescore, Item.siegePoints, score);
  const before = ZXGuildBattleMgr.Ins.GetLastFort();
  visible(ui.g_ore, !!before);
  if (!before) return;
  // If the fort's present state is unknown, the earlier one is used for both sides of the
  // difference, and the damage shown is 0.
  const now = ZXGuildBattleMgr.Ins.GetFortRole(before.nFortId) ?? before;
  showDefence(ui, now.HP, now.HP2, before.HP2 - now.HP2);
}

// ---- mines

export function PartUI_MineBattle(view: ResultView): void {
  // The mine is not part of the result; it is the target that the manager remembers. It must still
  // be the attacked one when the panel is drawn, and without a table row nothing is drawn.
  const mine = s_ore_vein.Ins.Query(KuangBattleMgr.Ins.GetLastTarget());
  if (!mine) return;
  if (view.isWon) showTaken(view, mine);
  else showRepelled(view, mine);
}

/**
 * The player has conquered a mine. If it belonged to another player, the panel shows the ore that was taken; otherwise, what the mine will
 * bring.
 */
function showTaken(view: ResultView, mine: s_ore_vein_item): void {
  const { ui, info } = view;
  // Opponent data exists only if a player held the mine, and this one flag switches between two
  // panels that exclude each other.
  const wasHeld = !!info.PkInfo;
  reveal(ui.g_Ore);
  conceal(ui.g_Trial, ui.g_heroic);
  visible(ui.g_ore_pvp, wasHeld);
  for (const part of [ui.g_ore_pve, ui.guildBattleWin]) visible(part, !wasHeld);
  if (wasHeld) {
    PartUI_OreItem(view, mine);
    return;
  }
  const [mines, area] = [KuangBattleMgr.Ins, mine.sk_group];
  const guild = ZXGuildMgr.Ins.GetMyGuildInfo()?.guildName;
  ui.guildBattleWin.text = strFormat(MINE_TAKEN, s_sgmap.Ins.Query(mine.sk_map_id)?.sk_name ?? '');
  ui.mine_point.text = pointRateText(mine, mines.GetOreVeinRandAddInfo(area), mines.Addition);
  // Checking `guild` first keeps a player without a guild from matching an area that has no single
  // owner, where both names could be undefined.
  ui.mine_item.text = oreRateText(mine, !!guild && guild === mines.GetAllGroupIsOneGuildName(area));
  ui.wxSub.selected = offersMineMessages();
  // The box is shown only when there is something to offer, and then it starts ticked.
  visible(ui.wxSub, ui.wxSub.selected);
}

/**
 * Splits the ore into slots: the gift for the fight, the reward for the number of attacks, and the rest, which the previous holder had dug.
 */
export function mineAwards(awards: readonly ItemBase[], gift: ItemBase | undefined, reached: number): ItemBase[] {
  const others = awards.filter(({ itemType, itemNum }) => itemType !== Item.ore && itemNum > 0);
  const ore = awards.findLast(({ itemType }) => itemType === Item.ore)?.itemNum ?? 0;
  // For example, 100 ore with a gift of 30 and 5 for the attacks leaves 65 as the holder's share.
  const rest = ore - (gift?.itemNum ?? 0) - reached;
  // Both entries are made even when they are 0, so that the order gift, attacks, rest holds. Only
  // the rest is left out when nothing remains.
  const parts = [gift ?? new ItemBase(Item.ore, 0), new ItemBase(Item.ore, reached)];
  return [...others, ...parts, ...(rest > 0 ? [new ItemBase(Item.ore, rest)] : [])];
}

function PartUI_OreItem({ ui, awards }: ResultView, mine: s_ore_vein_item): void {
  const mines = KuangBattleMgr.Ins;
  showAmount(ui.ore_pvp_score, Item.miningPoints, fightPointsOf(mine.sk_id));
  showAmount(ui.ore_pvp_score2, Item.miningPoints, mines.Score);
  // Empty entries become undefined and are not filtered out, because removing one would move the
  // later ones into the wrong places.
  const shown = mineAwards(awards, fightGift(), mines.GetAtkReachNum()).map((entry) => (isSomething(entry) ? entry : undefined));
  fillSlots(ui.ore_pvp_item, shown, ui.g_ore_pvp_item);
  // The last place also holds the player's score.
  if (mines.Score) reveal(ui.g_ore_pvp_item[2]);
}

function showRepelled({ ui, info }: ResultView, mine: s_ore_vein_item): void {
  const mines = KuangBattleMgr.Ins;
  reveal(ui.g_ore);
  conceal(ui.g_normalFail);
  // Both percentages come from the manager's memory of the last attack. If the defence was already
  // at 0 before it, the whole display is hidden.
  const [before, now] = [mines.GetLastHpPercent(), mines.GetCurHpPercent(mines.mLastSkId)];
  visible(ui.g_ore_hp, before > 0);
  showDefence(ui, now, now, before - now);
  visible(ui.g_ore_fail_item, !!info.PkInfo);
  // A mine without a holder gives no consolation award, so the remaining lines apply only to
  // fights against a player.
  if (!info.PkInfo) return;
  const gift = fightGift();
  showAmount(ui.orescore, Item.miningPoints, fightPointsOf(mine.sk_id));
  showAmount(ui.oreItem0, gift?.itemType ?? 0, gift?.itemNum ?? 0);
}
