/** The buttons of the city, each with the method of `WndMapEntrance` that handles its taps. */
export const cityButtons = {
  // Houses.
  btnShop2: 'OnBtnShop2',
  btnFusion: 'OnBtnFusionTemple',
  btnFamily: 'OnBtnFamily',
  btnRecover: 'OnBtnRecover',
  btnEquipCompound: 'OnBtnEquipCompound',
  btnCampTemple: 'OnBtnCampTemple',
  btnMine: 'OnBtnMine',
  btnHeroRank: 'OnBtnCardToptenz',
  btnGoddessBless: 'OnBtnGoddessBless',
  btnLottery: 'OnBtnLottery',
  btnGuild: 'OnBtnGuild',
  btnAuction: 'OnBtnAuction',
  btnLeagueAuction: 'OnBtnLeagueAcution',
  btnFailAuction: 'OnBtnFailAcution',
  btnGuildAuction: 'OnBtnGuildAcution',
  btnGodKingTemple: 'OnBtnGodKingTemple',
  btnAncientTemple: 'OnBtnAncientTemple',
  btnServerPK: 'OnBtnServerPK',
  btnSoul: 'OnBtnSoul',
  btnMist: 'OnBtnMist',
  btnServerBattle: 'OnBtnServerBattle',
  btnContract: 'OnBtnGodKingContract',
  g_vanityBattle: 'OnBtnVoidTower',

  // Activities and offers.
  btnFestivalAct: 'OnBtnFestvalAct',
  btnFestivalAct0: 'OnBtnFestvalAct0',
  btnEudArena: 'OnBtnEudArena',
  btnEudShop: 'OnBtnEudShop',
  btnDailyEvent: 'OnBtnCyclicActivity',
  btnAddRmb: 'OnBtnAddRmb',
  btnHavenTreasure: 'OnBtnHeavenTreasure',
  btnMonthFund: 'OnBtnMonthFund',
  btnLevGift: 'OnBtnLevGift',
  btnfund: 'OnBtnFund',

  // The row at the bottom.
  btnLineUp: 'OnBtnLineUp',
  btnAchieve: 'OnBtnAchieve',
  btnShop: 'OnBtnShop',
  btnFriend: 'OnBtnFriend',
  Toptenz: 'OnBtnToptenz',
  btnVideo: 'OnBtnVideo',
  btnMail: 'OnBtnMail',
  btnXYXRank: 'OnBtnXYXRank',

  // Buttons that fold other buttons away.
  btnBottom: 'OnBtnBottomStretch',
  btnRightStretch: 'OnBtnRightStretch',
} as const;

/**
 * `Object.keys` is typed as plain strings, so the cast restores the literal names and lets callers
 * index the window's `ui` with them. The list follows the order in which `cityButtons` is written,
 * and the test that looks for silent buttons compares against that order: moving `btnAuction`
 * below `btnBottom` would change its result. A new entry in the map joins the list by itself and
 * is then tapped by that test too. Names without the `btn` prefix, such as `g_vanityBattle` and
 * `Toptenz`, are included.
 */
export const allCityButtons = Object.keys(cityButtons) as (keyof typeof cityButtons)[];
