import md5 from 'blueimp-md5';

export interface Account {
  uid: number;
  name: string;
  /** Opens the game server, until the next login. */
  token: string;
  /** MD5 of the password; none for accounts that anybody may use who names them. */
  pw?: string;
  /** Servers played on, the latest first. */
  history: number[];
}

/** Everybody who has an account on this machine. They are forgotten when the local world stops. */
export class Accounts {
  private readonly byName = new Map<string, Account>();

  /** `salt` makes the token of logins without a channel; clients have the same one. */
  constructor(private readonly salt: string) {}

  /** The account, when the token proves that the player may use it. */
  login(name: string, token: string, loginFree: boolean): Account | undefined {
    if (!name) return undefined;
    const known = this.byName.get(name);
    if (known?.pw ? token !== known.pw : !loginFree || token !== md5(name + this.salt)) return undefined;
    return this.enter(name);
  }

  /** For those whom a channel has checked. */
  enter(name: string): Account {
    const account = this.byName.get(name) ?? this.create(name);
    account.token = crypto.randomUUID();
    return account;
  }

  /** False when the name is taken or is none. */
  signUp(name: string, pw: string): boolean {
    if (!/^[0-9A-Za-z]{1,32}$/.test(name) || !/^[0-9a-f]{32}$/.test(pw) || this.byName.has(name)) return false;
    this.create(name).pw = pw;
    return true;
  }

  /** For the game server: whose link this is. */
  check(uid: number, token: string): Account | undefined {
    const account = this.find(uid);
    return account && token === account.token ? account : undefined;
  }

  find(uid: number): Account | undefined {
    return [...this.byName.values()].find((account) => account.uid === uid);
  }

  private create(name: string): Account {
    const account: Account = { uid: 1001 + this.byName.size, name, token: '', history: [] };
    this.byName.set(name, account);
    return account;
  }
}
