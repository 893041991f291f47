/*
 * Fills the result of a fight for a mine, starting from the mine that was attacked last. A win
 * leads to showTaken, which either lists points and ore by the hour or, if there is PkInfo, hands
 * over to PartUI_OreItem for what the fight itself brought. Anything but a win leads to
 * showRepelled, which shows how the defence changed and, with PkInfo, the points and the gift for
 * fighting. KuangBattleMgr is the state they share: it supplies the target, HP, score and bonuses,
 * and some of its values have to be set or cleared in the right order around the reads.
 */
import { strFormat } from '#core/base/strings';
import { visible } from '#core/ui/visible';
import { ItemBase } from '#game/data/ItemBase';
import { s_config } from '#game/data/tables/s_config';
import { s_gift } from '#game/data/tables/s_gift';
import { s_ore_vein, type s_ore_vein_item } from '#game/data/tables/s_ore_vein';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ActData_Loop } from '#game/model/ActData_Loop';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { Component } from '#platform/ui/Component';
import { hide, partOf, setText, show } from '../../common/fill';
import { item } from '../../common/item';
import { ZXGuildMgr } from '../../guild/ZXGuildMgr';
import { KuangBattleMgr } from '../../pve/KuangBattleMgr';
import { showAmount, showDefence } from './pvpPanels';
import type { ResultView } from './ResultView';
import { isWin } from './resultTexts';
import { offersMineMessages } from './subscriptions';

/** What a fight for a mine brings. */

const [ORE, MINE_POINTS] = [59, 88];
/**
 * Read on each call instead of once on import, so the table is needed only when a panel is drawn.
 */
const config = (name: string) => s_config.Ins.QueryVal(name);

export function PartUI_MineBattle(view: ResultView): void {
  // A target without a row in the table leaves the panel as it was.
  const mine = s_ore_vein.Ins.Query(KuangBattleMgr.Ins.GetLastTarget());
  if (!mine) return;
  if (isWin(view.info)) showTaken(view, mine);
  else showRepelled(view, mine);
}

/** Points for fighting somebody else. */
const fightPoints = ({ sk_award_point }: s_ore_vein_item) => sk_award_point * config('AWARD_OREVEIN_FIGHT_POINT_MINUTE');
const fightGift = () => s_gift.Ins.QueryFirstItem(config('OREVEIN_FIGHT_GIFT'));

function showTaken(view: ResultView, mine: s_ore_vein_item): void {
  const { ui, skin, info } = view;
  // Parts are switched both on and off here, because the same skin also serves other modes and the
  // other outcome.
  show(skin, 'g_Ore', true);
  show(skin, 'guildBattleWin', !info.PkInfo);
  hide(skin, 'gBtlScore', 'g_Contest_s', 'g_PkSuc', 'g_heroic');
  visible(ui.g_Trial, false);
  show(skin, 'g_ore_pve', !info.PkInfo);
  show(skin, 'g_ore_pvp', !!info.PkInfo);
  setText(skin, 'guildBattleWin', strFormat(34500281, s_sgmap.Ins.Query(mine.sk_map_id)?.sk_name ?? ''));
  // With PkInfo the points and ore by the hour are not filled in, and the tick box for messages is
  // hidden.
  if (info.PkInfo) {
    visible(ui.wxSub, false);
    PartUI_OreItem(view, mine);
    return;
  }
  showPoints(skin, mine);
  showOre(skin, mine);
  // The box starts ticked whenever it is offered.
  const isOffered = offersMineMessages();
  visible(ui.wxSub, isOffered);
  if (ui.wxSub) ui.wxSub.selected = isOffered;
}

/** Points by the hour: an area may bring more for a while, and the player may have an addition of his own. */
export function minePoints(award: number, areaFactor: number, addition: number): number {
  // Both bonuses multiply: 100 points with an area factor of 2 and an addition of 0.5 give 100 * 2
  // * 1.5 = 300. A negative addition counts as none.
  return Math.floor(award * areaFactor * (1 + Math.max(0, addition)));
}

const TEN_THOUSANDTHS = 10_000;

