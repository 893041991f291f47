import { strGet, strHtmlParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_league_lev } from '#game/data/tables/s_league_lev';
import { msUntilSrvDay } from '#game/model/time';
import { openRules } from '#game/ui/common/openTips';
import { TickingWindow } from '#game/ui/hub/TickingWindow';
import { WND } from '#game/ui/windows';
import { DAY_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { showLevelCountdown } from '../league/countdowns';
import { ZXLeagueMgr } from '../league/ZXLeagueMgr';

const RULES = 410000250;
const NO_CAP = 22000336;
const HIGHEST_LEVEL = 410000257;
const UNCAPPED = 99999;

const parts = {
  curLev: Label,
  nowCardLev: Label,
  g_next: Group,
  nextCardLev: Label,
  curPrg: ProgressBar,
  time: Label,
  g_desc: Group,
  g_descList: Group,
  desc: each(Label, 0, 2),
  btnRule: Button,
  Btn_Yes: Button,
};

const capText = (cap: number) => (cap === UNCAPPED ? strGet(NO_CAP) : String(cap));
const levelRow = (above: number) => s_league_lev.Ins.Query(ZXLeagueMgr.Ins.LeagueLev + above);

/** The family's level: how far it lets heroes rise, what the next one brings, and when it comes. */
export class WndLeagueLev extends TickingWindow<typeof parts> {
  static get Ins(): WndLeagueLev {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndLeagueLev);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnRule, () => openRules(RULES));
    this.tap(this.ui.Btn_Yes, () => this.SimpleClose());
  }

  override OnInit(): void {
    super.OnInit();
    this.AddObserver(Evt.leagueChanged, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const next = levelRow(1);
    const gains = next?.sk_up_desc.split(';').slice(0, 3) ?? [];
    this.OnTimer();
    ui.curLev.text = String(ZXLeagueMgr.Ins.LeagueLev);
    ui.nowCardLev.text = capText(s_league_lev.Ins.QueryCardMaxLev());
    visible(ui.g_next, !!next && next.sk_card_lev !== levelRow(0)?.sk_card_lev);
    if (next) ui.nextCardLev.text = capText(next.sk_card_lev);
    for (const [n, line] of ui.desc.entries()) {
      visible(line, !!gains[n]);
      line.textFlow = strHtmlParse(gains[n] ?? '');
    }
    for (const group of [ui.g_desc, ui.g_descList]) visible(group, gains.some(Boolean));
  }

  protected OnTimer(): void {
    const { ui } = this;
    const next = levelRow(1);
    if (!next) {
      this.mTimer.stop();
      ui.curPrg.value = 100;
      ui.time.text = strGet(HIGHEST_LEVEL);
      return;
    }
    const spanMs = (next.sk_svr_day - (levelRow(0)?.sk_svr_day ?? 1)) * DAY_MS;
    const leftMs = msUntilSrvDay(next.sk_svr_day);
    ui.curPrg.value = spanMs > 0 ? Math.min(100, Math.floor((100 * (spanMs - leftMs)) / spanMs)) : 100;
    showLevelCountdown(ui.time, leftMs);
  }
}

registerWindow('WndLeagueLev', WndLeagueLev, parts, DIALOG);
