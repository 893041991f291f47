import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_pk_daypos_award, type s_pk_daypos_award_item } from '#game/data/tables/s_pk_daypos_award';
import { GoodsTbl, goodsOf, type ShownGoods } from '#game/ui/guild/boss/GoodsTbl';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Ranking } from '#wire/Ranking';
import { auctionLotsOf } from '../rankings/placeRewards';
import { showPlacing, WndGuildBossRankTbl2 } from './WndGuildBossRankTbl2';
import { ZXServerPKMgr } from './ZXServerPKMgr';

enum Tab {
  own = 1,
  auction = 2,
}

const TABS: Record<Tab, { tip: number; goods: (row: s_pk_daypos_award_item) => ShownGoods[] }> = {
  [Tab.own]: { tip: 30000000322, goods: ({ sk_gift }) => goodsOf(sk_gift) },
  [Tab.auction]: { tip: 30000000323, goods: ({ sk_cond_gift }) => auctionLotsOf(sk_cond_gift) },
};

const parts = {
  btnType: each(ToggleButton, 1, 2),
  list: rows(WndGuildBossRankTbl2),
  list0: rows(GoodsTbl),
  g_my_reward: UIComponent,
  my_pos: Label,
  pos_num: Label,
  tips: Label,
};

/** The rewards for the placings: those for the players, and those that are sold in the auction. */
export class WndServerPKRank extends UIBase<typeof parts> {
  static get Ins(): WndServerPKRank {
    return singleton(this);
  }

  /** A relogin need not clear this, because each opening sets it. */
  static readonly keptAtRelogin = ['mTab'];

  private mTab = Tab.own;

  Open(tab = Tab.own): void {
    this.mTab = tab;
    UIMgr.Ins.OpenWindow(WND.WndServerPKRank);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnType, (tab) => this.OnBtnTabType(tab));
  }

  override OnInit(): void {
    this.AddObserver(Evt.serverPkMatchesArrived, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const { tip, goods } = TABS[this.mTab];
    const place = ZXServerPKMgr.Ins.GetMyPosNum();
    const all = s_pk_daypos_award.Ins.QueryAll(Ranking.serverPk).map((row) => ({ rank: row.sk_low_pos, itemArr: goods(row) }));
    const awards = all.filter(({ itemArr }) => itemArr.length);
    const own = awards.find(({ rank }) => rank === place);
    selectOnly(ui.btnType, this.mTab);
    showPlacing(ui.my_pos, ui.pos_num, place);
    ui.tips.text = strGet(tip);
    visible(ui.g_my_reward, !!own);
    fillList(ui.list0, own?.itemArr ?? []);
    fillList(ui.list, awards);
    MoveListFocus(ui.list, 0, 0);
  }

  private OnBtnTabType(tab: Tab): void {
    this.mTab = tab;
    this.OnUpdateUI();
  }
}

registerWindow('WndServerPKRank', WndServerPKRank, parts, DIALOG);