function showPoints(skin: Component, mine: s_ore_vein_item): void {
  const mines = KuangBattleMgr.Ins;
  const { sk_award_point: award = 0 } = s_ore_vein.Ins.GetItemByGroupPos(mine.sk_group, mine.sk_index) ?? {};
  const bonus = mines.GetOreVeinRandAddInfo(mine.sk_group);
  // Has to run before Addition is read on the next line, since it sets the player's addition.
  mines.setMyAddition();
  // Addition comes in ten-thousandths: 1500 becomes 0.15.
  const addition = Math.max(0, mines.Addition) / TEN_THOUSANDTHS;
  // A missing or zero bonus must become 1, because the factor multiplies the award and 0 would
  // wipe it out.
  const factor = bonus?.nExtAdd || 1;
  const isRunning = !!bonus && bonus.nEndTime > TimeSeviceGet.Ins.NowSec;
  const [withAddition, without] = isRunning ? [20010412, 20010404] : [20010404, 20010389];
  // Text 20010404 has room for one factor and serves two cases, so this argument carries the area
  // factor if that is above 1, and otherwise the player's own addition.
  const shownFactor = factor > 1 ? factor : 1 + addition;
  setText(
    skin,
    'mine_point',
    strFormat(addition ? withAddition : without, minePoints(award, factor, addition), award, shownFactor, 1 + addition),
  );
}

function showOre(skin: Component, mine: s_ore_vein_item): void {
  const { sk_award_ore: award, sk_type: type } = s_ore_vein.Ins.GetItemByGroupPos(mine.sk_group, mine.sk_index) ?? mine;
  const guild = ZXGuildMgr.Ins.GetMyGuildInfo()?.guildName;
  // The test for a name matters: without a guild, two missing names would be equal and count as
  // holding the whole group.
  const holdsAll = !!guild && guild === KuangBattleMgr.Ins.GetAllGroupIsOneGuildName(mine.sk_group);
  const bonus = holdsAll ? config('FULL_CAPTURE_OREVEIN_STONE_ADD') : 0;
  // The extra ore for this type is part of the total but is not named in the text. An award of
  // 100, a bonus of 20 and an extra of 5 show 125 in total, with 100 and 20 as its parts.
  const ore = award + bonus + ActData_Loop.GetMineGetExtraOre(type);
  setText(skin, 'mine_item', bonus > 0 ? strFormat(20010437, ore, award, bonus) : strFormat(20010389, ore));
}

function showRepelled({ ui, skin, info }: ResultView, mine: s_ore_vein_item): void {
  const mines = KuangBattleMgr.Ins;
  hide(skin, 'g_PkFail');
  visible(ui.g_normalFail, false);
  show(skin, 'g_ore', true);
  const [before, now] = [mines.GetLastHpPercent(), mines.GetCurHpPercent(mines.mLastSkId)];
  show(skin, 'g_ore_hp', before > 0);
  // The last argument is the change in percentage points, negative when the defence has dropped:
  // from 80 to 55 it is -25.
  if (before > 0) showDefence(skin, now, now, now - before);
  show(skin, 'g_ore_fail_item', !!info.PkInfo);
  if (!info.PkInfo) return;
  showAmount(skin, 'orescore', MINE_POINTS, fightPoints(mine));
  const gift = fightGift();
  showAmount(skin, 'oreItem0', gift?.itemType ?? 0, gift?.itemNum ?? 0);
}

/** Ore comes from the fight, from what the holder had dug, and from the mine: each has a slot of its own. */
export function mineAwards(awards: readonly ItemBase[], gift: ItemBase | undefined, reached: number): ItemBase[] {
  // The ore total is split up: 100 ore with a gift of 20 and 30 reached leaves a rest of 50. A
  // rest of 0 or less gets no entry. The gift and the reached amount keep their entries even at 0,
  // so that each stays at its place.
  const others = awards.filter(({ itemType, itemNum }) => itemType !== ORE && itemNum > 0);
  const ore = awards.findLast(({ itemType }) => itemType === ORE)?.itemNum ?? 0;
  const rest = ore - (gift?.itemNum ?? 0) - reached;
  const parts = [gift ?? new ItemBase(ORE, 0), new ItemBase(ORE, reached)];
  return [...others, ...parts, ...(rest > 0 ? [new ItemBase(ORE, rest)] : [])];
}

function PartUI_OreItem({ skin, record }: ResultView, mine: s_ore_vein_item): void {
  const mines = KuangBattleMgr.Ins;
  showAmount(skin, 'ore_pvp_score', MINE_POINTS, fightPoints(mine));
  showAmount(skin, 'ore_pvp_score2', MINE_POINTS, mines.Score);
  const shown = mineAwards(record.mItems, fightGift(), mines.GetAtkReachNum());
  for (let n = 0; n < 3; n++) {
    const entry = shown[n];
    const isShown = !!entry && entry.itemType > 0 && entry.itemNum > 0;
    const slot = partOf(skin, `ore_pvp_item${n}`);
    visible(slot, isShown);
    // The third group also stays visible without an item as long as there is a score.
    show(skin, `g_ore_pvp_item${n}`, isShown || (n === 2 && !!mines.Score));
    if (isShown && slot instanceof Component) item.SetBase(slot, entry);
  }
  // The count may be cleared only after mineAwards has been given it.
  mines.SetAtkReachNum(0);
}
