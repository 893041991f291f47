import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { LoginDays, NO_DAY } from './LoginDays';
import { isGiftTaken, ownCardKind, stateOfPresent } from './presents';
import { WndLoginPresents_tbl } from './WndLoginPresents_tbl';

const PRESENTS = 2669;
const RULES = 714011001;

const parts = { list: rows(WndLoginPresents_tbl), left_time: Label, btnRule: Button };

/** Login days with two rewards each, of which the second may take a week card. Days whose gift is taken stand last. */
export class Wnd_Login_Presents extends ActPage<typeof parts> {
  static get Ins(): Wnd_Login_Presents {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.Wnd_Login_Presents, countdown: 'end', atEnd: 'stay', rule: RULES };

  override OnInit(): void {
    MsgCard2.CheckSendActContentQuery(PRESENTS);
  }

  override OnUpdateUI(): void {
    const days = LoginDays.of(this.mActID);
    if (!days) return;
    const rank = (round: number) => Number(isGiftTaken(days, round));
    const rounds = [...days.lines.keys()].sort((a, b) => rank(a) - rank(b));
    fillList(
      this.ui.list,
      rounds.map((round) => ({ days, round })),
    );
  }

  override OnHideWindow(): void {
    if (this.curSkin) fillList(this.ui.list, []);
  }

  CheckFlag(): boolean {
    const days = LoginDays.of(PRESENTS);
    return !!days?.lines.some((_, day) => stateOfPresent(days, day, ownCardKind()) === 'claim');
  }

  CurDay(): number {
    return LoginDays.of(this.mActID)?.latestLogged ?? NO_DAY;
  }
}

registerWindow('Wnd_Login_Presents', Wnd_Login_Presents, parts);
registerActs(PRESENTS, { page: 'Wnd_Login_Presents', onlyDot: () => Wnd_Login_Presents.Ins.CheckFlag() });
