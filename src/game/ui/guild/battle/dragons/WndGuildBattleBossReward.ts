import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_evil_dragon_batch } from '#game/data/tables/s_evil_dragon_batch';
import { s_pk_daypos_award } from '#game/data/tables/s_pk_daypos_award';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { openRules } from '#game/ui/common/openTips';
import { auctionLotsOf } from '#game/ui/pvp/rankings/placeRewards';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { UIComponent } from '#platform/ui/UIComponent';
import { GoodsTbl, goodsOf } from '../../boss/GoodsTbl';
import { closeWithGuild } from '../../home/guildWindows';
import { dragonTopType } from '../battleRecords';

const RULES = 10000292;

const parts = { fitem: rows(GoodsTbl), kitem: rows(GoodsTbl), topitem: rows(GoodsTbl), toptag: UIComponent, btnRule: Button };

/** What a dragon brings: for a fight, for the auction when it is slain, and for who has hurt it most. */
export class WndGuildBattleBossReward extends UIBase<typeof parts> {
  static get Ins(): WndGuildBattleBossReward {
    return singleton(this);
  }

  private mMapID = 0;

  Open(mapId: number): void {
    this.mMapID = mapId;
    UIMgr.Ins.OpenWindow(WND.WndGuildBattleBossReward);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnRule, () => openRules(RULES));
  }

  override OnInit(): void {
    closeWithGuild(this);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const map = s_sgmap.Ins.Query(this.mMapID);
    const first =
      map && s_pk_daypos_award.Ins.FilterAward(dragonTopType(map.sk_activity_type), 1, s_evil_dragon_batch.Ins.QueryBatch(map.sk_id));
    const forFirst = goodsOf(first?.sk_gift ?? 0);
    fillList(ui.fitem, goodsOf(map?.sk_fighting_gift ?? 0));
    fillList(ui.kitem, auctionLotsOf(map?.sk_boss_gift ?? 0));
    fillList(ui.topitem, forFirst);
    visible(ui.toptag, forFirst.length > 1);
  }
}

registerWindow('WndGuildBattleBossReward', WndGuildBattleBossReward, parts, DIALOG);
