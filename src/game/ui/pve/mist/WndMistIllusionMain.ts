/*
 * Leads the player into the mist illusion and shows its maps as a set of cards. Open chooses
 * between a running battle, this window and the closed gate, and the gate comes back through the
 * same Open once it has been unlocked. Card n stands for the map whose id lies n above the first
 * one, both when a card is filled and when it is tapped. Progress on these maps and changed ticket
 * counts fill the cards again while the window is in use.
 */
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { BtlKind } from '#game/battle/flow/BtlKind';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { openRules } from '#game/ui/common/openTips';
import { registerEntrance } from '#game/ui/entrances';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { MistMapCard } from './MistMapCard';
import { concernsMist, firstMistMap, isMistOpened, ticketTypes } from './mist';
import { WndMistIllusionMap } from './WndMistIllusionMap';
import { WndMistIllusionOpen } from './WndMistIllusionOpen';
import { WndMistIllusionSell } from './WndMistIllusionSell';

const RULES = 10000298;

const parts = { btnMap: each(MistMapCard, 0, 19), btnRule: Button, btnSell: Button };

/** The maps of the mist illusion. */
export class WndMistIllusionMain extends UIBase<typeof parts> {
  static get Ins(): WndMistIllusionMain {
    return singleton(this);
  }

  private readonly subscriptions = new Subscriptions(this);

  /**
   * The order matters: a battle that BtlTypeMgr still knows is continued before the opened flag is
   * even looked at.
   */
  Open(): void {
    const battle = BtlTypeMgr.Ins.GetBtlByType(MapType.mistIllusion, BtlKind.normal);
    if (battle) BtlTypeMgr.Ins.ContinueBtl(battle);
    else if (isMistOpened()) UIMgr.Ins.OpenWindow(WND.WndMistIllusionMain);
    else WndMistIllusionOpen.Ins.Open();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnMap, (n) => WndMistIllusionMap.Ins.Open(firstMistMap() + n));
    this.tap(ui.btnRule, () => openRules(RULES));
    this.tap(ui.btnSell, () => WndMistIllusionSell.Ins.Open());
  }

  override OnInit(): void {
    this.AddObserver(Evt.mapProgressChanged, (event) => concernsMist(event) && this.OnUpdateUI());
    // Tickets decide whether a card shows its flag or is grey, so a changed count has to redraw
    // the cards.
    for (const ticket of ticketTypes()) this.subscriptions.on(AttrObser, ticket, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    // A card whose id has no row in s_sgmap hides itself, so there may be more cards than maps.
    for (const [n, card] of this.ui.btnMap.entries()) card.Show(firstMistMap() + n);
  }
}

registerWindow('WndMistIllusionMain', WndMistIllusionMain, parts);
registerEntrance(Func.mistIllusion, { inCity: true, open: () => WndMistIllusionMain.Ins.Open() });
