/*
 * Lists the damage tiers of the boss in a dialog and shows the player's own tier beside them.
 * OnUpdateUI reads all tiers from the table, sorts them and looks up the own tier by the damage
 * value in the ranking manager. Rows and window declare the same tier parts, so one function,
 * showTier, draws both.
 */
import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { SetBMFontAndText } from '#core/ui/controls';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { each, rows, type Ui } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_boss_dmg_lev, type s_boss_dmg_lev_item } from '#game/data/tables/s_boss_dmg_lev';
import { s_gift } from '#game/data/tables/s_gift';
import { showRewards } from '#game/ui/common/showRewards';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { BitmapLabel } from '#platform/ui/BitmapLabel';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Ranking } from '#wire/Ranking';

const TIER = 30000000326;

const tierParts = { icon: Image, lev: BitmapLabel, item: each(Component, 0, 2) };

/**
 * Takes parts instead of a row, so any view with an icon, a lev and item slots can be passed. The
 * rewards come from the gift that the tier names in sk_gift.
 */
function showTier({ icon, lev, item: slots }: Ui<typeof tierParts>, tier: s_boss_dmg_lev_item): void {
  const { Ico, TextImg } = tier.GetLevImgObj();
  icon.source = Ico;
  SetBMFontAndText(lev, TextImg, strFormat(TIER, tier.sk_id));
  showRewards(slots, s_gift.Ins.Query(tier.sk_gift));
}

export class WndOpenBossAwardTbl extends BaseItemRenderer<typeof tierParts, s_boss_dmg_lev_item> {
  OnDataChg(): void {
    showTier(this.ui, this.data);
  }
}

registerView('WndOpenBossAwardTbl', WndOpenBossAwardTbl, tierParts, 'Activity_openBoss_award_tblSkin');

/**
 * Spreading tierParts gives the window the same part names as a row; renaming one of them here
 * alone would break the call of showTier with this.ui.
 */
const parts = { list: rows(WndOpenBossAwardTbl), ...tierParts };

/** All tiers of the open-server boss, the highest first, above the player's own. */
export class WndOpenBossAward extends UIBase<typeof parts> {
  static get Ins(): WndOpenBossAward {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndOpenBossAward);
  }

  override OnUpdateUI(): void {
    // Object.values builds a new array, so sorting in place leaves the table's own order alone.
    // Tiers 1, 2, 3 come out as 3, 2, 1.
    const tiers = Object.values(s_boss_dmg_lev.Ins.QueryAll()).sort((a, b) => b.sk_id - a.sk_id);
    const own = s_boss_dmg_lev.Ins.QueryDmg(ZXToptenzMgr.Ins.GetMyVal(Ranking.openServerBoss));
    fillList(this.ui.list, tiers);
    MoveListFocus(this.ui.list, 0, 0);
    // If the damage matches no tier, the own part is not drawn and just the list is filled.
    if (own) showTier(this.ui, own);
  }
}

registerWindow('WndOpenBossAward', WndOpenBossAward, parts, DIALOG);
