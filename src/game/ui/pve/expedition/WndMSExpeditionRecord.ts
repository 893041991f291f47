import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndMSExpeditionRecord {
  static get Ins(): WndMSExpeditionRecord {
    return singleton(this);
  }

  /** The record that is being watched. */
  get Shown(): { readonly rank: number; readonly map: number } | undefined {
    later('WndMSExpeditionRecord.Shown');
    return undefined;
  }
}

registerController('WndMSExpeditionRecord', WndMSExpeditionRecord);
