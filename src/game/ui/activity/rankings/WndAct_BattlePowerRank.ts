import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { BattleFormate } from '#game/data/text/numberTexts';
import type { ToptenzUserInfo } from '#game/ui/pvp/rankings/ToptenzUserInfo';
import { WND } from '#game/ui/windows';
import type { PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { ActRanking } from './ActRanking';
import { fallsShort } from './conditions';
import type { PlaceLine } from './PlaceTbl';
import { type Board, RankPage } from './RankPage';
import { WndAct_BattlePowerRankReward } from './rewardWindows';

const POWER_RANKING = 4430;
const RULES = 10000284;
const FIRST_NEEDS = 560015594;
const POWER = 560015603;
const COUNTED = 560015640;
const OWN_POWER = 420000043;

/** The ranking of battle power. Unlike the other rankings, it closes at its end. */
export class WndAct_BattlePowerRank extends RankPage {
  static get Ins(): WndAct_BattlePowerRank {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndAct_BattlePowerRank, act: POWER_RANKING, countdown: 'end', rule: RULES };

  override OnUpdateUI(): void {
    super.OnUpdateUI();
    this.ui.extra_desc.text = strFormat(OWN_POWER, BattleFormate(Math.max(0, this.ownValue)));
  }

  protected get board(): Board {
    const texts = { caption: strGet(POWER), needDesc: strGet(COUNTED), firstCondition: FIRST_NEEDS };
    return { topType: ActRanking.power, rewardType: ActRanking.power, ...texts, delayTips: true, showsPayTime: true };
  }

  protected override lineOf(row: ToptenzUserInfo): PlaceLine {
    return { ...this.firstLineOf(row), caption: undefined };
  }

  protected override firstLineOf(row: ToptenzUserInfo): PlaceLine {
    return { ...super.lineOf(row), name: row.name, score: BattleFormate(row.battlePower) };
  }

  protected override ownLine(): PlaceLine {
    const line = super.ownLine();
    return { ...line, score: String(this.ownValue), nameFrame: 0, isShort: fallsShort(ActRanking.power, line.place, this.ownValue) };
  }

  protected OnBtnReward(): void {
    WndAct_BattlePowerRankReward.Ins.OpenWnd(POWER_RANKING, ActRanking.power);
  }
}

registerWindow('WndAct_BattlePowerRank', WndAct_BattlePowerRank, {});
registerActs(POWER_RANKING, { page: 'WndAct_BattlePowerRank' });
