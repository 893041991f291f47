/*
 * Prepares the fight on a single biography map: it presents the boss, its rewards, the stars won
 * and the clear record, and then requests the battle. Open stores the map id, OnInit asks for the
 * record, and PartUI_Report draws it once the answer arrives. GetBattle decides whether a fight is
 * still worthwhile, and it serves both this window's button and the fight mode registered at the
 * end. Both ways close the window, even if no battle comes of it.
 */
import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { BtlNormalReqParam } from '#game/battle/flow/params';
import { ReportMgr } from '#game/battle/ReportMgr';
import { s_gift } from '#game/data/tables/s_gift';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { NumValFormate } from '#game/data/text/numberTexts';
import { FuncOpen } from '#game/flag/check';
import { item } from '#game/ui/common/item';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { registerFightMode } from '#game/ui/formation/lineUp/modes';
import { getWnd } from '#game/ui/getWnd';
import { requestsLeft } from '#game/ui/social/seekHelp/HelpInfo';
import { ZXSeekHelpMgr } from '#game/ui/social/seekHelp/ZXSeekHelpMgr';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { HAS_ALL_STARS, lastPassed, MOST_STARS, showBoss, showStars, starsOn } from './biography';

const NO_RECORD = 310403004;
/**
 * The index of the last reward slot, counted from 0. There are three slots, which is why SetGifts
 * receives this number plus 1.
 */
const LAST_REWARD = 2;

const parts = {
  role_boss: UIMapRole,
  nick_name: Label,
  item: each(Component, 0, LAST_REWARD),
  g_item: each(Group, 0, LAST_REWARD),
  img_get: each(Image, 0, LAST_REWARD),
  g_seek: Group,
  leftTime: Label,
  role_star: each(Image, 1, MOST_STARS),
  star: each(Image, 1, MOST_STARS),
  g_icon: UIComponent,
  power: Label,
  btnSave: Button,
  btnForm: Button,
  btnSeek: Button,
  btnReport: Button,
};

/** Opens before the fight on one map of the biography. It shows the boss, the rewards and the record, and can ask others for help. */
export class WndHeroicBiographyLevelReady extends UIBase<typeof parts> {
  static get Ins(): WndHeroicBiographyLevelReady {
    return singleton(this);
  }

  /**
   * 0 until a level is first opened, and again after ReloginClearData. Closing the window does not
   * reset it.
   */
  private mapId = 0;

  Open(mapId: number): void {
    this.mapId = mapId;
    UIMgr.Ins.OpenWindow(WND.WndHeroicBiographyLevelReady);
  }

  /** The map of the level. It stays valid after the window has closed, because the line-up's editor and the battle's result need it. */
  get MapID(): number {
    return this.mapId;
  }

  /** Undefined if somebody has answered the player's call meanwhile, and has won the last star. */
  GetBattle(): BtlNormalReqParam | undefined {
    // The star count is read at the moment of the request, not taken from what was drawn, because
    // it can change while the window is open.
    if (starsOn(this.mapId) < MOST_STARS) return Object.assign(new BtlNormalReqParam(), { mapId: this.mapId });
    errorTip_strGet(HAS_ALL_STARS);
    return undefined;
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnSave, () => this.OnBtnFight());
    this.tap(ui.btnForm, () => getWnd('WndForm').OpenForFight(MapType.heroicBiography));
    this.tap(ui.btnSeek, () => ZXSeekHelpMgr.Ins.CheckMySeekHelpReq(MapType.heroicBiography, this.mapId));
    this.tap(ui.btnReport, () => getWnd('WndMinCombatPower').Open(this.mapId, Func.heroicBiography));
  }

  override OnInit(): void {
    this.AddObserver(Evt.mapProgressChanged, this.OnUpdateUI);
    this.AddObserver(Evt.mapClearRecordArrived, this.PartUI_Report);
    // The observer for the answer is added before the question is sent, so the record is drawn
    // whenever it comes in.
    ReportMgr.Ins.QueryReportMap(this.mapId);
  }

  override OnUpdateUI(): void {
    const { ui, mapId } = this;
    const map = s_sgmap.Ins.Query(mapId);
    // An id that the map table does not know leaves the window as it was.
    if (!map) return;
    showBoss(ui.role_boss, map);
    ui.nick_name.text = map.sk_nickname;
    // The same count goes to two rows of stars, which are drawn from separate images.
    for (const stars of [ui.role_star, ui.star]) showStars(stars.entries(), starsOn(mapId));
    item.SetGifts(map.sk_boss_gift, 'item', LAST_REWARD + 1, this.curSkin);
    for (const [n, group] of ui.g_item.entries()) {
      // Slots beyond the gift's length are hidden: a gift of two items shows slots 0 and 1 and
      // hides slot 2.
      visible(group, n < s_gift.Ins.Query(map.sk_boss_gift).length);
      // The marks depend on the map having been passed, not on the number of stars, so they appear
      // on all slots together.
      ui.img_get[n].visible = lastPassed() >= mapId;
    }
    visible(ui.g_seek, FuncOpen(Func.seekHelp));
    ui.leftTime.text = String(requestsLeft(MapType.heroicBiography));
    // Draws whatever record is known so far. Until the answer arrives this may be the text for
    // having no record.
    this.PartUI_Report();
  }

  ReloginClearData(): void {
    this.mapId = 0;
  }

  /**
   * A record without a user id counts as no record: the icon is hidden and a text takes the place
   * of the battle power.
   */
  private PartUI_Report(): void {
    const record = ReportMgr.Ins.GetReportMapInfo(this.mapId);
    visible(this.ui.g_icon, !!record?.idUser);
    this.ui.power.text = record?.idUser ? NumValFormate(record.battlePower) : strGet(NO_RECORD);
  }

  /**
   * If all stars are already won, GetBattle has shown the tip and returned nothing, and the window
   * closes all the same.
   */
  private OnBtnFight(): void {
    const battle = this.GetBattle();
    if (battle) BtlTypeMgr.Ins.ReqBtl(battle);
    this.SimpleClose();
  }
}

registerWindow('WndHeroicBiographyLevelReady', WndHeroicBiographyLevelReady, parts, DIALOG);
// Lets the line-up editor start the same fight. The map is given as a function, so it is read when
// needed and follows the level opened last.
registerFightMode(MapType.heroicBiography, {
  map: () => WndHeroicBiographyLevelReady.Ins.MapID,
  // As with this window's own button, the player comes back to the chapter: the boss may have no star left to win.
  battle() {
    WndHeroicBiographyLevelReady.Ins.SimpleClose();
    return WndHeroicBiographyLevelReady.Ins.GetBattle();
  },
});
