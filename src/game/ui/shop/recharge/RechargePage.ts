/** The functions that the recharge centre needs from the window of each tab. */
export interface RechargePage {
  OpenWnd(extra: number): void;
  CloseWnd(): void;
}

export enum RechargeTab {
  diamonds = 0,
  gifts = 1,
  privileges = 2,
  vip = 3,
  shop = 4,
  days = 5,
}
