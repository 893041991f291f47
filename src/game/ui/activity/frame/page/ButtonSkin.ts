/** The skins of the buttons of lines and steps: for what one came for, for the rest, and for what cannot be claimed yet. */
export const ButtonSkin = { main: 'Button_uf_redwSkin', other: 'Button_uf_redw_blueSkin', idle: 'Button_wd_yellowSkin' } as const;
