import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { CardInfo } from '#game/model/CardInfo';
import { registerController } from '#game/ui/getWnd';

export class WndMSExpeditionMain {
  static get Ins(): WndMSExpeditionMain {
    return singleton(this);
  }

  GetBtlMapId(): number {
    later('WndMSExpeditionMain.GetBtlMapId');
    return 0;
  }

  GetBtlRank(): number {
    later('WndMSExpeditionMain.GetBtlRank');
    return 0;
  }

  /** The heroes who have fought. */
  GetBtlCardObj(): readonly number[] {
    later('WndMSExpeditionMain.GetBtlCardObj');
    return [];
  }

  GetFormCInfo(_idCard: number): CardInfo | undefined {
    later('WndMSExpeditionMain.GetFormCInfo');
    return undefined;
  }

  /** The hero is a friend's. */
  IsFriendTag(_idCard: number): boolean {
    later('WndMSExpeditionMain.IsFriendTag');
    return false;
  }

  GetBtlTarget(): number {
    later('WndMSExpeditionMain.GetBtlTarget');
    return 0;
  }

  Open(): void {
    later('WndMSExpeditionMain.Open');
  }
}

registerController('WndMSExpeditionMain', WndMSExpeditionMain);
