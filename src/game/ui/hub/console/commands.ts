import { translated } from '#core/base/translated';
import { UIMgr } from '#core/window/UIMgr';
import { LocalReportMgr } from '#game/battle/LocalReportMgr';
import { ReportMgr } from '#game/battle/ReportMgr';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_card } from '#game/data/tables/s_card';
import { s_item_type } from '#game/data/tables/s_item_type';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { Guide2Manager } from '#game/guide/Guide2Manager';
import { WeekGuideMgr } from '#game/guide/WeekGuideMgr';
import { getWnd } from '#game/ui/getWnd';
import { EventInfo } from '#game/ui/pvp/arena/EventInfo';
import { WND } from '#game/ui/windows';

/** An argument that can be chosen for a command. */
export interface ItemTblR {
  readonly desc: string;
  readonly param: string | number;
}

/** A command of the console. */
export interface ItemTblL {
  readonly desc: string;
  /** "#additem" for the server, "/openwnd" for the client. */
  readonly pmStr: string;
  /** Runs a command of the client. `word` is the text behind the command, and `value` the same as a number, if it is one. */
  readonly send_func?: (value: number | undefined, word?: string) => void;
  readonly list_func?: () => readonly ItemTblR[];
}

const ofServer = (key: string, desc = key, list_func?: ItemTblL['list_func']): ItemTblL => ({ desc, pmStr: `#${key}`, list_func });
const ofClient = (key: string, desc: string, send_func: ItemTblL['send_func']): ItemTblL => ({
  desc,
  pmStr: `/${key.toLowerCase()}`,
  send_func,
});

const named = (rows: readonly { sk_id: number; sk_name: string }[]) => rows.map(({ sk_id, sk_name }) => ({ desc: sk_name, param: sk_id }));

export const commands = (): readonly ItemTblL[] => [
  ofServer('additem', 'additem', () => named(Object.values(s_item_type.Ins.QueryAll()))),
  ofServer('addcard', 'addcard', () => named(Object.values(s_card.Ins.QueryAll()))),
  ofServer('addmoney'),
  ofServer('guildpoint'),
  ofServer('lev', translated('队伍等级')),
  ofServer('DelItem2', translated('删除道具')),
  ofServer('addgvlev', translated('贵族vip ')),
  ofClient('openwnd', 'openwnd', (id) => id && UIMgr.Ins.OpenWindow(id)),
  ofClient('closewnd', 'closewnd', (id) => id && UIMgr.Ins.CloseWindow(id)),
  ofClient('ui_debug', 'ui_debug', () => getWnd('WndDebug').SetUIDebug(!UIMgr.Ins.IsWndVisible(WND.WndDebug))),
  ofClient('guide', translated('引导'), (id = 0) => {
    const goal = s_achieve.Ins.QueryAllAchieveData(id);
    if (goal) WeekGuideMgr.Ins.StartByAch(goal);
  }),
  ofClient('guide2', translated('引导2'), (id) => id !== undefined && Guide2Manager.Ins.DoGuide(id)),
  ofClient('go', translated('getway跳转'), (func) => func && ZXGoFuncMgr.Ins.OnGoFunc(func)),
  ofClient('showSkip', 'showSkip', (show = 1) => getWnd('WndBattleLineUp').ShowBattleSkip(show)),
  ofClient('battle_speed', 'battle_speed', (speed = 0) => {
    if (speed > 0) ZX_GLOBAL.ZXFRAME_RATE = 1 / speed;
  }),
  ofClient('record', translated('战报录制'), () => LocalReportMgr.Ins.Record()),
  ofClient('readReprot', translated('战报播放'), (_number, file = '1000000') => LocalReportMgr.Ins.ReadReportFile(`${file}.json`)),
  ofClient(
    'playReport',
    translated('播放服务端战报'),
    (reportId) => reportId && ReportMgr.Ins.QueryPKReport(Object.assign(new EventInfo(), { reportId })),
  ),
  ofClient('mapTool', translated('地图工具'), () => getWnd('WndMapTool').Open()),
  ofClient('cutExml', translated('截屏工具'), () => UIMgr.Ins.OpenWindow(WND.WndShowAllExmls)),
];

/** The entries that contain at least one character of the text. */
export const filtered = (entries: readonly ItemTblR[], text: string): ItemTblR[] =>
  entries.filter(({ desc }) => [...text].some((character) => desc.includes(character)));
