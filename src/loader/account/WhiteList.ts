import { EncodeURIComponent } from '#core/base/data';
import { gGameCfg } from '#core/host/GameCfg';
import { GameCfgURLType } from '#core/host/GameCfgURLType';
import { singleton } from '#core/host/singleton';
import { fields } from '#platform/resource/checked';
import { AsyncDataProxy } from '../net/AsyncDataProxy';
import { ZXAccMgr } from './ZXAccMgr';

/** The accounts that may enter servers in maintenance. Each answer of the account service is stored for its account. */
export class WhiteList {
  static get Ins(): WhiteList {
    return singleton(this);
  }

  private readonly answers = new Map<string, boolean>();

  get IsOn(): boolean {
    return this.answers.get(ZXAccMgr.Ins.SDKUID) ?? false;
  }

  /** Asks the account service. If it does not answer, the next "begin" asks again. */
  Check(): void {
    const { SDKUID } = ZXAccMgr.Ins;
    if (this.answers.has(SDKUID)) return;
    AsyncDataProxy.Ins.SafeReq({
      url: gGameCfg.GetURL(GameCfgURLType.white),
      srcInfo: { uname: EncodeURIComponent(SDKUID) },
      cbFunc: (reply) => reply && this.answers.set(SDKUID, fields(reply).code === 1),
    });
  }
}
