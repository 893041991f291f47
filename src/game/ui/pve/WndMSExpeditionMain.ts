/*
 * Answers 0 as the battle map, whatever the state of the expedition.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndMSExpeditionMain {
  static get Ins(): WndMSExpeditionMain {
    return singleton(this);
  }

  GetBtlMapId(): number {
    later('WndMSExpeditionMain.GetBtlMapId');
    return 0;
  }
}
