/** Groups of achievement kinds that are shown together. */
export const AchieveGroup = {
  daily: 1, // Daily achievements
  achievements: 2, // Achievements of the achievement tab
  mainQuest: 13, // Main-quest and first-chapter achievements
  gloryUpgrade: 45, // Family glory upgrade reward
  gloryTasks: 46, // Family glory tasks
  growthVip: 48, // Growth-VIP conditions
  towerClearance: 49, // Tower clearance achievements
  biography: 50, // Heroic biography achievements
  holyLandChests: 52,
  guildCommissions: 60,
  voidTowerClearance: 61, // Void tower clearance achievements
} as const;
