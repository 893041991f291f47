/*
 * Draws one card and keeps it current. `OnDataChg` fills in the whole card from its table row,
 * then runs the three `PartUI_` methods for lock and dots, countdown, and fighting effect. The
 * window calls the same three methods one by one when only that part has changed, so each must
 * work alone on the current `data`.
 */
import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { BtlKind } from '#game/battle/flow/BtlKind';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import type { s_adventure_item } from '#game/data/tables/s_adventure';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { s_gift } from '#game/data/tables/s_gift';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { countdownText } from '#game/model/timeTexts';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { ZXPVPMgr } from '#game/ui/pvp/arena/ZXPVPMgr';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { elementTowers } from '../elementTower/towers';
import { ZXActivityMapMgr } from '../progress/ZXActivityMapMgr';
import { runningBattleOf, showFighting } from './runningBattles';
import { WndAdventure_tblComp } from './WndAdventure_tblComp';

/**
 * The two texts of the mine's card: this one is filled with the table's description, the other
 * with the countdown.
 */
const MINE_WITHOUT_TIME = 20010400;
const MINE_TIME_LEFT = 20010399;
/** The `sk_adventure_type` of the element towers. */
const ELEMENT_TOWERS = 8;

const parts = {
  img_adv: Image,
  lab_name: Label,
  lab_des: Label,
  rewards: rows(WndAdventure_tblComp),
  g_open: Group,
  lab_open: Label,
  flagAdventure: UIComponent,
  flagNew: UIComponent,
  eftFighting: UIComponent,
};

/** The card of one game mode. */
export class WndAdventureTbl extends BaseItemRenderer<typeof parts, s_adventure_item> {
  override OnCreateTbl(): void {
    // The row is read at the time of the tap, so a card that has been given another row leads to
    // the new mode.
    this.tap(this.ui.img_adv, () => hub().GoFunc(this.data.sk_getway));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { sk_getway: func, sk_image, sk_text, sk_package_id } = this.data;
    // The family king card has two faces: while the ladder is not finished, it takes the picture
    // and text of the ladder instead of those of its row.
    const isLadder = func === Func.familyKing && isClimbingLadder();
    ui.img_adv.source = isLadder ? ZX_GLOBAL.LEAGUE_KING_PVE_IMG : sk_image;
    ui.lab_des.text = isLadder ? ZX_GLOBAL.LEAGUE_KING_PVE_DESC : sk_text;
    ui.lab_name.text = s_getway_detail.Ins.Query(func)?.sk_name ?? '';
    ui.rewards.dataProvider = new ArrayCollection([...s_gift.Ins.Query(sk_package_id)]);
    this.PartUI_Open();
    // This must follow the line that sets `lab_des`, because it overwrites that text for the arena
    // and the mine.
    this.PartUI_Time();
    this.PartUI_Fighting();
  }

  PartUI_Open(): void {
    const { ui } = this;
    const func = this.data.sk_getway;
    // Without a row in `s_getway_detail` the lock and the marks stay as they are.
    if (!s_getway_detail.Ins.Query(func)) return;
    const { bOpen, desc } = ZXGoFuncMgr.Ins.GetOpenInfo(func, true);
    MainCommon.setComponentWithColorFilter(ui.img_adv, ZX_GLOBAL.ADVENTURE_TBL_COLOR_FILTER, !bOpen);
    visible(ui.g_open, !bOpen);
    ui.lab_open.text = desc;
    // A locked mode shows neither dot nor "new" mark, even if its flag is set. The lock's text and
    // tint take their place.
    visible(ui.flagAdventure, bOpen && hub().HasDot(func));
    visible(ui.flagNew, bOpen && OpenNewFlag.Ins.GetFlag(func));
  }

  /** Updates the countdown on the cards of the arena and the mine. */
  PartUI_Time(): void {
    // Functions other than the arena and the mine pass through untouched, so the ladder text from
    // `OnDataChg` survives the timer.
    const { sk_getway: func, sk_text } = this.data;
    const left = (seconds: number) => countdownText(seconds);
    if (func === Func.arena) this.ui.lab_des.text = ZXPVPMgr.Ins.awardCountdown();
    else if (func === Func.mine) {
      const seconds = getWnd('WndMineMain').GetDTime();
      // At 0 seconds or below there is no countdown to show, and the description returns.
      this.ui.lab_des.text = seconds > 0 ? strFormat(MINE_TIME_LEFT, left(seconds)) : strFormat(MINE_WITHOUT_TIME, sk_text);
    }
  }

  PartUI_Fighting(): void {
    // The card of the element towers stands for several map types, so a normal battle in any of
    // them counts. The other cards ask for the battle of their own function.
    const isFighting =
      this.data.sk_adventure_type === ELEMENT_TOWERS
        ? elementTowers.some(({ mapType }) => BtlTypeMgr.Ins.IsBattling(mapType, BtlKind.normal))
        : !!runningBattleOf(this.data.sk_getway);
    showFighting(this.ui.eftFighting, isFighting);
  }
}

/**
 * Looked up by name at each call. `WndAdventure` imports this module, so importing it back would
 * close a circle.
 */
const hub = () => getWnd('WndAdventure');

/**
 * If the last ladder map were 30, a player who has passed 29 would still be climbing, and one who
 * has passed 30 would not.
 */
const isClimbingLadder = () =>
  ZXActivityMapMgr.Ins.GetPassMapbyAType(MapType.familyKingLadder) < s_sgmap.Ins.GetEndMapId(MapType.familyKingLadder);

registerView('WndAdventureTbl', WndAdventureTbl, parts, 'adventure_tbl_skin');
