/*
 * Shows one boss at a time with his figure, the items for attacking him and the lots for the
 * auction. The boss is found by adding the page to the current map id, so the page can be
 * negative. The arrows change the page through turn, which redraws everything; hiding the window
 * sets the page back to the current boss.
 */
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { s_guild_bossgift } from '#game/data/tables/s_guild_bossgift';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { openRules } from '#game/ui/common/openTips';
import { auctionLotsOf } from '#game/ui/pvp/rankings/placeRewards';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { closeWithGuild } from '../home/guildWindows';
import { bossFigureParts, showBossFigure } from './bossPanel';
import { GoodsTbl } from './GoodsTbl';
import { TaggedItemTbl, tagged } from './TaggedItemTbl';
import { ZXNewGuildBossMgr } from './ZXNewGuildBossMgr';

const RULES = 10000361;

const parts = {
  ...bossFigureParts,
  boss_name: Label,
  btnLeft: Button,
  btnRight: Button,
  btnRule: Button,
  reward_list: rows(TaggedItemTbl),
  auction_list: rows(GoodsTbl),
  no_auction: UIComponent,
};

/** Pages through the bosses of today's tier: what an attack brings, and what the kill puts up for auction. */
export class WndGuildBossReward extends UIBase<typeof parts> {
  static get Ins(): WndGuildBossReward {
    return singleton(this);
  }

  /** The open page. 0 is that of the current boss. */
  private page = 0;

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndGuildBossReward);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnLeft, () => this.turn(-1));
    this.tap(this.ui.btnRight, () => this.turn(1));
    this.tap(this.ui.btnRule, () => openRules(RULES));
  }

  override OnInit(): void {
    closeWithGuild(this);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const { tier } = ZXNewGuildBossMgr.Ins;
    // With the current boss on map 105, page -2 shows map 103. This relies on the map ids of a
    // tier being consecutive.
    const map = s_sgmap.Ins.Query(ZXNewGuildBossMgr.Ins.GetCurMapId() + this.page);
    // Hiding the arrows at the first and last map of the tier is what bounds the page, as turn
    // checks nothing itself.
    visible(ui.btnLeft, !!map && map.sk_id !== tier?.sk_begin_map);
    visible(ui.btnRight, !!map && map.sk_id !== tier?.sk_end_map);
    // Without a map both arrows are already hidden, and the rest of the window keeps what it
    // showed before.
    if (!map) return;
    ui.boss_name.text = map.sk_nickname;
    showBossFigure(ui, map.sk_lookface);
    const rewards = s_gift.Ins.Query(s_guild_bossgift.Ins.Query(map.sk_id)?.sk_attack_package ?? 0);
    fillList(
      ui.reward_list,
      tagged(
        rewards.map(({ itemType }) => new ItemBase(itemType, 0)),
        ZX_GLOBAL.GUILD_BOSS_REWARD_SHOW_FALL,
      ),
      this.page,
    );
    const lots = auctionLotsOf(map.sk_activity_gift);
    fillList(ui.auction_list, lots, this.page);
    visible(ui.no_auction, !lots.length);
  }

  override OnHideWindow(): void {
    // The window is a singleton, so without this the next opening would start on the page left
    // last.
    this.page = 0;
  }

  private turn(by: number): void {
    this.page += by;
    this.OnUpdateUI();
  }
}

registerWindow('WndGuildBossReward', WndGuildBossReward, parts, DIALOG);
