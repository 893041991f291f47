import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { s_team } from '#game/data/tables/s_team';
import { ZXMapMgr } from '#game/map/run/ZXMapMgr';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { CheckInfoMax } from '#game/ui/common/main/spending';
import { getWnd } from '#game/ui/getWnd';
import { informationOf } from '#game/ui/hub/boxes/information';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { claimLine } from '../frame/page/requests';

const USUAL_HOURS = 4;
const MINUTES_AN_HOUR = 60;

const CLAIM = 22000186;
const CLAIMED = 22000187;
const RECHARGE = 500000400;

const parts = { lev: Label, percent: Label, lblTime: Label, imgTime: Image, btnGo: Button, flag: UIComponent };

/** Hours of idle income at once, for a player who has recharged. It shows the team level that they would bring him to. */
export class WndAct_TimeBox extends ActPage<typeof parts> {
  static get Ins(): WndAct_TimeBox {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_TimeBox,
    act: Act.timeBox,
    redraw: { events: [Evt.treasureRunnerMoved], amounts: [Attr.rechargeTotal] },
  };

  Open(): void {
    this.OpenWnd();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnGo, () => this.OnBtnGo());
  }

  override OnUpdateUI(): void {
    if (!this.info) return;
    const { ui, hours } = this;
    const { lev, exp } = levelAfter(hours);
    ui.lev.text = String(lev);
    ui.percent.text = `${exp}%`;
    ui.lblTime.text = `${hours}: 00`;
    ui.imgTime.source = hours === USUAL_HOURS ? 'ywwd313_2_1_png' : 'ywwd313_2_2_png';

    const [canGet, isDone] = [ActInfoMgr.Ins.QueryIsCanGet(Act.timeBox), ActInfoMgr.Ins.QueryIsDone(Act.timeBox)];
    const action = canGet ? CLAIM : RECHARGE;
    ui.btnGo.label = strGet(isDone ? CLAIMED : action);
    ui.btnGo.enabled = !isDone;
    visible(ui.flag, canGet);
  }

  private get hours(): number {
    return this.info?.u32Param4 ?? USUAL_HOURS;
  }

  private OnBtnGo(): void {
    const lineId = ActInfoMgr.Ins.QueryIsCanGetID(Act.timeBox);
    if (lineId) {
      CheckInfoMax(informationOf(MINUTES_AN_HOUR * this.hours), false, () => claimLine(lineId, () => this.CloseWnd()));
      return;
    }
    getWnd('WndRmbMain').Open();
    this.CloseWnd();
  }
}

/** The team level after this many hours of idle income, and how much of the next one is reached, in percent. */
function levelAfter(hours: number): { lev: number; exp: number } {
  const map = s_sgmap.Ins.Query(ZXMapMgr.Ins.GetNormalMapID());
  if (!map) return { lev: ZXComAttrMgr.Ins.Query(Attr.teamLevel, 0), exp: 0 };
  const reached = s_team.Ins.GetExpToLevObj(MINUTES_AN_HOUR * hours * map.sk_offline_exp);
  // The table knows no level for more experience than the highest one takes.
  return reached.lev ? reached : { lev: s_team.Ins.MAX_LEV, exp: 100 };
}

registerWindow('WndAct_TimeBox', WndAct_TimeBox, parts, DIALOG);
