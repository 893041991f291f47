/*
 * Draws the common page of the ranking activities: the leader with his figure and prize, the list
 * of places and the player's own line. A subclass describes its ranking through `board` and may
 * override how lines, values and the figure are made. On request the page asks `ZXToptenzMgr` for
 * the ranking, and the arrival event redraws everything from that store. The page itself holds no
 * copy of the ranking.
 */
import { strFormat, strGet } from '#core/base/strings';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { each, type NoParts, type Parts, rows, type Ui } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_gift } from '#game/data/tables/s_gift';
import { s_pk_daypos_award } from '#game/data/tables/s_pk_daypos_award';
import { BattleFormate } from '#game/data/text/numberTexts';
import { SetNameFrame } from '#game/ui/common/helpers';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { SetArtifactBall } from '#game/ui/common/main/cards';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { showRewards } from '#game/ui/common/showRewards';
import { UIEffect } from '#game/ui/common/UIEffect';
import { ownLine, playerLine } from '#game/ui/pvp/rankings/rankLines';
import type { ToptenzUserInfo } from '#game/ui/pvp/rankings/ToptenzUserInfo';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { ActPage } from '../frame/page/ActPage';
import { rewardedPlace, shownCondition } from './conditions';
import { type PlaceLine, PlaceTbl, padded, rewardText, showPlaceLine } from './PlaceTbl';
import { dateText, payTimeOf } from './periods';

const NOBODY = 10000375;
const FIRST_PRIZES = 3;

const pageParts = {
  act_title: Label,
  role: UIComponent,
  gFst: Group,
  gNoP: Group,
  fstName: Label,
  fstTimesPre: Label,
  fstTimes: Label,
  namecard: Image,
  first_desc: Label,
  first_item: each(Component, 0, FIRST_PRIZES - 1),
  need_desc: Label,
  extra_desc: Label,
  reward_time_desc: Label,
  reward_time0: Label,
  delay_tips: Label,
  list: rows(PlaceTbl),
  my_tbl: Component,
  btnReward: Button,
};

/** What a page says of the ranking that it shows at the moment. */
export interface Board {
  readonly topType: number;
  /** The rank type of its rewards, and their batch. */
  readonly rewardType: number;
  readonly batch?: number;
  /** The last place that is asked for, counted from 0. */
  readonly last?: number;
  /** The words before a value. */
  readonly caption: string;
  /** What the ranking counts. */
  readonly needDesc: string;
  /** The id of the text that names the first place's condition. */
  readonly firstCondition?: number;
  readonly delayTips?: boolean;
  readonly showsPayTime?: boolean;
}

/** A ranking activity: its first place with his prize, the list, and the player's own line. Its skin is a `t:RankPage`. */
export abstract class RankPage<P extends Parts = NoParts> extends ActPage<P & typeof pageParts> {
  /**
   * Read anew at each use, so a subclass that serves several rankings can answer for the one it
   * shows now.
   */
  protected abstract get board(): Board;
  protected abstract OnBtnReward(): void;

  /**
   * A subclass with its own `OnCreateWindow` must call this one, or the reward button does
   * nothing.
   */
  override OnCreateWindow(): void {
    this.tap(this.page.btnReward, () => this.OnBtnReward());
  }

  override OnInit(): void {
    // The ranking may arrive after the page was first drawn; without this observer the old state
    // would stay on screen.
    this.AddObserver(Evt.rankingArrived, this.redraw);
    MoveListFocus(this.page.list, 0, 0);
  }

  override AskServer(): void {
    ZXToptenzMgr.Ins.UpdateData(this.board.topType, 0, this.board.last);
  }

  override OnUpdateUI(): void {
    const { page, board, info } = this;
    page.act_title.text = info?.title ?? '';
    page.need_desc.text = board.needDesc;
    visible(page.delay_tips, !!board.delayTips);
    // The pay time is derived from the end of the activity, so its labels stay hidden while the
    // activity's info is lacking.
    for (const label of [page.reward_time_desc, page.reward_time0]) visible(label, !!board.showsPayTime && !!info);
    if (info) page.reward_time0.text = dateText(payTimeOf(info.endTime));
    // `padded` fills up to three rows: with one player in the ranking, places 2 and 3 appear as
    // held by nobody.
    fillList(page.list, padded(ZXToptenzMgr.Ins.playersOf(board.topType).map((row) => this.lineOf(row))));
    this.PartUI_First();
    this.PartUI_FirstReward();
    showPlaceLine(page.my_tbl, this.ownLine());
  }

