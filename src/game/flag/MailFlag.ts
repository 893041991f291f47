/*
 * Answers false whenever the mail's mark is read, after naming the getter to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from './ZXFlagBase';

export class MailFlag extends ZXFlagBase {
  static get Ins(): MailFlag {
    return singleton(this);
  }

  get flagAll(): boolean {
    later('MailFlag.flagAll');
    return false;
  }
}
