import type { ItemParam } from '#game/ui/common/ItemParam';
import type { WindowName } from '#game/ui/windows';

type Name = WindowName | 'WndAgreenments' | 'WndPublicNotice' | 'WndBlack' | 'ReportMgr';

/** What the steps of guides are made of: a tap on a control by its window and the way to it, or a call of a window. A window alone is opened. */
export type Step =
  | readonly [wnd: Name, ...control: (string | number)[]]
  | { readonly cls: Name; readonly func: string; readonly param: readonly unknown[]; readonly awaited?: true }
  /** Opens a window as if its entry asked for the top bar. */
  | { readonly underTopBar: Name };

const call = (cls: Name, func: string, ...param: unknown[]): Step => ({ cls, func, param });

/** A call that is made again until it answers something. */
const awaited = (cls: Name, func: string, ...param: unknown[]): Step => ({ cls, func, param, awaited: true });

/** As much of a thing in the bag as windows ask for. */
const thing = (TypeID: number) => ({ ID: 1, TypeID, Amount: 60, GetAttr: () => 0 });

/** As much of what a slot shows: windows only copy it. */
const slot = (type: number, amount: number) => ({ TmpCamp: 0, CloneTo: (copy: ItemParam) => copy.SetItemType(type).SetItemNum(amount) });

/** As much of a eudemon: one that is awake, and has been fed. */
const eudemon = {
  nType: 800001,
  GroupType: 800001,
  bIsAwake: true,
  GetVal: () => 840,
  GetAllVal: () => 1130,
  GetCalcPercent: () => 70,
  GetSwallowAddUp: () => 12,
  GetHeartAddUp: () => 8,
};

const lostLink = { Content: 'The link to the realm is lost. Go on?', Content1: '', CostWarn: false, BtnNum: 2, CheckType: 0 };

const powerGain = (wnd: Name): Step[] => [call(wnd, 'SetOrgPower', 17000), call(wnd, 'SetNewPower', 18250), call(wnd, 'TryOpen')];

const PIECES = 2101000;
const HERO = 101000;
const HEROS_SKIN = 18001;
const CHEST = 50001;
const CHEST_OF_CHOICE = 57001;
const BAG_OF_WONDERS = 90001;
const prizes = [
  { itemType: 101, itemNum: 5000 },
  { itemType: 100, itemNum: 20 },
  { itemType: PIECES, itemNum: 30 },
];

const battle: Step[] = [['WndBarrageTalkBattle', 'btnTask']];

/** A fight that somebody has shared. */
const shared = (button: string): Step[] => [['WndVideoList'], ['WndVideoList', 'DataList', 0, button]];

/** Ends a battle that is being shown. Operators may skip any. */
export const skipBattle: Step[] = [call('WndBattleLineUp', 'ShowBattleSkip', 1), ['WndBattleLineUp', 'btnSkip']];

/** The main screen. */
export const home: Step = call('WndBattle', 'OnBtnTab', 0);

/** How the tour comes to windows that do not open by themselves, or have nothing to show then. */
export const openers: Partial<Record<Name, readonly Step[]>> = {
  WndBlack: [['WndAchieve']],
  WndTop2: [{ underTopBar: 'WndChoiceQualitySell' }],

  WndBattleLineUp: battle,
  WndBattleRes: [...battle, ...skipBattle],
  WndWarReportInfo: shared('btnReport'),
  WndVideoRes: [...shared('btnReplay'), ...skipBattle],
  WndEudemonsBuff: [
    ...shared('btnReplay'),
    call('WndEudemonsBuff', 'Open', 1),
    awaited('WndEudemonsBuff', 'GetInfo'),
    ['WndBattleLineUp', 'L_eudemon'],
  ],
  WndConfirm2: [...battle, ['WndBattleLineUp', 'btnExit']],
  WndOfflineIncome: [['WndBarrageTalkBattle', 'eftBX']],
  WndMinCombatPower: [
    call('ReportMgr', 'QueryReportMap', 100001),
    awaited('ReportMgr', 'GetReportMapInfo', 100001),
    call('WndMinCombatPower', 'Open', 100001, 0),
  ],
  WndReconnectConfirm: [call('WndReconnectConfirm', 'Open', lostLink)],
  WndWxReconnect: [call('WndWxReconnect', 'Open', { ...lostLink, BtnNum: 1 })],
  WndAgreenments: [call('WndAgreenments', 'Open', 0), call('WndAgreenments', 'OnScrollMove')],
  WndPublicNotice: [call('WndPublicNotice', 'CheckOpen')],

  WndMapEntrance: [['WndBattle', 'btnMap']],
  WndBagNew: [['WndBattle', 'btnBagNew']],
  WndBagNewCompose: [call('WndBagNewCompose', 'Open', thing(PIECES))],
  WndBox: [call('WndBox', 'OpenGift', 5000003, 'Claim')],
  WndFlyGetItem2: [call('WndFlyGetItem2', 'AddItem', prizes)],
  WndFlyGetItemSwitch: [call('WndFlyGetItemSwitch', 'SwithGet', slot(21501, 1))],
  WndKnapsack: [call('WndKnapsack', 'Open', { content: 'Twenty more places for gear?', costItem: 100, costNum: 50, sacType: 35 })],
  WndOpenBox: [call('WndOpenBox', 'OpenWnd', thing(CHEST))],
  WndOpenBox4in1: [call('WndOpenBox4in1', 'OpenFor', CHEST_OF_CHOICE)],
  WndPreViewItem: [call('WndPreViewItem', 'OpenFor', { Title: 'Rewards', Desc: 'For ten maps', State: 2, ItemArr: prizes })],
  WndRandomGift: [call('WndRandomGift', 'Open', thing(BAG_OF_WONDERS))],
  WndSellTempItems: [call('WndSellTempItems', 'Open', slot(PIECES, 60))],
  WndTipRule: [call('WndRandomGift', 'Open', thing(BAG_OF_WONDERS)), ['WndRandomGift', 'btnRule']],

  WndTipBox: [call('WndTipBox', 'Open', 6000004)],
  WndTipCompose: [call('WndTipCompose', 'Open', PIECES, 2)],
  WndTipItemGetway: [call('WndTipItemGetway', 'Open', PIECES)],
  WndTipItemInfo: [call('WndTipItemInfo', 'OpenFor', PIECES, true)],
  WndTipPower: powerGain('WndTipPower'),
  WndTipScore: powerGain('WndTipScore'),
  WndTipSkin: [call('WndTipSkin', 'OpenWindow', HEROS_SKIN)],
  WndTipsEudemonsAttrbute: [call('WndTipsEudemonsAttrbute', 'Open', 1, eudemon)],
  WndTipSkill: [call('WndTipSkill', 'OpenCardSkill', HERO, 60, 1)],
  WndTips_HeroInfo: [call('WndTips_HeroInfo', 'OpenCardType', HERO, 60, 6)],
  WndTipsHeroAttrbute: [call('WndTipsHeroAttrbute', 'Open', 1, { x: 360, y: 600 })],
};

/** These close by themselves after a moment. */
export const passing: readonly string[] = ['WndBattleBegin', 'WndBattleRage', 'WndBattleRes', 'WndTipPower', 'WndTipScore'];
