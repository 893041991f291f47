import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { msUntil } from '#game/model/packedTimes';
import { thisWeekAt } from '#game/model/time';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { WND } from '#game/ui/windows';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Func } from '#wire/Func';
import { LocalAct } from '#wire/LocalAct';
import type { PageSpec } from '../frame/page/ActPage';
import { ActWndCloseMgr } from '../frame/page/ActWndCloseMgr';
import { leaveFor } from '../frame/page/requests';
import { registerActs } from '../frame/registry';
import { fromTheMap, GuidePage } from './GuidePage';

/** The description of each activity, and the function that it leads to. */
const GUIDES = new Map<number, { text: number; func: number }>([
  [655, { text: 560015660, func: Func.runeMergeTab }],
  [656, { text: 560015661, func: Func.voyages }],
  [657, { text: 560015662, func: Func.mine }],
  [673, { text: 560015663, func: Func.quickFight }],
  [679, { text: 560015664, func: Func.guildBoss }],
  [2560, { text: 560015667, func: Func.quickFight }],
  [LocalAct.welfareGuide, { text: 420000529, func: Func.quickFight }],
]);
const ACTS = [...GUIDES.keys()];

const parts = { act_desc: Label, welImg: Image };

/** The guide page of the activities that come again and again. */
export class WndAct_LoopWelfare extends GuidePage<typeof parts> {
  static get Ins(): WndAct_LoopWelfare {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_LoopWelfare,
    atEnd: 'stay',
    countdown: {
      to: (info) => (this.isLocal ? msUntilFlopEnds() : info && msUntil(info.endTime)),
      onEnd: () => this.isLocal || ActWndCloseMgr.Ins.DoClose(WND.WndAct_LoopWelfare),
    },
  };

  override OnUpdateUI(): void {
    const { ui, mActID } = this;
    const guide = GUIDES.get(mActID);
    ui.act_desc.text = guide ? strGet(guide.text) : '';
    ui.welImg.source = ZX_GLOBAL.GetActLoopWelfareSrc(mActID);
    this.showOneOf(ACTS.map(ZX_GLOBAL.GetActLoopWelfareSrcGroup), ZX_GLOBAL.GetActLoopWelfareSrcGroup(mActID));
  }

  protected OnBtnGo(): void {
    const func = GUIDES.get(this.mActID)?.func;
    if (func === Func.quickFight) fromTheMap(() => leaveFor(func));
    else if (func) leaveFor(func);
  }

  /** The server does not announce this activity: it runs until the last day of the flop, and its page stays open. */
  private get isLocal(): boolean {
    return this.mActID === LocalAct.welfareGuide;
  }
}

const msUntilFlopEnds = (): number => thisWeekAt(s_config.Ins.QueryVal('SUPER_FLOP_LOTTER_OPEN_END_DAY') + 1) - TimeSeviceGet.Ins.now;

registerWindow('WndAct_LoopWelfare', WndAct_LoopWelfare, parts);
registerActs(ACTS, { page: 'WndAct_LoopWelfare' });
