/*
 * Shows one ranking in up to three tabs: the ranking itself, the rewards by place, and an earlier
 * ranking. Open stores the parameters, the window then requests the rows of the shown ranking, and
 * redraw fills everything from what ZXToptenzMgr holds, once on opening and again when
 * rankingArrived comes. All tabs share one collection, and the shape of an item decides which row
 * type draws it. The player's own line is likewise one component, which changes its skin with the
 * tab.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { ctr } from '#core/ui/controls';
import { MoveListFocus } from '#core/ui/listFocus';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_pk_daypos_award, type s_pk_daypos_award_item } from '#game/data/tables/s_pk_daypos_award';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { Heard } from '#game/msg/EventData';
import { MsgVD } from '#game/msg/MsgVD';
import { labelOf, setText, show } from '#game/ui/common/fill';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { SetNameFrame } from '#game/ui/common/helpers';
import { item } from '#game/ui/common/item';
import { SetRankPosFlag } from '#game/ui/common/main/badges';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { SetHead } from '#game/ui/common/playerHeads';
import { wearSkin } from '#game/ui/common/wearSkin';
import { getWnd } from '#game/ui/getWnd';
import { PKRankToStr } from '#game/ui/pvp/arena/ZXPVP_PkData';
import { REWARD_SLOTS, RewardRow } from '#game/ui/pvp/rankings/RewardRow';
import { ownLine, showRankLine } from '#game/ui/pvp/rankings/rankLines';
import { ZXLikedMgr } from '#game/ui/pvp/rankings/ZXLikedMgr';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Ranking } from '#wire/Ranking';
import { scored, WndToptenzHurt_Tbl } from './damageRows';
import type { PlayerPlace } from './hallRows';
import { lookOf } from './rankLooks';

/**
 * Text id for the player's own line; the list rows in damageRows.ts use a different one.
 */
const UNRANKED = 320000334;
const OWN_RANK_SKIN = 'Toptenz_Hurt_tblSkin';
const OWN_REWARD_SKIN = 'Toptenz_Hurt_tbl_rewardSkin';
const LAST_MEDAL = 3;

/**
 * The values double as indices into btnTab and g_tab, so their order must match the numbering of
 * the parts.
 */
enum Tab {
  ranking = 0,
  rewards = 1,
  previous = 2,
}

/**
 * The ranges of s, head, pos_name and namecard must stay equal, because showTopThree walks all
 * four with one index.
 */
const parts = {
  btnTab: each(ToggleButton, 0, 2),
  g_tab: each(UIComponent, 0, 2),
  s: each(UIComponent, 1, 3),
  head: each(Component, 1, 3),
  pos_name: each(Label, 1, 3),
  namecard: each(Image, 1, 3),
  g_toptenz: UIComponent,
  rankDesc: Label,
  g_reward: UIComponent,
  list: rows(WndToptenzHurt_Tbl),
  g_none: UIComponent,
  my_tbl: Component,
};

/**
 * The ranking of a feature, with its rewards by place and, where there is one, the ranking of the period before.
 *
 * ```ts
 * getWnd('WndToptenzHurt').Open(0, Ranking.weekendBoss);
 * ```
 */
export class WndToptenzHurt extends UIBase<typeof parts> {
  static get Ins(): WndToptenzHurt {
    return singleton(this);
  }

  /** A relogin need not clear these, because each opening sets them. */
  static readonly keptAtRelogin = ['mTab', 'mTopType', 'mReward', 'mBak'];

  private mTab = Tab.ranking;
  private mTopType = 0;
  /** The rank type of the rewards, where it is not the ranking's own. */
  private mReward = 0;
  /** The ranking of the period before; 0 for none. */
  private mBak = 0;
  /**
   * Holds player places or reward records, depending on the tab. The list is bound to this object
   * once, at creation, so its contents are replaced and never the object.
   */
  private readonly mList = new ArrayCollection<PlayerPlace | s_pk_daypos_award_item>();

