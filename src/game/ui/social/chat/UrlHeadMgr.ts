import { singleton } from '#core/host/singleton';
import { Msgh5new } from '#game/msg/Msgh5new';
import { readRecord } from '#wire/codec';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/Msgh5new';

type Done = (avatarUrl: string) => void;
/** The player's id or, if it is not known, a text that stands for him. */
type Who = number | string;

/** Knows the addresses of players' avatars. Each one is requested from the server only once, even if the player has none. */
export class UrlHeadMgr {
  static get Ins(): UrlHeadMgr {
    return singleton(this);
  }

  private readonly dicIDUrl = new Map<Who, string>();
  private readonly dicForUpd = new Map<Who, Done[]>();

  /** `done` is only called if the player has an avatar. */
  ReqUrlHead(idUser: number, done: Done): void {
    if (this.waitFor(idUser, done)) Msgh5new.CreateQueryHeadUrl(idUser, '').send();
  }

  ReqUrlHeadStr(key: string, done: Done): void {
    if (this.waitFor(key, done)) Msgh5new.CreateQueryHeadUrl(0, key).send();
  }

  OnHeadUrlRet(buf: InBuffer): void {
    const { idUser, key, url } = readRecord(buf, wire.OnHeadUrlRet);
    const who = idUser || key;
    if (!who) return;
    this.dicIDUrl.set(who, url);
    if (!url) return;
    const waiting = this.dicForUpd.get(who) ?? [];
    this.dicForUpd.delete(who);
    for (const done of waiting) this.GetUrlHead(url, done);
  }

  GetUrlHead(url: string, done: Done): void {
    if (url) done(url);
  }

  OnClearData(): void {
    this.dicIDUrl.clear();
    this.dicForUpd.clear();
  }

  ReloginClearData(): void {
    this.OnClearData();
  }

  /** Returns whether the address must be requested from the server. */
  private waitFor(who: Who, done: Done): boolean {
    const url = this.dicIDUrl.get(who);
    if (url === undefined) this.dicForUpd.set(who, [...(this.dicForUpd.get(who) ?? []), done]);
    else this.GetUrlHead(url, done);
    return url === undefined;
  }
}
