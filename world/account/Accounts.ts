import md5 from 'blueimp-md5';
import { hashPassword, isPassword, type PasswordHash } from './passwords';

/** Plain data, saved with the world. */
export interface Account {
  uid: number;
  name: string;
  /** Undefined for accounts that anybody can use by their name alone. */
  password?: PasswordHash;
  /** Servers played on, the latest first. */
  history: number[];
}

/** An account that has just logged in. */
export interface Login extends Readonly<Account> {
  /** Opens the game server, until the next login. */
  readonly token: string;
}

const FIRST_UID = 1001;

/** Everybody who has an account on this machine. */
export class Accounts {
  /** Login tokens by account. They are not saved: after a restart everybody logs in anew. */
  private readonly tokens = new Map<number, string>();

  /** `salt` makes the token of logins without a channel; clients have the same one. */
  constructor(
    private readonly salt: string,
    readonly all: Account[] = [],
  ) {}

  /** The account, when the token proves that the player may use it. */
  login(name: string, token: string, loginFree: boolean): Login | undefined {
    if (!name) return undefined;
    const password = this.named(name)?.password;
    const proven = password ? isPassword(token, password) : loginFree && token === md5(name + this.salt);
    return proven ? this.enter(name) : undefined;
  }

  /** Logs in an account that a channel has checked. */
  enter(name: string): Login {
    const account = this.named(name) ?? this.create(name);
    const token = crypto.randomUUID();
    this.tokens.set(account.uid, token);
    return { ...account, token };
  }

  /** False when the name is taken or is none. `pw` is the MD5 of the password, as clients send it. */
  signUp(name: string, pw: string): boolean {
    if (!/^[0-9A-Za-z]{1,32}$/.test(name) || !/^[0-9a-f]{32}$/.test(pw) || this.named(name)) return false;
    this.create(name).password = hashPassword(pw);
    return true;
  }

  /** Tells the game server whose connection this is. */
  check(uid: number, token: string): Account | undefined {
    return this.tokens.get(uid) === token ? this.find(uid) : undefined;
  }

  find(uid: number): Account | undefined {
    return this.all.find((account) => account.uid === uid);
  }

  named(name: string): Account | undefined {
    return this.all.find((account) => account.name === name);
  }

  private create(name: string): Account {
    const account: Account = { uid: FIRST_UID + this.all.length, name, history: [] };
    this.all.push(account);
    return account;
  }
}