  override OnHideWindow(): void {
    fillList(this.page.list, []);
  }

  /**
   * Inside this generic class the type of `ui` still depends on `P`. This view of it gives the
   * shared parts their plain types.
   */
  protected get page(): Ui<typeof pageParts> {
    return this.ui as Ui<typeof pageParts>;
  }

  protected get ownValue(): number {
    return ZXToptenzMgr.Ins.GetMyVal(this.board.topType);
  }

  /** A first place without a hero to show counts as empty. */
  protected get first(): ToptenzUserInfo | undefined {
    const first = ZXToptenzMgr.Ins.GetTUInfo(this.board.topType, 1);
    // Without a `cardType` there is no figure to draw, so the page shows its empty state instead
    // of a name above a blank space.
    return first?.cardType ? first : undefined;
  }

  protected lineOf(row: ToptenzUserInfo): PlaceLine {
    // Dropping the face makes `showPlaceLine` hide both the head and the power, which leaves room
    // for the value alone.
    return { ...playerLine(row), face: undefined, name: row.NameByGS(), score: String(row.val), caption: this.board.caption };
  }

  /** The line whose name, caption and score stand below the first place's figure. */
  protected firstLineOf(row: ToptenzUserInfo): PlaceLine {
    return this.lineOf(row);
  }

  /**
   * The same place and value decide both the reward text and `isShort`. If `rewardedPlace` grants
   * nothing, the line shows the "no reward" text along with the remark that the value is too low.
   */
  protected ownLine(): PlaceLine {
    const { topType, rewardType, caption } = this.board;
    const [own, value] = [ownLine(topType), this.ownValue];
    const [reward, isShort] = [rewardText(rewardType, own.place, value), !rewardedPlace(rewardType, own.place, value)];
    return { ...own, face: undefined, score: BattleFormate(value), caption, reward, isShort };
  }

  protected showFigure(first: ToptenzUserInfo): void {
    UIEffect.SetModel(this.page.role, tmpMdParams.get().SetCardMP(first));
  }

  /**
   * Each part is set in both cases, with or without a leader, because the same controls are used
   * again when the ranking changes. A part left out would go on showing the former leader.
   */
  private PartUI_First(): void {
    const { page, first, curSkin } = this;
    const line = first && this.firstLineOf(first);
    visible(page.gFst, !!first);
    visible(page.gNoP, !first);
    if (first) this.showFigure(first);
    else UIEffect.DelModel(page.role);
    SetUserNameWithGrowthVip(page.fstName, line?.name ?? strGet(NOBODY), line?.growthVip);
    SetNameFrame(page.namecard, line?.nameFrame ?? 0);
    page.fstTimesPre.text = line?.caption ?? '';
    page.fstTimes.text = line?.score ?? '';
    // The weapon is drawn on the skin itself, which may not be there yet.
    if (curSkin) SetArtifactBall(curSkin, first?.u32FacadeCardGodWeapon ?? 0, first?.u8FacadeCardGodWeaponStar ?? 0);
  }

  /**
   * Takes the reward row for place 1 of this rank type and batch. Without a row the gift id falls
   * back to 0 and the condition stays blank; it is also blank when the board names no text for it.
   */
  private PartUI_FirstReward(): void {
    const { rewardType, batch, firstCondition } = this.board;
    const row = s_pk_daypos_award.Ins.FilterAward(rewardType, 1, batch);
    this.page.first_desc.text = row && firstCondition ? strFormat(firstCondition, shownCondition(row)) : '';
    showRewards(this.page.first_item, s_gift.Ins.Query(row?.sk_gift ?? 0));
  }
}

registerView('RankPage', RankPage, pageParts);
