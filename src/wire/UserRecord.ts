/** The types of the user records. Each record has seven numbers. */
export const UserRecord = {
  puzzleGift: 1,
  stoneLottery: 2,
  magicCall: 3, // Magic call lottery
  guildFightOrder: 4,
  creationDayRecharge: 5, // Creation-day recharge tasks
  vipLevelGift: 6, // VIP level gift offer
  diceGame: 7,
  eudemonFightOrder: 8, // Eudemon fight order (activity 2566)
  growthTasks: 9, // Fifteen-day battle growth tasks
  crazyLottery: 10, // Crazy ten-draw
  newServerLottery: 11, // New-server present lottery
  weekendOrder: 12, // Weekend order packages bought
  wishFightOrder: 14,
  combatFightOrder: 15,
  rechargeDays: 16, // Accumulated recharge days
  taskWithdrawal: 17, // Task withdrawal amounts
  godKingContract: 18,
  activePass: 19,
  cycleFightOrder: 22, // Cycle fight order (login stage order)
} as const;
