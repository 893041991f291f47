/** Pages of the settings window. */
export enum SettingPage {
  system = 0,
  notices = 1,
}
