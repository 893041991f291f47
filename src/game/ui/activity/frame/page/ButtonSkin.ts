/** The skins of the buttons of lines and steps. Usually red ones claim and blue ones lead elsewhere. */
export const ButtonSkin = { red: 'Button_uf_redwSkin', blue: 'Button_uf_redw_blueSkin', yellow: 'Button_wd_yellowSkin' } as const;