  /**
   * The fields are set before OpenWindow because requesting and drawing read them. With `Open(0,
   * Ranking.weekendBoss)`, mReward and mBak stay 0: the rewards are looked up under the ranking's
   * own type, and the tab for the earlier ranking is hidden.
   */
  Open(tab: number, topType: number, reward = 0, back = 0): void {
    [this.mTab, this.mTopType, this.mReward, this.mBak] = [tab, topType, reward, back];
    UIMgr.Ins.OpenWindow(WND.WndToptenzHurt);
  }

  /**
   * Follows showTopType, so on the previous tab it requests the earlier ranking. The list of likes
   * is requested for both kinds of likes, 'own' and 'rows'.
   */
  UpdateTopData(): void {
    const { last, likes } = lookOf(this.showTopType);
    ZXToptenzMgr.Ins.UpdateData(this.showTopType, 0, last);
    if (likes) MsgVD.CreateToptenzLikedList(this.showTopType).send();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTab, (tab) => this.OnBtnTab(tab));
    // A reward record is told from a player place by its sk_gift key. For a place the function
    // returns undefined, which leaves the row type given in parts.
    this.ui.list.itemRendererFunction = (row) => ('sk_gift' in (row as object) ? RewardRow : undefined);
    this.ui.list.dataProvider = this.mList;
  }

  override OnInit(): void {
    // Arriving data calls redraw and not OnUpdateUI, so it does not move the list focus back to
    // the start while the player is reading.
    this.AddObserver(Evt.rankingArrived, this.redraw);
    for (const event of [Evt.ownLikesChanged, Evt.likeCountChanged]) this.AddObserver(event, this.OnLikesChanged);
  }

  override AskServer(): void {
    this.UpdateTopData();
  }

  override OnUpdateUI(): void {
    this.redraw();
    MoveListFocus(this.ui.list, 0, 0);
  }

  override OnHideWindow(): void {
    this.mList.removeAll();
  }

  /** The ranking that the current tab shows. */
  private get showTopType(): number {
    // If mBak is 0, the bracket yields 0 and `||` falls back to mTopType. The rewards tab also
    // gets mTopType, because its own place refers to the current ranking.
    return (this.mTab === Tab.previous && this.mBak) || this.mTopType;
  }

  /**
   * Goes into both the reward list and the player's own reward, so that the two are taken from the
   * same batch. Rankings other than the weekend boss use 0.
   */
  private get batch(): number {
    return this.mTopType === Ranking.weekendBoss ? getWnd('WndAct_WeekEndBoss').GetBatch() : 0;
  }

  private OnBtnTab(tab: Tab): void {
    // A toggle button flips its own state when tapped, so a tap on the current tab would switch it
    // off. showTabs sets the selection back, with no new request.
    if (tab === this.mTab) {
      this.showTabs();
      return;
    }
    // Must come before UpdateTopData, which finds the ranking to request through mTab. The rewards
    // are read from a table and need no request. OnUpdateUI then draws what is already held, and
    // the reply draws again.
    this.mTab = tab;
    if (tab !== Tab.rewards) this.UpdateTopData();
    this.OnUpdateUI();
  }

  /**
   * Like counts do not change who is in the list, so the rows are refreshed in place. Events for
   * another ranking, or without data, are ignored.
   */
  private OnLikesChanged({ data }: Heard<'ownLikesChanged' | 'likeCountChanged'>): void {
    if (this.mTab !== Tab.ranking || data?.eType !== this.showTopType) return;
    this.mList.allUpdated();
    this.showOwnRank();
  }

  private redraw(): void {
    const { ui, showTopType: topType } = this;
    const isRewards = this.mTab === Tab.rewards;
    this.showTabs();
    this.showTopThree();
    visible(ui.g_toptenz, !isRewards);
    visible(ui.g_reward, isRewards);
    // Reward records without a gift are left out, so they neither take a row nor keep the notice
    // for an empty list away.
    this.mList.replaceAll(
      isRewards
        ? s_pk_daypos_award.Ins.QueryAll(this.mReward || this.mTopType, this.batch).filter(({ sk_gift }) => sk_gift)
        : ZXToptenzMgr.Ins.playersOf(topType).map((info) => ({ topType, info })),
    );
    visible(ui.g_none, isRewards ? !this.mList.length : ZXToptenzMgr.Ins.isEmpty(topType));
    // The filling is passed as a callback because the two skins have different parts, which are
    // looked up by name in my_tbl and must exist first.
    if (isRewards) wearSkin(ui.my_tbl, OWN_REWARD_SKIN, () => this.showOwnReward());
    else wearSkin(ui.my_tbl, OWN_RANK_SKIN, () => this.showOwnRank());
  }

  private showTabs(): void {
    for (const [tab, button] of this.ui.btnTab.entries()) {
      button.selected = tab === this.mTab;
      // The open server boss shows no tabs at all. Elsewhere, with mBak 0, tabs 0 and 1 are
      // visible and tab 2 is hidden.
      visible(this.ui.g_tab[tab], this.mTopType !== Ranking.openServerBoss && (tab !== Tab.previous || !!this.mBak));
    }
  }

  private showTopThree(): void {
    const { ui } = this;
    for (const [place, group] of ui.s.entries()) {
      const info = ZXToptenzMgr.Ins.GetTUInfo(this.showTopType, place);
      for (const part of [group, ui.head[place]]) visible(part, !!info);
      if (!info) continue;
      SetHead(ui.head[place], tmpHeadParam.get().SetRankInfo(info).SetPlayerID(info.idRole));
      SetUserNameWithGrowthVip(ui.pos_name[place], info.name, info.growthVip);
      SetNameFrame(ui.namecard[place], info.nNameFrame);
    }
  }

  private showOwnRank(): void {
    const { ui, showTopType: topType } = this;
    const { caption, likes } = lookOf(topType);
    const value = ZXToptenzMgr.Ins.GetMyVal(topType);
    const line = scored(ownLine(topType), topType, value, UNRANKED);
    // The caption is emptied if the ranking has none, since the text of another tab's ranking
    // could otherwise remain.
    ui.rankDesc.text = caption ? strGet(caption) : '';
    // The points stand above the likes then.
    showRankLine(ui.my_tbl, likes === 'own' ? { ...line, score: '' } : line);
    show(ui.my_tbl, 'img_bg', true);
    show(ui.my_tbl, 'g_pkm', likes === 'own');
    setText(ui.my_tbl, 'point', value);
    // The button shows the likes of the player himself and is disabled, because liking is handled
    // by the list rows alone.
    const button = ctr(ui.my_tbl, 'btnLike');
    if (!(button instanceof Button)) return;
    button.label = String(ZXLikedMgr.Ins.GetBelikeNum(topType, ZXComAttrMgr.Ins.Query(Attr.roleId)));
    button.enabled = false;
  }

  private showOwnReward(): void {
    const { my_tbl } = this.ui;
    const place = ZXToptenzMgr.Ins.GetMyPos(this.mTopType);
    // Place 2 gives a medal in topPos. Place 4 gives text in pos, and so does place 0, which is
    // why the lower bound is needed.
    const hasMedal = place > 0 && place <= LAST_MEDAL;
    // Uses mReward if it is set, as the reward list does. If no award matches the place, the gift
    // id passed on is 0.
    const reward = s_pk_daypos_award.Ins.FilterAward(this.mReward || this.mTopType, place, this.batch);
    SetRankPosFlag(labelOf(my_tbl, 'topPos'), hasMedal ? place : 0);
    show(my_tbl, 'topPos', hasMedal);
    show(my_tbl, 'pos', !hasMedal);
    setText(my_tbl, 'pos', PKRankToStr(place));
    item.SetGifts(reward?.sk_gift ?? 0, 'item', REWARD_SLOTS, my_tbl);
  }
}

// OWN_REWARD_SKIN is named here because my_tbl puts it on at run time, when the rewards tab is
// drawn.
registerWindow('WndToptenzHurt', WndToptenzHurt, parts, { need_black: true, ani: true, needSkins: [OWN_REWARD_SKIN, 'PK_Reward_tblSkin'] });
