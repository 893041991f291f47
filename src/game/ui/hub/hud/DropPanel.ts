import { strFormat } from '#core/base/strings';
import { SceneLayerName, SceneMgr } from '#core/scene/SceneMgr';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZXMapMgr } from '#game/map/run/ZXMapMgr';
import type { GameEvent } from '#platform/events/GameEvent';
import { TouchEvents } from '#platform/input/TouchEvent';
import { setTimeOut } from '#platform/time/Ticker';
import { MapType } from '#wire/MapType';
import { MainCommon } from '../../common/MainCommon';
import type { WndBattleInfo } from './WndBattleInfo';

const MAP = 21000400;
const PER_MINUTE = 10001200;

/** Shows what the map brings per minute. The panel opens from its button and closes with the next tap, wherever that is. */
export class DropPanel {
  /** Whether the panel is open. */
  private mCheck = false;

  constructor(private readonly hud: WndBattleInfo) {}

  show(): void {
    const { ui } = this.hud;
    const map = ZXMapMgr.Ins.GetNormalMapID();
    const row = s_sgmap.Ins.Query(map);
    if (!row) return;
    ui.nickName.text = strFormat(MAP, s_sgmap.Ins.numberOf(map, MapType.mainLine));
    const rates = [row.sk_offline_money, row.sk_offline_exp, row.sk_offline_card_exp];
    for (const [n, label] of ui.offline_.entries()) {
      label.text = strFormat(PER_MINUTE, MainCommon.NumValFormate(rates[n], 1));
      label.right = 0;
    }
  }

  toggle(): void {
    const { hud } = this;
    const { check, ProfitOpen, ProfitClose } = hud.ui;
    this.mCheck = !this.mCheck;
    check.selected = this.mCheck;
    for (const group of [ProfitOpen, ProfitClose]) group.stop();
    hud.PlayUITween(this.mCheck ? ProfitOpen : ProfitClose, 0);
    // The tap that opens the panel must not close it again.
    if (this.mCheck) setTimeOut(() => this.listen(this.mCheck), this, 50);
    else this.listen(false);
  }

  close(): void {
    if (this.mCheck) this.toggle();
  }

  private listen(on: boolean): void {
    const layer = SceneMgr.Ins.GetLayer(SceneLayerName.UILayer);
    if (on) layer?.addEventListener(TouchEvents.TAP, this.ReadyCheck, this);
    else layer?.removeEventListener(TouchEvents.TAP, this.ReadyCheck, this);
  }

  /** A tap on the panel's own button is ignored here: the button closes the panel by itself. */
  private ReadyCheck({ target }: GameEvent): void {
    const { check, g_nextLev } = this.hud.ui;
    if (target !== check && target !== g_nextLev) this.close();
  }
}
