import { onReset } from '#platform/reset';
import type { WindowOptions } from './WND_INFO';

const launcherIds = {
  WND_CONFIRM: -999,
  WND_WAITING: -998,
  WND_PUB_NOTICE: -997,
  WND_ATTENTION: -996,
  WND_REGISTER: -995,
  WND_AGGRENMENT: -994,
  WND_AGETIPS: -993,
  WND_NONE_LOGIN: -800,
  WND_SEL_SVR: -799,
  WND_LOGIN: -797,
  WND_TOP: -100,
  WND_BLACK: -99,
};

export type BaseWindow = keyof typeof launcherIds;

/** The ids of the launcher's windows. They change once when the game takes over, so they must not be copied. */
export const WND_BASEID: Record<BaseWindow, number> = { ...launcherIds };

onReset(() => Object.assign(WND_BASEID, launcherIds));

const masked: WindowOptions = { need_black: true };
const keptMasked: WindowOptions = { need_black: true, need_black_not_close: true };

/** For each of the launcher's windows: the class, the options and the id in the game. */
export const baseWindows: Record<BaseWindow, { cls: string; gameId: number; options: WindowOptions }> = {
  WND_CONFIRM: { cls: 'WndConfirm', gameId: 11, options: { skin: 'InformationSkin', ...keptMasked } },
  WND_WAITING: { cls: 'WndWaitting', gameId: 26, options: { skin: 'waitingSkin' } },
  WND_PUB_NOTICE: { cls: 'WndPublicNotice', gameId: 22, options: { skin: 'notice_versionSkin', ...masked } },
  WND_ATTENTION: { cls: 'WndAttention', gameId: 20, options: { skin: 'AttentionGiftSkin', ...masked } },
  WND_REGISTER: { cls: 'WndRegister', gameId: 58, options: { skin: 'registerSkin', ...keptMasked } },
  WND_AGGRENMENT: { cls: 'WndAgreenments', gameId: 60, options: { skin: 'UserAgreementSkin', ...keptMasked } },
  WND_AGETIPS: { cls: 'WndAgeTips', gameId: 59, options: { skin: 'AgeTipsSkin', ...masked } },
  WND_NONE_LOGIN: { cls: 'WndNoneLogin', gameId: 61, options: { skin: 'Information11Skin', ...keptMasked } },
  WND_SEL_SVR: { cls: 'WndSelSvr', gameId: 64, options: { skin: 'server_listSkin', ...masked } },
  WND_LOGIN: { cls: 'WndLogin', gameId: 65, options: { skin: 'Choice_serverSkin' } },
  WND_TOP: { cls: 'WndTop', gameId: 852, options: { skin: 'topSkin' } },
  WND_BLACK: { cls: 'WndBlack', gameId: 853, options: { skin: 'blackSkin' } },
};
