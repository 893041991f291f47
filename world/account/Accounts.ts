import md5 from 'blueimp-md5';
import { hashPassword, isPassword, type PasswordHash } from './passwords';

/** An account as plain data, which is saved with the world. */
export interface Account {
  uid: number;
  name: string;
  /** Undefined for accounts that only need a name. */
  password?: PasswordHash;
  /** The servers on which the account has played, the latest first. */
  history: number[];
}

/** An account that has just logged in. */
export interface Login extends Readonly<Account> {
  /** The token for the game server, valid until the next login. */
  readonly token: string;
}

const FIRST_UID = 1001;

/** All accounts on this machine. */
export class Accounts {
  /** The login tokens by account. They are not saved, so players must log in again after a restart. */
  private readonly tokens = new Map<number, string>();

  /** `salt` is for the tokens of logins without a channel. Clients have the same one. */
  constructor(
    private readonly salt: string,
    readonly all: Account[] = [],
  ) {}

  /** Logs in an account. Returns undefined if the token is not valid for it. */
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

  /** Creates an account. Returns false if the name is taken or invalid. `pw` is the MD5 of the password, as sent by clients. */
  signUp(name: string, pw: string): boolean {
    if (!/^[0-9A-Za-z]{1,32}$/.test(name) || !/^[0-9a-f]{32}$/.test(pw) || this.named(name)) return false;
    this.create(name).password = hashPassword(pw);
    return true;
  }

  /** Returns the account of a connection to the game server, if the token is valid. */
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
