/** Exchange activities, and the shops that belong to them. */
export class ActData_Exchange {
  /** Shop type → activity. The shop types 207 and 208 have none. */
  static readonly Data: { readonly [shopType: number]: number | undefined } = { 209: 331, 210: 332, 211: 333, 212: 334 };

  static IsActID(id: number): boolean {
    return id >= 331 && id <= 334;
  }

  static IsShop(shopType: number): boolean {
    return shopType >= 207 && shopType <= 212;
  }

  static GetActIDbyShopType(shopType: number): number {
    return ActData_Exchange.Data[shopType] ?? 0;
  }

  static GetShopTypebyActID(actId: number): number {
    return Number(Object.keys(ActData_Exchange.Data).find((shopType) => ActData_Exchange.Data[Number(shopType)] === actId) ?? 0);
  }
}
