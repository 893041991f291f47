import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import type { ToptenzUserInfo } from '#game/ui/pvp/rankings/ToptenzUserInfo';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Ranking } from '#wire/Ranking';
import type { PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import type { PlaceLine } from './PlaceTbl';
import { type Board, RankPage } from './RankPage';
import { WndAct_MagicCallRewardOrderMgr } from './rewardWindows';

const MAGIC_CALL_RANKING = 2587;
const LAST_PLACE = 50;
const Text = {
  rules: 420000416,
  firstCaption: 420000302,
  firstGets: 420000303,
  firstNeeds: 420000304,
  ownCalls: 420000305,
  delay: 420000307,
  paidAt: 420000308,
  counted: 420000310,
  caption: 420000311,
} as const;

const parts = { first_and: Label };

/** The ranking of the magic call. Only the first place's number of calls is shown. */
export class WndAct_MagicCallRank extends RankPage<typeof parts> {
  static get Ins(): WndAct_MagicCallRank {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_MagicCallRank,
    countdown: 'end',
    atEnd: 'stay',
    redraw: { events: [Evt.arenaStateChanged, Evt.drawCountsChanged] },
    rule: Text.rules,
  };

  override OnUpdateUI(): void {
    const { ui, info } = this;
    if (!info) return;
    super.OnUpdateUI();
    ui.first_and.text = strGet(Text.firstGets);
    ui.extra_desc.text = strFormat(Text.ownCalls, info.curPrg);
    ui.delay_tips.text = strGet(Text.delay);
    ui.reward_time_desc.text = strGet(Text.paidAt);
  }

  protected get board(): Board {
    const texts = { caption: strGet(Text.caption), needDesc: strGet(Text.counted), firstCondition: Text.firstNeeds };
    return { topType: Ranking.magicCall, rewardType: Ranking.magicCall, last: LAST_PLACE, ...texts, delayTips: true, showsPayTime: true };
  }

  protected override get first(): ToptenzUserInfo | undefined {
    return ZXToptenzMgr.Ins.playersOf(Ranking.magicCall).at(0);
  }

  protected override lineOf(row: ToptenzUserInfo): PlaceLine {
    return { ...super.lineOf(row), face: row, score: '' };
  }

  protected override firstLineOf(row: ToptenzUserInfo): PlaceLine {
    return { ...super.lineOf(row), caption: strGet(Text.firstCaption) };
  }

  protected OnBtnReward(): void {
    WndAct_MagicCallRewardOrderMgr.Ins.Open(this.mActID);
  }
}

registerWindow('WndAct_MagicCallRank', WndAct_MagicCallRank, parts);
registerActs(MAGIC_CALL_RANKING, { page: 'WndAct_MagicCallRank' });
