import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { optional, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_pk_daypos_award, type s_pk_daypos_award_item } from '#game/data/tables/s_pk_daypos_award';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { HOUR_MS } from '#platform/time/durations';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Ranking } from '#wire/Ranking';
import { ActRanking } from './ActRanking';
import { shownCondition } from './conditions';
import { batchOf } from './eudemonRankings';
import { type Prize, PrizeTbl, prizeOf } from './PrizeTbl';
import { dateText, payTimeOf } from './periods';

const OWN_PLACE = 560015652;
const UNRANKED = 10000122;
const IS_NEEDED = 560015670;
const SCORE = 560015640;
const IN_DIAMONDS = 440000515;
const CALLS_NEEDED = 420000309;
const CALLS = 10000363;
/** The only ranking that counts until midnight. All others stop an hour before. */
const SPENDING_RANKING = 2608;

const parts = {
  list: rows(PrizeTbl),
  my_desc: Label,
  need_desc: optional(Label),
  g_end_time: Group,
  g_reward_time: Group,
  end_time: Label,
  reward_time: Label,
};

abstract class RankRewardWindow extends UIBase<typeof parts> {
  static readonly keptAtRelogin: readonly string[] = ['mActID', 'mTopType'];

  protected abstract readonly windowId: number;
  protected mActID = 0;
  protected mTopType = 0;

  /** `actId` 0 leaves out the times. */
  OpenWnd(actId: number, rankType: number): void {
    this.mActID = actId;
    this.mTopType = rankType;
    UIMgr.Ins.OpenWindow(this.windowId);
  }

  override OnUpdateUI(): void {
    const { ui, mActID, mTopType } = this;
    const info = ActInfoMgr.Ins.QueryActInfo(mActID);
    const prizes = s_pk_daypos_award.Ins.QueryAll(mTopType, batchOf(mActID)).map((row) => this.lineOf(row));
    fillList(ui.list, prizes);
    MoveListFocus(ui.list, 0, 0);
    visible(
      ui.need_desc,
      prizes.some(({ need }) => need),
    );
    ui.my_desc.text = strFormat(OWN_PLACE, Math.max(0, ZXToptenzMgr.Ins.GetMyPos(mTopType)) || strGet(UNRANKED));
    for (const group of [ui.g_end_time, ui.g_reward_time]) visible(group, !!info);
    if (!info) return;
    const paidAt = payTimeOf(info.endTime);
    ui.end_time.text = dateText(mActID === SPENDING_RANKING ? paidAt : paidAt - HOUR_MS);
    ui.reward_time.text = dateText(paidAt);
  }

  override OnHideWindow(): void {
    fillList(this.ui.list, []);
  }

  protected lineOf(row: s_pk_daypos_award_item): Prize {
    return prizeOf(row);
  }
}

export class WndAct_LoopReward extends RankRewardWindow {
  static get Ins(): WndAct_LoopReward {
    return singleton(this);
  }

  static override readonly keptAtRelogin = [...RankRewardWindow.keptAtRelogin, 'mDescID'];

  protected readonly windowId = WND.WndAct_LoopReward;
  private mDescID = 0;

  /** `descId` is the text that says what the ranking counts. */
  override OpenWnd(actId: number, rankType: number, descId = 0): void {
    this.mDescID = descId;
    super.OpenWnd(actId, rankType);
  }

  override OnUpdateUI(): void {
    super.OnUpdateUI();
    if (this.ui.need_desc && this.mDescID) this.ui.need_desc.text = strFormat(IS_NEEDED, strGet(this.mDescID));
  }

  protected override lineOf(row: s_pk_daypos_award_item): Prize {
    return { ...prizeOf(row), need: row.sk_rank_type === ActRanking.power ? '' : String(shownCondition(row)) };
  }
}

export class WndAct_BattlePowerRankReward extends RankRewardWindow {
  static get Ins(): WndAct_BattlePowerRankReward {
    return singleton(this);
  }

  protected readonly windowId = WND.WndAct_BattlePowerRankReward;

  protected override lineOf(row: s_pk_daypos_award_item): Prize {
    const least = shownCondition(row);
    const need = row.sk_rank_type === ActRanking.recharge ? strFormat(IN_DIAMONDS, least) : String(least);
    return { ...prizeOf(row), need, needDesc: strFormat(IS_NEEDED, strGet(SCORE)) };
  }
}

export class WndAct_MagicCallRewardOrderMgr extends RankRewardWindow {
  static get Ins(): WndAct_MagicCallRewardOrderMgr {
    return singleton(this);
  }

  protected readonly windowId = WND.WndAct_MagicCallRewardOrderMgr;

  Open(actId: number): void {
    this.OpenWnd(actId, Ranking.magicCall);
  }

  protected override lineOf(row: s_pk_daypos_award_item): Prize {
    return { ...prizeOf(row), need: strFormat(CALLS, row.sk_cond), needDesc: strGet(CALLS_NEEDED), hasTilde: true };
  }
}

export class WndActEudemonRankReward extends RankRewardWindow {
  static get Ins(): WndActEudemonRankReward {
    return singleton(this);
  }

  protected readonly windowId = WND.WndActEudemonRankReward;
}

registerWindow('WndAct_LoopReward', WndAct_LoopReward, parts, DIALOG);
registerWindow('WndAct_BattlePowerRankReward', WndAct_BattlePowerRankReward, parts, DIALOG);
registerWindow('WndAct_MagicCallRewardOrderMgr', WndAct_MagicCallRewardOrderMgr, parts, DIALOG);
registerWindow('WndActEudemonRankReward', WndActEudemonRankReward, parts, DIALOG);
