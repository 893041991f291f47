/*
 * Shows the score ranking of one group of eudemons, for the activities listed in `RANKINGS`. The
 * activity id picks the ranking, and the activity's info names the eudemon group; title, figure
 * and own score follow from these two. The base page draws the list and the leader, and this class
 * replaces the parts that would otherwise speak of heroes. An arena that the player has not
 * entered leads to the arena's own window instead.
 */
import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_eudemon, type s_eudemon_item } from '#game/data/tables/s_eudemon';
import { ActData_EudemonArena } from '#game/model/ActData_EudemonArena';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { UIEffect } from '#game/ui/common/UIEffect';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { getWnd } from '#game/ui/getWnd';
import { ownLine } from '#game/ui/pvp/rankings/rankLines';
import type { ToptenzUserInfo } from '#game/ui/pvp/rankings/ToptenzUserInfo';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Act } from '#wire/Act';
import { Evt } from '#wire/Evt';
import { listedActs, type PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { ActRanking } from './ActRanking';
import { batchOf, UNTIL_SCORES_CLOSE } from './eudemonRankings';
import type { PlaceLine } from './PlaceTbl';
import { type Board, RankPage } from './RankPage';
import { WndActEudemonRankReward } from './rewardWindows';

const NEEDS_KIND = 420000041;
const OWN_SCORE = 420000042;
const AWAKENED = '1';

/**
 * Ties an activity to its ranking and its rule text. A further activity needs a row here, from
 * which both `spec` and the registration below take their ids.
 */
const RANKINGS = [
  { actID: 676, topType: ActRanking.eudemonKind, ruleID: 420000040 },
  { actID: Act.eudemonArena, topType: ActRanking.eudemonArena, ruleID: 10000299 },
];

const parts = { need_desc2: Label, btnInfo: Button };

/** The rankings of one kind of eudemon, by its score. In the arena, the arena's own page stands in for it until one is entered. */
export class WndActEudemonRank extends RankPage<typeof parts> {
  static get Ins(): WndActEudemonRank {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndActEudemonRank,
    act: listedActs(RANKINGS.map(({ actID }) => actID)),
    countdown: UNTIL_SCORES_CLOSE,
    atEnd: 'stay',
    // A function, because the activity is not known yet when this field is set up.
    rule: () => this.mData.ruleID,
  };

  private readonly mMsgRequest = new ClaimGuard(Evt.otherEudemonArrived, Evt.queriedEudemonGone);

  override OpenWnd(actId = 0): void {
    // The strict comparison with 0 matters: while the arena's info is lacking, the value is
    // undefined and the ranking opens as usual.
    const waitsForEntry = actId === Act.eudemonArena && ActInfoMgr.Ins.QueryActInfo(actId)?.i64FlagExtra1 === 0;
    if (!waitsForEntry) super.OpenWnd(actId);
    else {
      // It is still open if the next arena has just begun.
      super.CloseWnd();
      // The ranking was closed through `super`, since this class's own `CloseWnd` would close the
      // arena window as well.
      getWnd('WndActEudemonArena').OpenWnd();
    }
  }

  /**
   * Either window may be the one that stands for the activity, so closing it has to cover both.
   */
  override CloseWnd(): void {
    super.CloseWnd();
    UIMgr.Ins.CloseWindow(WND.WndActEudemonArena);
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnInfo, () => this.OnBtnInfo());
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    super.OnUpdateUI();
    visible(ui.btnInfo, !!this.first);
    ui.need_desc2.text = this.kind?.EudemonName ?? '';
    ui.extra_desc.text = strFormat(OWN_SCORE, this.ownValue);
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    // The page may be hidden before the eudemon's details arrive; freeing the guard ends the wait
    // for them.
    this.mMsgRequest.free();
  }

  /**
   * The ranking's top type serves as its reward type too. The caption is empty because the
   * eudemon's name already stands in `need_desc2`.
   */
  protected get board(): Board {
    const { topType } = this.mData;
    const needDesc = strFormat(NEEDS_KIND, this.kind?.EudemonName ?? '');
    return { topType, rewardType: topType, batch: batchOf(this.mActID), caption: '', needDesc };
  }

  /** The eudemon may have grown since the ranking was made. */
  protected override get ownValue(): number {
    const eudemons = ZxEudemonMgr.Ins;
    const entrant = eudemons.GetEudemonByID(ActData_EudemonArena.GetEudemonID());
    // In the arena the entered eudemon counts, and 0 if there is none; elsewhere it is the best of
    // the group. If the ranking holds 5000 and the eudemon has grown to 5400, the page shows 5400.
    const score = this.mActID === Act.eudemonArena ? (entrant?.u32Score ?? 0) : eudemons.GetMaxScoreEu(this.mEudGroup);
    return Math.max(super.ownValue, score);
  }

  /**
   * The figure is a eudemon here, so a leader without a hero is still shown, unlike on the base
   * page.
   */
  protected override get first(): ToptenzUserInfo | undefined {
    return ZXToptenzMgr.Ins.GetTUInfo(this.mData.topType, 1);
  }

  /**
   * Leaves out caption, reward and `isShort`, so `showPlaceLine` hides these parts of the row.
   */
  protected override ownLine(): PlaceLine {
    return { ...ownLine(this.mData.topType), face: undefined, score: String(this.ownValue) };
  }

  /**
   * The look comes from the group's table row, while stars and awakening are the leader's own. If
   * the group is unknown, no model is set.
   */
  protected override showFigure({ cardStar, eudemonAwake }: ToptenzUserInfo): void {
    const { kind } = this;
    if (!kind) return;
    const model = tmpMdParams.get().CardType(kind.sk_id).Star(cardStar);
    UIEffect.SetModel(this.ui.role, model.SubImg(eudemonAwake ? AWAKENED : ''));
  }

  protected OnBtnReward(): void {
    WndActEudemonRankReward.Ins.OpenWnd(this.mActID, this.mData.topType);
  }

  /**
   * Falls back to the first ranking while the activity id matches none, so the getters that read
   * from it need no check.
   */
  private get mData(): (typeof RANKINGS)[number] {
    return RANKINGS.find(({ actID }) => actID === this.mActID) ?? RANKINGS[0];
  }

  private get mEudGroup(): number {
    return this.info?.u32Param3 ?? 0;
  }

  private get kind(): s_eudemon_item | undefined {
    return s_eudemon.Ins.QueryByGroup(this.mEudGroup);
  }

  private OnBtnInfo(): void {
    if (!this.first) return;
    const { idRole, extData2: idEudemon, name, growthVip } = this.first;
    // The owner's name is stored under the eudemon's id, apart from the query, whose answer is
    // used below as nothing but an id.
    ZxEudemonMgr.Ins.SetUserName(idEudemon, { strName: name, growthVip });
    this.mMsgRequest.send(MsgT7VQ2.CreateQueryEudemonsInfo(idRole, idEudemon, true), (answer) => {
      // `true` carries no id to look up. In that case, or if the store does not know the eudemon,
      // no window opens.
      const eudemon = answer === true ? undefined : ZxEudemonMgr.Ins.GetEudemonByID(answer, false);
      if (eudemon) getWnd('WndTipEudemonInfo').Open(eudemon);
    });
  }
}

registerWindow('WndActEudemonRank', WndActEudemonRank, parts);
registerActs(
  RANKINGS.map(({ actID }) => actID),
  { page: 'WndActEudemonRank' },
);
