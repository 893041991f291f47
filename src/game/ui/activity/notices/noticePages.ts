/** The four pages with long texts. */
import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { LocalAct } from '#wire/LocalAct';
import { SpareAct } from '#wire/SpareAct';
import { UserData } from '#wire/UserData';
import { registerActs } from '../frame/registry';
import { PublicNoticeMgr } from './PublicNoticeMgr';
import { type Notice, noticePageOptions, noticePageParts, WndAct_NoticeBase } from './WndAct_NoticeBase';

const NEWS = 90000;
const COMING_UP = 90001;
const GUIDES = 90002;
const PRIVACY = 420000601;

export class WndAct_PublicNotice extends WndAct_NoticeBase {
  static get Ins(): WndAct_PublicNotice {
    return singleton(this);
  }

  protected readonly page: Notice = {
    window: WND.WndAct_PublicNotice,
    title: NEWS,
    text: (service) => service.GetNotice(),
    readKey: UserData.noticeReadDay,
  };
}

export class WndAct_PrePublicNotice extends WndAct_NoticeBase {
  static get Ins(): WndAct_PrePublicNotice {
    return singleton(this);
  }

  protected readonly page: Notice = {
    window: WND.WndAct_PrePublicNotice,
    title: COMING_UP,
    text: (service) => service.GetPreNotice(),
    readKey: UserData.preNoticeReadDay,
  };
}

export class WndAct_Strategy extends WndAct_NoticeBase {
  static get Ins(): WndAct_Strategy {
    return singleton(this);
  }

  protected readonly page: Notice = { window: WND.WndAct_Strategy, title: GUIDES, text: (service) => service.GetStrategy() };
}

export class WndPrivacyPolicy extends WndAct_NoticeBase {
  static get Ins(): WndPrivacyPolicy {
    return singleton(this);
  }

  protected readonly page: Notice = { window: WND.WndPrivacyPolicy, title: PRIVACY, text: (service) => service.GetPrivacyPolicy() };
}

registerWindow('WndAct_PublicNotice', WndAct_PublicNotice, noticePageParts, noticePageOptions);
registerWindow('WndAct_PrePublicNotice', WndAct_PrePublicNotice, noticePageParts, noticePageOptions);
registerWindow('WndAct_Strategy', WndAct_Strategy, noticePageParts, noticePageOptions);
registerWindow('WndPrivacyPolicy', WndPrivacyPolicy, noticePageParts, noticePageOptions);

registerActs(LocalAct.publicNotice, { page: 'WndAct_PublicNotice', onlyDot: () => PublicNoticeMgr.Ins.HasCheck(UserData.noticeReadDay) });
registerActs(LocalAct.preNotice, {
  page: 'WndAct_PrePublicNotice',
  onlyDot: () => PublicNoticeMgr.Ins.HasCheck(UserData.preNoticeReadDay),
});
registerActs(SpareAct.strategy, { page: 'WndAct_Strategy' });
registerActs(SpareAct.privacyPolicy, { page: 'WndPrivacyPolicy' });
