import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { UIComponent } from '#platform/ui/UIComponent';
import { Act } from '#wire/Act';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { LineState, sortedLines, stateOfLine } from '../frame/page/lines';
import { currentOffer } from '../frame/page/offers';
import { claimFirst } from '../frame/page/requests';
import { registerActs } from '../frame/registry';
import { WndAct_OpenServerPay_tbl } from './WndAct_OpenServerPay_tbl';

const RULES = 10000294;

const parts = {
  list: rows(WndAct_OpenServerPay_tbl),
  btnRule: Button,
  g_login: UIComponent,
  btnLogin: Button,
  login_get_img: UIComponent,
  loginFlag: UIComponent,
};

/** Rewards for recharging on several days, with a gift for logging in beside them. */
export class WndAct_OpenServerPay extends ActPage<typeof parts> {
  static get Ins(): WndAct_OpenServerPay {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_OpenServerPay,
    act: Act.openingPay,
    countdown: 'end',
    redraw: { acts: [Act.loginGift] },
    rule: RULES,
  };

  Open(): void {
    this.OpenWnd();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnLogin, () => claimFirst(Act.loginGift));
  }

  override OnInit(): void {
    MoveListFocus(this.ui.list, 0, 0);
  }

  override OnUpdateUI(): void {
    fillList(this.ui.list, sortedLines(Act.openingPay));
    this.PartUI_Login();
  }

  private PartUI_Login(): void {
    const { ui } = this;
    const line = currentOffer(Act.loginGift);
    const state = line && stateOfLine(line);
    visible(ui.g_login, !!line);
    visible(ui.login_get_img, state === LineState.claimed);
    visible(ui.loginFlag, state === LineState.claimable);
  }
}

registerWindow('WndAct_OpenServerPay', WndAct_OpenServerPay, parts, DIALOG);
registerActs(Act.openingPay, { ownWindow: () => WndAct_OpenServerPay.Ins.Open() });
