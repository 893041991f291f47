/*
 * Lists the packs of a run of activities in four windows, which differ in their entry of `lists`
 * and in small changes to the page spec. A page takes its entry by name when it is constructed. On
 * each update it looks up the activities of the run, turns those it finds into packs and fills the
 * list; the rows then receive the packs as data and handle the buying.
 */
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { optional, rows } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { WND } from '#game/ui/windows';
import { Image } from '#platform/ui/Image';
import { List } from '#platform/ui/list/List';
import { Evt } from '#wire/Evt';
import { ActPage, listedActs, type PageSpec } from '../frame/page/ActPage';
import { hasPackage } from '../frame/page/offers';
import { actRange, registerActs } from '../frame/registry';
import { type ListedPack, limitedByGoal, limitedByLines, soldOutLast } from './listedPacks';
import { WndAct_ActiveWelfare_tbl, WndAct_HolyDomain_Tbl, WndActMoneyGiftTbl, WndActSkinHelpTbl } from './packRows';

interface PackList {
  /** The activities on the page, which counts down with the first of them. */
  readonly acts: readonly number[];
  readonly packOf: (info: ActInfo) => ListedPack;
  /** Whether activities without a package are listed as free packs. Other pages leave them out. */
  readonly hasFreePacks?: true;
  /**
   * Without a banner, or on a skin without `welImg`, the picture is left untouched.
   */
  readonly banner?: string;
}

/**
 * The keys serve as window names too: they index `WND` and become the `page` of the registered
 * activities. Renaming one means changing the window registration with it.
 */
const lists = {
  WndAct_ActiveGift: { acts: actRange(2670, 2679), packOf: limitedByGoal, banner: 'yw112_29_jpg' },
  WndAct_HolyDomain: { acts: actRange(2817, 2826), packOf: limitedByLines, hasFreePacks: true },
  WndActMoneyGift: { acts: actRange(2685, 2694), packOf: limitedByLines, banner: 'yw212_1_jpg' },
  WndActSkinHelp: { acts: actRange(2654, 2664), packOf: limitedByLines, banner: 'yw112_26_jpg' },
} as const satisfies Record<string, PackList>;

type ListName = keyof typeof lists;

const parts = { list: List, welImg: optional(Image) };

/** The packs of a run of activities, those that are sold out at the bottom. */
abstract class PackListPage extends ActPage<typeof parts> {
  /**
   * `mData` is set in the constructor alone and the pages are singletons, so a page that lost it
   * would have no run of activities to draw.
   */
  static override readonly keptAtRelogin = [...ActPage.keptAtRelogin, 'mData'];

  protected readonly spec: PageSpec;
  protected readonly mData: PackList;

  protected constructor(name: ListName, own: Partial<PageSpec> = {}) {
    super();
    this.mData = lists[name];
    // `own` is spread last and replaces whole fields without merging them. A page that adds events
    // to `redraw` must therefore repeat `acts: 'any'`, as WndAct_ActiveGift does.
    this.spec = { window: WND[name], act: this.mData.acts[0], countdown: 'end', redraw: { acts: 'any' }, ...own };
  }

  Open(): void {
    this.OpenWnd(this.mData.acts[0]);
  }

  override OnUpdateUI(): void {
    const { acts, packOf, hasFreePacks, banner } = this.mData;
    if (banner && this.ui.welImg) this.ui.welImg.source = banner;
    // An activity without info becomes an empty array, which flatMap drops, so `packOf` gets real
    // records only.
    const packs = acts.flatMap((actId) => ActInfoMgr.Ins.QueryActInfo(actId) ?? []).map(packOf);
    // The filter makes a new array, so sorting in place is harmless to others. The sort is stable:
    // if the first of three packs is sold out, the order becomes second, third, first.
    fillList(this.ui.list, packs.filter(({ packageId }) => hasFreePacks || hasPackage(packageId)).sort(soldOutLast));
  }
}

export class WndAct_ActiveGift extends PackListPage {
  static get Ins(): WndAct_ActiveGift {
    return singleton(this);
  }

  constructor() {
    super('WndAct_ActiveGift', {
      countdown: { to: 'endThenShow', form: 'days' },
      redraw: { acts: 'any', events: [Evt.actDiyGiftsChanged] },
    });
  }

  override OnInit(): void {
    MoveListFocus(this.ui.list, 0, 0);
  }
}

export class WndAct_HolyDomain extends PackListPage {
  static get Ins(): WndAct_HolyDomain {
    return singleton(this);
  }

  constructor() {
    super('WndAct_HolyDomain');
  }

  override OnInit(): void {
    for (const actId of this.mData.acts) if (ActInfoMgr.Ins.IsOpen(actId)) MsgCard2.CheckSendActContentQuery(actId);
  }
}

export class WndActMoneyGift extends PackListPage {
  static get Ins(): WndActMoneyGift {
    return singleton(this);
  }

  constructor() {
    // Only the first id of the run goes to `listedActs`, while the list still covers the whole
    // run.
    super('WndActMoneyGift', { act: listedActs(lists.WndActMoneyGift.acts.slice(0, 1)) });
  }
}

export class WndActSkinHelp extends PackListPage {
  static get Ins(): WndActSkinHelp {
    return singleton(this);
  }

  constructor() {
    super('WndActSkinHelp');
  }
}

registerWindow('WndAct_ActiveGift', WndAct_ActiveGift, { ...parts, list: rows(WndAct_ActiveWelfare_tbl) });
registerWindow('WndAct_HolyDomain', WndAct_HolyDomain, { ...parts, list: rows(WndAct_HolyDomain_Tbl) });
registerWindow('WndActMoneyGift', WndActMoneyGift, { ...parts, list: rows(WndActMoneyGiftTbl) });
registerWindow('WndActSkinHelp', WndActSkinHelp, { ...parts, list: rows(WndActSkinHelpTbl) });
// A new entry in `lists` gets its activities registered here without further code, but its window
// still needs a `registerWindow` call of its own.
for (const page of Object.keys(lists) as ListName[]) registerActs(lists[page].acts, { page, sharedTab: true });
