import { singleton } from '#core/host/singleton';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ActPage, firstOpenAct, type PageSpec } from '../frame/page/ActPage';
import { ButtonSkin } from '../frame/page/ButtonSkin';
import { LineState, linesOf, showClaimBtn, stateOfLine } from '../frame/page/lines';
import { buyInAct, goodsParts, showGoods } from '../frame/page/offers';
import { priceOfPack } from '../frame/page/packs';
import { claimLine } from '../frame/page/requests';

/** The activities in the order in which they are offered, and their packages. */
const PACKAGES: ReadonlyMap<number, number> = new Map([
  [164, 90],
  [165, 91],
  [168, 93],
]);

const parts = { ...goodsParts, btnFunc: Button };

/** The pack for the opening of a server. What was bought can still be claimed after its end. */
export class WndAct_OpenServiceRecharge extends ActPage<typeof parts> {
  static get Ins(): WndAct_OpenServiceRecharge {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_OpenServiceRecharge,
    act: firstOpenAct([...PACKAGES.keys()]),
    countdown: { to: 'endThenShow', form: 'clock' },
  };

  Open(): void {
    this.OpenWnd();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnFunc, () => this.OnBtnFunc());
  }

  override OnUpdateUI(): void {
    const { btnFunc } = this.ui;
    const line = linesOf(this.mActID).at(0);
    if (!line) return;
    showGoods(this.ui, line.AItem.ArrItem);
    const state = stateOfLine(line);
    const isForSale = state === LineState.running;
    if (isForSale) showClaimBtn(btnFunc, state, priceOfPack(this.rmbID), ButtonSkin.other);
    else showClaimBtn(btnFunc, state, undefined, ButtonSkin.main);
  }

  private get rmbID(): number {
    return PACKAGES.get(this.mActID) ?? 0;
  }

  /** Claims first whatever can be claimed, even a line that is not shown. */
  private OnBtnFunc(): void {
    const lineId = ActInfoMgr.Ins.QueryIsCanGetID(this.mActID);
    if (lineId) claimLine(lineId);
    else buyInAct(this.mActID, this.rmbID);
  }
}

registerWindow('WndAct_OpenServiceRecharge', WndAct_OpenServiceRecharge, parts, DIALOG);
