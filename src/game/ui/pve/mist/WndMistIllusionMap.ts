/*
 * Shows one map of the mist illusion and starts the fight for it. Open stores the map id, and the
 * window's later steps look up their data by that id, so it has to be set before the window opens.
 * The monsters are requested when the window starts and drawn when their event arrives, while map
 * data and entry cost are drawn at once. The fight button goes through free entries, tickets and
 * the advised progress in that order before it opens the line-up, which asks this window for the
 * map id.
 */
import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_gift } from '#game/data/tables/s_gift';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZXMapMonsterMgr } from '#game/map/run/ZXMapMonsterMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { registerFightMode } from '#game/ui/formation/lineUp/modes';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { MapType } from '#wire/MapType';
import { FloorMonster, monstersOfRecord } from '../parts/FloorMonster';
import { ZXActivityMapMgr } from '../progress/ZXActivityMapMgr';
import { concernsMist, GetFreeFightNum, hasVipFor, type MistData, mistDataOf, ticketsFor } from './mist';
import { WndMistIllusionMapTbl } from './WndMistIllusionMapTbl';

const VIP_TO_BUY = 320000485;
const REALLY_FIGHT = 320000486;
const FREE_ENTRIES = 320000487;

const parts = {
  title: Label,
  monster: each(FloorMonster, 0, 4),
  list: rows(WndMistIllusionMapTbl),
  g_show_map: UIComponent,
  show_map: Label,
  costIcon: Image,
  costNum: Label,
  btnAddNum: Button,
  btnFight: Button,
};

/**
 * Map ids are compared as numbers, so having passed exactly the advised map is already enough.
 */
const isAdviceMet = ({ showmap }: MistData): boolean => ZXActivityMapMgr.Ins.GetPassMapbyMapID(showmap) >= showmap;
/**
 * The map's place among those of its own activity type, for a label that shows a short number and
 * not the id.
 */
const numberInMode = (mapId: number): number => s_sgmap.Ins.numberOf(mapId, s_sgmap.Ins.Query(mapId)?.sk_activity_type ?? 0);

/** One map of the mist illusion: its monsters, what they drop, and what an entry costs. */
export class WndMistIllusionMap extends UIBase<typeof parts> {
  static get Ins(): WndMistIllusionMap {
    return singleton(this);
  }

  private mMapID = 0;
  private readonly subscriptions = new Subscriptions(this);

  Open(mapId: number): void {
    this.mMapID = mapId;
    UIMgr.Ins.OpenWindow(WND.WndMistIllusionMap);
  }

  GetMapID(): number {
    return this.mMapID;
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnAddNum, () => this.OnBtnAddNum());
    this.tap(this.ui.btnFight, () => this.OnBtnFight());
  }

  override OnInit(): void {
    const { data, mMapID } = this;
    this.AddObserver(Evt.mapMonstersArrived, ({ data: type }) => type === MapType.mistIllusion && this.PartUI_Monsters());
    // A fight that used up a free entry changes the cost line, so progress on these maps redraws
    // the whole window.
    this.AddObserver(Evt.mapProgressChanged, (event) => concernsMist(event) && this.OnUpdateUI());
    // Without data there is no ticket item to listen for, and the other parts still work.
    if (data) this.subscriptions.on(AttrObser, data.costitem, this.PartUI_Cost);
    // The request follows the observer for mapMonstersArrived, so the answer finds a listener.
    // Until then PartUI_Monsters draws whatever record the manager already holds.
    ZXMapMonsterMgr.Ins.QueryMsg(mMapID, mMapID);
    MoveListFocus(this.ui.list, 0, 0);
  }

  override OnUpdateUI(): void {
    this.PartUI_Map();
    this.PartUI_Monsters();
    this.PartUI_Cost();
  }

  ReloginClearData(): void {
    this.mMapID = 0;
  }

  /**
   * Looked up at each read, so it follows mMapID. It is undefined for an id without an entry,
   * which is why the methods test it first.
   */
  private get data(): MistData | undefined {
    return mistDataOf(this.mMapID);
  }

  private PartUI_Map(): void {
    const { ui, data } = this;
    ui.title.text = s_sgmap.Ins.Query(this.mMapID)?.sk_nickname ?? '';
    // The title is set before this return, so a map without data still gets its own name and not
    // that of the map shown before.
    if (!data) return;
    ui.costIcon.source = IconInfoMgr.Ins.QueryItem(data.costitem);
    fillList(ui.list, s_gift.Ins.Query(data.showgift));
    // The advised map is named only as long as the player has not got that far.
    visible(ui.g_show_map, !isAdviceMet(data));
    ui.show_map.text = String(numberInMode(data.showmap));
    visible(ui.btnAddNum, data.canbuy);
  }

  private PartUI_Monsters(): void {
    const record = ZXMapMonsterMgr.Ins.Query(this.mMapID);
    const monsters = record ? monstersOfRecord(record) : [];
    // Each place is updated, also those beyond the last monster: they receive undefined, so that
    // no monster of an earlier map stays there.
    for (const [n, place] of this.ui.monster.entries()) place.Show(monsters.at(n), true);
  }

  private PartUI_Cost(): void {
    const { ui, data } = this;
    const free = GetFreeFightNum(this.mMapID);
    // Free entries replace the ticket price. With 2 free ones the icon is hidden and the text
    // names the 2; with none left and 3 tickets it reads "3/1", and without data "0/1".
    visible(ui.costIcon, free <= 0);
    ui.costNum.text = free > 0 ? strFormat(FREE_ENTRIES, free) : `${data ? ticketsFor(data) : 0}/1`;
  }

  /**
   * Also reached from the fight button when tickets are short, so it tests canbuy itself although
   * the add button is hidden in that case.
   */
  private OnBtnAddNum(): void {
    const { data } = this;
    if (!data?.canbuy) return;
    if (hasVipFor(data)) getWnd('WndBuyItem').Open(data.costitem);
    else getWnd('WndTipVipup').OpenFor(strFormat(VIP_TO_BUY, data.needvip), data.needvip);
  }

  private OnBtnFight(): void {
    const { data } = this;
    const lineUp = () => getWnd('WndForm').OpenForFight(MapType.mistIllusion);
    if (!data) return;
    // A free entry goes straight to the line-up, without the ticket check and without the question
    // about advised progress.
    if (GetFreeFightNum(this.mMapID) > 0) lineUp();
    else if (!CheckItemNum(data.costitem, 1, !data.canbuy)) this.OnBtnAddNum();
    else if (isAdviceMet(data)) lineUp();
    else askThen(strGet(REALLY_FIGHT), lineUp);
  }
}

registerWindow('WndMistIllusionMap', WndMistIllusionMap, parts, DIALOG);

// The id is fetched through a function when the fight mode needs it, since at registration no map
// has been chosen.
registerFightMode(MapType.mistIllusion, { map: () => WndMistIllusionMap.Ins.GetMapID() });
